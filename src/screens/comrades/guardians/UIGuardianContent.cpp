/*
 * Runs the guardian tab: fills the main and sub slots, lists the guardians, and shows the spirit
 * level and the main guardian's attack. Taps on list icons go to the board, which calls back here
 * to redraw, mark the selection, open or close the dialog, or report a tap on a closed slot.
 * Events from the controller and the orb data lead to UpdateEquipmentIcon or SetGauge. Both
 * refresh the notice marks first and stop there while the tab is hidden, so Open runs both again.
 * Initialize must come before everything else, since the other methods read the controller and orb
 * data that it sets.
 */
#include "screens/comrades/guardians/UIGuardianContent.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "mainscreen/rewards/gauges/PointLevelCard.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "screens/details/GuardianStatusDialog.h"
#include "screens/details/ItemStatusDialogManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;
using NumberUnit::ToReadableString;

namespace {

void Play(SeDefine se) { Director::I().Sound().PlayUISe(se); }

}  // namespace

void UIGuardianContent::Initialize(PlayerDataManager& player) {
  // Both pointers have to be set before the three set-up steps below, which read them at once.
  controller = &player.GuardianStatusController();
  guardianOrbData = player.ItemStatusController().GetItemStatusData(ItemType::GuardianOrb);
  InitializeList();
  InitializeBoard();
  InitializeDialog();

  // The card's action only calls the controller. This class redraws the card when
  // OnSpiritPointLevelUp or OnHas fires, not from the action itself.
  spiritCard->Initialize([this] { controller->SpiritPointLevelUp(); });
  spiritCard->Bind(controller->ItemPointController());
  controller->OnSpiritPointLevelUp.Subscribe(this, [this] { SetGauge(false); });
  controller->OnHas.Subscribe(this, [this] { SetGauge(false); });
  // One handler serves all three, because each can change a slot or a notice mark; the orb
  // quantity, for one, decides the level-up mark in SetNoticeIcon.
  for (const Event<>* change :
       {&controller->OnPossibleOpenSlot, &controller->OnLimitBreak, &guardianOrbData->OnChangeGameQuantityCallback}) {
    change->Subscribe(this, &UIGuardianContent::UpdateEquipmentIcon);
  }

  performanceText->SetText(GetText("Common/EquipmentNow") + Define::LanguageSpace(Localization::Language()) +
                           GetText("Common/AttackSkill50Performance"));
  // The slots wait for Open, but the notice marks must be right before the tab is first shown.
  SetNoticeIcon();
}

void UIGuardianContent::InitializeList() {
  // The index counts through GuardianStatusDataList. The selection is compared by address, so an
  // icon that is given another guardian also gets the mark that fits it.
  const auto changeInfo = [this](GuardianStatusIcon& icon, int index) {
    GuardianStatusData& guardian = *controller->GuardianStatusDataList()[index];
    icon.SetData(guardian, controller->IsMain(guardian.Id()), controller->IsEquip(guardian.Id()),
                 &guardian == selectData);
  };
  const auto connect = [this](const std::vector<GuardianStatusIcon*>& icons) {
    for (GuardianStatusIcon* icon : icons) {
      // Both callbacks ask the icon for its guardian when they run, since changeInfo may have
      // given it another one by then.
      icon->Initialize(*guardianOrbData, [this, icon] { board->TapItem(*icon->StatusData()); });
      icon->SetPress([this, icon] {
        // Only a drag that the board accepts makes the icon act as if the pointer had left it.
        if (board->DragItem(*icon->StatusData())) icon->ButtonPointerExit();
      });
    }
  };
  Initialize(static_cast<int>(controller->GuardianStatusDataList().size()), changeInfo, connect);
}

// The board reaches the tab only through these callbacks, so it needs to know nothing about
// guardians' slots or their dialog.
void UIGuardianContent::InitializeBoard() {
  for (SelectEquipGuardianItemIcon* slot : equipIconList) slot->Initialize(*guardianOrbData);
  board->Initialize(*controller, {.list = &Scroll(),
                                  .replaceNotice = NoticeDialogType::SelectExchangeGuardian,
                                  .redraw = [this] { UpdateEquipmentIcon(); },
                                  .select = [this](IItemStatusData* item) { SetSelectData(item); },
                                  .openDialog =
                                      [this](IItemStatusData& item, Action<> onClose) {
                                        // The board hands over the general item type. The guardian
                                        // is looked up by its id, which the controller must
                                        // therefore know.
                                        OpenEquipDialog(*controller->GetData(item.Id()), std::move(onClose));
                                      },
                                  .closeDialog = [this] { GuardianStatusDialog().CloseDialog(); },
                                  .tapClosedSlot = [this](int index) { TapClosedSlot(index); }});
}

