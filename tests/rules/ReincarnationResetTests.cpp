/*
 * Checks the reset that turns one life's save files into the next. A test writes saves through the
 * DataStore functions, raises the pending flag with SaveReincarnationReset(true) and calls
 * ReincarnationReset::Commit, which returns true when it carried out a pending reset. Results are
 * read back as typed values, as decoded documents or through a newly booted player. Two later
 * tests interrupt Commit at successive file operations and check that calling it again completes
 * the reset exactly once.
 */
#include <gmock/gmock.h>

#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "rules/PlayerControllers.h"
#include "rules/reincarnation/ReincarnationReset.h"
#include "support/FaultyFileSystem.h"
#include "support/PlayedSave.h"
#include "support/RulesFixture.h"
#include "support/StoredValues.h"

namespace Vessil {
namespace {

using namespace DataStore;

class Rebirth : public Testing::RulesFixture {
 protected:
  // Gives the weapon table four copies of its first row, ids 100001 to 100004, rated Common, Rare,
  // Epic and Legend in that order. The expected previous-life record depends on this pairing.
  Rebirth() {
    const auto model = tables.WeaponStatus.front();
    tables.WeaponStatus.assign(4, model);
    for (int i = 0;
         const RarityType rarity : {RarityType::Common, RarityType::Rare, RarityType::Epic, RarityType::Legend}) {
      tables.WeaponStatus[i].Id = 100001 + i;
      tables.WeaponStatus[i++].Rarity = rarity;
    }
    tables.TrainingData.front().MaxLevel = 10;
  }

