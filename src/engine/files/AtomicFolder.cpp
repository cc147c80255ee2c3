#include "engine/files/AtomicFolder.h"

#include <sstream>

#include "engine/files/FileSystem.h"

namespace Engine {
namespace {

// The journal has a line for each file: one of these marks, then the name.
constexpr char ReplaceMark = '+';
constexpr char RemoveMark = '-';
constexpr const char* JournalName = "journal";

}  // namespace

bool AtomicFolder::Exists(const std::string& name) {
  FinishJournal();
  return files.Exists(PathOf(name));
}

std::optional<std::string> AtomicFolder::Read(const std::string& name) {
  FinishJournal();
  return files.Read(PathOf(name));
}

void AtomicFolder::Commit(std::span<const Change> changes) {
  if (changes.empty()) return;
  FinishJournal();
  if (changes.size() == 1 && changes[0].Contents) {
    // One rename is atomic by itself.
    const auto& [name, contents] = changes[0];
    files.Write(StagedPathOf(name), *contents);
    files.Rename(StagedPathOf(name), PathOf(name));
    files.FlushFolder(folder);
    return;
  }

  std::string journal;
  for (const auto& [name, contents] : changes) {
    if (contents) files.Write(StagedPathOf(name), *contents);
    journal += (contents ? ReplaceMark : RemoveMark) + name + '\n';
  }
  files.FlushFolder(folder);  // The journal must never reach the disk ahead of the files it lists.
  mayHaveJournal = true;
  files.Replace(PathOf(JournalName), journal);
  FinishJournal();
}

// Safe to interrupt and run again: a staged file that is gone has already been moved into place.
void AtomicFolder::FinishJournal() {
  if (!mayHaveJournal) return;
  if (const auto journal = files.Read(PathOf(JournalName))) {
    std::istringstream lines(*journal);
    char mark = 0;
    for (std::string name; lines.get(mark) && std::getline(lines, name);) {
      if (mark == RemoveMark) {
        files.Remove(PathOf(name));
        files.Remove(StagedPathOf(name));  // What an earlier, failed commit may have left.
      } else if (files.Exists(StagedPathOf(name))) {
        files.Rename(StagedPathOf(name), PathOf(name));
      }
    }
    files.FlushFolder(folder);
    files.Remove(PathOf(JournalName));
    files.FlushFolder(folder);  // A journal that came back would adopt the next commit's staged files.
  }
  mayHaveJournal = false;
}

}  // namespace Engine
