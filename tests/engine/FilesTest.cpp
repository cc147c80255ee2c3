/*
 * Tests storage on a real disk folder and preferences on an in-memory file system. The disk tests
 * share a fixture that makes a fresh folder and deletes it afterwards.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/files/AtomicFolder.h"
#include "engine/files/DiskFileSystem.h"
#include "engine/files/HomeLock.h"
#include "engine/files/Preferences.h"
#include "support/FaultyFileSystem.h"

namespace Engine {
namespace {

class DiskTest : public testing::Test {
 protected:
  // The call replaces the six X characters inside the string itself, so the folder name is
  // complete from here on.
  DiskTest() { mkdtemp(folder.data()); }
  ~DiskTest() override { std::filesystem::remove_all(folder); }

  std::string folder = testing::TempDir() + "quillo-XXXXXX";
};

TEST_F(DiskTest, StoresBytesInFoldersThatItCreates) {
  DiskFileSystem files(folder + "/new/home");
  const std::string large(100'000, '\0');
  EXPECT_EQ(files.Read("a/b"), std::nullopt);
  files.Remove("a/b");

  files.Replace("a/b", large);
  EXPECT_EQ(files.Read("a/b"), large);
  files.Replace("a/b", "short");
  files.Append("a/b", "er");
  EXPECT_EQ(files.Read("a/b"), "shorter");

  // One commit removes b and adds c. The single directory entry left at the end shows that no
  // working file stays behind.
  AtomicFolder(files, "a").Commit(std::vector<AtomicFolder::Change>{{"b", std::nullopt}, {"c", "new"}});
  EXPECT_FALSE(files.Exists("a/b"));
  EXPECT_EQ(files.Read("a/c"), "new");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(files.Home() / "a"), {}), 1);
}

TEST_F(DiskTest, ReportsFailuresAndStaysInsideTheHome) {
  DiskFileSystem files(folder + "/home");
  files.Replace("folder/file", "");
  // A missing file reads as no value, but a folder in a file's place is an error.
  EXPECT_THROW(files.Read("folder"), FileError);
  EXPECT_THROW(files.Replace("folder/file/below", ""), FileError);
  EXPECT_THROW(files.Replace("folder/../../outside", ""), FileError);
  EXPECT_THROW(files.Read("/etc/passwd"), FileError);
}

TEST_F(DiskTest, AHomeHasOneOwnerAtATime) {
  std::optional<HomeLock> first(folder + "/home");
  EXPECT_THROW(HomeLock(folder + "/home"), FileError);
  // Destroying the first lock must free the home, or the next line would throw as well.
  first.reset();
  EXPECT_NO_THROW(HomeLock(folder + "/home"));
}

TEST(PreferencesTest, SurviveAFailedSaveAndARestart) {
  FaultyFileSystem files;
  {
    Preferences preferences(files);
    preferences.SetString("kept", "[\"猫\"]");
    // The very next write is made to fail, so Save reports false. The inner scope ends the first
    // object before a second one reads the same files.
    files.FailAfter(0, FaultyFileSystem::Fault::ShortWrite);
    EXPECT_FALSE(preferences.Save());
  }
  const Preferences preferences(files);
  EXPECT_EQ(preferences.GetString("kept"), "[\"猫\"]");
  EXPECT_EQ(preferences.GetString("missing", "default"), "default");
}

TEST(PreferencesTest, StartOverWhenUnreadable) {
  // The last text has a valid "a" beside a number. One wrong member discards the whole file, so
  // "a" falls back too.
  for (const char* contents : {"", "{\"a\":", "[]", R"({"a":"x","b":1})"}) {
    MemoryFileSystem files;
    files.Replace("preferences.json", contents);
    EXPECT_EQ(Preferences(files).GetString("a", "none"), "none") << contents;
  }
}

}  // namespace
}  // namespace Engine