void UIGuardianContent::InitializeDialog() {
  UI::GuardianStatusDialog& dialog = GuardianStatusDialog();
  // Steps by id, not by place in the list: from id 5, a step of -1 looks for id 4. If the
  // controller has no such guardian, nothing happens. The callbacks below hold copies of this
  // local lambda, which is gone by the time they run.
  const auto page = [this, &dialog](int step) {
    if (GuardianStatusData* next = controller->GetData(dialog.StatusData()->Id() + step)) board->OpenEquipDialog(*next);
  };
  // Each callback reads the dialog's guardian when it is pressed, so after paging it acts on the
  // one shown then.
  dialog.SetCallback([this, &dialog] { OnLevelUp(*dialog.StatusData()); },
                     [this, &dialog] { board->SetEquipment(*dialog.StatusData()); }, [page] { page(-1); },
                     [page] { page(1); });
}

GuardianStatusDialog& UIGuardianContent::GuardianStatusDialog() const {
  return ItemStatusDialogManager::I().GuardianStatusDialog();
}

// The node has to be active first, or both updates would stop after the notice marks.
void UIGuardianContent::Open() {
  GetNode().SetActive(true);
  UpdateEquipmentIcon();
  SetGauge(false);
}

void UIGuardianContent::Close() {
  // The dialog comes from the shared ItemStatusDialogManager, so a tab that is already closed must
  // leave it alone.
  if (!GetNode().IsActiveSelf()) return;
  GuardianStatusDialog().DataReset();
  GuardianStatusDialog().HideAtOnce();
  GetNode().SetActive(false);
}

void UIGuardianContent::OpenEquipDialog(GuardianStatusData& guardian, Action<> onClose) {
  const auto& all = controller->GuardianStatusDataList();
  // The first flag is false for the first guardian of the list and the second for the last. In a
  // list of one, both are false.
  GuardianStatusDialog().OpenEquipDialog(guardian, &guardian != all.front().get(), &guardian != all.back().get(),
                                         std::move(onClose));
}

// `index` counts all slots, the main one included, while SlotIndex() counts sub slots only: the
// slot at index 1 opens the main guardian's slot 0.
void UIGuardianContent::TapClosedSlot(int index) {
  SelectEquipGuardianItemIcon& slot = *equipIconList[index];
  if (slot.IsPossibleOpen()) {
    controller->MainGuardian()->OpenSlot(slot.SlotIndex());
    return slot.StartOpenAnimation();
  }
  // An empty closed slot only beeps, and so does a filled one during a replacement. Otherwise the
  // guardian left in it can still be looked at.
  if (!slot.ItemStatusData() || board->IsReplacing()) return Play(SeDefine::CommonButtonBeep);
  Play(SeDefine::CommonButtonOk);
  board->OpenEquipDialog(*slot.ItemStatusData());
}

// A guardian that is not owned or is at its highest level is ignored silently, while too few orbs
// give a beep and a notice: 30 orbs against a price of 50 spend nothing. The level rises only
// after Use has taken the price, which is read before LevelUp can change it.
void UIGuardianContent::OnLevelUp(GuardianStatusData& guardian) {
  if (!guardian.Has() || guardian.Level() >= guardian.MaxLevel()) return;
  if (guardianOrbData->Quantity() < guardian.Orb()) {
    Play(SeDefine::CommonButtonBeep);
    return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::GuardianOrbLacking);
  }
  if (!guardianOrbData->Use(guardian.Orb())) return;
  Play(SeDefine::ComradeLevelUp);
  guardian.LevelUp();
  // This is the one place where the gauge is animated; the other callers pass false.
  SetGauge(true);
  UpdateEquipmentIcon();
  GuardianStatusDialog().OnLevelUp();
}

void UIGuardianContent::SetSelectData(const IItemStatusData* data) {
  selectData = data;
  // Null clears every mark. The test of `data` also keeps an icon without a guardian from matching
  // null with null.
  for (GuardianStatusIcon* icon : ItemList()) icon->SetSelectCover(data && icon->StatusData() == data);
}

