#pragma once

#include "rules/boosts/NormalSpecialStatusData.h"

namespace Vessil::MainGame::Data {

/// The eternal item of a boost. It has an id of its own but no state: granting it makes the timed record unlimited.
class InfinitySpecialStatusData : public SpecialStatusData {
 public:
  InfinitySpecialStatusData(const SpecialStatusMasterData& masterData, NormalSpecialStatusData& timed)
      : SpecialStatusData(timed.OnChangeActive, timed.OnChangeStatus), id(masterData.Id), timed(timed) {}

  int Id() const override { return id; }
  const SpecialStatusMasterData& MasterData() const override { return timed.MasterData(); }
  const SpecialStatusSaveData& SaveData() const override { return timed.SaveData(); }
  const Sprite* IconSprite() const override { return timed.IconSprite(); }
  std::string CountText(const INumeralEx&) const override { return {}; }
  CountAndName CountAndNameText(const INumeralEx&) const override {
    return {"", Name() + " (" + Localization::GetText("Common/Eternal") + ")"};
  }

  void SetCount(std::int64_t count) override { timed.SetUnlimited(count > 0); }
  void AddCount(std::int64_t count) override { SetCount(count); }
  void Delete() override { timed.Delete(); }

 private:
  int id;
  NormalSpecialStatusData& timed;
};

}  // namespace Vessil::MainGame::Data
