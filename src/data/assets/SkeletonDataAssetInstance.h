#pragma once

#include "engine/Forward.h"

/// Skeleton data that a unit or view can go on showing after the caches have released it. The engine's data never
/// changes and outlives its release, so the shared data already is such a copy, and giving it back frees nothing.
namespace Vessil::Data::SkeletonDataAssetInstance {

inline const Engine::SkeletonData* Instantiate(const Engine::SkeletonData* asset) { return asset; }
inline void Destroy(const Engine::SkeletonData* copy) {}
inline void AllDestroy() {}

}  // namespace Vessil::Data::SkeletonDataAssetInstance
