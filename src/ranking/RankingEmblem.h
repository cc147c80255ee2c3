#pragma once

#include <string>

#include "core/define/RankingClass.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

/// The class's emblem, 176 square. A number outside the classes gives the nearest.
const Sprite* RankingEmblem(RankingClass rankingClass);
std::string RankingClassName(RankingClass rankingClass);
/// As rich text with its lesser word set small, for lists.
std::string RankingClassListName(RankingClass rankingClass);

}  // namespace Vessil::MainGame::UI
