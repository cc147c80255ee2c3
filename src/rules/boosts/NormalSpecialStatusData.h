/*
 * Owns the state and the events of a timed boost, which the eternal item of the same boost shares
 * by reference.
 */
#pragma once

#include <optional>

#include "rules/boosts/SpecialStatusData.h"

namespace Vessil::MainGame::Data {

/// The timed record of a boost, which holds its state and announces its expiry.
class NormalSpecialStatusData : public SpecialStatusData {
 public:
  NormalSpecialStatusData(const SpecialStatusMasterData& masterData, const SpecialStatusSaveData& saveData);

  const SpecialStatusMasterData& MasterData() const override { return master; }
  const SpecialStatusSaveData& SaveData() const override { return save; }
  const Sprite* IconSprite() const override { return iconSprite; }
  std::string CountText(const INumeralEx& count) const override;
  CountAndName CountAndNameText(const INumeralEx& count) const override;

  // The count is an end time, not a duration, and an unlimited boost stays unlimited.
  void SetCount(std::int64_t count) override { Change(save.IsUnlimited, count); }
  void AddCount(std::int64_t count) override;
  void Delete() override { Change(false, 0); }
  /// Only `Delete` takes it back.
  void SetUnlimited(bool isUnlimited) { Change(save.IsUnlimited || isUnlimited, save.LimitTime); }

 private:
  void Change(bool isUnlimited, std::int64_t limitTime);
  void WatchExpiry();

  // Held by reference, so the master row must outlive this object.
  const SpecialStatusMasterData& master;
  SpecialStatusSaveData save;
  const Sprite* iconSprite;
  // The base class exposes these by reference, so they must live as long as it does.
  Event<> activeChanged, statusChanged;
  // Owner of the clock subscription, present while a limited boost runs.
  std::optional<Object> expiryWatch;
};

}  // namespace Vessil::MainGame::Data
