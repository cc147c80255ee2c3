/*
 * Checks the zip and zlib readers on sound, cut and altered data.
 */
#include <gtest/gtest.h>

#include "engine/archive/Zip.h"
#include "engine/archive/Zlib.h"
#include "engine/crypto/Base64.h"

namespace Engine {
namespace {

TEST(ArchiveTest, ZipKeepsEntriesInOrderWithinTheSizeLimit) {
  const std::vector<Zip::Entry> entries{
      {"b", std::string(50'000, 'x')}, {"empty", ""}, {"a", std::string(50'000, '\0')}};
  const std::string archive = Zip::Write(entries);
  // Two runs of 50,000 equal bytes and an empty entry unpack to 100,000 bytes, so that limit
  // passes and 99,999 throws.
  EXPECT_LT(archive.size(), 1000u);
  EXPECT_EQ(Zip::Read(archive, 100'000), entries);
  EXPECT_THROW(Zip::Read(archive, 99'999), ArchiveError);
  EXPECT_TRUE(Zip::Read(Zip::Write({}), 0).empty());
}

TEST(ArchiveTest, ADamagedZipIsRefusedOrReadsUnchanged) {
  const std::vector<Zip::Entry> entries{{"one", std::string(200, 'x')}, {"two", "second"}};
  const std::string archive = Zip::Write(entries);
  // A cut at any length must throw. A flipped bit may throw or go unnoticed, but must not yield
  // different entries.
  for (size_t index = 0; index < archive.size(); ++index) {
    EXPECT_THROW(Zip::Read(archive.substr(0, index), 1000), ArchiveError) << index;
    std::string damaged = archive;
    damaged[index] ^= 2;
    try {
      EXPECT_EQ(Zip::Read(damaged, 1000), entries) << index;  // Dates and attributes mean nothing to us.
    } catch (const ArchiveError&) {
    }
  }
}

TEST(ArchiveTest, InflateReadsZlibStreamsWithinTheSizeLimit) {
  EXPECT_EQ(Zlib::Inflate(*Base64::Decode("eJxLTEoGAAJNASc=")), "abc");
  const std::string bytes(100'000, 'x');
  const std::string stream = *Base64::Decode("eNrtwTEBAAAAwqDai28ND6" + std::string(128, 'A') + "CAVwN+KiW6");
  EXPECT_EQ(Zlib::Inflate(stream, bytes.size()), bytes);
  EXPECT_THROW(Zlib::Inflate(stream, bytes.size() - 1), ArchiveError);
  // The plain bytes are long complete by then, yet a stream without its last byte still counts as
  // broken.
  EXPECT_THROW(Zlib::Inflate(stream.substr(0, stream.size() - 1)), ArchiveError);
  EXPECT_THROW(Zlib::Inflate(""), ArchiveError);
}

}  // namespace
}  // namespace Engine
