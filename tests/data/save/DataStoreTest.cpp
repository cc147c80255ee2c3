/*
 * Each test saves values through the DataStore functions, then loads them back or looks at the
 * files on the in-memory disk. Apart from account values, a save stays in memory until a sync, so
 * Sync, Restart and a load together prove what reached the disk. Without the Restart, a load may
 * answer from memory.
 */
#include "SaveTest.h"

namespace Vessil::Data {
namespace {

using namespace DataStore;
using DataStoreTest = SaveTest;

// A load that finds nothing stored gives the default without storing it: EquipmentId is still
// absent after its load answered 100001, and Sync finds nothing to write.
TEST_F(DataStoreTest, AFreshInstallLoadsDefaultsAndWritesNothing) {
  EXPECT_EQ(User::LoadUserId(), "");
  EXPECT_EQ(UserSetting::LoadUserName(), "プレイヤー");
  EXPECT_EQ(UserSetting::LoadBattleSeVolume(), 0.9f);
  EXPECT_EQ(Weapon::LoadEquipmentId(), 100001);
  EXPECT_EQ(Stage::LoadStageSaveData().Cycle, 1);
  EXPECT_FALSE(Reincarnation::LoadPreviousLifeDungeonData());
  EXPECT_FALSE(IsExistData(SaveFileKind::WeaponStatus, "EquipmentId"));
  DataStore::Sync();
  EXPECT_TRUE(files.Files().empty());
}

TEST_F(DataStoreTest, OnlyAccountFilesAreWrittenWithoutASync) {
  User::SaveAccountLock(true);
  User::SaveTransferId("transfer");
  User::DeleteTransferId();
  UserSetting::SaveBgmVolume(0.1f);
  Cooperation::SavePassword("secret");
  // Cooperation is synced alone here, so the BGM volume above stays unwritten and falls back to
  // its default after Restart.
  Cooperation::Sync();
  Restart();

  EXPECT_TRUE(User::LoadAccountLock());
  EXPECT_EQ(User::LoadTransferId(), "");
  EXPECT_EQ(UserSetting::LoadBgmVolume(), 0.75f);
  EXPECT_EQ(Cooperation::LoadPassword(), "secret");
  EXPECT_EQ(PathOf(SaveFileKind::UserData), "saves/" + Cryption::GetMD5Hash("UserDataFile.json"));
  EXPECT_EQ(LoadByteData(SaveFileKind::Cooperation).find("secret"), std::string::npos);
}

TEST_F(DataStoreTest, SyncWritesOnlyWhatChanged) {
  Weapon::SaveAssaultLevel(1);
  DataStore::Sync();
  const std::string weaponFile = LoadByteData(SaveFileKind::WeaponStatus);
  Comrade::SaveKizunaBoostScrollScale(0.5f);
  DataStore::Sync();
  EXPECT_EQ(LoadByteData(SaveFileKind::WeaponStatus), weaponFile);
  EXPECT_TRUE(IsExistFile(SaveFileKind::TrainingData));
  EXPECT_EQ(files.Files().size(), 2u);
}

TEST_F(DataStoreTest, ValuesComeBackExactly) {
  // Its magnitude fills 63 bits, so a detour through a double would round it. The paid gems below
  // are 2^53 + 1, the first whole number that a double can't hold.
  constexpr std::int64_t steps = INT64_MIN + 1;
  SpecialMoveStatusSaveData move{{400001, 2, 3}, 4, {0.1f, 0, 1.0f / 3}};
  Tutorial::SaveTutorial(steps);
  SpecialMove::SaveSpecialMoveStatusData({move});
  Item::SavePaidGem(IntegerEx(9'007'199'254'740'993));
  Stage::SaveChallengeHighestDamage(NumeralEx(1.23456789e200));
  Shop::SaveFreeGemReceaveList({false, true});
  Gacha::SaveGachaDataList({GuardianGachaSaveData(GachaType::Guardian), NormalGachaSaveData(GachaType::Tactics)});
  Reincarnation::SavePreviousLifeDungeonData(PreviousLifeDungeonSaveData{.WeaponId = 7});
  UserSetting::SaveUserName("\"猫\"\n\\");
  DataStore::Sync();
  Restart();

  EXPECT_EQ(Tutorial::LoadTutorial(), steps);
  EXPECT_EQ(SpecialMove::LoadSpecialMoveStatusData().at(0).Id, 400001);
  EXPECT_EQ(SpecialMove::LoadSpecialMoveStatusData().at(0).AddSuccessRateList, move.AddSuccessRateList);
  EXPECT_TRUE(Item::LoadPaidGem() == IntegerEx(9'007'199'254'740'993));
  EXPECT_TRUE(Stage::LoadChallengeHighestDamage() == NumeralEx(1.23456789e200));
  EXPECT_EQ(Shop::LoadFreeGemReceaveList(), (std::vector{false, true}));
  // std::get throws on the wrong alternative, so this also proves that the entry kept its record
  // type. The 5 comes from the constructor.
  EXPECT_EQ(std::get<GuardianGachaSaveData>(Gacha::LoadGachaDataList().at(0)).AdGachaLotCount, 5);
  EXPECT_EQ(std::get<NormalGachaSaveData>(Gacha::LoadGachaDataList().at(1)).GachaType, GachaType::Tactics);
  EXPECT_EQ(Reincarnation::LoadPreviousLifeDungeonData()->WeaponId, 7);
  EXPECT_EQ(UserSetting::LoadUserName(), "\"猫\"\n\\");
}

TEST_F(DataStoreTest, ResettingAndDeletingDropUnwrittenChanges) {
  Weapon::SaveAssaultLevel(1);
  DataStore::Sync();
  Weapon::SaveAssaultLevel(2);
  ResetSettings();
  EXPECT_EQ(resets, 1);
  EXPECT_EQ(Weapon::LoadAssaultLevel(), 1);
  Pass::SaveSeasonRank(1);
  // Pass has no file yet, so unless the reset drops the pending rank, the Sync below would create
  // one.
  ResetSettings();
  DataStore::Sync();
  EXPECT_FALSE(IsExistFile(SaveFileKind::Pass));

  Armor::SaveHeartLevel(1);
  DeleteFile(SaveFileKind::ArmorStatus);
  EXPECT_EQ(Armor::LoadHeartLevel(), 0);

  Tactics::SaveStrategyLevel(1);
  DeleteAllFiles();
  DataStore::Sync();
  EXPECT_EQ(Weapon::LoadAssaultLevel(), 0);
  EXPECT_TRUE(files.Files().empty());
}

TEST_F(DataStoreTest, OwnerMarkersRejectMissingAndForeignFiles) {
  User::SaveUserId("stranger");
  EXPECT_FALSE(CheckAuthenticationId());
  SaveAuthenticationId();
  EXPECT_EQ(files.Files().size(), 15u);
  const std::string foreign = LoadByteData(SaveFileKind::Reincarnation);

  User::SaveUserId("player");
  SaveAuthenticationId();
  Restart();
  EXPECT_TRUE(CheckAuthenticationId());
  // Puts the stranger's copy of one file among the player's own: a single foreign file fails the
  // check, even without a Restart.
  SaveByteData(foreign, SaveFileKind::Reincarnation);
  EXPECT_FALSE(CheckAuthenticationId());
}

TEST_F(DataStoreTest, LoginFlagsRiseOnlyWithNews) {
  Login::SaveLoginCount(5);
  EXPECT_TRUE(Login::LoadNormalFirstLogin());
  Login::SaveNormalFirstLogin(false);
  // The count was 5 already, so the lowered flag stays down. The first save, on an empty store,
  // had raised it.
  Login::SaveLoginCount(5);
  EXPECT_FALSE(Login::LoadNormalFirstLogin());

  Login::EnableResetWeekly(true);
  Login::EnableResetWeekly(false);
  EXPECT_TRUE(Login::LoadResetWeekly());
}

TEST_F(DataStoreTest, SeedsComeFromTheClockUntilSaved) {
  // 1,800,000,000 is a full hour, so the clock stands at minute 12, second 34 and 500 ms. The
  // first seed is 12 * 100000 + 34 * 1000 + 500 = 1,234,500; the others use different weights.
  time.SetUnixNow(1'800'000'000 + 12 * 60 + 34.5);
  EXPECT_EQ(Other::LoadOfflineRewardSeed(), 1'234'500);
  EXPECT_EQ(Other::LoadAdOfflineRewardSeed(), 12 * 987654 + 34 * 987 + 500);
  EXPECT_EQ(NormalGachaSaveData(GachaType::Tactics).Seed, 1'200'000 + 3 * 34'000 + 500);
  Other::SaveOfflineRewardSeed(7);
  EXPECT_EQ(Other::LoadOfflineRewardSeed(), 7);
}

// These keys are in players' files.
TEST_F(DataStoreTest, RecordsKeepTheirStoredForm) {
  // The whole text is compared, so the order of the keys counts too. NumeralEx is stored as digits
  // and a power of ten: 3 becomes 300000000 with -8, since 300000000 * 10^-8 = 3.
  const std::pair<Json, const char*> cases[] = {
      {ToJson(SpecialMoveStatusSaveData{{1, 2, 3}, 4}), R"({"a":1,"b":2,"c":3,"d":4,"f":[]})"},
      {ToJson(ItemStatusSaveData{1, IntegerEx(2), NumeralEx(3)}), R"({"a":1,"b":{"a":2},"c":{"a":300000000,"b":-8}})"},
      {ToJson(ComradeStatusSaveData{ComradeType::Comrade12}),
       R"({"a":12,"b":0,"c":[],"d":false,"e":0,"f":0,"g":false})"},
      {ToJson(NormalGachaSaveData(GachaType::Tactics)), R"({"f":3,"a":1,"b":0,"c":0,"z":0,"d":10,"e":3,"g":0,"h":0})"},
      {ToJson(PreviousLifeDungeonSaveData()), R"({"a":0,"b":null})"},
      {ToJson(AdventureSaveData()), R"({"a":0,"b":0,"c":[0,0],"d":false,"e":false,"f":0,"g":0,"h":0})"},
  };
  for (const auto& [json, text] : cases) EXPECT_EQ(json.Dump(), text);
}

TEST_F(DataStoreTest, CarriedOverItemsAddUpInTheirOwnKind) {
  // The item carries both amounts and its id decides which counts: 300001 adds the IntegerEx, 3 +
  // 3 = 6, and 300002 the NumeralEx, 5 + 5 = 10.
  for (const auto [id, sum] : {std::pair{300001, 6}, {300002, 10}}) {
    PreviousLifeContentItemSaveData item;
    item.SetData(ItemStatusSaveData{id, IntegerEx(3), NumeralEx(5)});
    item.AddData(PreviousLifeContentItemSaveData(item));
    EXPECT_TRUE(item.Value() == sum) << id;
  }
}

TEST_F(DataStoreTest, NoValueThatIsSavedCanBreakItsFile) {
  const float infinity = std::numeric_limits<float>::infinity();
  // JSON has no number for NaN or infinity, so they come back as 0. In a list, only the bad entry
  // changes.
  DataStore::Training::SaveTrainingScrollScale(std::numeric_limits<float>::quiet_NaN());
  DataStore::SpecialMove::SaveSpecialMoveStatusData({{{1, 2, 3}, 4, {0.5f, infinity}}});
  // E3 81 starts a three-byte UTF-8 character that is cut short. Both bytes come back as one
  // U+FFFD, and the "!" survives.
  DataStore::UserSetting::SaveUserName("ね\xE3\x81!");
  DataStore::Sync();
  Restart();
  EXPECT_EQ(DataStore::Training::LoadTrainingScrollScale(), 0);
  EXPECT_EQ(DataStore::SpecialMove::LoadSpecialMoveStatusData().at(0).AddSuccessRateList, (std::vector{0.5f, 0.0f}));
  EXPECT_EQ(DataStore::UserSetting::LoadUserName(), "ね\uFFFD!");
  EXPECT_EQ(brokenDialogs, 0);
}

}  // namespace
}  // namespace Vessil::Data
