/*
 * Takes a draw from payment to reveal, for gem machines and for summon boxes. Both routes meet in
 * `Lottery`, which draws, grants and starts the reveal; `LotteryGacha` and `OpenBox` pay before
 * calling it and save after it. `SetUI` works out the buttons from `isAutoGacha`, `isAnimation`
 * and `lotType`. While automatic pulls are on, the end of one reveal starts the routine that makes
 * the next pull. `Initialize` has to come first, since the rest uses the managers and the box list
 * that it stores.
 */
#include "mainscreen/summon/ItemLotteryManager.h"

#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/input/HitTest.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "mainscreen/frame/TaskDialogManager.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "mainscreen/summon/Summoning.h"
#include "mainscreen/summon/buttons/NormalGachaButton.h"
#include "rules/PlayerDataManager.h"
#include "rules/gacha/GachaDataController.h"
#include "rules/items/GemItemStatusData.h"
#include "rules/items/ItemStatusController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

struct Box {
  ItemType type;
  int lotCount;
};

/// In the order that they are opened.
constexpr std::array Boxes{Box{ItemType::LotItem1, ItemLotteryManager::LotItem1LotCount},
                           Box{ItemType::LotItem2, ItemLotteryManager::LotItem2LotCount},
                           Box{ItemType::LotItem3, ItemLotteryManager::LotItem3LotCount}};

// Seconds between the end of a reveal and the next automatic pull.
constexpr double AutoPullPause = 0.25;

// Types without a case of their own draw as `WeaponArmor`.
Lottery::LotteryType LotteryTypeOf(GachaType type) {
  switch (type) {
    case GachaType::SpecialMove: return Lottery::LotteryType::SpecialMove;
    case GachaType::Tactics: return Lottery::LotteryType::Tactics;
    case GachaType::Guardian: return Lottery::LotteryType::Guardian;
    default: return Lottery::LotteryType::WeaponArmor;
  }
}

// Writes the amount at once, because the subscription only reports later changes. `write` holds
// references to the label and the item, so both have to outlive the subscription.
void ShowQuantity(TextEx& label, const ItemStatusData& item, std::string (INumeralEx::*format)() const) {
  const auto write = [&label, &item, format] { label.SetText((item.Quantity().*format)()); };
  write();
  item.OnChangeGameQuantityCallback.Subscribe(&label, write);
}

}  // namespace

void ItemLotteryManager::Initialize(PlayerDataManager& playerData,
                                    ItemStatusIconControllerManager& itemStatusIconControllerManager,
                                    TaskDialogManager& dialogs) {
  GetNode().SetActive(false);
  playerDataManager = &playerData;
  taskDialogManager = &dialogs;
  dialogs.AddDialog(DialogType::Lot, *this);
  lottery.Initialize(playerData);
  const ItemStatusController& items = playerData.ItemStatusController();
  for (const Box& box : Boxes) {
    lotItemStatusDataList.push_back(items.GetItemStatusData(box.type));
    lotItemStatusDataList.back()->OnChangeGameQuantityCallback.Subscribe(this, &ItemLotteryManager::CheckLotItem);
  }
  scroll->Initialize(itemStatusIconControllerManager);
  ShowQuantity(*goldCountText, items.GoldStatusData(), &INumeralEx::ToString);
  ShowQuantity(*matatabiCountText, items.MatatabiStatusData(), &INumeralEx::ToString);
  ShowQuantity(*gemCountText, Gems(), &INumeralEx::ToNormalString);
  autoButton->SetClick([this] { OnClickAuto(); });
  // Closing after a box goes straight on to the next one held. `endCallback` runs only after a gem
  // machine, or when no box is left.
  SetCloseAction([this] {
    if (lotType != LotType::GachaBox || !OpenBox()) endCallback();
  });
}

void ItemLotteryManager::Open(LotType type, Action<> onEnd) {
  lotType = type;
  endCallback = std::move(onEnd);
  isAutoGacha = false;
  OpenDialog();
}

