#pragma once

#include "engine/base/Random.h"
#include "player/PlayerControllers.h"
#include "player/PlayerDataManager.h"

/// What a sensible player does between glances at the battle. A chore stands in for a screen: it minds the same locks
/// and pays the same prices before it calls the controllers, and it never watches an ad.
namespace Drive::Autoplay {

using namespace Vessil;
using namespace Vessil::MainGame;

class Journal;

/// One look at the game.
struct Turn {
  PlayerDataManager& player;
  Journal& journal;
  Engine::Random& luck;  ///< For the draws that the screens leave to chance.

  ItemStatusData& Item(int id) const { return *player.ItemStatusController().GetItemStatusData(id); }
  ItemStatusData& Item(ItemType type) const { return Item(Define::ItemId(type)); }
  NumeralEx Count(ItemType type) const { return NumeralEx(Item(type).RealQuantity()); }
  void Grant(int id, NumeralEx count) const { player.AddItem(AddItemData(id, count.GetValueD()), PaymentType::Free); }
  /// The kind of the running mission, while it is unmet.
  MissionType Errand() const {
    const MissionDataController& mission = player.MissionDataController();
    return mission.IsComplete() ? MissionType::None : mission.MissionType();
  }
};

void ClaimRewards(const Turn& turn);
void Summon(const Turn& turn);
void ImproveEquipment(const Turn& turn);
void RaiseHero(const Turn& turn);
void RaiseComrades(const Turn& turn);
void TendTreasures(const Turn& turn);
void TendGuardians(const Turn& turn);
/// Adventures, training and the lab.
void RunProjects(const Turn& turn);

}  // namespace Drive::Autoplay
