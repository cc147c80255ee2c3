#pragma once

#include <memory>

#include "engine/draw/Sprite.h"

/// Private copies of sprites, for a widget that goes on showing one whose original is released.
namespace Vessil::Utility::SpriteInstantiate {

/// Null for null.
inline std::unique_ptr<const Engine::Sprite> Instantiate(const Engine::Sprite* sprite) {
  return sprite ? std::make_unique<const Engine::Sprite>(*sprite) : nullptr;
}

/// Nothing may show the copy any longer.
inline void Destroy(std::unique_ptr<const Engine::Sprite>& copy) { copy.reset(); }

}  // namespace Vessil::Utility::SpriteInstantiate
