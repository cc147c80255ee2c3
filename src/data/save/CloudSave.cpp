/*
 * Packs the save files into a zip archive as Base64 text for the cloud, and puts such a text back
 * in place of the local save. On the way in, the hash is checked first, then the archive is
 * unpacked, and the store is touched last, so a text that fails either step leaves the local save
 * as it was.
 */
#include <algorithm>

#include "core/utility/Cryption.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/archive/Zip.h"
#include "engine/base/Log.h"
#include "engine/crypto/Base64.h"

namespace Vessil::Data::DataStore {
namespace {

/// Far beyond any real save, and small enough that a hostile archive cannot exhaust a phone's memory.
constexpr size_t MaxUnpackedSize = 32 << 20;

// Both kinds of damage end as `SaveDataError`, so callers need not know the archive's own error
// type.
std::vector<Zip::Entry> Unpack(std::string_view saveData) {
  const auto archive = Base64::Decode(saveData);
  if (!archive) throw SaveDataError("The cloud save is not Base64");
  try {
    return Zip::Read(*archive, MaxUnpackedSize);
  } catch (const ArchiveError& error) {
    throw SaveDataError(error.what());
  }
}

}  // namespace

std::string GenerateCompressSaveData() {
  SaveStore& store = SaveStore::I();
  store.Sync();
  SaveStore::Snapshot snapshot = store.Export();
  store.CloseAll();

  std::vector<Zip::Entry> entries;
  for (const SaveFileInfo& file : SaveFiles) {
    // A kind without exported bytes gets no entry, and `OverWrite` in turn leaves its slot empty.
    if (auto& bytes = snapshot[IndexOf(file.Kind)]) entries.push_back({GetSaveFileName(file.Kind), std::move(*bytes)});
  }
  return Base64::Encode(Zip::Write(entries));
}

bool OverWrite(std::string_view saveData, std::string_view etag, const Json::Members& userData) {
  // The hash covers the Base64 text as received, so it is compared before decoding. A mismatch
  // returns false, while a matching text that cannot be unpacked throws.
  if (Cryption::GetMD5Hash(saveData) != etag) {
    Log::Info("ファイルが欠損しています。");
    return false;
  }

  // Entries are looked up by our own names, so no name in the archive ever becomes a path.
  std::vector<Zip::Entry> entries = Unpack(saveData);
  SaveStore::Snapshot snapshot;
  for (const SaveFileInfo& file : SaveFiles) {
    const auto entry = std::ranges::find(entries, GetSaveFileName(file.Kind), &Zip::Entry::Name);
    if (entry != entries.end()) snapshot[IndexOf(file.Kind)] = std::move(entry->Contents);
  }
  SaveStore::I().Import(std::move(snapshot), userData);
  ResetSettings();
  return true;
}

// Imports the account's members together with the save: the transfer id goes to
// `PendingTakeoverId`, and `TransferId` is emptied.
bool TakeOver(std::string_view saveData, std::string_view etag, const Takeover& takeover) {
  return OverWrite(saveData, etag,
                   {{"Id", takeover.UserId},
                    {"PassWord", takeover.Password},
                    {"PendingTakeoverId", takeover.TransferId},
                    {"TransferId", ""},
                    {"AccountLock", false},
                    {"UserDataDeleteFlag", false}});
}

}  // namespace Vessil::Data::DataStore
