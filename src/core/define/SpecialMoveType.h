/*
 * Numbers the special moves from 400001 to 400023, marks the last of them and registers their
 * value range for the enum helpers.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Enum.h"

namespace Vessil {

/// The special moves; each value is also the move's item id.
enum class SpecialMoveType {
  // SkillClassification.h declares this enum ahead and writes None as the literal 400000, so this
  // value and the default int type must stay in step with it.
  None = 400000,
  CatPunch = 400001,
  QuilloAttack = 400002,
  Bomb = 400003,
  FlySwatter = 400004,
  LaserBeam = 400005,
  Thunder = 400006,
  Koban = 400007,
  BirdStrike = 400008,
  HotWind = 400009,
  UFO = 400010,
  SummonSludge = 400011,
  SpunYarn = 400012,
  DragonBreath = 400013,
  Meteor = 400014,
  RatsLikeTigers = 400015,
  Grudge = 400016,
  Lion = 400017,
  Tornado = 400018,
  Supernova = 400019,
  DestroyMelody = 400020,
  SummonGenie = 400021,
  QuilloBurst = 400022,
  GlitteringStars = 400023,
};
// GetSkillType rejects targets past this move, so it must be moved along when a move is appended.
inline constexpr auto LastSpecialMove = SpecialMoveType::GlitteringStars;

}  // namespace Vessil

// The range leaves room up to 400099. It stands beside the enum because a specialization must be
// declared before its first use.
template <>
inline constexpr std::array Engine::EnumRuns<Vessil::SpecialMoveType>{Engine::EnumRun{400000, 400099}};
