#pragma once

#include "battle/BattleManager.h"
#include "battle/BattleUtility.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "rules/PlayerControllers.h"
#include "support/RulesHarness.h"

namespace Testing {

/// A stage of whatever waves a test wants, in the meadow.
struct TestStage : Vessil::MainGame::Data::BattleStageData {
  explicit TestStage(std::vector<Vessil::MainGame::Data::EnemyGroupData> waves,
                     const Vessil::MainGame::Data::BattleStageStatusData& rates = {1, 1, 1, 1, 0, 0},
                     Vessil::StageType type = Vessil::StageType::Normal)
      : BattleStageData(std::move(waves), "BattleBG_0001", "Test", 1, rates), type(type) {}
  Vessil::StageType Type() const override { return type; }

  Vessil::StageType type;
};

/// The real battle with the shipped tables and skeletons, and no scene around it. Alter `tables` or the `DataStore`,
/// `Boot()`, and let time pass: while `isBattle` holds, the battle is stepped as the game scene would step it.
class BattleHarness : public RulesHarness {
 public:
  /// Kinds of enemy added to the table. Both have 1 hit point and 1 attack, for the rates to multiply. The dummy stands
  /// still and never attacks; the biter walks up and slashes.
  static constexpr int DummyId = 9001, BiterId = 9002;

  BattleHarness();
  ~BattleHarness();

  /// Loads the player and sets up a fresh battle for them.
  void Boot();
  /// Runs that many fixed steps, each a frame of its own.
  void Step(int steps = 1);
  /// Runs frames until what has been registered is loaded.
  void Load();

  /// Loads the stage's enemies and scenery, and resets the battle.
  void Enter(const Vessil::MainGame::Data::BattleStageData& stage);
  /// One enemy, `distance` ahead of the hero and at its depth. The first of a kind takes a few frames to load.
  Vessil::MainGame::Battle::EnemyUnit& Summon(int enemyId, float distance, double hitPointRate = 1e12,
                                              double attackRate = 1, Vessil::EnemyType type = Vessil::EnemyType::Normal,
                                              Vessil::EnemyGrade grade = Vessil::EnemyGrade::Normal);
  void Join(Vessil::ComradeType type);
  /// Makes the guardian in that row of the table the main one, without waiting for its skeleton.
  void EquipGuardian(int index);

  /// Saves a picture as NAME.png in the folder that QUILLO_SHOTS names, if it names one.
  void Shot(std::string_view name);

  Vessil::MainGame::Battle::AllyUnitManager& Allies() const { return battle->AllyUnitManager(); }
  Vessil::MainGame::Battle::EnemyUnitManager& Enemies() const { return battle->EnemyUnitManager(); }
  Vessil::MainGame::Battle::HeroUnit& Hero() const { return *Allies().HeroUnit(); }

  Vessil::MainGame::Battle::BattleManager* battle = nullptr;
  bool isBattle = true, isPossibleSummonComrade = true, isHeroInvincible = false;

 private:
  Engine::Task<> RunBattle();
  void RemoveBattle();
};

}  // namespace Testing
