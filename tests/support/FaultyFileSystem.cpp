/*
 * Counts file operations down to a chosen one and makes it fail in the chosen way. The overrides
 * go through `Attempt`, which throws if the operation is to fail, and changes that succeed go
 * through `Apply`, which remembers the latest. After a power cut, `Recover` rebuilds the files
 * from the last flushed copy and that one change.
 */
#include "support/FaultyFileSystem.h"

namespace Engine {

void FaultyFileSystem::FailAfter(int operationCount, Fault kind) {
  remaining = operationCount;
  fault = kind;
  flushed = Files();
  latestChange = nullptr;
}

void FaultyFileSystem::Recover() {
  if (fault == Fault::PowerCut) {
    Files() = flushed;
    if (latestChange) latestChange(Files());
  }
  // Counting down from -1 never meets 0, so no further operation is chosen.
  FailAfter(-1, Fault::Error);
  hasFailed = false;
}

bool FaultyFileSystem::Exists(const std::string& path) {
  Attempt();
  return MemoryFileSystem::Exists(path);
}

std::optional<std::string> FaultyFileSystem::Read(const std::string& path) {
  Attempt();
  return MemoryFileSystem::Read(path);
}

void FaultyFileSystem::Remove(const std::string& path) {
  Attempt();
  Apply([path](FileMap& files) { files.erase(path); });
}

void FaultyFileSystem::Write(const std::string& path, std::string_view bytes) {
  // Taken before `Attempt` sets `hasFailed`: after a kill or power cut only the write that was cut
  // off leaves half its bytes, and later ones leave nothing.
  const bool isRunning = !hasFailed || fault == Fault::FullDisk;
  try {
    Attempt(true);
  } catch (const FileError&) {
    if (isRunning && fault != Fault::Error) Files()[path] = bytes.substr(0, bytes.size() / 2);
    throw;
  }
  Apply([path, contents = std::string(bytes)](FileMap& files) { files[path] = contents; });
}

void FaultyFileSystem::Rename(const std::string& from, const std::string& to) {
  Attempt();
  // The contents are captured now because a replay on `flushed` may not find `from` there.
  Apply([from, to, contents = Files().at(from)](FileMap& files) {
    files.erase(from);
    files[to] = contents;
  });
}

void FaultyFileSystem::FlushFolder(const std::string& folder) {
  Attempt();
  flushed = Files();
  latestChange = nullptr;
}

void FaultyFileSystem::Attempt(bool isWrite) {
  // With 2 operations let through, the third finds 0 and is the chosen one.
  const bool isChosen = remaining-- == 0;
  hasFailed |= isChosen;
  const bool fails = fault == Fault::FullDisk                           ? hasFailed && isWrite
                     : fault == Fault::Kill || fault == Fault::PowerCut ? hasFailed
                                                                        : isChosen;
  if (fails) throw FileError("Injected fault");
}

void FaultyFileSystem::Apply(std::function<void(FileMap&)> change) {
  change(Files());
  latestChange = std::move(change);
}

}  // namespace Engine
