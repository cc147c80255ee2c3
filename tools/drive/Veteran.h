#pragma once

#include "rules/Forward.h"

namespace Drive {

/// Clears mission after mission, unpaid, so that everything opens as it would in play. Going back locks nothing.
void SetMission(Vessil::MainGame::Data::MissionDataController& missions, int number);

/// Gives the player everything, grows it, fills every slot, and opens all features but those that wait for a stage.
void MakeVeteran(Vessil::MainGame::Data::PlayerDataManager& player);

}  // namespace Drive
