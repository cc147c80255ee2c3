#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/archive/ArchiveError.h"

/// Zip archives in memory. Entry names are only labels here: nothing is ever unpacked to a path.
namespace Engine::Zip {

struct Entry {
  std::string Name;
  std::string Contents;

  bool operator==(const Entry&) const = default;
};

/// An archive of the entries in their order, deflated at level 9.
std::string Write(std::span<const Entry> entries);

/// Every entry, in the archive's order. Throws `ArchiveError` when anything is damaged, a name occurs twice, or the
/// contents add up to more than `maxSize` bytes (counted while inflating: the sizes an archive claims may be lies).
std::vector<Entry> Read(std::string_view archive, size_t maxSize);

}  // namespace Engine::Zip
