#pragma once

#include <set>

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"
#include "support/BattleHarness.h"

namespace Testing {

/// A skill row of any type and value that is always in force.
struct TestSkill : Vessil::MainGame::Data::SkillData {
  TestSkill(int skillId, float value) : SkillData(Vessil::Data::SkillMasterData{skillId}), value(value) {}
  float Value() const override { return value; }
  bool IsValidity() const override { return true; }

  float value;
};

/// A booted battle in which one special move can be fired in any form, and its hits counted. The move's numbers are the
/// test's own, so that tuning the tables changes nothing here: `Arm` it, place enemies, `Fire` and `RunOut`.
class MoveHarness : public BattleHarness {
  using Controller = Vessil::MainGame::Battle::SpecialMoveActionControllerBase;

 public:
  enum class Trigger { Equip, Skill, ComradeAttack, Random };
  struct Form {
    int researchLevel = 0;
    std::optional<float> reinforce4;
    std::optional<float> transform;
    float amount = 3;  ///< Shots or seconds.
  };
  static constexpr Form Plain{0, {}, {}, 3}, Reinforced{3, 200.f, {}, 3}, Transformed{0, {}, 1.f, 3};
  static constexpr float AssistRange = 30;

  /// One hit of the move. Blows of the hero and ticks of burn or poison are left out.
  struct Hit {
    int unitNumber;
    double rate;  ///< In multiples of the move's plain attack.
  };

  MoveHarness();
  ~MoveHarness();

  /// Resets the field, and makes a new controller that is stepped with the battle.
  void Arm(Vessil::SpecialMoveType type, const Form& form = Plain, Trigger trigger = Trigger::Equip);
  /// Dummies that cannot die. The first stands just within the hero's reach, so that the hero stays put.
  void PlaceEnemies(int count);
  void Fire();
  /// Steps until the firing has ended and the field is clear of it; false if that does not come.
  bool RunOut(float seconds = 40);
  /// As between battles.
  void ResetField();

  Vessil::MainGame::Battle::BattleSpecialMoveManager& Moves() const { return battle->SpecialMoveManager(); }
  Vessil::MainGame::Battle::SpecialMoveSummonUnitManager& Summons() const {
    return *Moves().Context().specialMoveSummonUnitManager;
  }
  /// Attack objects, machines, screen effects and looping sounds.
  int ThingsOnField() const;

  std::unique_ptr<Controller> controller;
  std::vector<Hit> hits;
  int runningCount = 0;  ///< Firings that have started and not ended.

 private:
  /// What a controller refers to. It is kept to the end, as the player's data is.
  struct MoveData;

  Engine::Task<> StepController();
  void Record(const Vessil::MainGame::Battle::SoldierUnitBase& unit, const Vessil::MainGame::Battle::AttackRelay& hit);

  std::vector<std::unique_ptr<MoveData>> moveData;
  std::optional<Engine::Object> enemyWatch;
  std::set<int> afflicted;  ///< The numbers of those that have been burnt or poisoned.
  Trigger trigger = Trigger::Equip;
};

}  // namespace Testing
