#pragma once

#include <initializer_list>
#include <vector>

#include "core/define/ReleaseRule.h"
#include "rules/PlayerDataManager.h"
#include "rules/shop/ShopData.h"

namespace Vessil::MainGame::Data {

// What the shop lists: the offers that the server names, that have a row on sale, and that the player has a use for.

/// In the server's order.
std::vector<const ShopData*> ListedOffers(const PlayerDataManager& player,
                                          std::initializer_list<ShopItemCategory> categories);
/// Gives each listed pack the server's version. A new one opens its purchase limit again.
void ApplyOfferVersions(const PlayerDataManager& player);
/// The rules, each once, that would bring more of the server's offers on to the list and are not met yet.
std::vector<ReleaseRule> AwaitedOfferRules(const PlayerDataManager& player);

}  // namespace Vessil::MainGame::Data