  // A fatal assertion leaves only this helper, not the calling test, and skips CloseAll with it.
  static void Reincarnate() {
    Reincarnation::SaveReincarnationReset(true);
    ASSERT_TRUE(ReincarnationReset::Commit());
    SaveStore::I().CloseAll();
  }
  static std::string Stored(const auto& rows) { return ToJson(rows).Dump(); }
};

TEST_F(Rebirth, StartsALifeThatKeepsOnlyWhatLasts) {
  Boot();
  for (const auto item : {ItemType::Gem, ItemType::Gold, ItemType::GuardianOrb, ItemType::LotItem1, ItemType::Protein})
    Give(item, 500);
  Give(100004);
  Give(600001);
  Reload();
  player.reset();
  Stage::SaveMaxStageId(77);
  Tutorial::SaveTutorial(5);
  Tutorial::SaveAlwaysResetTutorial(6);
  NormalGachaSaveData machine(GachaType::Tactics);
  machine.Count = 100, machine.AddCount = 20, machine.LostGachaCount = 3;
  // Two of these three entries come back; the one with type 9 is dropped. The Tactics entry's
  // counters end up in LostGachaCount as 100 + 20 + 3 = 123.
  Gacha::SaveGachaDataList({machine, GuardianGachaSaveData(GachaType::Guardian), NormalGachaSaveData(GachaType{9})});
  // No reset is pending yet, so Commit refuses; after Reincarnate it refuses again because the
  // flag is used up.
  EXPECT_FALSE(ReincarnationReset::Commit());

  Reincarnate();

  EXPECT_FALSE(ReincarnationReset::Commit());
  EXPECT_EQ(std::tuple(Tutorial::LoadTutorial(), Tutorial::LoadAlwaysResetTutorial()), std::tuple(5, 0));
  EXPECT_EQ(Quest::LoadBeginnerQuestEndTime(), Now() + 1'728'000);
  const auto machines = Gacha::LoadGachaDataList();
  ASSERT_EQ(machines.size(), 2u);
  EXPECT_EQ(std::get<NormalGachaSaveData>(machines[0]).LostGachaCount, 123);
  EXPECT_EQ(std::get<GuardianGachaSaveData>(machines[1]).RemainingCount, 1);
  Boot();
  EXPECT_EQ(player->ReincarnationController().ReincarnationCount(), 1);
  EXPECT_LE(player->StageDataController().MaxStageId(), 1);
  EXPECT_EQ(std::tuple(Count(ItemType::Gem), Count(ItemType::GuardianOrb)), std::tuple(500, 500));
  EXPECT_EQ(Count(ItemType::Gold) + Count(ItemType::LotItem1) + Count(ItemType::Protein), 0);
  EXPECT_FALSE(player->GetItemStatusData(100004)->Has());
  EXPECT_TRUE(player->GetItemStatusData(600001)->Has());
}

TEST_F(Rebirth, TakesFromAPlayedSaveOnlyWhatBelongsToTheLife) {
  Testing::LoadPlayedSave(engine.files);
  SaveStore::I().CloseAll();
  Reincarnation::SaveAfterReincarnationTutorial(true);
  const auto read = [] {
    std::map<SaveFileKind, Json> documents;
    for (const SaveFileInfo& file : SaveFiles) {
      documents[file.Kind] = SaveCipher().Decode(file.Kind, LoadByteData(file.Kind));
    }
    return documents;
  };
  auto before = read();
  Reincarnate();
  auto after = read();

  using enum SaveFileKind;
  // Says what should happen to one file's keys: unchanged if lasts is true, otherwise changed or
  // removed. The keys in except do the opposite. They carry a leading space and follow
  // storedValues order, because the test builds its own string that way and compares the two as
  // text.
  struct Rule {
    SaveFileKind file;
    bool lasts;
    std::string_view except;
  };
  constexpr Rule rules[] = {
      {UserData, true},
      {UserIdBackUp, true},
      {UserSetting, true, " FavoriteNya"},
      {UserStatus2, true, " CanReceaveBoiledMackerel"},
      {ItemStatus, true, " ItemStatusList"},
      {GuardianStatus, true},
      {SacredStatus, true, " BoxDropSeed"},
      {SpecialStatus, true},
      {Message, true},
      {Pass, true},
      {Cooperation, true},
      {UserStatus, false,
       " LoginBonusCount IsPossibleReceaveLoginBonus IsCompleteLoginBonus NormalFirstLogin ResetWeekly"
       " BrillianceAttackLevel OpenBrillianceAttackFlag HeroMaxLevel CanningList ShopData NotResetTutorial"},
      {WeaponStatus, false},
      {ArmorStatus, false},
      {SpecialMoveStatus, false, " AutoFlag"},
      {TacticsStatus, false},
      {ComradeStatus, false},
      {HiddenTreasureStatus, false},
      {StageData, false, " ChallengeLotSeed"},
      {QuestData, false},
      {TrainingData, false, " KizunaBoostScrollScale TrainingScrollScale"},
      {Adventure, false, " TotalItemCount"},
      {RankingBattleData, false, " SaveData ConsecutivePlayBonusCount RankingBattleChallengeBonusStatus"},
  };
  for (const Rule& rule : rules) {
    std::string except;
    for (const StoredValue& value : storedValues) {
      const Json* old = value.File == rule.file ? before[rule.file].Find(value.Key) : nullptr;
      const Json* now = after[rule.file].Find(value.Key);
      // A key counts as kept only if it is still present with an equal value. ChallengeLotSeed,
      // for example, is kept in a file whose lasts is false, so true != false adds it to the
      // exceptions.
      if (old && (now && *now == *old) != rule.lasts) except.append(" ").append(value.Key);
    }
    EXPECT_EQ(except, rule.except) << InfoOf(rule.file).Name << (rule.lasts ? " lost" : " kept");
  }
  EXPECT_EQ(Reincarnation::LoadReincarnationCount(), 5);
  EXPECT_EQ(SpecialMove::LoadSpecialMoveStatusData().front().AddSuccessRateList, (std::vector<float>{14, 9, 25, 0}));
}

TEST_F(Rebirth, RecordsItsShareAndFoldsInARecordThatWasNeverClaimed) {
  const int training = tables.TrainingData.front().Id;
  // Level 3 leaves 3 for the Legend weapon 100004 but 2 for the Epic 100003, and the Rare 100002
  // leaves nothing even at 9. Id 199999 has no table row and keeps its 4. The record comes out
  // sorted by id, whatever the order here.
  Weapon::SaveWeaponStatusData({{{199999, 4}}, {{100004, 3}}, {{100003, 3}}, {{100002, 9}}});
  HiddenTreasure::SaveHiddenTreasureStatusData({{1, 200, true, 6}, {2, 1, false, 0}});
  Training::SaveTrainingData({{training, 10}});
  Item::SaveItemStatusData({{.Id = 300013, .InfQuantity = NumeralEx(7)}, {.Id = 300014}});
  Reincarnate();
  auto record = Reincarnation::LoadPreviousLifeData();
  EXPECT_EQ(Stored(record.WeaponDataList), R"([{"a":100003,"b":2},{"a":100004,"b":3},{"a":199999,"b":4}])");
  EXPECT_EQ(record.TrainingDataList.at(0).Value, 9);

  Weapon::SaveWeaponStatusData({{{100003, 3}}});
  HiddenTreasure::SaveHiddenTreasureStatusData({{1, 1, false, 0}});
  Item::SaveItemStatusData({{.Id = 300013, .InfQuantity = NumeralEx(5)}});
  Reincarnate();
  record = Reincarnation::LoadPreviousLifeData();
  // Merging does not add levels: weapon 100003 stays at 2 after another life at 3, and treasure 1
  // keeps its 170 and 4. Item quantities do add up, 7 + 5 = 12.
  EXPECT_EQ(Stored(record.WeaponDataList), R"([{"a":100003,"b":2},{"a":100004,"b":3},{"a":199999,"b":4}])");
  EXPECT_EQ(Stored(record.HiddenTreasureDataList), R"([{"a":1,"b":170,"c":4}])");
  ASSERT_EQ(record.ItemDataList.size(), 1u);
  EXPECT_EQ(record.ItemDataList[0].NumeralValue, NumeralEx(12));

  Reincarnation::SaveClearPreviousLifeDungeon(true);
  Reincarnate();
  EXPECT_TRUE(Reincarnation::LoadPreviousLifeData().WeaponDataList.empty());
}

TEST_F(Rebirth, AKillAtAnyFileOperationLeavesTheOldLifeOrTheNewOneWhole) {
  Boot();
  Give(100004, 3);
  Give(ItemType::Protein, 7);
  Reload();
  player.reset();
  Stage::SaveMaxStageId(77);
  Reincarnation::SaveReincarnationReset(true);
  Sync();
  const MemoryFileSystem::FileMap oldFiles = engine.files.Files();
  const SaveCipher cipher;
  const auto life = [&] {
    std::string text;
    for (const SaveFileInfo& file : SaveFiles) {
      if (IsExistFile(file.Kind)) text += cipher.Decode(file.Kind, LoadByteData(file.Kind)).Dump();
    }
    return text;
  };
  const std::string oldLife = life();
  ASSERT_TRUE(ReincarnationReset::Commit());
  const std::string newLife = life();

  using enum FaultyFileSystem::Fault;
  for (const auto fault : {Kill, PowerCut}) {
    int oldCount = 0, newCount = 0;
    for (int operation = 0;; ++operation) {
      SCOPED_TRACE(operation);
      FaultyFileSystem files;
      files.Files() = oldFiles;
      try {
        SaveStore store(files);
        // Checked before FailAfter arms the fault, so the operation count covers Commit and not
        // the opening of the store.
        ASSERT_FALSE(store.HasBrokenFile()) << "the title has read every file by now";
        files.FailAfter(operation, fault);
        ReincarnationReset::Commit();
      } catch (const FileError&) {
      }
      // The fault was never reached, so each operation of the commit has had its turn.
      if (!files.HasFailed()) break;
      files.Recover();

      SaveStore store(files);
      // Anything but the old life is counted as new, yet a mixture cannot slip through: Commit
      // must then return false and life() must already equal newLife.
      const bool isOld = life() == oldLife;
      ++(isOld ? oldCount : newCount);
      EXPECT_EQ(ReincarnationReset::Commit(), isOld);
      ASSERT_EQ(life(), newLife);
    }
    EXPECT_GT(oldCount, 0);
    EXPECT_GT(newCount, 0);
  }
}

TEST_F(Rebirth, AFullDiskLosesNothingThatWasWaitingToBeSaved) {
  for (int operation = 0, isFull = true; isFull; ++operation) {
    SCOPED_TRACE(operation);
    FaultyFileSystem files;
    SaveStore store(files);
    Reincarnation::SaveReincarnationReset(true);
    Sync();
    // Saved after Sync, so it is still waiting to be written when Commit meets the full disk.
    Guardian::SaveSpiritLevel(77);
    files.FailAfter(operation, FaultyFileSystem::Fault::FullDisk);
    try {
      ReincarnationReset::Commit();
    } catch (const FileError&) {
    }
    isFull = files.HasFailed();
    files.Recover();
    // The result is ignored, since the first call may already have finished the reset. The count
    // of 1 below shows that two calls did not reincarnate twice.
    ReincarnationReset::Commit();
    store.CloseAll();
    ASSERT_EQ(std::tuple(Guardian::LoadSpiritLevel(), Reincarnation::LoadReincarnationCount()), std::tuple(77, 1));
  }
}

TEST_F(Rebirth, WaitsWhileASaveFileIsBroken) {
  Stage::SaveMaxStageId(77);
  Reincarnation::SaveReincarnationReset(true);
  // One undecodable file holds back the whole reset: the stage stays at 77 and the flag stays
  // raised for a later attempt.
  SaveByteData("damaged", SaveFileKind::WeaponStatus);

  EXPECT_FALSE(ReincarnationReset::Commit());

  Sync();
  EXPECT_EQ(Stage::LoadMaxStageId(), 77);
  EXPECT_TRUE(Reincarnation::LoadReincarnationReset());
}

}  // namespace
}  // namespace Vessil
