/*
 * Holds the value, gold cost, level limit and release condition of one status, and derives the
 * usable limit, the rule and the name from them.
 */
#pragma once

#include <limits>
#include <string>

#include "core/define/HeroStatusType.h"
#include "core/define/ReleaseRequestType.h"
#include "core/define/ReleaseRule.h"

namespace Vessil::Data {

/// A hero status that is levelled with gold.
struct LevelUpStatusMasterData {
  static constexpr int LevelMaxValue = std::numeric_limits<int>::max();

  HeroStatusType StatusType{};
  float BaseValue = 0;
  float RisingValue = 0;
  int LevelLimit = 0;  ///< -1 for none.
  float BaseGold = 0;
  float RisingGold = 0;
  // The type is qualified because the member has the same name.
  Vessil::ReleaseRequestType ReleaseRequestType{};
  float ReleaseValue = 0;

  // A limit of -1 becomes the largest int, so adding 1 to the result would overflow; 0 stays 0.
  int MaxLevel() const { return LevelLimit == -1 ? LevelMaxValue : LevelLimit; }
  ReleaseRule Release() const { return {ReleaseRequestType, ReleaseValue}; }
  std::string Name() const { return GetName(StatusType); }
  static std::string GetName(HeroStatusType type);

  void Fields(auto& field) {
    field("a", StatusType);
    field("b", BaseValue);
    field("c", RisingValue);
    field("d", LevelLimit);
    field("e", BaseGold);
    field("f", RisingGold);
    field("g", ReleaseRequestType);
    field("h", ReleaseValue);
  }
};

}  // namespace Vessil::Data
