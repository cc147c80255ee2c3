/*
 * Picks the engine class that fits a resource type and passes the request on to `Assets`, together
 * with this loader and the callback.
 */
#include "data/assets/EngineAssetLoader.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/SkeletonData.h"

namespace Vessil::Data {

using Define::AssetBundle::ResourceType;

bool EngineAssetLoader::Load(const std::string& key, ResourceType type, Action<const Asset*> completed) {
  if (Assets::IsNull()) return false;
  switch (type) {
    case ResourceType::Texture:
    // Textures load as sprites too, so both types answer with the same class.
    case ResourceType::Sprite: Assets::I().LoadAsync<Sprite>(key, this, completed); return true;
    case ResourceType::Skeleton: Assets::I().LoadAsync<SkeletonData>(key, this, completed); return true;
    case ResourceType::Text: Assets::I().LoadAsync<TextAsset>(key, this, completed); return true;
    case ResourceType::Audio: Assets::I().LoadAsync<AudioClip>(key, this, completed); return true;
    case ResourceType::None: break;
  }
  // Nothing was started here, so the callback will not run and the caller must finish the request
  // itself.
  return false;
}

void EngineAssetLoader::Release(const std::string& key) {
  if (!Assets::IsNull()) Assets::I().Release(key);
}

}  // namespace Vessil::Data
