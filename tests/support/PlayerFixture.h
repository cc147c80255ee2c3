#pragma once

#include <memory>

#include "core/define/Define.h"
#include "data/master/MasterTables.h"
#include "data/save/DataStore.h"
#include "engine/base/Handle.h"
#include "engine/templates/Templates.h"
#include "rules/BattleSides.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "support/GameFixture.h"

namespace Testing {

/// The whole game with a real player and an empty canvas, for the screens of the game scene. There is no battle. The
/// constructor does what the loading scene does; alter `Tables()` or the `DataStore`, `Boot()`, and `Place` templates.
class PlayerFixture : public GameFixture {
 protected:
  PlayerFixture();
  ~PlayerFixture() override;
  void TearDown() override;

  /// Clears the canvas but for the toast, and loads a player from the tables and the store.
  void Boot();

  /// A copy of the template on the canvas, in front of the earlier ones.
  template <class T>
  T& Place(std::string_view key) {
    return Engine::Templates::I().Instantiate<T>(key, Screen());
  }
  Engine::Node& Screen() const { return *screen; }
  static Vessil::Data::MasterTables& Tables();

  /// Grants any item for free.
  void Give(int id, double count = 1);
  void Give(Vessil::ItemType type, double count) { Give(Vessil::Define::ItemId(type), count); }
  Vessil::MainGame::Data::ItemStatusData& Item(Vessil::ItemType type) const;
  /// The real quantity.
  double Count(Vessil::ItemType type) const;
  /// Moves the game clock in a single tick, and runs one frame.
  void Skip(std::int64_t seconds);

  /// Saves a picture of the screen as NAME.png in the folder that QUILLO_SHOTS names, if it names one.
  void Shot(std::string_view name);

  struct AllySide : Vessil::MainGame::Data::IAllySide {
    std::optional<float> HeroConditionAttackRate() const override { return {}; }
  } allies;
  Vessil::MainGame::Data::IEnemySide enemies;
  /// An owner for a test's subscriptions and tasks.
  Engine::Object listener;
  std::unique_ptr<Vessil::MainGame::Data::PlayerDataManager> player;

 private:
  void SignUp();
  void ClearScreen();

  Engine::Handle<Engine::Node> screen;
};

}  // namespace Testing
