#pragma once

#include <memory>

#include "engine/assets/Asset.h"

namespace Engine {

/// A file that is used as it stands, such as a table.
class TextAsset : public Asset {
 public:
  explicit TextAsset(AssetFile file) : file(std::move(file)) {}
  static std::unique_ptr<TextAsset> Load(const AssetFile& file) { return std::make_unique<TextAsset>(file); }

  std::string Text() const { return file.Read(); }

 private:
  AssetFile file;
};

}  // namespace Engine
