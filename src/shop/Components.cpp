/*
 * Adds the shop's nine component types to the registry in one call, grouped by the gem machines
 * with the shop's own manager, the gem offers, and the packs with their panels and icons.
 */
#include "engine/scene/ComponentRegistry.h"
#include "shop/UIShopManager.h"
#include "shop/gacha/GachaPanel.h"
#include "shop/gacha/UIGachaContent.h"
#include "shop/gems/FreeGemPanel.h"
#include "shop/gems/ShopGemPanel.h"
#include "shop/gems/UIShopContent.h"
#include "shop/packs/ItemNameIcon.h"
#include "shop/packs/SpecialItemPackPanel.h"
#include "shop/packs/UISpecialContent.h"

namespace Vessil::MainGame::UI {

void RegisterShopComponents(ComponentRegistry& registry) {
  registry.Add<UIShopManager, UIGachaContent, GachaPanel>();
  registry.Add<UIShopContent, ShopGemPanel, FreeGemPanel>();
  registry.Add<UISpecialContent, SpecialItemPackPanel, ItemNameIcon>();
}

}  // namespace Vessil::MainGame::UI
