#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The sheets whose terms are put together at run time.
enum class LocalizeSheet {
  Common = 0,
  Define = 1,
  Skill = 2,
  Ranking = 3,
  ErrorMessageList = 4,
  Prologue = 5,
  Pass = 6,
  Notification = 7,
  Cooperation = 8,
  Weapon = 9,
  Armor = 10,
  Item = 11,
  SpecialMove = 12,
  Tactics = 13,
  Guardian = 14,
  SacredTreasure = 15,
  SpecialStatus = 16,
  Adventure = 17,
  Collection = 18,
  Comrade = 19,
  Dungeon = 20,
  HiddenTreasure = 21,
  Stage = 22,
  Shop = 23,
  Reincarnation = 24,
};

}  // namespace Vessil
