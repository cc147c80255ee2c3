#pragma once

#include <string>

#include "core/define/MissionType.h"

namespace Vessil::MainGame::Data {

/// How a goal of that kind is worded, with its places still to be filled. Empty for a kind that is unknown.
std::string MissionWording(MissionType type);

}  // namespace Vessil::MainGame::Data
