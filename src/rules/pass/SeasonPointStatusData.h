/*
 * Presents season points through the item interface with constant answers for rarity, possession
 * and limit, while the totals are kept by PassController.
 */
#pragma once

#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::Data {

/// Season points as an item, for reward lists.
class SeasonPointStatusData : public IItemStatusData {
 public:
  SeasonPointStatusData();

  int Id() const override;
  std::string Name() const override;
  std::string Description() const override;
  RarityType Rarity() const override { return {}; }
  const Sprite* IconSprite() const override { return iconSprite; }
  bool Has() const override { return true; }
  bool OverCheck(const INumeralEx&) const override { return false; }

 private:
  // Borrowed: set by the constructor and not freed here.
  const Sprite* iconSprite;
};

}  // namespace Vessil::MainGame::Data
