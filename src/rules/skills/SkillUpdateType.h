#pragma once

#include <cstdint>
#include <initializer_list>

namespace Vessil::MainGame::Data {

/// A kind of change that a skill total can depend on.
enum class SkillUpdateType {
  StatusLevel,
  HeroLevel,
  ComradeLevel,
  Knowledge,
  WeaponLevel,
  ArmorLevel,
  SpecialMoveLevel,
  TacticsLevel,
  GuardianLevel,
  SpecialMoveEquip,
  SpecialMoveCategory,
  GuardianEquip,
  AssultLevel,
  HeartLevel,
  SmashLevel,
  StrategyLevel,
  ResearchLevel,
  SpiritLevel,
};

/// A set of kinds of change.
class SkillUpdateTypes {
 public:
  constexpr SkillUpdateTypes() = default;
  constexpr SkillUpdateTypes(std::initializer_list<SkillUpdateType> types) {
    for (const SkillUpdateType type : types) bits |= 1u << static_cast<int>(type);
  }

  constexpr void Add(SkillUpdateTypes other) { bits |= other.bits; }
  constexpr bool Overlaps(SkillUpdateTypes other) const { return (bits & other.bits) != 0; }
  bool operator==(const SkillUpdateTypes&) const = default;

 private:
  std::uint32_t bits = 0;
};

}  // namespace Vessil::MainGame::Data
