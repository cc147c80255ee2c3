#pragma once

#include <memory>

#include "core/define/SpecialStatusType.h"
#include "rules/Forward.h"
#include "rules/skills/ISkillParent.h"
#include "rules/training/TrainingData.h"
#include "rules/training/TrainingTimeData.h"

namespace Vessil::MainGame::Data {

/// The training tree and its running timers. The feature opens with the first protein of a life and stays open through
/// it. The screens check the limits and take the price, in protein, gems or a video, before they call.
class TrainingDataController : public Object, public ISkillParent {
 public:
  static constexpr int OneDayTrainingShortCount = 3;
  /// Seconds.
  static constexpr int TrainingShortening = 30 * 60;
  // With the first boost, and with both.
  static constexpr float TimeShortingRate1 = 0.8f, TimeShortingRate2 = 0.6f;
  static constexpr float ProteinRate1 = 0.8f, ProteinRate2 = 0.6f;

  void Initialize(const UserStatusManager& userStatusManager, const HeroStatusController& heroStatusController,
                  const ItemStatusController& itemStatusController, SkillManager& skillManager);

  int Id() const override { return 0; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(trainingDataList); }

  bool IsOpenTraining() const { return isOpenTraining; }
  void OpenTraining();

  /// In table order.
  const auto& TrainingDataList() const { return trainingDataList; }
  TrainingData* GetData(int id) const;
  /// Whether the protein would pay for some node that could start.
  bool IsPossibleTraining(const ItemStatusData& proteinStatusData) const;

  /// In the order started. A timer goes when its training is completed: keep it by `Handle`.
  const auto& TrainingTimeDataList() const { return trainingTimeDataList; }
  /// Null unless the node is being trained.
  TrainingTimeData* GetTrainingTimeData(int id) const;
  bool IsTraining() const { return !trainingTimeDataList.empty(); }
  int ParallelTrainingCount() const { return IsActive(SpecialStatusType::ParallelTraining) ? 2 : 1; }
  bool IsMaxTraining() const { return std::ssize(trainingTimeDataList) >= ParallelTrainingCount(); }

  void StartTraining(int id);
  /// Moves the timer on by `TrainingShortening`, and counts that against the day's limit.
  void TrainingShort(int id);
  /// Ends the timer at once.
  void TrainingCompleteShort(int id);
  /// Raises the node, if its timer has ended.
  void TrainingComplete(int id);

  /// Shortenings used today.
  int TrainingShortCount() const { return trainingShortCount; }
  int MaxShortingCount() const;
  void ResetTrainingShortCount();

  /// Of boosts and passive skills together.
  float TrainingTimeRate() const;
  /// Sets the passive skills' part.
  void SetTrainingTimeRate(float rate);
  float ProteinRate() const;
  /// Schedules one reminder for each timer that is still running, in place of the earlier ones.
  void SetTrainingNotification() const;

  /// The zoom of the training screen.
  float ScrollScale() const { return scrollScale; }
  void SetScrollScale(float scale);

  void Dirty() { isDirty = true; }
  void SaveTrainingData();

  Event<> OnOpenTraining;
  Event<> OnChangeStatus;  ///< A timer was started, shortened or completed, or ran out.
  Event<> OnChangeTrainingTimeRate;
  Event<> OnChangeProteinRate;

 private:
  void LoadTree(const HeroStatusController& hero, SkillManager& skillManager);
  void AddTimer(const TrainingTimeSaveData& saveData);
  void TimersChanged();
  bool IsActive(SpecialStatusType boost) const;
  void ApplyTrainingTimeRate();
  void ApplyProteinRate();

  bool isDirty = false;
  std::vector<std::unique_ptr<TrainingData>> trainingDataList;
  std::vector<std::unique_ptr<TrainingTimeData>> trainingTimeDataList;
  const UserStatusManager* userStatus = nullptr;
  float trainingTimeRate = 1;
  bool isOpenTraining = false;
  int trainingShortCount = 0;
  float scrollScale = 1;
};

}  // namespace Vessil::MainGame::Data
