#pragma once

#include <stdexcept>
#include <string>

namespace Engine {

/// A layout, rig, picture or sound that cannot be used.
class ContentError : public std::runtime_error {
 public:
  using runtime_error::runtime_error;
  ContentError(const std::string& file, int line, const std::string& message)
      : runtime_error(file + ":" + std::to_string(line) + ": " + message) {}
};

}  // namespace Engine
