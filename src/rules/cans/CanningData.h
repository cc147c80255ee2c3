#pragma once

#include <cstdint>

#include "core/Namespaces.h"
#include "data/save/records/CanningSaveData.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// One can: a timed buff that grows with the number of times it has been used.
class CanningData : public Object {
 public:
  /// While `autoUpdate` is active, the can starts again whenever it is idle.
  CanningData(const CanningSaveData& saveData, const SpecialStatusData& autoUpdate);

  const CanningSaveData& GetSaveData() const { return save; }
  Vessil::Data::CanningType CanningType() const { return save.CanningType; }
  int Count() const { return save.Count; }
  int FreeCount() const { return save.FreeCount; }
  /// The next use needs no ad.
  bool IsFree() const;

  int Level() const { return level; }
  /// In percent, with the passive skills.
  float Value() const { return value * buffRate; }
  void SetBuffRate(float rate);

  /// Unix seconds.
  std::int64_t EndTime() const { return save.EndTime; }
  /// The buff is running.
  bool IsValidity() const;
  /// Does nothing while it runs.
  void StartBuff();

  Event<> OnChangeActive;
  Event<> OnValueChange;

 private:
  void SetValue();
  void CheckExpiry();
  void CanningAutoUpdate();

  CanningSaveData save;
  const SpecialStatusData& autoUpdate;
  int level = 0;
  float value = 0;
  float buffRate = 1;
};

}  // namespace Vessil::MainGame::Data
