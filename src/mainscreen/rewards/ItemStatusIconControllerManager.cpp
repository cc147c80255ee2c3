/*
 * Turns lists of rewards into icon flights. The public calls start a task that launches one item
 * every 0.05 s, and each launch picks either a flight whose landing shares raise the shown
 * quantity or one that only moves pictures. Controllers are registered on demand: the first
 * successful lookup of an id adds its sprite and enters the controller in the list of active ones.
 * Initialize has to come first, since the lookups and the quantities rest on the targets and
 * player data it stores.
 */
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

#include "core/define/ItemKind.h"
#include "engine/task/Waits.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/items/ItemStatusController.h"
#include "rules/pass/PassController.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int MaxIconCount = 8;
constexpr float IconStagger = 0.075f;
constexpr double ItemInterval = 0.05;

// Compares before converting, so a count too large for an int is never converted: 3 gives 3 icons,
// while 8 and 5000 both give 8.
int IconCount(const AddItemData& item) { return item.Count >= MaxIconCount ? MaxIconCount : item.IntCount(); }

// Relies on the LotItem values lying next to each other in the enum.
bool IsLotItem(ItemType type) { return type >= ItemType::LotItem1 && type <= ItemType::LotItem3; }

}  // namespace

void ItemStatusIconControllerManager::Initialize(Controllers targets, PlayerDataManager& player) {
  settingMoveUIIconControllerList = std::move(targets);
  playerDataManager = &player;
}

void ItemStatusIconControllerManager::SetSe(SeDefine se) {
  // Goes through the configured targets, so controllers that no lookup has registered yet get the
  // sound too.
  for (const auto& [id, controller] : settingMoveUIIconControllerList) controller->SetSe(se);
}

// Asking the base first means that the sprite is added once per id. An id without a target or
// without status data gives null and registers nothing, so a later call can still succeed.
MoveUIIconController* ItemStatusIconControllerManager::TryGetController(int id) {
  if (MoveUIIconController* known = MoveUIIconControllerManager::TryGetController(id)) return known;
  const auto target = settingMoveUIIconControllerList.find(id);
  const IItemStatusData* item = playerDataManager->GetItemStatusData(id);
  if (target == settingMoveUIIconControllerList.end() || !item) return nullptr;
  target->second->AddSprite(IconName(id), item->IconSprite());
  return moveUIIconControllerList[id] = target->second;
}

void ItemStatusIconControllerManager::AddItemGameAndReal(const std::vector<AddItemData>& items, Vec2 position) {
  playerDataManager->AddItemReal(items, PaymentType::Free);
  AddItemGame(items, position, true);
}

void ItemStatusIconControllerManager::AddItemGame(std::vector<AddItemData> items, Vec2 position, bool isPlaySe) {
  // The task outlasts this call, so the list is moved into it and the lambda captures by value;
  // references to the arguments would dangle after the first wait.
  Start(this,
        FlyInTurn(std::move(items), [=, this](const AddItemData& item) { FlyWithValue(item, position, isPlaySe); }));
}

void ItemStatusIconControllerManager::AddItemDirection(std::vector<AddItemData> items, Vec2 position) {
  Start(this, FlyInTurn(std::move(items), [=, this](const AddItemData& item) { FlyPlain(item, position, true); }));
}

Task<> ItemStatusIconControllerManager::FlyInTurn(std::vector<AddItemData> items, Action<const AddItemData&> fly) {
  for (const AddItemData& item : items) {
    fly(item);
    co_await WaitSeconds(ItemInterval);
  }
}

void ItemStatusIconControllerManager::FlyWithValue(const AddItemData& item, Vec2 position, bool isPlaySe) {
  ShareAction addShare;
  if (item.ItemKind == ItemKind::SeasonPoint) {
    addShare = [this, id = item.Id](const INumeralEx& share) {
      playerDataManager->PassController().AddPointGame(AddItemData(id, share).IntCount());
    };
  } else if (item.ItemKind == ItemKind::Common) {
    ItemStatusData* record = playerDataManager->ItemStatusController().GetItemStatusData(item.Id);
    if (!record) return;
    // Lot items get their whole count at once and fly no icons.
    if (IsLotItem(ItemType{item.Id})) return record->AddGame(item.Count);
    addShare = [record](const INumeralEx& share) { record->AddGame(share); };
  } else {
    return FlyPlain(item, position, isPlaySe);
  }
  ValueAdditionGenerateIcon(item.Id, position, item.Count, IconCount(item), IconStagger, 0, isPlaySe,
                            Guard(this, addShare));
}

void ItemStatusIconControllerManager::FlyPlain(const AddItemData& item, Vec2 position, bool isPlaySe) {
  int key = item.Id;
  if (item.ItemKind == ItemKind::SpecialStatus) {
    const SpecialStatusData* boost = playerDataManager->UserStatusManager().GetData(item.Id);
    if (!boost) return;
    key = static_cast<int>(boost->Type());
  }
  // These two kinds fly a single icon whatever their count: 30 gives 1 here, where another kind
  // would give 8.
  const bool isTime = item.ItemKind == ItemKind::SpecialStatus || item.ItemKind == ItemKind::RankingBattleDoping;
  GenerateIcon(key, position, isTime ? 1 : IconCount(item), IconStagger, 0, isPlaySe);
}

}  // namespace Vessil::MainGame::UI
