#pragma once

#include <string>

namespace Engine {

/// A file of the asset tree.
struct AssetFile {
  std::string key;
  std::string path;

  /// The whole file. Throws `ContentError` if it cannot be read.
  std::string Read() const;
};

/// Base of everything that `Assets` hands out. A kind of asset plugs in by deriving from this and offering
/// `static std::unique_ptr<Kind> Load(const AssetFile&)`, which throws `ContentError` for a malformed file.
class Asset {
 public:
  virtual ~Asset() = default;

  /// Drops bulky data that can be read again on demand. The asset itself stays usable.
  virtual void Release() {}
};

}  // namespace Engine
