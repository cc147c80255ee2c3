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
constexpr std::pair<ShopItemType, int> ReferencePrices[] = {
    {ShopItemType::ShopGem600, 299},          {ShopItemType::ShopGem2880, 1199},
    {ShopItemType::ShopGem6720, 2399},        {ShopItemType::ShopGem15360, 4799},
    {ShopItemType::ShopGem25200, 6999},       {ShopItemType::ShopGem48000, 11999},
    {ShopItemType::PremiumPass, 1499},        {ShopItemType::QuilloClub, 979},
    {ShopItemType::BeginnerPack, 3599},       {ShopItemType::AdSkip24, 599},
    {ShopItemType::CanningPack, 699},         {ShopItemType::CharacterPack1, 2999},
    {ShopItemType::CharacterPack2, 2999},     {ShopItemType::SpecialDungeonPack, 2799},
    {ShopItemType::GachaBoostPack1, 2499},    {ShopItemType::GachaBoostPack2, 4799},
    {ShopItemType::HiddenTreasurePack, 1799}, {ShopItemType::TrainingPack1, 1199},
    {ShopItemType::TrainingPack2, 1799},      {ShopItemType::RankingBattlePack, 2499},
    {ShopItemType::AdventurePack1, 1499},     {ShopItemType::AdventurePack2, 2799},
    {ShopItemType::LabReinforcePack, 2999},   {ShopItemType::KobanPack, 299},
    {ShopItemType::MatatabiPack, 299},        {ShopItemType::ProteinPack, 699},
    {ShopItemType::UltimatePack, 2999},       {ShopItemType::LegendPack, 1399},
    {ShopItemType::SpecialMovePack, 1499},    {ShopItemType::DungeonPack, 2799},
    {ShopItemType::UniqueDungeonPack, 399},   {ShopItemType::PremiumDungeonPack, 1299},
    {ShopItemType::LabItemPack, 599},         {ShopItemType::LuxuryLabItemPack, 899},
    {ShopItemType::DungeonJumpPack, 1499},    {ShopItemType::GachaLevelBoostPack, 3599},
};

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
  std::vector<std::int64_t> granted;
  for (const Store::Transaction& transaction : Store::I().Pending()) {
    if (transaction.id == id ? isGranted : IsGranted(transaction)) granted.push_back(transaction.id);
  }
  DataStore::Shop::SaveGrantedTransactions(granted);
}

}  // namespace

const std::map<ShopItemType, PurchaseData>& PurchaseManager::PurchaseItemDataList() {
  static const auto catalogue = [] {
    std::map<ShopItemType, PurchaseData> entries;
    for (const auto& [type, price] : ReferencePrices)
      entries.try_emplace(type, ProductId(type), ProductType::Consumable, price);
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
  for (const Store::Transaction& transaction : Store::I().Pending()) Deliver(transaction);
}

PurchaseProduct PurchaseManager::GetProduct(ShopItemType shopItemType) const {
  const auto entry = PurchaseItemDataList().find(shopItemType);
  if (entry == PurchaseItemDataList().end()) return {};
  return Store::I().Product(entry->second.ProductDefinition.Id);
}

void PurchaseManager::Buy(ShopItemType shopItemType) {
  const auto entry = PurchaseItemDataList().find(shopItemType);
  if (entry != PurchaseItemDataList().end()) Start(this, Purchase(entry->second.ProductDefinition.Id));
}

void PurchaseManager::NoteGrant() { SetGranted(deliveredId, true); }

void PurchaseManager::FinishGranted() {
  for (const Store::Transaction& transaction : Store::I().Pending()) {
    if (IsGranted(transaction)) Store::I().Finish(transaction.id);
  }
}

void PurchaseManager::SetPurchaseCallback(const Object* owner, PurchaseCallback callback) {
  callbackOwner = owner;
  onPurchase = std::move(callback);
}

Task<> PurchaseManager::Purchase(std::string productId) {
  try {
    if (const auto transaction = co_await Store::I().Purchase(std::move(productId))) Deliver(*transaction);
  } catch (const StoreError& error) {
    Log::Error(error.what());
    Director::I().Dialog().OpenDialog0(Localization::GetText("ErrorMessageList/NotSavedTitle"),
                                       Localization::GetText("Shop/PurchaseNotSaved"));
  }
}

void PurchaseManager::Deliver(const Store::Transaction& transaction) {
  if (!callbackOwner || !onPurchase || IsGranted(transaction)) return;
  deliveredId = transaction.id;
  for (const auto& [type, entry] : PurchaseItemDataList()) {
    if (entry.ProductDefinition.Id != transaction.productId) continue;
    try {
      const PurchaseCallback grant = onPurchase;  // It may replace itself.
      if (grant(type, GetProduct(type))) Store::I().Finish(transaction.id);
    } catch (const std::exception& error) {
      SetGranted(transaction.id, false);
      Log::Error(Format("The purchase of {0} stays pending: {1}", transaction.productId, error.what()));
    }
  }
}

}  // namespace Vessil
