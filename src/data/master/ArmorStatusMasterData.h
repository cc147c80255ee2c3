/*
 * Holds the figures of one armor, adding hit points and a localized name to what it inherits from
 * `ILevelUpItemMasterData`.
 */
#pragma once

#include <string>

#include "core/localization/Localization.h"
#include "data/master/ILevelUpItemMasterData.h"

namespace Vessil::Data {

struct ArmorStatusMasterData : ILevelUpItemMasterData {
  float BaseHitPoint = 0;
  // With a base of 200, a value of 0.1 stands for 20 hit points per level.
  float RisingHitPoint = 0;  ///< Per level, as a fraction of `BaseHitPoint`.

  std::string Name() const override { return Localization::GetText(LocalizeSheet::Armor, Id); }

  // Inherited members are bound here too.
  void Fields(auto& field) {
    field("a", Id);
    field("b", Rarity);
    field("c", BaseHitPoint);
    field("d", RisingHitPoint);
    field("e", MaxLevel);
    field("f", ExchangeQuantity);
    field("g", FileName);
    field("h", LevelUpItemPoint);
    field("i", LevelMaxBonusItemPoint);
    field("j", GetItemPoint);
  }
};

}  // namespace Vessil::Data
