#pragma once

namespace Vessil::MainGame::Data {
class PlayerDataManager;
}

namespace Drive {

/// Gives the player everything, grows it, and fills every slot that the stage reached has opened.
void MakeVeteran(Vessil::MainGame::Data::PlayerDataManager& player);

}  // namespace Drive