void ItemLotteryManager::CheckLotItem() {
  // One queued task is enough for several boxes, because the close action keeps opening them until
  // none is left.
  if (!HasBox() || taskDialogManager->IsTask(DialogType::Lot)) return;
  taskDialogManager->OpenDialog<ItemLotteryManager>(DialogType::Lot,
                                                    [](ItemLotteryManager* panel) { panel->OpenBox(); });
}

bool ItemLotteryManager::HasBox() const { return std::ranges::any_of(lotItemStatusDataList, &ItemStatusData::Has); }

bool ItemLotteryManager::IsPending() const { return HasBox() || GetNode().IsActiveSelf(); }

bool ItemLotteryManager::OpenBox() {
  const auto held = std::ranges::find_if(lotItemStatusDataList, &ItemStatusData::Has);
  if (held == lotItemStatusDataList.end()) return false;

  Open(LotType::GachaBox, {});
  (*held)->Use(1);
  // `Initialize` fills the list in the order of `Boxes`, so a position in one is valid in the
  // other: if the second kind is the first one held, the index is 1 and the box gives 30 draws.
  const int count = Boxes[held - lotItemStatusDataList.begin()].lotCount;
  Lottery(count, LotteryType::NormalAll, static_cast<int>(Random::Shared().Next()), false);
  // Saved once the box is used and its items are granted, so that the save holds both. A save
  // between the two would record a spent box without its items.
  playerDataManager->SaveData(SaveDataUpload::Not);
  return true;
}

void ItemLotteryManager::LotteryGacha(GachaType type, GachaLotType gachaLotType, Action<> onEnd) {
  const NormalGachaData* machine = ReleasedMachine(type);
  // Checked before the panel opens, so that it never opens without a pull to show. The gems are
  // not spent here but in the other overload.
  if (!machine || Gems().RealQuantity() < machine->GetGachaNeedGemCount(gachaLotType)) return;

  // Has to be set before the first pull, since the shorter overload and both pull buttons find
  // their machine through it.
  gachaType = type;
  const auto pull = [this](GachaLotType chosen) { LotteryGacha(chosen); };
  gacha10Button->SetButton(*machine, GachaLotType::LowGacha, Gems(), pull);
  gacha33Button->SetButton(*machine, GachaLotType::HighGacha, Gems(), pull);
  autoButton->SetText(LotCountText(machine->GetGachaLotCount(GachaLotType::HighGacha)));
  Open(LotType::Gacha, std::move(onEnd));
  LotteryGacha(gachaLotType);
}

void ItemLotteryManager::LotteryGacha(GachaLotType gachaLotType) {
  if (!ReleasedMachine(gachaType)) return;
  NormalGachaData& machine = *ReleasedMachine(gachaType);
  // `Use` pays and answers whether it could, so nothing is drawn on a failed payment.
  if (!Gems().Use(machine.GetGachaNeedGemCount(gachaLotType))) return;

  const int count = machine.GetGachaLotCount(gachaLotType);
  // The draw starts from the machine's own seed, and the generator state that it leaves is handed
  // back to the machine below, together with the count.
  const Random state = Lottery(count, LotteryTypeOf(gachaType), machine.Seed(), true);
  machine.LotteryGacha(count, Define::GetSeed(state), gachaLotType == GachaLotType::Ad);

  // Worked out after the payment, from what is left. If a `HighGacha` pull costs 300 and 250 gems
  // remain, automatic pulls end with this one.
  const bool canRepeat = Gems().RealQuantity() >= machine.GetGachaNeedGemCount(GachaLotType::HighGacha);
  isAutoGacha = isAutoGacha && canRepeat;
  autoButton->SetPossible(canRepeat);
  // `Lottery` has already called this, but before `isAutoGacha` could be cleared above, so the
  // buttons need a second look.
  SetUI();
  GachaDataController().Dirty();
  playerDataManager->SaveData(SaveDataUpload::Not);
}

