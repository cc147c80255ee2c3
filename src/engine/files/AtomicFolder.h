#pragma once

#include <optional>
#include <span>
#include <string>

#include "engine/Forward.h"

namespace Engine {

/// A folder whose files change together or not at all, whatever fails and whenever the process dies. New contents are
/// first staged beside the files; the moment a journal that lists them appears, the change has happened, and what is
/// left (renames and removals, which need no free space) is finished by whoever uses the folder next.
class AtomicFolder {
 public:
  struct Change {
    std::string Name;                     ///< A plain file name.
    std::optional<std::string> Contents;  ///< Nothing removes the file.
  };

  AtomicFolder(FileSystem& files, std::string folder) : files(files), folder(std::move(folder)) {}

  bool Exists(const std::string& name);
  std::optional<std::string> Read(const std::string& name);
  /// Makes all the changes. When it throws `FileError`, later reads show either all of them or none.
  void Commit(std::span<const Change> changes);

 private:
  std::string PathOf(const std::string& name) const { return folder + '/' + name; }
  std::string StagedPathOf(const std::string& name) const { return PathOf(name) + ".staged"; }
  void FinishJournal();

  FileSystem& files;
  std::string folder;
  bool mayHaveJournal = true;
};

}  // namespace Engine
