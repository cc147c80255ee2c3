/*
 * Loads a save from real play and compares every stored value with what today's code reads for it.
 * The raw files are decoded to list their keys, each key is looked up in storedValues, and Keeps
 * compares the two sides.
 */
#include <algorithm>
#include <set>

#include "SaveTest.h"
#include "support/PlayedSave.h"
#include "support/StoredValues.h"

namespace Vessil::Data {
namespace {

/// What that version noted of the clock, which no player would miss.
const std::set<std::string> Gone{"Clock", "DopingEffectStartTime", "StatusList e", "SaveData p", "ClaimList f"};

/// Whether all that was stored under the key is still in `now`, which may have gained members.
bool Keeps(const std::string& key, const Json& now, const Json& stored) {
  if (stored.IsObject() && now.IsObject()) {
    return std::ranges::all_of(stored.AsObject(), [&](const Json::Member& member) {
      const std::string path = key + " " + member.key;
      const Json* found = now.Find(member.key);
      // A member may be missing only if its path is listed in Gone.
      return found ? Keeps(path, *found, member.value) : Gone.contains(path);
    });
  }
  if (stored.IsArray() && now.IsArray()) {
    // Elements share the path of their array, so "StatusList e" means member e of any entry. The
    // order of the ranges matters, because Keeps takes today's value first.
    return std::ranges::equal(now.AsArray(), stored.AsArray(), std::bind_front(Keeps, key));
  }
  return now == stored;
}

TEST(StoredValues, EachHasAKeyOfItsOwn) {
  std::set<std::pair<SaveFileKind, std::string_view>> keys;
  // The test below takes the first match for a file and key, so a duplicate would never be read.
  for (const StoredValue& value : storedValues) EXPECT_TRUE(keys.emplace(value.File, value.Key).second) << value.Key;
}

using PlayedSaveTest = SaveTest;

TEST_F(PlayedSaveTest, LosesNothingWhenItIsReadToday) {
  Testing::LoadPlayedSave(files);
  Restart();
  ASSERT_FALSE(store->HasBrokenFile());
  EXPECT_TRUE(DataStore::CheckAuthenticationId());
  EXPECT_GT(DataStore::Login::LoadLoginCount(), 0);

  const SaveCipher cipher;
  for (const SaveFileInfo& info : SaveFiles) {
    const Json document = cipher.Decode(info.Kind, DataStore::LoadByteData(info.Kind));
    for (const auto& [key, value] : document.AsObject()) {
      // These two were checked above. Owner marks are known only by their length, so any other key
      // as long as an MD5 hash would be skipped too.
      const bool isChecked = key == "LoginCount" || key.size() == Cryption::GetMD5Hash("").size();  // An owner mark.
      if (isChecked || Gone.contains(key)) continue;
      SCOPED_TRACE(fmt::format("{} {}", info.Name, key));
      const auto found = std::ranges::find_if(
          storedValues, [&](const StoredValue& known) { return known.File == info.Kind && known.Key == key; });
      ASSERT_NE(found, storedValues.end()) << "nothing reads this any more";
      const Json now = found->Read();
      EXPECT_TRUE(Keeps(key, now, value)) << "stored " << value.Dump() << "\nread as " << now.Dump();
    }
  }
  EXPECT_EQ(brokenDialogs, 0);
}

}  // namespace
}  // namespace Vessil::Data
