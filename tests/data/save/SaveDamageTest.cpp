/*
 * Breaks the disk or the files on purpose and checks that a save is never half old and half new. A
 * State holds one number per file, with 0 for a file that is absent; Install puts one on disk,
 * Change alters memory and Current reads everything back. ExpectAllOrNothing repeats an action
 * with a fault at each operation in turn, while the later tests damage, remove or forge files and
 * archives.
 */
#include "SaveTest.h"
#include "engine/archive/Zip.h"
#include "engine/crypto/Base64.h"

namespace Vessil::Data {
namespace {

using namespace DataStore;
using Fault = FaultyFileSystem::Fault;

/// Every file holds one number, so that a mixture of two saves shows at a glance.
class SaveDamageTest : public SaveTest {
 protected:
  using State = std::vector<int>;

  static State Uniform(int number) { return State(SaveFiles.size(), number); }

  /// 0 leaves a file alone.
  static void Change(const State& state) {
    for (const SaveFileInfo& file : SaveFiles) {
      // The false keeps the number in memory until a sync; true, as used further down, writes at
      // once.
      if (const int number = state[IndexOf(file.Kind)]) SaveData(file.Kind, "Number", number, false);
    }
  }

  static State Current() {
    State state;
    for (const SaveFileInfo& file : SaveFiles) state.push_back(LoadData(file.Kind, "Number", 0));
    return state;
  }

  void Install(const State& state) {
    // The disk is emptied before Restart, so the new store starts with nothing and writes exactly
    // the files that Change touches.
    files.Files().clear();
    Restart();
    Change(state);
    DataStore::Sync();
  }

