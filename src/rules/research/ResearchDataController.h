#pragma once

#include <memory>

#include "rules/Forward.h"
#include "rules/research/ResearchData.h"
#include "rules/research/ResearchPointController.h"

namespace Vessil::MainGame::Data {

/// The lab, which opens with the first lab material of a life and stays open through it. It saves only that and its own
/// level: the research of each move is saved with the move.
class ResearchDataController : public Object {
  class ResearchPointController researchPointController;  // First, as two of the events are its own.

 public:
  static constexpr float AttackUpperRate = 1.06f;
  static constexpr float HpUpperRate = 1.05f;

  void Initialize(const ItemStatusController& itemStatusController,
                  const SpecialMoveStatusController& specialMoveStatusController,
                  const SpecialStatusData& researchRateUpStatus,
                  const SpecialStatusData& failureRisingSuccessRateUpData);

  bool IsOpenLab() const { return isOpenLab; }
  void OpenLab();

  /// One for each collectable move, in their order.
  const auto& ResearchDataList() const { return researchDataList; }
  /// The fraction that passive skills add to every chance of success.
  void SetAddSuccessRate(float rate);

  class ResearchPointController& ResearchPointController() { return researchPointController; }
  int ResearchLevel() const { return researchPointController.Level(); }
  std::int64_t ResearchTotalPoint() const { return researchPointController.TotalPoint(); }
  bool IsPossibleResearchLevelUp() const { return researchPointController.IsPossibleLevelUp(); }
  RequestPoints RequestResearchTotalPoint() { return researchPointController.RequestLevelUpTotalPoint(); }
  std::optional<RequestPoints> ResearchPointLevelUp();
  float ResearchRateAttackRate() const;
  float ResearchRateHitPointRate() const;

  void Dirty() { isDirty = true; }
  void SaveResearchData();

  Event<> OnOpenLag;
  Event<> OnAddResearchFailureCount;
  Event<> OnResearchLevelUp;  ///< Of a move.
  const Event<>& OnResearchPointLevelUp = researchPointController.OnLevelUp;
  const Event<>& OnChangeResearchPoint = researchPointController.OnChangeItemPoint;

 private:
  void AddMove(SpecialMoveStatusData& move);
  void OpenWithFirstMaterial(const ItemStatusController& itemStatusController);
  /// Keeps a rate of every move at `activeRate` while the boost lasts, and at 1 otherwise.
  void Follow(const SpecialStatusData& boost, void (ResearchData::*setRate)(float), float activeRate);

  bool isDirty = false;
  bool isOpenLab = false;
  std::vector<std::unique_ptr<ResearchData>> researchDataList;
};

}  // namespace Vessil::MainGame::Data
