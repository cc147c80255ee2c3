#pragma once

#include "engine/Forward.h"

/// A sprite that a widget can go on showing after the caches have released it. A released sprite returns to the atlas
/// when it is next drawn, so the shared one already is such a copy, and giving it back frees nothing.
namespace Vessil::Utility::SpriteInstantiate {

inline const Engine::Sprite* Instantiate(const Engine::Sprite* sprite) { return sprite; }
inline void Destroy(const Engine::Sprite* copy) {}

}  // namespace Vessil::Utility::SpriteInstantiate
