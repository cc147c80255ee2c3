/*
 * Forwards the calls of `DataStore` to the live `SaveStore`, and adds the logical and stored file
 * names and the owner markers. A marker is a key-value pair made from the saved user id and the
 * file's name. Saving and checking both get it from `GetAuthentication`, so the two agree.
 */
#include "data/save/DataStore.h"

#include <algorithm>

#include "core/utility/Cryption.h"
#include "data/save/SaveValues.h"

namespace Vessil::Data::DataStore {
namespace {

using Cryption::GetMD5Hash;

/// Names the key that holds a file's owner marker. Changing it would disown every existing save.
constexpr std::string_view AuthenticationId = "QuilloOwnerMark1";

struct OwnerMarker {
  std::string Key;
  std::string Value;
};

// The key depends on the file alone, so a new user id overwrites the old marker rather than adding
// a second one.
OwnerMarker GetAuthentication(const SaveFileInfo& file) {
  return {.Key = GetMD5Hash(GetMD5Hash(AuthenticationId).append(file.Name)),
          .Value = GetMD5Hash(GetMD5Hash(User::LoadUserId()).append(file.Name))};
}

}  // namespace

void Sync() { SaveStore::I().Sync(); }

void Sync(SaveFileKind kind) { SaveStore::I().Sync(kind); }

bool IsExistData(SaveFileKind kind, std::string_view keyName) { return SaveStore::I().Find(kind, keyName) != nullptr; }

void DeleteData(SaveFileKind kind, std::string_view keyName, bool isSync) {
  SaveStore::I().Remove(kind, keyName);
  if (isSync) Sync(kind);
}

bool IsExistFile(SaveFileKind kind) { return SaveStore::I().IsStored(kind); }

void DeleteFile(SaveFileKind kind) { SaveStore::I().ReplaceStored(kind, std::nullopt); }

// An empty snapshot holds nothing for every kind, so a single commit deletes them all.
void DeleteAllFiles() { SaveStore::I().Import({}); }

void ResetSettings() {
  SaveStore::I().OnReset();
  SaveStore::I().CloseAll();
}

std::string FileName(SaveFileKind kind) { return std::string(InfoOf(kind).Name) + "File.json"; }

std::string GetSaveFileName(SaveFileKind kind) { return GetMD5Hash(FileName(kind)); }

std::string LoadByteData(SaveFileKind kind) { return SaveStore::I().ReadStored(kind).value_or(""); }

void SaveByteData(std::string data, SaveFileKind kind) { SaveStore::I().ReplaceStored(kind, std::move(data)); }

void SaveAuthenticationId() {
  for (const SaveFileInfo& file : SaveFiles) {
    if (!file.HasOwnerMarker) continue;
    const OwnerMarker marker = GetAuthentication(file);
    SaveData(file.Kind, marker.Key, marker.Value, false);
  }
  // The markers above are saved without a sync, so that they go out in one commit: a failure
  // cannot leave some files tied to the new id and others to the old one.
  Sync();
}

bool CheckAuthenticationId() {
  return std::ranges::all_of(SaveFiles, [](const SaveFileInfo& file) {
    if (!file.HasOwnerMarker) return true;
    const OwnerMarker marker = GetAuthentication(file);
    return LoadData(file.Kind, marker.Key, std::string()) == marker.Value;
  });
}

}  // namespace Vessil::Data::DataStore
