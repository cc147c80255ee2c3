/*
 * Expands each entry of SaveKeys.inc into a typed save and load pair, and during static
 * initialization collects the keys marked `Wiped`. `WipeLife` removes those, so that their next
 * load gives the default.
 */
#include "data/save/ClockSeed.h"
#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"

namespace Vessil::Data::DataStore {
namespace {

enum class Fate { Kept, Wiped, Renewed };

struct StoredKey {
  SaveFileKind File;
  std::string_view Name;
};
// Has to stand above the expansion of the keys: the variables of one source file are initialized
// in order, and `Register` adds to this one.
std::vector<StoredKey> wipedKeys;

// The result exists only so that a variable's initializer can make the call.
bool Register(Fate fate, SaveFileKind file, std::string_view key) {
  if (fate == Fate::Wiped) wipedKeys.push_back({file, key});
  return true;
}

}  // namespace

#define SAVE_KEY(fate, file, key, Type, Save, Load, ...)                                        \
  [[maybe_unused]] const bool is##Load##Listed = Register(Fate::fate, SaveFileKind::file, key); \
  void Save(const Type& value) {                                                                \
    SaveData(SaveFileKind::file, key, value, InfoOf(SaveFileKind::file).IsWrittenAtOnce);       \
  }                                                                                             \
  Type Load() { return LoadData(SaveFileKind::file, key, Type{__VA_ARGS__}); }
#include "data/save/SaveKeys.inc"
#undef SAVE_KEY

void WipeLife() {
  for (const StoredKey& key : wipedKeys) SaveStore::I().Remove(key.File, key.Name);
}

void User::DeleteTransferId() { DeleteData(SaveFileKind::UserData, "TransferId", true); }

void Login::SaveLoginCount(int count) {
  if (count == LoadLoginCount()) return;
  SaveNormalFirstLogin(true);
  SaveData(SaveFileKind::UserStatus, "LoginCount", count, false);
}

int Login::LoadLoginCount() { return LoadData(SaveFileKind::UserStatus, "LoginCount", 0); }

void Login::EnableResetWeekly(bool isReset) {
  // A flag that is already up is not saved again, which would mark its file as changed for
  // nothing.
  if (isReset && !LoadResetWeekly()) SaveResetWeekly(true);
}

void Login::DisableResetWeekly() { SaveResetWeekly(false); }

}  // namespace Vessil::Data::DataStore
