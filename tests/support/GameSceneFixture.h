#pragma once

#include "battle/BattleManager.h"
#include "battle/hits/AttackRelay.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"
#include "drive/Lessons.h"
#include "gamescene/MainGameManager.h"
#include "network/CooperationRestClient.h"
#include "support/PlayerFixture.h"
#include "ui/screen/SceneManager.h"

namespace Testing {

/// The real game scene. Alter `Tables()` or the `DataStore`, and `Enter()`; the player is the scene's own.
class GameSceneFixture : public PlayerFixture {
 protected:
  using State = Vessil::MainGame::MainGameManager::BattleType;

  /// The scene asks after the partner games at once, which takes a login of its own.
  GameSceneFixture() {
    namespace Partners = Vessil::Network::CooperationRestClient;
    bool isLoggedIn = false;
    Vessil::DataStore::Cooperation::SavePassword("password");
    Partners::Create("Zumbrel", "password", [&] { Partners::Login([&] { isLoggedIn = true; }); });
    EXPECT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), isLoggedIn; }));
  }

  void Enter() {
    if (!hasLessons) Drive::SkipLessons();
    Vessil::Director::I().Scene().LoadScene(Vessil::SceneName::GameScene);
    Attach();
  }
  /// Follows a scene that is being loaded into its first wave.
  void Attach() {
    engine.Step(2);
    scene = engine.Scene().GetComponentInChildren<Vessil::MainGame::MainGameManager>();
    ASSERT_TRUE(Reaches(State::Battle));
    engine.Wait(1);
    AwaitReplies();
  }
  bool Reaches(State state, double seconds = 30) {
    return engine.WaitUntil([&] { return scene->State() == state; }, seconds);
  }
  Vessil::MainGame::Data::PlayerDataManager& Player() const { return scene->Player(); }
  Vessil::MainGame::Battle::HeroUnit& Hero() const { return *scene->Field().AllyUnitManager().HeroUnit(); }

  /// One blow for every enemy on the field.
  void Strike(const Vessil::NumeralEx& damage) const {
    using namespace Vessil::MainGame::Battle;
    // A copy, since the last to fall brings on the next wave.
    for (EnemyUnit* enemy : std::vector(scene->Field().EnemyUnitManager().EnemyUnitList())) {
      enemy->ReceaveAttack(AttackRelay(AttackParameter(damage)));
    }
  }
  void FellEnemies() const { Strike(1e30); }

  Vessil::MainGame::MainGameManager* scene = nullptr;
  bool hasLessons = false;  ///< Otherwise `Enter` records them all as done.
};

}  // namespace Testing
