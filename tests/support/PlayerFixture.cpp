/*
 * Drives the whole game for screen tests by doing in code what a player's first start would do.
 * Construction sets the clocks, makes an account and logs it in, then loads the master data and
 * the resources, waiting for each before the next. Boot() then builds a player and a fresh canvas,
 * and may be repeated to pick up altered tables or stored data. Give(), Item() and Count() work on
 * that player, so they need a Boot() first.
 */
#include "support/PlayerFixture.h"

#include <fmt/format.h>

#include <cstdlib>

#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "network/AppRestClient.h"
#include "network/UserRestClient.h"
#include "network/records/PassHeldData.h"
#include "support/RulesHarness.h"
#include "ui/screen/BackKeyManager.h"

namespace Testing {

using namespace Vessil;
using namespace Vessil::MainGame::Data;

PlayerFixture::PlayerFixture() {
  server.now = RulesHarness::StartTime;
  SignUp();
  Director& director = Director::I();
  director.UserCommon().Synchronize(RulesHarness::StartTime);
  director.Storage().Add(TempKey::PassData, PassHeldData{1, "first season", RulesHarness::SeasonEndTime});
  director.MasterData().LoadMasterData(director.Resource());
  EXPECT_TRUE(engine.WaitUntil([&] { return director.MasterData().IsLoadMasterData(); }));

  bool isLoaded = false;
  director.Resource().GameNecessaryResourceRegister();
  // Set before StartLoad(), so that the end of the load cannot come before there is a callback to
  // hear it.
  director.Resource().SetCompleteAll([&] { isLoaded = true; });
  director.Resource().StartLoad();
  EXPECT_TRUE(engine.WaitUntil([&] { return isLoaded; }));

  Templates::I().AddSource("PlayerScreen", R"(<Canvas><Node name="screen"/><Include src="main/Toast"/></Canvas>)");
}

PlayerFixture::~PlayerFixture() = default;

// Before any destructor runs: the last frame may still call into the test.
void PlayerFixture::TearDown() { ClearScreen(); }

void PlayerFixture::SignUp() {
  bool isLoggedIn = false;
  UserRestClient::CreateUser("Zumbrel", [&](const UserCreateData& user) {
    DataStore::User::SaveUserId(user.Id);
    DataStore::User::SavePassWord(user.Password);
    DataStore::SaveAuthenticationId();
    Director::I().UserCommon().UpdateUserId();
    AppRestClient::Login([&] { isLoggedIn = true; });
  });
  // The comma runs AwaitReplies() on each poll and yields only the flag. The login is itself sent
  // from the reply to CreateUser, so there are two exchanges to get through.
  EXPECT_TRUE(engine.WaitUntil([&] { return AwaitReplies(), isLoggedIn; }));
}

void PlayerFixture::ClearScreen() {
  // Before the first Boot() there is no screen, and so nothing to clear.
  if (!screen) return;
  if (canvas) canvas->Destroy();
  engine.Step();
  Director::I().Backkey().Clear();
}

void PlayerFixture::Boot() {
  ClearScreen();
  player = std::make_unique<PlayerDataManager>();
  player->Initialize(allies, enemies);
  canvas = &Templates::I().Instantiate("PlayerScreen", engine.Scene());
  screen = canvas->Find("screen");
  Director::I().Resource().StartLoad();
  AwaitReplies();
  engine.Step();
}

MasterTables& PlayerFixture::Tables() { return Director::I().MasterData().EditTables(); }

void PlayerFixture::Give(int id, double count) { player->AddItem(AddItemData(id, count), PaymentType::Free); }

ItemStatusData& PlayerFixture::Item(ItemType type) const {
  return *player->ItemStatusController().GetItemStatusData(type);
}

double PlayerFixture::Count(ItemType type) const { return NumeralEx(Item(type).RealQuantity()).GetValueD(); }

void PlayerFixture::Skip(std::int64_t seconds) {
  UserCommonManager& clock = Director::I().UserCommon();
  // The server's time and the game clock move by the same amount, so a skip brings no drift
  // between them.
  server.now += seconds;
  clock.Synchronize(clock.NowTimeValue() + seconds);
  engine.Step();
}

void PlayerFixture::Shot(std::string_view name) {
  if (const char* folder = std::getenv("QUILLO_SHOTS"))
    engine.Screenshot().SavePng(fmt::format("{}/{}.png", folder, name));
}

}  // namespace Testing