void UIGuardianContent::UpdateEquipmentIcon() {
  SetNoticeIcon();
  if (!GetNode().IsActiveInHierarchy()) return;
  GuardianStatusData* main = controller->MainGuardian();
  const auto& equipped = EquipmentGuardianDataDictionary();
  // The main slot is never locked, so it needs no threshold. `main` may be null here.
  equipIconList[GuardianStatusController::MainGuardianIndex]->SetData(main, false, 0, false, 0);
  for (int key = 1; key < std::ssize(equipIconList); ++key) {
    GuardianStatusData* guardian = equipped.contains(key) ? equipped.at(key) : nullptr;
    // Slot `key` uses entry key - 1 of the main guardian's list. With 3 entries, slots 1 to 3
    // exist and slot 4 becomes inactive; without a main guardian, all sub slots do. A guardian
    // equipped there is still passed on, so that it can be shown.
    if (!main || key > std::ssize(main->MasterData().OpenSlotLevelList)) {
      equipIconList[key]->SetDataInactive(guardian);
      continue;
    }
    const int threshold = main->MasterData().OpenSlotLevelList[key - 1];
    // OpenSlotList is read by the key itself, unlike the threshold list above. A locked slot with
    // threshold 2 can be opened from limit break 2 on, but not at 1.
    const bool isLock = !controller->OpenSlotList().at(key);
    equipIconList[key]->SetData(guardian, isLock, threshold, isLock && main->LimitBreak() >= threshold, key - 1);
  }
  ShowMainGuardian(main);
  ResetInfo();
}

// Null swaps the status panel and the figure for the empty note and leaves the texts as they were.
void UIGuardianContent::ShowMainGuardian(const GuardianStatusData* main) {
  statusPanel->SetActive(main);
  emptyNote->SetActive(!main);
  guardianFigure->GetNode().SetActive(main);
  if (!main) return;
  Director::I().SkeletonDataAsset().LoadGuardianSkeleton(
      main->MasterData().SkeletonName, Guard(this, [this, main](const SkeletonData* data) {
        // The main guardian may have changed while the skeleton was loading, and then the result
        // is dropped. Data that is already shown is skipped too, so a redraw does not start "Wait"
        // over.
        if (main != controller->MainGuardian() || data == guardianFigure->Data()) return;
        guardianFigure->SetData(data);
        if (data) guardianFigure->Play("Wait", true);
      }));
  guardianNameText->SetText(main->Name());
  // The rate is the reciprocal of AttackSpeed(): a value of 4 is formatted from 0.25.
  guardianAttackText->SetRichText(
      Format(GetText("Common/GuardianAttackFormat"), NumberUnit::ToRateString(1 / main->AttackSpeed(), "0.###"),
             Define::ColorHtmlText(ToReadableString(main->GuardianAttack(), false, true), ColorDefine::Red)));
}

void UIGuardianContent::SetGauge(bool isAnimation) {
  SetNoticeIcon();
  if (!GetNode().IsActiveInHierarchy()) return;
  spiritCard->Show(isAnimation);
  spiritAttackRateText->SetText(RateText(controller->SpiritAttackRate()));
  spiritHitPointRateText->SetText(RateText(controller->SpiritHitPointRate()));
}

// The two marks exclude each other, and an openable slot comes first. With 100 orbs and an owned
// guardian that costs 80, the level-up mark shows only if no slot can be opened.
void UIGuardianContent::SetNoticeIcon() {
  const auto& all = controller->GuardianStatusDataList();
  const bool canOpenSlot = std::ranges::any_of(all, &GuardianStatusData::IsPossibleOpenSlot);
  noticeIcon->SetActive(canOpenSlot);
  levelUpNoticeObject->SetActive(!canOpenSlot && std::ranges::any_of(all, [this](const auto& guardian) {
    return guardian->Has() && guardianOrbData->Quantity() >= guardian->Orb();
  }));
}

// The class never assigns these members itself, so one that is missing here would stay null.
void UIGuardianContent::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("guardianFigure", guardianFigure);
  field("board", board);
  field("equipIconList", equipIconList);
  field("statusPanel", statusPanel);
  field("emptyNote", emptyNote);
  field("guardianNameText", guardianNameText);
  field("guardianAttackText", guardianAttackText);
  field("performanceText", performanceText);
  field("spiritCard", spiritCard);
  field("spiritAttackRateText", spiritAttackRateText);
  field("spiritHitPointRateText", spiritHitPointRateText);
  field("noticeIcon", noticeIcon);
  field("levelUpNoticeObject", levelUpNoticeObject);
}

}  // namespace Vessil::MainGame::UI
