/*
 * Packs entries into a zip archive in memory and unpacks them again through libzip. The smart
 * pointers free libzip's objects on every path, and Require turns failures into ArchiveError.
 * Sources are counted by reference, so whoever hands one to an archive must take a second
 * reference to go on using it. Write builds into a buffer source and reads that back after the
 * close, while Read shares one size limit among all entries.
 */
#include "engine/archive/Zip.h"

#include <zip.h>

#include <array>
#include <memory>

namespace Engine::Zip {
namespace {

using Source = std::unique_ptr<zip_source_t, decltype(&zip_source_free)>;
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using File = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

constexpr zip_uint32_t BestCompression = 9;
/// Every entry is dated 2000-01-01 12:00, so that equal contents give equal archives.
constexpr zip_uint16_t EntryDate = (2000 - 1980) << 9 | 1 << 5 | 1, EntryTime = 12 << 11;

void Require(bool condition, const char* problem) {
  if (!condition) throw ArchiveError(problem);
}

// The bytes are neither copied nor freed by libzip, so they must outlive the source and any
// archive that uses it.
Source SourceOver(std::string_view bytes) {
  Source source(zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), zip_source_free);
  Require(source != nullptr, "Cannot make a zip buffer");
  return source;
}

Archive Open(const Source& source, int flags) {
  Archive archive(zip_open_from_source(source.get(), flags, nullptr), zip_discard);
  Require(archive != nullptr, "The data is not a sound zip archive");
  zip_source_keep(source.get());  // The archive took a reference; the caller still holds one.
  return archive;
}

void Add(zip_t* archive, const Entry& entry) {
  const Source contents = SourceOver(entry.Contents);
  const zip_int64_t index = zip_file_add(archive, entry.Name.c_str(), contents.get(), ZIP_FL_ENC_UTF_8);
  Require(index >= 0, "Cannot add a zip entry");
  // The archive has taken over one reference, and contents will drop one at the end of this
  // function. This must follow the check above, since a failed add takes none.
  zip_source_keep(contents.get());
  Require(zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, BestCompression) == 0 &&
              zip_file_set_dostime(archive, index, EntryTime, EntryDate, 0) == 0,
          "Cannot describe a zip entry");
}

/// Calls `read(buffer, size)` until it gives no more.
std::string ReadAll(auto read, size_t maxSize) {
  std::string bytes;
  std::array<char, 16384> buffer;
  // Zero ends the loop. A negative count is an error and still enters it, to be thrown by the
  // first check.
  while (const zip_int64_t count = read(buffer.data(), buffer.size())) {
    Require(count > 0, "The zip archive is damaged");
    bytes.append(buffer.data(), static_cast<size_t>(count));
    // Checked after each block, so at most one buffer more than the limit is ever held.
    Require(bytes.size() <= maxSize, "The zip archive is too large");
  }
  return bytes;
}

}  // namespace

std::string Write(std::span<const Entry> entries) {
  // libzip writes nothing for an archive without entries, which is just an end-of-directory record.
  if (entries.empty()) return "PK\5\6" + std::string(18, '\0');

  const Source buffer = SourceOver({});
  Archive archive = Open(buffer, ZIP_TRUNCATE);
  for (const Entry& entry : entries) Add(archive.get(), entry);
  // The entries' contents are read and deflated only here, so they must stay unchanged until now.
  // If it fails, the archive is still ours and is discarded by its pointer.
  Require(zip_close(archive.get()) == 0, "Cannot finish the zip archive");
  static_cast<void>(archive.release());  // A successful close has freed it.

  // The buffer outlives the closed archive thanks to the extra reference from Open, and now holds
  // the finished bytes.
  Require(zip_source_open(buffer.get()) == 0, "Cannot read the finished zip archive");
  return ReadAll([&](char* data, size_t size) { return zip_source_read(buffer.get(), data, size); }, SIZE_MAX);
}

std::vector<Entry> Read(std::string_view bytes, size_t maxSize) {
  Require(!bytes.empty(), "The data is not a sound zip archive");  // libzip would take it for an empty one.
  const Source buffer = SourceOver(bytes);
  const Archive archive = Open(buffer, ZIP_RDONLY | ZIP_CHECKCONS);

  std::vector<Entry> entries;
  for (zip_int64_t index = 0; index < zip_get_num_entries(archive.get(), 0); ++index) {
    const char* name = zip_get_name(archive.get(), index, 0);
    const File file(zip_fopen_index(archive.get(), index, 0), zip_fclose);
    // Both must be checked before the name becomes a string, which cannot be made from null.
    Require(name && file, "The zip archive is damaged");
    entries.push_back(
        {name, ReadAll([&](char* data, size_t size) { return zip_fread(file.get(), data, size); }, maxSize)});
    // What is left for the later entries: with a limit of 100, a first entry of 60 leaves 40. It
    // cannot wrap below zero, as ReadAll has thrown for anything larger.
    maxSize -= entries.back().Contents.size();
  }
  return entries;
}

}  // namespace Engine::Zip
