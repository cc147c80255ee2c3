#pragma once

#include <array>
#include <bitset>
#include <optional>
#include <string>
#include <string_view>

#include "data/save/SaveCipher.h"
#include "engine/base/Action.h"
#include "engine/base/Service.h"
#include "engine/files/AtomicFolder.h"

namespace Vessil::Data {

/// The state behind `DataStore`: the open save files, and which of them have changed. The application owns one, and
/// so can a test: `MemoryFileSystem files; SaveStore store{files};`. A file that fails to open, or that was stored and
/// has gone, is broken until it is closed: it reads as empty, ignores changes and is never written over.
class SaveStore : public Service<SaveStore> {
 public:
  /// The stored bytes of every kind, by `IndexOf`; nothing where there is no file.
  using Snapshot = std::array<std::optional<std::string>, SaveFiles.size()>;

  explicit SaveStore(FileSystem& files);

  /// Null when the key is absent or the file is broken. Valid until the next call on the store.
  const Json* Find(SaveFileKind kind, std::string_view key);
  void Set(SaveFileKind kind, std::string_view key, Json value);
  void Remove(SaveFileKind kind, std::string_view key);
  /// Treats an open file as broken from now on, because it holds something that cannot be read.
  void MarkBroken(SaveFileKind kind, std::string_view reason);
  /// Known only once the file has been used.
  bool IsBroken(SaveFileKind kind) const { return cache[IndexOf(kind)].Status == State::Broken; }
  /// Opens every file that the game cannot do without.
  bool HasBrokenFile();

  /// Writes one file, or every changed one if the last attempt to write failed: the files must not disagree.
  void Sync(SaveFileKind kind);
  void Sync();
  /// Forgets the open files, and any changes not yet written.
  void CloseAll();

  bool IsStored(SaveFileKind kind);
  std::optional<std::string> ReadStored(SaveFileKind kind);
  /// Closes the file and replaces its stored bytes, or with nothing deletes it.
  void ReplaceStored(SaveFileKind kind, std::optional<std::string> bytes);

  /// Every stored file. Throws `SaveDataError` while one is broken, so that it cannot displace a good cloud copy.
  Snapshot Export();
  /// Replaces all the stored files at once, with `userData` put into the user file. Throws `SaveDataError`, changing
  /// nothing, if one of them would not open or there is no user file to put it into.
  void Import(Snapshot snapshot, const Json::Members& userData = {});

  /// Opens the save-broken dialog; called once each time a file turns out to be broken.
  Action<> OnFileBroken;
  /// Deletes the scheduled local notifications; called when the saves they came from have been set aside.
  Action<> OnReset;

 private:
  enum class State { Closed, Open, Broken };

  struct File {
    State Status = State::Closed;
    Json Document;
  };

  using KindSet = std::bitset<SaveFiles.size()>;

  /// Null when the file is broken.
  Json* Open(SaveFileKind kind);
  void Write(KindSet kinds);
  /// The files that the user file says were stored beside it.
  KindSet Listed();
  void List(KindSet stored);
  void Verify(const Snapshot& snapshot) const;

  AtomicFolder folder;
  SaveCipher cipher;
  std::array<File, SaveFiles.size()> cache;
  KindSet changed;
  bool isOverdue = false;
};

}  // namespace Vessil::Data