  /// Fails each file operation of `action` in turn, in every way.
  void ExpectAllOrNothing(const State& before, const State& after, const std::function<void()>& action) {
    Install(before);
    const auto disk = files.Files();
    for (const Fault fault : {Fault::Error, Fault::ShortWrite, Fault::FullDisk, Fault::Kill, Fault::PowerCut}) {
      bool hasFailed = true;
      // The fault moves one operation later each round. The loop ends when the action finishes
      // before reaching it, so no operation count has to be known.
      for (int step = 0; hasFailed; ++step) {
        SCOPED_TRACE(fmt::format("fault {} at operation {}", static_cast<int>(fault), step));
        files.Files() = disk;
        Restart();
        // Opens every file before the fault is armed, so that those first loads don't use up its
        // steps.
        Current();
        files.FailAfter(step, fault);
        bool isReportedDone = true;
        try {
          action();
        } catch (const FileError&) {
          isReportedDone = false;
        }
        hasFailed = files.HasFailed();
        // The disk must work again before Restart, since the check below reads what the fault left
        // behind.
        files.Recover();

        Restart();
        const State state = Current();
        // An error may strike after the commit, so the new state is fine even when failure was
        // reported. The old state is fine only if it was reported.
        ASSERT_TRUE(state == after || (state == before && !isReportedDone));
        ASSERT_EQ(brokenDialogs, 0);
      }
    }
  }
};

TEST_F(SaveDamageTest, SyncCommitsAllFilesOrNone) {
  State before = Uniform(1);
  // The last file doesn't exist yet, so the sync has to create one file as well as replace the
  // others.
  before.back() = 0;
  ExpectAllOrNothing(before, Uniform(2), [] {
    Change(Uniform(2));
    DataStore::Sync();
  });
}

TEST_F(SaveDamageTest, AOneFileWriteIsAtomic) {
  State after = Uniform(1);
  after.front() = 2;
  ExpectAllOrNothing(Uniform(1), after, [] { SaveData(SaveFileKind::UserData, "Number", 2, true); });
}

TEST_F(SaveDamageTest, ARestoreReplacesAndDeletesAllFilesOrNoneAndSoDoesATakeover) {
  State cloud = Uniform(2);
  // The archive will hold no Pass file, so restoring it must delete the one on disk.
  cloud[IndexOf(SaveFileKind::Pass)] = 0;
  Install(cloud);
  const std::string text = GenerateCompressSaveData();
  ExpectAllOrNothing(Uniform(1), cloud, [&] { Restore(text); });
  cloud[IndexOf(SaveFileKind::UserData)] = 3;
  // The extra value goes into the user file in the same step: it must end at 3, never at the 2
  // from the archive.
  ExpectAllOrNothing(Uniform(1), cloud, [&] { OverWrite(text, Cryption::GetMD5Hash(text), {{"Number", 3}}); });
}

TEST_F(SaveDamageTest, TheNextSyncEvenOfOneFileMakesUpForAFailedOne) {
  for (int step = 0;; ++step) {
    Install(Uniform(1));
    Change(Uniform(2));
    files.FailAfter(step, Fault::ShortWrite);
    try {
      DataStore::Sync();
      break;
    } catch (const FileError&) {
      files.Recover();
    }
    // Saves only the user file, yet the 2s that the failed sync left in memory must be written
    // with it.
    SaveData(SaveFileKind::UserData, "Number", 3, true);
    Restart();
    State expected = Uniform(2);
    expected.front() = 3;
    ASSERT_EQ(Current(), expected) << step;
  }
}

TEST_F(SaveDamageTest, AnyDamageOpensTheDialogOnceAndLeavesTheFileAlone) {
  Weapon::SaveAssaultLevel(7);
  Armor::SaveHeartLevel(7);
  DataStore::Sync();
  const std::string path = PathOf(SaveFileKind::WeaponStatus);
  const std::string sound = files.Files()[path];

  // Beside an extra byte, these are another kind's file, a file under another password, and one
  // that decodes well but holds text where a number belongs. The loop adds every shorter length
  // and every byte with its lowest bit flipped.
  std::vector<std::string> damages{
      sound + '\0',
      LoadByteData(SaveFileKind::ArmorStatus),
      SaveCipher("another password").Encode(SaveFileKind::WeaponStatus, Json::Object()),
      SaveCipher().Encode(SaveFileKind::WeaponStatus, Json::Object({{"AssaultLevel", "seven"}})),
  };
  for (size_t index = 0; index < sound.size(); ++index) {
    damages.push_back(sound.substr(0, index));
    damages.emplace_back(sound)[index] ^= 1;
  }
  for (const std::string& damaged : damages) {
    files.Files()[path] = damaged;
    Restart();
    ASSERT_EQ(Weapon::LoadAssaultLevel(), 0);
    // Nothing may be saved over a broken file: this value is dropped, both syncs leave the bytes
    // alone, and the load still gives 0.
    Weapon::SaveAssaultLevel(1);
    DataStore::Sync(SaveFileKind::WeaponStatus);
    DataStore::Sync();
    ASSERT_EQ(Weapon::LoadAssaultLevel(), 0);
    ASSERT_THROW(GenerateCompressSaveData(), SaveDataError);
    ASSERT_EQ(brokenDialogs, 1);
    ASSERT_EQ(files.Files()[path], damaged);
  }
}

TEST_F(SaveDamageTest, AFileThatHasGoneIsBrokenUnlessNothingSaysThatItWasWritten) {
  const std::string path = PathOf(SaveFileKind::StageData);
  for (const bool isFromBeforeTheList : {false, true}) {
    Install(Uniform(1));
    if (isFromBeforeTheList) {
      std::string& userFile = files.Files()[PathOf(SaveFileKind::UserData)];
      Json document = SaveCipher().Decode(SaveFileKind::UserData, userFile);
      // Without this list nothing tells a lost file from one never written, so the missing stage
      // file reads as empty and no dialog opens. With the file back, saving Pass restores the
      // list, and the same loss then counts as damage.
      ASSERT_TRUE(document.Remove("StoredFiles"));
      userFile = SaveCipher().Encode(SaveFileKind::UserData, document);
      auto stageFile = files.Files().extract(path);
      Restart();
      EXPECT_EQ(LoadData(SaveFileKind::StageData, "Number", 0), 0);
      ASSERT_EQ(brokenDialogs, 0) << "it may never have been there";

      files.Files().insert(std::move(stageFile));
      Restart();
      SaveData(SaveFileKind::Pass, "Number", 1, true);
    }
    files.Files().erase(path);
    Restart();
    Change(Uniform(2));
    DataStore::Sync();
    EXPECT_THROW(GenerateCompressSaveData(), SaveDataError);
    EXPECT_EQ(brokenDialogs, 1);
    EXPECT_FALSE(files.Files().contains(path));

    // Deleting is how a broken file is given up. Only then are saves to it accepted again.
    DeleteFile(SaveFileKind::StageData);
    Change(Uniform(3));
    EXPECT_EQ(Current(), Uniform(3)) << "once given up, it starts over";
  }
}

TEST_F(SaveDamageTest, OnlyTheUserIdCopyMayBeBrokenInAnUpload) {
  Install(Uniform(1));
  SaveByteData("damaged", SaveFileKind::UserIdBackUp);
  EXPECT_EQ(UserIdBackUp::LoadUserId(), "");
  EXPECT_TRUE(Restore(GenerateCompressSaveData()));
  EXPECT_EQ(brokenDialogs, 0);

  SaveByteData("damaged, and not yet opened", SaveFileKind::Pass);
  // No load has met this damage, so making the archive must check the files itself.
  EXPECT_THROW(GenerateCompressSaveData(), SaveDataError);
}

TEST_F(SaveDamageTest, TheArchiveHoldsTheStoredBytesInKindOrder) {
  const std::string empty = GenerateCompressSaveData();
  Pass::SaveSeasonRank(3);
  User::SaveUserId("player");
  const std::string text = GenerateCompressSaveData();
  const auto disk = files.Files();
  const auto entryOf = [](SaveFileKind kind) { return Zip::Entry{GetSaveFileName(kind), LoadByteData(kind)}; };
  // Pass was saved first but comes second. Neither was synced by the test, so making the archive
  // also wrote them.
  EXPECT_EQ(Zip::Read(*Base64::Decode(text), 1000),
            (std::vector{entryOf(SaveFileKind::UserData), entryOf(SaveFileKind::Pass)}));

  Pass::SaveSeasonRank(4);
  EXPECT_TRUE(Restore(text));
  EXPECT_EQ(files.Files(), disk);
  EXPECT_EQ(Pass::LoadSeasonRank(), 3);
  EXPECT_EQ(resets, 1);

  EXPECT_TRUE(Restore(empty));
  EXPECT_TRUE(files.Files().empty());
}

TEST_F(SaveDamageTest, HostileArchivesChangeNothing) {
  Install(Uniform(2));
  const std::string archive = *Base64::Decode(GenerateCompressSaveData());
  // Unpacks, alters and repacks, so the zip itself stays well formed and only its entries are
  // wrong.
  const auto altered = [&](const auto& alter) {
    auto entries = Zip::Read(archive, SIZE_MAX);
    alter(entries);
    return Base64::Encode(Zip::Write(entries));
  };
  Install(Uniform(1));
  // Lies outside saves/, just where "../preferences.json" would lead from there.
  files.Replace("preferences.json", "{}");
  const auto disk = files.Files();
  Change(Uniform(3));

  EXPECT_FALSE(OverWrite(Base64::Encode(archive), Cryption::GetMD5Hash("another text")));
  // A wrong hash only returns false, but bad contents throw. The swapped entries are both intact
  // and merely under each other's names; the last one unpacks to 33 MiB.
  for (const std::string& text : {
           std::string(),
           std::string("not Base64!"),
           Base64::Encode("not a zip archive"),
           Base64::Encode(archive.substr(0, archive.size() - 1)),
           altered([](auto& entries) { entries.back().Contents.pop_back(); }),
           altered([](auto& entries) { std::swap(entries[4].Contents, entries[5].Contents); }),
           altered([](auto& entries) { entries.push_back({"bomb", std::string(33 << 20, '\0')}); }),
       }) {
    EXPECT_THROW(Restore(text), SaveDataError);
  }
  // The disk still holds the 1s and memory the unsynced 3s, so a refused archive costs neither.
  EXPECT_EQ(files.Files(), disk);
  EXPECT_EQ(Current(), Uniform(3));
  EXPECT_EQ(resets, 0);

  // Entries with unknown names are skipped and don't spoil the rest: the archive's 2s arrive and
  // no file is added.
  EXPECT_TRUE(Restore(altered([](auto& entries) {
    for (const char* name : {"../preferences.json", "/etc/passwd", "journal"}) entries.push_back({name, "foreign"});
  })));
  EXPECT_EQ(Current(), Uniform(2));
  EXPECT_EQ(files.Files().size(), disk.size());
  EXPECT_EQ(files.Read("preferences.json"), "{}");
}

}  // namespace
}  // namespace Vessil::Data
