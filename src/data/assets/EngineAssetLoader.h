#pragma once

#include "data/assets/AssetLoader.h"
#include "engine/base/Object.h"

namespace Vessil::Data {

/// Loads from the engine's `Assets`, and refuses while there are none, as when the rules run by themselves.
class EngineAssetLoader final : public AssetLoader, private Object {
 public:
  bool Load(const std::string& key, Define::AssetBundle::ResourceType type, Action<const Asset*> completed) override;
  void Release(const std::string& key) override;
};

}  // namespace Vessil::Data
