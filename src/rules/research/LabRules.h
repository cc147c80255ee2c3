#pragma once

#include <string>
#include <vector>

#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/research/ResearchData.h"

/// What the lab's screens ask of a move's research, and the attempt itself.
namespace Vessil::MainGame::Data::LabRules {

/// The records of all that its three levels use, each once.
std::vector<const ItemStatusData*> Materials(const ResearchData& research, const ItemStatusController& items);
/// A material that the item table lacks can never be paid.
bool IsEnough(const ResearchMaterialData& material, const ItemStatusController& items);
/// The move is owned, has a level left, and the player holds that level's materials.
bool IsPossible(const ResearchData& research, const ItemStatusController& items);
/// A chance from 0 to 1, in percent.
std::string RateText(float rate);

struct Outcome {
  bool isSuccess;
  /// Granted already, but not to the shown quantities. By rarity, then by id.
  std::vector<AddItemData> consolation;
};

/// Spends the materials and draws. Nothing happens unless it `IsPossible`.
std::optional<Outcome> Attempt(ResearchData& research, PlayerDataManager& player);

}  // namespace Vessil::MainGame::Data::LabRules
