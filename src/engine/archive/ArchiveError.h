#pragma once

#include <stdexcept>

namespace Engine {

/// Compressed data is damaged, is in another format, or unpacks to more than the caller allows.
class ArchiveError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace Engine
