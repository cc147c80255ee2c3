#pragma once

#include "core/Namespaces.h"
#include "data/save/records/TrainingSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// The timer of one running training, on the game clock. Its end moves whenever the rate does, since the rate applies
/// to the whole duration. Times are in seconds.
class TrainingTimeData : public Object {
 public:
  TrainingTimeData(const TrainingTimeSaveData& saveData, float trainingTimeRate);

  const TrainingTimeSaveData& SaveData() const { return save; }
  /// That of its node.
  int Id() const { return save.Id; }
  std::int64_t StartTime() const { return save.StartTime; }
  /// Gained by shortening.
  std::int64_t AddTime() const { return save.AddTime; }
  /// Before the rate.
  std::int64_t TrainingTime() const { return save.TrainingTime; }

  std::int64_t TrainingNowTime() const;
  std::int64_t EndTime() const;
  /// Negative once it has ended.
  std::int64_t TrainingRemainingTime() const { return EndTime() - TrainingNowTime(); }
  bool IsEndTraining() const { return TrainingRemainingTime() <= 0; }
  /// The price of finishing at once.
  int UseGemCount() const;

  void SetTrainingTimeRate(float rate) { trainingTimeRate = rate; }
  void TrainingShort(std::int64_t time) { save.AddTime += time; }
  void TrainingCompleteShort() { save.TrainingTime = 0; }

  /// At the first tick of the clock that finds it ended; not if it had ended before it was loaded.
  Event<> OnComplete;

 private:
  void Tick();

  TrainingTimeSaveData save;
  float trainingTimeRate;
  bool wasEnded;
};

}  // namespace Vessil::MainGame::Data
