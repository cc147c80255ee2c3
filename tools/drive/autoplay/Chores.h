#pragma once

#include "drive/autoplay/Hands.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

/// What a sensible player does between glances at the battle. A chore reads the player's data to choose, asks the
/// screen what can be paid, and acts only through `Hands`. None watches an ad or buys anything for money.
namespace Drive::Autoplay {

using namespace Vessil;
using namespace Vessil::MainGame;
using namespace Vessil::MainGame::UI;

class Journal;

/// One look at the game.
struct Turn {
  const PlayerDataManager& player;
  Hands& hands;
  Journal& journal;

  const ItemStatusData& Item(ItemType type) const { return *player.ItemStatusController().GetItemStatusData(type); }
  NumeralEx Count(ItemType type) const { return NumeralEx(Item(type).Quantity()); }
  /// The kind of the running mission, while it is unmet.
  MissionType Errand() const {
    const MissionDataController& mission = player.MissionDataController();
    return mission.IsComplete() ? MissionType::None : mission.MissionType();
  }
  /// Opens the tab if its badge is lit, and answers its channel.
  Node* OpenIfLit(std::string_view tab) const { return IsLit(hands.Tab(tab)) ? hands.OpenTab(tab) : nullptr; }
  /// Raises the level on the page's card as far as it goes.
  void RaisePointLevel(const Node* page) const { hands.Hold(Named(page, "itemPointLevelUpButton")); }
};

// Claims.cpp
void ClaimMissions(const Turn& turn);
void ClaimQuests(const Turn& turn);
void ClaimPass(const Turn& turn);
void ClaimGifts(const Turn& turn);
void OpenFreeCans(const Turn& turn);
/// Opens, and closes again, the screens that have nothing for a player who pays nothing.
void LookAround(const Turn& turn);

void Summon(const Turn& turn);
void SummonGuardians(const Turn& turn);
void ImproveEquipment(const Turn& turn);
void RaiseCollections(const Turn& turn);
void RaiseHero(const Turn& turn);
/// Leaves the scene, if the hero is ready.
void Reincarnate(const Turn& turn);
void RaiseComrades(const Turn& turn);
void SpendKizunaPoints(const Turn& turn);
/// Opens the comrade tab on that comrade, and answers the channel.
Node* SelectComrade(const Turn& turn, const ComradeStatusData& comrade);
void TendHiddenTreasures(const Turn& turn);
void TendSacredTreasures(const Turn& turn);
void TendGuardians(const Turn& turn);

// Projects.cpp
void Adventure(const Turn& turn);
void Train(const Turn& turn);
void Research(const Turn& turn);

}  // namespace Drive::Autoplay
