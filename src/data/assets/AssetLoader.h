#pragma once

#include <string>

#include "core/define/AssetBundleDefine.h"
#include "engine/assets/Asset.h"
#include "engine/base/Action.h"

namespace Vessil::Data {

/// Where a `ResourceManager` gets its assets from.
class AssetLoader {
 public:
  virtual ~AssetLoader() = default;

  /// Calls back later, with the asset or null, unless the loader has been destroyed. False if it cannot even start.
  virtual bool Load(const std::string& key, Define::AssetBundle::ResourceType type, Action<const Asset*> completed) = 0;
  virtual void Release(const std::string& key) = 0;
};

}  // namespace Vessil::Data