Random ItemLotteryManager::Lottery(int count, LotteryType lotteryType, int seed, bool sendResult) {
  const auto rates = [this](GachaType type) { return GachaDataController().GetTypeEmissionRateMasterData(type); };
  // The rates are read again for each draw, so a change in the machines' rates counts from the
  // next one.
  lottery.SetRate(rates(GachaType::WeaponArmor), rates(GachaType::SpecialMove), rates(GachaType::Tactics),
                  rates(GachaType::Guardian));
  Random state;
  const std::vector<AddItemData> items = lottery.Lot(count, lotteryType, seed, state, false);
  if (sendResult) ReportDraw(lotteryType, items);
  // Granted before the reveal starts, so the animation only shows what the player already owns.
  // The entries that come back are what the grid is built from.
  const std::vector<AddedItemData> granted = playerDataManager->AddItem(items, PaymentType::Free);

  isAnimation = true;
  SetUI();
  // The buttons return as soon as all cells are face up, while the next automatic pull waits for
  // the later callback, when all are still.
  const auto onEnd = [this] {
    isAnimation = false;
    SetUI();
  };
  RevealDraw(*scroll, granted, onEnd, [this] {
    if (isAutoGacha) StartRoutine(AutoGachaRoutine());
  });
  return state;
}

Task<> ItemLotteryManager::AutoGachaRoutine() {
  const double end = Time::Now() + AutoPullPause;
  // Gems are spent only while the player can see it, and stop it.
  co_await WaitWhile([this, end] { return isAutoGacha && (Time::Now() < end || !IsInReach(CloseButtonObject())); });
  // The wait also ends when the player stops the pulls, so the flag is checked again before gems
  // are spent. This pull's own reveal starts the routine anew, which keeps the chain going.
  if (isAutoGacha) LotteryGacha(GachaLotType::HighGacha);
}

// Has to follow a change to any of the fields it reads. The pull buttons show only for a gem
// machine at rest. The close button stays up during automatic pulls, where it reads as a stop
// button, but is hidden while a single reveal runs.
void ItemLotteryManager::SetUI() {
  const bool canPull = !isAutoGacha && !isAnimation && lotType == LotType::Gacha;
  gacha10Button->GetNode().SetActive(canPull);
  gacha33Button->GetNode().SetActive(canPull);
  autoButton->GetNode().SetActive(canPull);
  closeButton->GetNode().SetActive(isAutoGacha || !isAnimation);
  closeButton->SetText(Localization::GetText(isAutoGacha ? "Common/Stop" : "Common/OK"));
  autoGachaLabel->SetActive(isAutoGacha);
  if (isAutoGacha) {
    autoGachaLabelText->StartDotAnimation(Localization::GetText("Common/AutoGachaNow"));
  } else {
    autoGachaLabelText->StopDotAnimation();
  }
}

void ItemLotteryManager::OnClickAuto() {
  // Set before the pull, because `LotteryGacha` clears it again when the gems left do not cover
  // another one. Set afterwards, it would undo that.
  isAutoGacha = true;
  SetUI();
  LotteryGacha(GachaLotType::HighGacha);
}

void ItemLotteryManager::CloseDialog() {
  // The first press only clears the flag; a reveal under way runs on, and `AutoGachaRoutine` then
  // ends without a pull. Closing takes another press.
  if (std::exchange(isAutoGacha, false)) return SetUI();
  if (!isAnimation) TaskDialog::CloseDialog();
}

GachaDataController& ItemLotteryManager::GachaDataController() const {
  return playerDataManager->GachaDataController();
}

NormalGachaData* ItemLotteryManager::ReleasedMachine(GachaType type) const {
  NormalGachaData* machine = GachaDataController().GetNormalGachaData(type);
  // The machine is tested first, so the release list is only searched for types that have one.
  return machine && playerDataManager->IsRelease(ReleaseContentDefine::GachaContentList().at(type)) ? machine : nullptr;
}

Node& ItemLotteryManager::CloseButtonObject() const { return closeButton->GetNode(); }

ItemStatusData& ItemLotteryManager::Gems() const { return playerDataManager->ItemStatusController().GemStatusData(); }

void ItemLotteryManager::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("goldCountText", goldCountText);
  field("matatabiCountText", matatabiCountText);
  field("gemCountText", gemCountText);
  field("scroll", scroll);
  field("gacha10Button", gacha10Button);
  field("gacha33Button", gacha33Button);
  field("autoButton", autoButton);
  field("autoGachaLabel", autoGachaLabel);
  field("autoGachaLabelText", autoGachaLabelText);
}

}  // namespace Vessil::MainGame::UI
