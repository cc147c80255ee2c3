#pragma once

#include "rules/families/LevelUpItemStatusData.h"

namespace Vessil::MainGame::Data {

/// A weapon or a piece of armour, as the equipment screen sees either.
class IWeaponArmorStatus : public LevelUpItemStatusData {
 public:
  /// The percent that it adds to the hero's attack or hit points while equipped.
  virtual float Value() const = 0;
  /// The same before passive skills.
  virtual float DefaultValue() const { return Value(); }
  std::string Description() const override;

 protected:
  using LevelUpItemStatusData::LevelUpItemStatusData;
  /// `rising` is the share of `base` that each level after the first adds.
  float AtLevel(float base, float rising) const {
    return base + base * rising * static_cast<float>(std::max(Level() - 1, 0));
  }
};

}  // namespace Vessil::MainGame::Data
