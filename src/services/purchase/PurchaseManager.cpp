/*
 * Builds the catalogue of offers once, hands it to the store, and carries each paid transaction
 * from the store to the shop's callback and back to the store as finished. Ids of granted
 * transactions are noted in the save, and that note decides whether a pending transaction is
 * handed over, skipped or finished. A purchase comes in by two ways, straight from buying or from
 * the pending list at start-up, and both end in the same delivery step. The callback has to be set
 * before either, or the transaction just stays pending.
 */
#include "services/purchase/PurchaseManager.h"

#include <cctype>

#include "core/BuildSettings.h"
#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/text/Format.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil {

namespace {

/// In hundredths.
int ReferencePrice(ShopItemType type) {
  using enum ShopItemType;
  // With no default, so that the compiler names an offer without a price.
  switch (type) {
    // Never reaches the store, since the catalogue leaves `None` out.
    case None: return 0;
    case ShopGem600: return 299;
    case ShopGem2880: return 1199;
    case ShopGem6720: return 2399;
    case ShopGem15360: return 4799;
    case ShopGem25200: return 6999;
    case ShopGem48000: return 11999;
    case PremiumPass: return 1499;
    case QuilloClub: return 979;
    case BeginnerPack: return 3599;
    case AdSkip24: return 599;
    case CanningPack: return 699;
    case CharacterPack1: return 2999;
    case CharacterPack2: return 2999;
    case SpecialDungeonPack: return 2799;
    case GachaBoostPack1: return 2499;
    case GachaBoostPack2: return 4799;
    case HiddenTreasurePack: return 1799;
    case TrainingPack1: return 1199;
    case TrainingPack2: return 1799;
    case RankingBattlePack: return 2499;
    case AdventurePack1: return 1499;
    case AdventurePack2: return 2799;
    case LabReinforcePack: return 2999;
    case KobanPack: return 299;
    case MatatabiPack: return 299;
    case ProteinPack: return 699;
    case UltimatePack: return 2999;
    case LegendPack: return 1399;
    case SpecialMovePack: return 1499;
    case DungeonPack: return 2799;
    case UniqueDungeonPack: return 399;
    case PremiumDungeonPack: return 1299;
    case LabItemPack: return 599;
    case LuxuryLabItemPack: return 899;
    case DungeonJumpPack: return 1499;
    case GachaLevelBoostPack: return 3599;
  }
  // Reached only by a value that is none of the enumerators.
  return 0;
}

// The package id, a dot and the enumerator's name in lower case, so `ShopGem600` ends in
// ".shopgem600". Renaming an enumerator therefore changes the id that the store is asked for.
std::string ProductId(ShopItemType type) {
  std::string name(EnumName(type));
  for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
  return std::string(BuildSettings::PackageId) + "." + name;
}

bool IsGranted(const Store::Transaction& transaction) {
  return std::ranges::count(DataStore::Shop::LoadGrantedTransactions(), transaction.id) > 0;
}

/// Also forgets the purchases that the store has finished with.
void SetGranted(std::int64_t id, bool isGranted) {
  // The list is rebuilt from what is pending, not edited. With 7, 8 and 9 pending and 3 and 7
  // noted, granting 9 saves 7 and 9: 3 drops out because the store no longer lists it.
  std::vector<std::int64_t> granted;
  for (const Store::Transaction& transaction : Store::I().Pending()) {
    if (transaction.id == id ? isGranted : IsGranted(transaction)) granted.push_back(transaction.id);
  }
  DataStore::Shop::SaveGrantedTransactions(granted);
}

}  // namespace

const std::map<ShopItemType, PurchaseData>& PurchaseManager::PurchaseItemDataList() {
  // Built on the first call and kept from then on, so references and iterators into it stay valid.
  static const auto catalogue = [] {
    std::map<ShopItemType, PurchaseData> entries;
    for (const ShopItemType type : EnumValues<ShopItemType>()) {
      if (type == ShopItemType::None) continue;
      entries.try_emplace(type, ProductId(type), ProductType::Consumable, ReferencePrice(type));
    }
    return entries;
  }();
  return catalogue;
}

Task<> PurchaseManager::Initialize() {
  std::vector<Store::Listing> listings;
  for (const auto& [type, entry] : PurchaseItemDataList()) {
    listings.push_back(
        {entry.ProductDefinition, entry.Revenue, Format("Shop/ItemPackTitle_{0}", static_cast<int>(type))});
  }
  co_await Store::I().Initialize(std::move(listings));
  // Comes after the store is ready. Without a callback `Deliver` returns at once, and these wait
  // for a later `Initialize`.
  for (const Store::Transaction& transaction : Store::I().Pending()) Deliver(transaction);
}

PurchaseProduct PurchaseManager::GetProduct(ShopItemType shopItemType) const {
  const auto entry = PurchaseItemDataList().find(shopItemType);
  // A type outside the catalogue, such as `None`, gives an empty product instead of an error.
  if (entry == PurchaseItemDataList().end()) return {};
  return Store::I().Product(entry->second.ProductDefinition.Id);
}

void PurchaseManager::Buy(ShopItemType shopItemType) {
  const auto entry = PurchaseItemDataList().find(shopItemType);
  if (entry != PurchaseItemDataList().end()) Start(this, Purchase(entry->second.ProductDefinition.Id));
}

void PurchaseManager::NoteGrant() { SetGranted(deliveredId, true); }

// Catches up on purchases that were noted while the callback answered false: `Deliver` skips them
// from then on, so only this tells the store.
void PurchaseManager::FinishGranted() {
  for (const Store::Transaction& transaction : Store::I().Pending()) {
    if (IsGranted(transaction)) Store::I().Finish(transaction.id);
  }
}

void PurchaseManager::SetPurchaseCallback(const Object* owner, PurchaseCallback callback) {
  callbackOwner = owner;
  onPurchase = std::move(callback);
}

// Takes the id by value, because the coroutine outlives the call that started it.
Task<> PurchaseManager::Purchase(std::string productId) {
  try {
    // An empty result means that there is nothing to deliver, and it passes without a message.
    if (const auto transaction = co_await Store::I().Purchase(std::move(productId))) Deliver(*transaction);
  } catch (const StoreError& error) {
    Log::Error(error.what());
    Director::I().Dialog().OpenDialog0(Localization::GetText("ErrorMessageList/NotSavedTitle"),
                                       Localization::GetText("Shop/PurchaseNotSaved"));
  }
}

void PurchaseManager::Deliver(const Store::Transaction& transaction) {
  if (!callbackOwner || !onPurchase || IsGranted(transaction)) return;
  // Must be set before the callback runs, since `NoteGrant` takes no id and reads this one.
  deliveredId = transaction.id;
  for (const auto& [type, entry] : PurchaseItemDataList()) {
    if (entry.ProductDefinition.Id != transaction.productId) continue;
    try {
      const PurchaseCallback grant = onPurchase;  // It may replace itself.
      if (grant(type, GetProduct(type))) Store::I().Finish(transaction.id);
    } catch (const std::exception& error) {
      // Takes back a note that the callback made before it failed; otherwise `IsGranted` would
      // block the next delivery and `FinishGranted` would close a purchase without goods.
      SetGranted(transaction.id, false);
      Log::Error(Format("The purchase of {0} stays pending: {1}", transaction.productId, error.what()));
    }
  }
}

}  // namespace Vessil
