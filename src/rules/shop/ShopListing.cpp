/*
 * Narrows the shop records from the server down to the offers that this player can see.
 * `ServerList` reads them from temporary storage on each call, and `ListedOffer` matches a record
 * to its `ShopData` by group and tests the release rules. `ListedOffers` and `ApplyOfferVersions`
 * build on that test, while `AwaitedOfferRules` goes round it to find what is still locked.
 */
#include "rules/shop/ShopListing.h"

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/release/ReleaseContentDefine.h"
#include "network/records/ItemShopData.h"
#include "rules/shop/ShopDataController.h"

namespace Vessil::MainGame::Data {

namespace {

using Vessil::Data::Network::ItemShopData;

/// Any one of them suffices, and an offer without any is always listed.
std::vector<ReleaseRule> ShopItemReleaseTermList(ShopItemType type) {
  using enum ShopItemType;
  namespace Content = ReleaseContentDefine;
  constexpr ReleaseRule Reincarnated{ReleaseRequestType::ReincarnationCount, 1};
  const auto stage = [](float id) { return ReleaseRule{ReleaseRequestType::StageProgress, id}; };
  switch (type) {
    // One reincarnation is enough to list the pass, whatever stage has been reached.
    case PremiumPass: return {stage(Content::Pass), Reincarnated};
    case CanningPack: return {stage(Content::Canning)};
    case CharacterPack1:
    case CharacterPack2: return {stage(Content::DeliveryItem)};
    case SpecialDungeonPack:
    case DungeonPack:
    case UniqueDungeonPack:
    case PremiumDungeonPack: return {Content::DungeonContent()};
    case GachaBoostPack1:
    case GachaBoostPack2: return {Content::WeaponContent()};
    case SpecialMovePack: return {Content::SpecialMoveContent()};
    case HiddenTreasurePack: return {Content::HiddenTreasureContent()};
    case TrainingPack1:
    case TrainingPack2:
    case ProteinPack: return {Content::TrainingContent()};
    case RankingBattlePack: return {Content::RankingBattleContent()};
    case AdventurePack1:
    case AdventurePack2: return {Content::AdventureContent()};
    case LabReinforcePack:
    case LabItemPack:
    case LuxuryLabItemPack: return {Content::LabContent()};
    case DungeonJumpPack: return {Reincarnated};
    // A pack type added without a case above is listed with no condition.
    default: return {};
  }
}

std::vector<ItemShopData> ServerList() {
  return Director::I().Storage().Get<std::vector<ItemShopData>>(TempKey::ShopData);
}

/// Null if the record's offer is not to be listed.
ShopData* ListedOffer(const PlayerDataManager& player, const ItemShopData& record) {
  ShopData* offer = player.ShopDataController().GetShopData(record.ShopItemGroup);
  if (!offer || offer->IsNoneData()) return nullptr;
  const std::vector<ReleaseRule> rules = ShopItemReleaseTermList(offer->ShopItemType());
  return rules.empty() || player.IsReleaseOr(rules) ? offer : nullptr;
}

}  // namespace

std::vector<const ShopData*> ListedOffers(const PlayerDataManager& player,
                                          std::initializer_list<ShopItemCategory> categories) {
  std::vector<const ShopData*> offers;
  for (const ItemShopData& record : ServerList()) {
    const ShopData* offer = ListedOffer(player, record);
    // The category is that of the row now on sale, so an offer may move to another list when its
    // next row comes on.
    if (offer && std::ranges::count(categories, offer->MasterData().Category) > 0) offers.push_back(offer);
  }
  return offers;
}

void ApplyOfferVersions(const PlayerDataManager& player) {
  for (const ItemShopData& record : ServerList()) {
    ShopData* offer = ListedOffer(player, record);
    // An offer that is still locked keeps its old version until a later call finds it listed. Gem
    // offers are left out, so a new version does not reset their purchase count.
    if (offer && offer->MasterData().Category != ShopItemCategory::Gem) offer->SetVersion(record.Version);
  }
}

std::vector<ReleaseRule> AwaitedOfferRules(const PlayerDataManager& player) {
  std::vector<ReleaseRule> awaited;
  for (const ItemShopData& record : ServerList()) {
    // Looked up directly, because `ListedOffer` returns null for the locked offers that matter
    // here. An offer with no row on sale contributes its rules too.
    const ShopData* offer = player.ShopDataController().GetShopData(record.ShopItemGroup);
    if (!offer) continue;
    for (const ReleaseRule& rule : ShopItemReleaseTermList(offer->ShopItemType())) {
      // `PremiumPass` and `DungeonJumpPack` share the reincarnation rule, which is added once when
      // the server names both.
      if (std::ranges::count(awaited, rule) == 0 && !player.IsRelease(rule)) awaited.push_back(rule);
    }
  }
  return awaited;
}

}  // namespace Vessil::MainGame::Data
