#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterTables.h"
#include "data/save/DataStore.h"
#include "engine/http/HttpClient.h"
#include "rules/BattleSides.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "support/HeadlessEngine.h"
#include "support/RecordingApiHost.h"

namespace Testing {

/// A player with no screen and no battle: the engine, the clock, saves in memory, the managers that the rules touch, a
/// server that agrees to everything, and the tables of support/SampleTables.cpp.
class RulesHarness {
  struct Surroundings;
  std::unique_ptr<Surroundings> surroundings;

 public:
  /// Noon in Japan on Wednesday, 3 June 2026.
  static constexpr std::int64_t StartTime = 1'780'455'600;
  /// The end of the pass season that the loading scene is taken to have fetched.
  static constexpr std::int64_t SeasonEndTime = StartTime + 14 * Vessil::UserCommonManager::Day;

  struct AllySide : Vessil::MainGame::Data::IAllySide {
    std::optional<float> HeroConditionAttackRate() const override { return conditionAttackRate; }
    std::optional<float> conditionAttackRate;
  };

  RulesHarness();
  ~RulesHarness();

  /// Loads a player from the tables and the store, as the start of the game scene does.
  void Boot();
  /// Saves, drops the player, lets `secondsAway` pass, and boots again from what reached the files.
  void Reload(std::int64_t secondsAway = 0);
  /// The same, without saving first.
  void Crash(std::int64_t secondsAway = 0);
  /// `Reload` a day later, with the login that makes it a new day.
  void NextDay(bool isNewWeek = false);

  /// Runs frames.
  void Wait(double seconds) { engine.Wait(seconds); }
  /// Moves the clock in a single tick, and runs one frame.
  void Skip(std::int64_t seconds);
  std::int64_t Now() const { return Vessil::Director::I().UserCommon().NowTimeValue(); }

  /// Grants any item for free.
  void Give(int id, double count = 1);
  void Give(Vessil::ItemType type, double count) { Give(Vessil::Define::ItemId(type), count); }
  /// Starts a boost, or adds to it.
  void Give(Vessil::SpecialStatusType type, double seconds = 1e6) { Give(static_cast<int>(type), seconds); }
  Vessil::MainGame::Data::ItemStatusData& Item(Vessil::ItemType type) const;
  /// The real quantity.
  double Count(Vessil::ItemType type) const;

  /// How many requests have gone to a path that ends so.
  int RequestCount(std::string_view pathEnd) const;

  HeadlessEngine& engine;
  Vessil::Data::MasterTables& tables;
  Vessil::TemporaryDataStorage& storage;
  /// Everything sent to the server, oldest first.
  std::vector<Engine::HttpRequest> requests;
  /// Set it to answer otherwise than with an empty success. Replies come in the next frame.
  std::function<Engine::HttpResponse(const Engine::HttpRequest&)> server;
  /// Keeps the dialogs that the request layer would have shown.
  RecordingApiHost& apiHost;
  AllySide allies;
  Vessil::MainGame::Data::IEnemySide enemies;
  /// An owner for a test's subscriptions and tasks.
  Engine::Object listener;
  std::unique_ptr<Vessil::MainGame::Data::PlayerDataManager> player;
};

}  // namespace Testing
