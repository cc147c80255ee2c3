/*
 * Fetches one battle character's skeleton by its asset path; the engine must be running, with its
 * assets reachable.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/skeleton/SkeletonData.h"

namespace Testing {

inline const Engine::SkeletonData* HeroSkeleton() {
  return Engine::Assets::I().Get<Engine::SkeletonData>(
      "Assets/AssetBundle/BattleUnitSkeleton/BattleCharacter_000001/BattleCharacter_00000101_SkeletonData.asset");
}

}  // namespace Testing
