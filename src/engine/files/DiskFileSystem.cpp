/*
 * Carries out file operations below a home folder with POSIX calls. Public methods first pass
 * their paths through `Resolve`, then turn unexpected errors into `FileError` by way of `Fail`;
 * for some calls a missing file is an ordinary answer. Durability comes in two parts: `Write`
 * flushes a file's contents, while `FlushFolder` flushes the names, which a caller needs after
 * `Rename` or `Remove`.
 */
#include "engine/files/DiskFileSystem.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <cstdio>
#include <cstring>

#include "engine/files/FileDescriptor.h"

namespace Engine {
namespace {

using Path = std::filesystem::path;

[[noreturn]] void Fail(std::string_view action, const Path& path) {
  // Saved first, as the formatting below may change `errno`.
  const int reason = errno;
  throw FileError(fmt::format("Cannot {} {}: {}", action, path.string(), std::strerror(reason)));
}

void Flush(const Path& folder) {
  const FileDescriptor handle(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  // A folder that does not exist has nothing to flush.
  if (!handle.IsOpen() && errno == ENOENT) return;
  if (!handle.IsOpen() || fsync(handle.Get()) != 0) Fail("flush", folder);
}

void CreateFolder(const Path& folder) {
  if (folder.empty() || access(folder.c_str(), F_OK) == 0) return;
  // Parents come first; the recursion ends at a folder that exists or at an empty path.
  CreateFolder(folder.parent_path());
  // Someone else may have made the folder since the check above, which is just as good.
  if (mkdir(folder.c_str(), S_IRWXU) != 0 && errno != EEXIST) Fail("create", folder);
  // The new folder's name is an entry in its parent, so it is the parent that must reach the disk.
  Flush(folder.parent_path());
}

FileDescriptor OpenForWriting(const Path& path, int mode) {
  CreateFolder(path.parent_path());
  // `mode` adds either `O_APPEND` or `O_TRUNC`. The permissions apply only when the file is
  // created.
  const int handle = open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | mode, S_IRUSR | S_IWUSR);
  if (handle < 0) Fail("write", path);
  return FileDescriptor(handle);
}

void WriteAll(const FileDescriptor& file, const Path& path, std::string_view bytes) {
  // `write` may take only part of the bytes, so the rest is offered again; an interrupted call is
  // simply repeated.
  while (!bytes.empty()) {
    const ssize_t count = write(file.Get(), bytes.data(), bytes.size());
    if (count < 0 && errno != EINTR) Fail("write", path);
    if (count > 0) bytes.remove_prefix(static_cast<size_t>(count));
  }
}

}  // namespace

bool DiskFileSystem::Exists(const std::string& path) {
  const Path full = Resolve(path);
  if (access(full.c_str(), F_OK) == 0) return true;
  if (errno != ENOENT) Fail("find", full);
  return false;
}

std::optional<std::string> DiskFileSystem::Read(const std::string& path) {
  const Path full = Resolve(path);
  const FileDescriptor file(open(full.c_str(), O_RDONLY | O_CLOEXEC));
  if (!file.IsOpen()) {
    if (errno == ENOENT) return std::nullopt;
    Fail("read", full);
  }
  std::string bytes;
  std::array<char, 16384> buffer;
  // Zero marks the end of the file. An interrupted read gives -1, which keeps the loop going.
  while (const ssize_t count = read(file.Get(), buffer.data(), buffer.size())) {
    if (count < 0 && errno != EINTR) Fail("read", full);
    if (count > 0) bytes.append(buffer.data(), static_cast<size_t>(count));
  }
  return bytes;
}

void DiskFileSystem::Append(const std::string& path, std::string_view bytes) {
  const Path full = Resolve(path);
  WriteAll(OpenForWriting(full, O_APPEND), full, bytes);
}

void DiskFileSystem::Remove(const std::string& path) {
  const Path full = Resolve(path);
  // Removing a file that is already gone succeeds, so `AtomicFolder` can run through its journal
  // again.
  if (unlink(full.c_str()) != 0 && errno != ENOENT) Fail("remove", full);
}

void DiskFileSystem::Write(const std::string& path, std::string_view bytes) {
  const Path full = Resolve(path);
  const FileDescriptor file = OpenForWriting(full, O_TRUNC);
  WriteAll(file, full, bytes);
  // The contents must be on the disk before a rename gives them their final name, or a crash could
  // leave that name on an incomplete file.
  if (fsync(file.Get()) != 0) Fail("flush", full);
}

void DiskFileSystem::Rename(const std::string& from, const std::string& to) {
  const Path source = Resolve(from);
  const Path target = Resolve(to);
  if (std::rename(source.c_str(), target.c_str()) != 0) Fail("replace", target);
}

void DiskFileSystem::FlushFolder(const std::string& folder) { Flush(Resolve(folder)); }

Path DiskFileSystem::Resolve(const std::string& path) const {
  const Path relative(path);
  // Joining an absolute path to `home` would discard `home`. The search compares whole path parts,
  // so "a..b" passes, while "a/../b" is refused although it would stay inside.
  if (relative.is_absolute() || std::find(relative.begin(), relative.end(), "..") != relative.end()) {
    throw FileError(fmt::format("{} lies outside the home folder", path));
  }
  return home / relative;
}

}  // namespace Engine
