#pragma once

#include <cstdint>

#include "core/define/SpecialStatusType.h"
#include "data/master/SpecialStatusMasterData.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::Data {

/// A boost: an advantage that is active until a limit time, or for good. It is granted like an item and counted in
/// seconds. Features keep the record, test `IsActive` when they compute, and refresh on `OnChangeActive`.
class SpecialStatusData : public Object, public IItemStatusData {
 public:
  // Those of the timed boost, also when this is its eternal item.
  virtual const SpecialStatusMasterData& MasterData() const = 0;
  virtual const SpecialStatusSaveData& SaveData() const = 0;

  int Id() const override { return MasterData().Id; }
  SpecialStatusType Type() const { return SpecialStatusType{MasterData().Id}; }
  std::string Name() const override { return MasterData().Name(); }
  std::string Description() const override { return MasterData().Description(); }
  RarityType Rarity() const override { return MasterData().Rarity; }
  bool Has() const override { return IsActive(); }
  bool OverCheck(const INumeralEx&) const override { return false; }

  bool IsUnlimited() const { return SaveData().IsUnlimited; }
  bool IsActive() const { return IsUnlimited() || RemainingTime() > 0; }
  /// Seconds; negative once the limit has passed.
  std::int64_t RemainingTime() const;

  /// Sets the limit time, in Unix seconds.
  virtual void SetCount(std::int64_t count) = 0;
  /// Adds bought seconds, which count as `ExtendedEnd` says.
  virtual void AddCount(std::int64_t count) = 0;
  /// Ends the boost, even an unlimited one.
  virtual void Delete() = 0;

  /// When something ends that ends at `end`, once so many seconds of it are bought. They count from the latest time
  /// that the save has ever seen, so that a clock that is behind takes none of them.
  static std::int64_t ExtendedEnd(std::int64_t end, std::int64_t seconds);

  const Event<>& OnChangeActive;
  const Event<>& OnChangeStatus;

 protected:
  SpecialStatusData(const Event<>& onChangeActive, const Event<>& onChangeStatus)
      : OnChangeActive(onChangeActive), OnChangeStatus(onChangeStatus) {}
};

}  // namespace Vessil::MainGame::Data
