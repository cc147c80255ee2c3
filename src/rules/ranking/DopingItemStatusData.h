#pragma once

#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::Data {

/// The ranking battle's doping, shown as an item that is counted in seconds.
class DopingItemStatusData : public IItemStatusData {
 public:
  int Id() const override { return -1; }
  std::string Name() const override;
  std::string Description() const override;
  RarityType Rarity() const override { return RarityType::None; }
  const Sprite* IconSprite() const override;
  bool Has() const override { return true; }
  std::string CountText(const INumeralEx& count) const override;
  bool OverCheck(const INumeralEx&) const override { return false; }
};

}  // namespace Vessil::MainGame::Data
