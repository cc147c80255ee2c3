#pragma once

#include <string>

#include "core/define/RarityType.h"

namespace Vessil::Data {

/// What the rows of weapons, armour, special moves and tactics have in common.
struct ILevelUpItemMasterData {
  int Id = 0;
  RarityType Rarity{};
  int MaxLevel = 0;
  int ExchangeQuantity = 0;        ///< Spare copies that one exchange takes at the highest level.
  int GetItemPoint = 0;            ///< Item points for owning it,
  int LevelUpItemPoint = 0;        ///< for each level after the first,
  int LevelMaxBonusItemPoint = 0;  ///< and for reaching the highest.
  std::string FileName;            ///< Of its icon.

  virtual ~ILevelUpItemMasterData() = default;
  virtual std::string Name() const = 0;
};

}  // namespace Vessil::Data
