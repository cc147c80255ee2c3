/*
 * Finds save files that cannot be read and renews the few that hold no progress.
 * `HasBrokenProgress` reports on the files that `RenewReplaceableFiles` leaves alone, so the two
 * share one list. Copies are committed before a broken file is deleted, which keeps its bytes.
 */
#include "rules/account/SaveRepair.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/define/Define.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Math.h"
#include "engine/files/AtomicFolder.h"
#include "engine/files/FileSystem.h"
#include "engine/task/Time.h"
#include "rules/account/NewPlayerSave.h"

namespace Vessil::SaveRepair {
namespace {

// A file added here is deleted when broken, and no longer counts as progress.
constexpr std::array Replaceable{SaveFileKind::UserIdBackUp, SaveFileKind::UserSetting, SaveFileKind::Cooperation};

}  // namespace

void CopyAside() {
  std::vector<AtomicFolder::Change> copies;
  for (const SaveFileInfo& file : SaveFiles) {
    if (!DataStore::IsExistFile(file.Kind)) continue;
    copies.push_back({DataStore::GetSaveFileName(file.Kind), DataStore::LoadByteData(file.Kind)});
  }
  // Named by the second, so that a later copy gets a folder of its own.
  const std::string folder = fmt::format("{}/{}", SetAsideFolder, SaturatingCast<std::int64_t>(Time::UnixNow()));
  AtomicFolder(FileSystem::I(), folder).Commit(copies);
}

bool IsBroken(SaveFileKind kind) {
  // Called for its effect on the store before the question below; the result is not needed.
  SaveStore::I().Find(kind, {});
  return SaveStore::I().IsBroken(kind);
}

bool HasBrokenProgress() {
  return std::ranges::any_of(SaveFiles, [](const SaveFileInfo& file) {
    return std::ranges::count(Replaceable, file.Kind) == 0 && IsBroken(file.Kind);
  });
}

void RenewReplaceableFiles() {
  if (std::ranges::any_of(Replaceable, IsBroken)) CopyAside();
  for (const SaveFileKind kind : Replaceable) {
    if (IsBroken(kind)) DataStore::DeleteFile(kind);
  }

  const std::string id = DataStore::User::LoadUserId();
  // Without an id there is no account to back up or to name.
  if (id.empty()) return;
  if (DataStore::User::LoadCreateComplete() && !DataStore::IsExistFile(SaveFileKind::UserIdBackUp)) {
    DataStore::UserIdBackUp::SaveUserId(id);
  }
  if (!DataStore::IsExistFile(SaveFileKind::UserSetting)) {
    // The defaults are Japanese, in which most players could not find their way to the options.
    DataStore::UserSetting::SaveLocalizeType(Define::GetSystemLocalizeType());
    // Derived from the id, so a renewal gives the same provisional name again.
    DataStore::UserSetting::SaveUserName(NewPlayerSave::ProvisionalName(id));
    DataStore::UserSetting::Sync();
  }
}

}  // namespace Vessil::SaveRepair
