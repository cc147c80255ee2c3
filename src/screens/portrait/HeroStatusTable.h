#pragma once

#include <string>
#include <vector>

#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

struct HeroStatusLine {
  const char* term;
  std::string value;
};

/// The hero's statuses and bonuses as they are now, worded for the status tab.
std::vector<HeroStatusLine> HeroStatusTable(const PlayerDataManager& player);

}  // namespace Vessil::MainGame::UI
