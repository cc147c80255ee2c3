#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// Pixels in memory: four bytes each (red, green, blue, alpha), rows from the top.
struct Picture {
  int width = 0, height = 0;
  std::vector<std::uint8_t> bytes;

  /// Throws `ContentError` if the file is no picture.
  static Picture Load(const std::string& file);
  /// Throws `std::runtime_error` if the file cannot be written.
  void SavePng(const std::string& file) const;

  const std::uint8_t* At(int x, int y) const { return &bytes[(static_cast<std::size_t>(y) * width + x) * 4]; }
};

}  // namespace Engine
