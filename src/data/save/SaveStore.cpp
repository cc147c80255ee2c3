/*
 * Holds each save file as a JSON document, opened at first use, and carries it through the cipher
 * to and from the folder. `Find`, `Set` and `Remove` reach a document through `Open`, and the last
 * two note its kind in `changed`. `Write` commits the chosen files together. The user file lists
 * the files stored beside it, by which `Open` and `Export` tell a lost file from one that never
 * was.
 */
#include "data/save/SaveStore.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "data/save/DataStore.h"
#include "data/save/SaveValues.h"
#include "engine/base/Log.h"

namespace Vessil::Data {
namespace {

using DataStore::GetSaveFileName;

/// The key, in the user file, of a bit for each kind of file that was stored beside it. So the list travels with the
/// account, and a file that is on it and not there was lost.
constexpr std::string_view StoredFiles = "StoredFiles";

/// The game plays on without the second copy of the user id, and the save-broken dialog itself reads it.
bool IsEssential(SaveFileKind kind) { return kind != SaveFileKind::UserIdBackUp; }

bool IsStorable(const Json& value) {
  if (value.IsArray()) return std::ranges::all_of(value.AsArray(), IsStorable);
  if (value.IsObject()) return std::ranges::all_of(value.AsObject(), IsStorable, &Json::Member::value);
  return !value.IsNumber() || std::isfinite(value.AsDouble());
}

/// Infinity and not-a-number have no stored form, and would break their file for good: they become 0.
Json Storable(Json value) {
  // A copy is rebuilt, level by level, only if a number that is not finite sits somewhere inside.
  if (IsStorable(value)) return value;
  if (value.IsNumber()) return 0;
  if (value.IsArray()) {
    Json::Array items;
    for (const Json& item : value.AsArray()) items.push_back(Storable(item));
    return items;
  }
  Json::Members members;
  for (const auto& member : value.AsObject()) members.push_back({member.key, Storable(member.value)});
  return Json::Object(std::move(members));
}

}  // namespace

SaveStore::SaveStore(FileSystem& files) : folder(files, "saves") {}

const Json* SaveStore::Find(SaveFileKind kind, std::string_view key) {
  const Json* document = Open(kind);
  return document ? document->Find(key) : nullptr;
}

void SaveStore::Set(SaveFileKind kind, std::string_view key, Json value) {
  if (Json* document = Open(kind)) {
    document->Set(key, Storable(std::move(value)));
    changed.set(IndexOf(kind));
  }
}

void SaveStore::Remove(SaveFileKind kind, std::string_view key) {
  // Removing an absent key leaves the file unmarked, so the next sync need not write it.
  if (Json* document = Open(kind); document && document->Remove(key)) changed.set(IndexOf(kind));
}

void SaveStore::MarkBroken(SaveFileKind kind, std::string_view reason) {
  Log::Info(reason);
  // The document is dropped with the slot. A bit left in `changed` does no harm, because `Write`
  // passes over a file that `Open` refuses.
  cache[IndexOf(kind)] = {.Status = State::Broken};
  if (IsEssential(kind)) OnFileBroken();
}

bool SaveStore::HasBrokenFile() {
  return std::ranges::any_of(SaveFiles,
                             [this](const SaveFileInfo& file) { return IsEssential(file.Kind) && !Open(file.Kind); });
}

void SaveStore::Sync(SaveFileKind kind) {
  // Marked before the write, so that after a failure this file still counts as changed and goes
  // out with the next sync.
  changed.set(IndexOf(kind));
  Write(isOverdue ? changed : KindSet().set(IndexOf(kind)));
}

void SaveStore::Sync() { Write(changed); }

void SaveStore::CloseAll() {
  cache = {};
  changed.reset();
  isOverdue = false;
}

bool SaveStore::IsStored(SaveFileKind kind) { return folder.Exists(GetSaveFileName(kind)); }

std::optional<std::string> SaveStore::ReadStored(SaveFileKind kind) { return folder.Read(GetSaveFileName(kind)); }

void SaveStore::ReplaceStored(SaveFileKind kind, std::optional<std::string> bytes) {
  // The slot is closed before the commit, so that the old contents cannot be written over the new
  // bytes later.
  cache[IndexOf(kind)] = {};
  changed.reset(IndexOf(kind));
  const bool isDeletion = !bytes;
  folder.Commit(std::array{AtomicFolder::Change{GetSaveFileName(kind), std::move(bytes)}});
  // A file deleted on purpose has to leave the list, or the next `Open` would take it for lost.
  // Once the user file itself is deleted, the list reads as empty and nothing is written back.
  if (isDeletion && Listed()[IndexOf(kind)]) {
    List(Listed().reset(IndexOf(kind)));
    Sync(SaveFileKind::UserData);
  }
}

SaveStore::Snapshot SaveStore::Export() {
  Snapshot snapshot;
  for (const SaveFileInfo& file : SaveFiles) {
    auto& bytes = snapshot[IndexOf(file.Kind)] = ReadStored(file.Kind);
    const bool isLost = !bytes && Listed()[IndexOf(file.Kind)];
    // The cached state counts too: a file may decode well and yet hold a value that `LoadData`
    // could not read, which `Verify` would not notice.
    if ((isLost || cache[IndexOf(file.Kind)].Status == State::Broken) && IsEssential(file.Kind)) {
      throw SaveDataError(fmt::format("The {} save file is broken", file.Name));
    }
  }
  Verify(snapshot);
  return snapshot;
}

void SaveStore::Import(Snapshot snapshot, const Json::Members& userData) {
  Verify(snapshot);
  if (!userData.empty()) {
    std::optional<std::string>& bytes = snapshot[IndexOf(SaveFileKind::UserData)];
    if (!bytes) throw SaveDataError("There is no user file");
    Json document = cipher.Decode(SaveFileKind::UserData, *bytes);
    for (const auto& [key, value] : userData) document.Set(key, value);
    bytes = cipher.Encode(SaveFileKind::UserData, document);
  }
  std::vector<AtomicFolder::Change> changes;
  for (const SaveFileInfo& file : SaveFiles) {
    // A kind without bytes becomes a deletion, so no file of the replaced save stays among the new
    // ones.
    changes.push_back({GetSaveFileName(file.Kind), std::move(snapshot[IndexOf(file.Kind)])});
  }
  // First, because a commit that throws may still have happened, and the old contents must not be saved over it.
  CloseAll();
  folder.Commit(changes);
}

Json* SaveStore::Open(SaveFileKind kind) {
  File& file = cache[IndexOf(kind)];
  if (file.Status == State::Closed) {
    try {
      const auto bytes = ReadStored(kind);
      // `Listed` itself opens the user file, so leaving that kind out also keeps this from calling
      // itself without end.
      const bool isLost = !bytes && kind != SaveFileKind::UserData && Listed()[IndexOf(kind)];
      if (isLost) throw SaveDataError(fmt::format("The {} save file has gone", InfoOf(kind).Name));
      file = {State::Open, bytes ? cipher.Decode(kind, *bytes) : Json::Object()};
    } catch (const std::runtime_error& error) {
      MarkBroken(kind, error.what());
    }
  }
  return file.Status == State::Open ? &file.Document : nullptr;
}

// Bit n stands for the kind whose `IndexOf` is n: 5, binary 101, means `UserData` and
// `UserStatus`. It is 0 when the user file is new or broken, and then no file counts as lost.
SaveStore::KindSet SaveStore::Listed() {
  return DataStore::LoadData<std::int64_t>(SaveFileKind::UserData, StoredFiles, 0);
}

// Changes the user file in memory only; the caller has to see that it is written.
void SaveStore::List(KindSet stored) {
  DataStore::SaveData<std::int64_t>(SaveFileKind::UserData, StoredFiles, stored.to_ullong(), false);
}

void SaveStore::Write(KindSet kinds) {
  // Stays up if anything below throws, and `changed` then keeps its bits too, so the next sync of
  // any single file retries all the changed ones.
  isOverdue = true;
  constexpr std::size_t User = IndexOf(SaveFileKind::UserData);
  const KindSet listed = Listed();
  if ((kinds & ~listed).any() && (kinds[User] || IsStored(SaveFileKind::UserData))) {
    // `kinds` itself gains the user file here, so the new list is committed together with the
    // files it names. With a list of 1 and `UserStatus` written for the first time, the list
    // becomes 5 and both files go out.
    KindSet stored = listed | kinds.set(User);
    for (const SaveFileInfo& file : SaveFiles) {
      // Catches files that were stored while there was no user file to list them.
      if (IsStored(file.Kind)) stored.set(IndexOf(file.Kind));
    }
    List(stored);
  }

  std::vector<AtomicFolder::Change> changes;
  for (const SaveFileInfo& file : SaveFiles) {
    if (!kinds[IndexOf(file.Kind)]) continue;
    // A broken file gives no document, so its stored bytes stay as they are.
    if (const Json* document = Open(file.Kind)) {
      changes.push_back({GetSaveFileName(file.Kind), cipher.Encode(file.Kind, *document)});
    }
  }
  folder.Commit(changes);
  changed &= ~kinds;
  isOverdue = false;
}

void SaveStore::Verify(const Snapshot& snapshot) const {
  for (const SaveFileInfo& file : SaveFiles) {
    const auto& bytes = snapshot[IndexOf(file.Kind)];
    // Decoded only for the exception it may throw. An absent file passes, and so does a damaged
    // second copy of the user id.
    if (bytes && IsEssential(file.Kind)) cipher.Decode(file.Kind, *bytes);
  }
}

}  // namespace Vessil::Data
