/*
 * Describes a weapon as a table row and finds its name by id.
 */
#pragma once

#include <string>

#include "core/localization/Localization.h"
#include "data/master/ILevelUpItemMasterData.h"

namespace Vessil::Data {

struct WeaponStatusMasterData : ILevelUpItemMasterData {
  float BaseAttack = 0;
  // With a `BaseAttack` of 200, a value of 0.1 stands for 20 attack per level.
  float RisingAttack = 0;      ///< Per level, as a fraction of `BaseAttack`.
  std::string BattleFileName;  ///< The picture in the hero's paw.

  std::string Name() const override { return GetName(Id); }
  // Static, so that a name can be shown from an id without the row.
  static std::string GetName(int id) { return Localization::GetText(LocalizeSheet::Weapon, id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Rarity);
    field("c", BaseAttack);
    field("d", RisingAttack);
    field("e", MaxLevel);
    field("f", ExchangeQuantity);
    field("g", FileName);
    field("h", LevelUpItemPoint);
    field("i", LevelMaxBonusItemPoint);
    field("j", GetItemPoint);
    field("k", BattleFileName);
  }
};

}  // namespace Vessil::Data
