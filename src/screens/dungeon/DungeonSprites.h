#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "core/define/DungeonType.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

/// From a list that has one picture for each kind of dungeon, in the order of their numbers.
inline const Sprite* SpriteOf(const std::vector<const Sprite*>& sprites, DungeonType type) {
  return sprites.at(static_cast<std::size_t>(type) - 1);
}

}  // namespace Vessil::MainGame::UI
