/*
 * Runs the adventure tab: sends comrades out, collects what they gathered and announces areas that
 * have opened. Initialize comes first, since it wires the buttons, dialogs and clock to the
 * carousel's panels. An action changes the area data and then calls Refresh, which derives the
 * buttons and panels from that data afresh. Collecting raises the total item count, the level
 * gauge follows it, and the gauge's callback leads to LevelCheck. While comrades are being picked,
 * the ring's node hangs under the dialog, and its parent is the sole record of that mode.
 */
#include "screens/adventure/UIAdventureContent.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/adventures/AdventureDataController.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

bool IsIdle(const AdventurePanel& panel) { return panel.IsOpen() && !panel.AdventureData().IsAdventure(); }
bool IsCollectable(const AdventurePanel& panel) { return panel.AdventureData().IsPossibleGetReward(); }
bool IsComplete(const AdventurePanel& panel) { return panel.AdventureData().IsComplete(); }
// The area opens by the rules, the panel when it has been announced. In the time between, the two
// flags differ, and LevelCheck looks for that gap.
bool IsUnannounced(const AdventurePanel& panel) { return !panel.IsOpen() && panel.AdventureData().IsOpen(); }

// Asks the area and not the panel whether it is open, so comrades set in an unannounced area
// depart with the rest.
bool IsReady(const AdventurePanel& panel) {
  const AdventureData& area = panel.AdventureData();
  return area.IsOpen() && !area.IsAdventure() && area.IsSetComrade();
}

}  // namespace

void UIAdventureContent::Initialize(PlayerDataManager& player, NoticeIcon& tabBadge, Action<> gotoLab) {
  playerDataManager = &player;
  autoAdventureData = player.UserStatusManager().GetData(SpecialStatusType::AutoAdventure);
  autoAdventureData->OnChangeActive.Subscribe(this, &UIAdventureContent::Refresh);
  carousel->Initialize(player);
  carousel->OnChangeCenter.Subscribe(this, [this] {
    Refresh();
    // Turning the ring during picking takes the open dialog along to the new central area.
    if (IsPicking()) ComradeSelectOpenDialog();
  });
  InitializeCounters();
  InitializeLevelGauge();

  // Collect skips an area that is not ready, so a tap during the wait gathers nothing.
  button->SetClick([this] { CentralArea().IsAdventure() ? Collect({&carousel->Central()}) : OnDeparting(); });
  allButton->SetClick([this] {
    // Looked up at the tap, because time may have made an area collectable since the buttons were
    // drawn. Sending comes second to collecting.
    const Panels collectable = PanelsWhere(IsCollectable);
    collectable.empty() ? adventureAllSelectDialog->OpenDialog() : Collect(collectable);
  });
  allButton->Badge()->AddConnectIcon(tabBadge);
  // FrameUpdate serves the visible tab, so the badge listens to the clock on its own.
  Director::I().UserCommon().NowTime().OnChange.Subscribe(this, [this] { allButton->Badge()->SetActive(HasNotice()); });
  efficientButton->SetClickReward(AdVideo::AdventurePerformance, [this] { OnEfficient(); });

  adventureComradeSelectDialog->Initialize(player);
  // The ready panels are chosen when the player confirms, not here. The dialog stays until the
  // departure animation calls back.
  adventureAllSelectDialog->Initialize(
      player, [this] { Depart(PanelsWhere(IsReady), [this] { adventureAllSelectDialog->CloseDialog(); }); });
  adventureAnimation->Initialize(player);

  const ReleaseRule lab = ReleaseContentDefine::LabContent();
  labButton->SetClick(std::move(gotoLab));
  labButton->GetNode().SetActive(player.IsRelease(lab));
  player.ReleaseCallback(lab, this, [this] { labButton->GetNode().SetActive(true); });
  Refresh();
}

void UIAdventureContent::InitializeCounters() {
  ItemStatusIconControllerManager::Controllers targets;
  for (int index = 0; const AdventurePanel* panel : carousel->Panels()) {
    const int itemId = panel->AdventureData().GetItemId();
    AdventureCounter& counter = *itemIconButtonList.at(index);
    counter.Initialize(*playerDataManager->ItemStatusController().GetItemStatusData(itemId), *panel);
    // The index is captured by value before the increment below, so counter 0 scrolls to panel 0.
    // Counters and flying icons must be at least as many as the panels, or at throws.
    counter.SetClick([this, index] { carousel->ScrollTo(index); });
    targets[itemId] = moveUIIconControllerList.at(index++);
    targets[itemId]->SetTargetPosition(&counter.GetNode());
  }
  itemStatuIconControllerManager.Initialize(std::move(targets), *playerDataManager);
  itemStatuIconControllerManager.SetSe(SeDefine::GetItem);
}

void UIAdventureContent::InitializeLevelGauge() {
  std::vector<std::int64_t> requestPoints;
  for (const auto& area : AdventureDataController().AdventureDataList()) requestPoints.push_back(area->OpenItemCount());
  adventureLevelGauge->Initialize(AdventureDataController().TotalItemCount(), std::move(requestPoints), 1, false,
                                  [this] { LevelCheck(); });
}

AdventureDataController& UIAdventureContent::AdventureDataController() const {
  return playerDataManager->AdventureDataController();
}

UIAdventureContent::Panels UIAdventureContent::PanelsWhere(bool (*test)(const AdventurePanel&)) const {
  // A copy, so erasing leaves the carousel's own list whole. The result keeps the ring's order.
  Panels panels = carousel->Panels();
  std::erase_if(panels, [test](const AdventurePanel* panel) { return !test(*panel); });
  return panels;
}

void UIAdventureContent::Open() {
  GetNode().SetActive(true);
  adventureLevelGauge->GaugeUpdate(false, AdventureDataController().TotalItemCount());
  Refresh();
  // An area may have opened while the tab was closed, and its announcement is still due.
  LevelCheck();
}

void UIAdventureContent::Close() {
  CloseDialog();
  itemStatuIconControllerManager.EnforceEnd();
  GetNode().SetActive(false);
}

void UIAdventureContent::CloseDialog() {
  adventureComradeSelectDialog->HideAtOnce();
  adventureAllSelectDialog->HideAtOnce();
  adventureAnimation->Cancel();
  // Brings the ring home whether or not hiding the dialog ran its close action. If it is home
  // already, this returns at once.
  CloseBlackPanel();
}

// Not a subscription to the clock, which could run before the areas have heard of the new second.
void UIAdventureContent::FrameUpdate() {
  const std::int64_t now = Director::I().UserCommon().NowTime().Value();
  // The exchange stores the new second and returns the old one. From a stored 99, frames that read
  // 100, 100 and 101 redraw at the first and the third.
  if (std::exchange(shownTime, now) != now) Refresh();
}

void UIAdventureContent::Refresh() {
  nameText->SetText(CentralArea().Name());
  SetButton();
  SetAllButton();
  SetAutoAdventure();
  for (AdventurePanel* panel : carousel->Panels()) panel->ContentReflesh();
}

void UIAdventureContent::SetButton() {
  const AdventureData& area = CentralArea();
  efficientButton->GetNode().SetActive(area.IsAdventure() && !area.IsEfficient() && !area.IsComplete());
  autoAdventureIcon->SetActive(!area.IsAdventure() && autoAdventureData->IsActive());
  button->GetNode().SetActive(area.IsOpen());
  if (!area.IsAdventure()) {
    // The area's flag above decides whether the button is visible, the panel's flag decides its
    // status. An area that is open but unannounced therefore shows the button with status 3.
    const bool isOpen = carousel->Central().IsOpen();
    button->SetStatus(isOpen ? 2 : 3, isOpen);
    return button->SetText(GetText("Common/Select"));
  }
  const std::string timeLeft = UserCommonManager::GetTimeFormatMinute(area.PossibleGetRewardRemainingTime());
  button->SetPossible(area.IsPossibleGetReward());
  button->SetText(area.IsPossibleGetReward() ? GetText("Common/Return") : Format(GetText("Common/More"), timeLeft));
}

bool UIAdventureContent::HasNotice() const {
  const auto any = [this](auto test) {
    return std::ranges::any_of(carousel->Panels(), [test](const AdventurePanel* panel) { return test(*panel); });
  };
  // The inner call picks the test for the outer one. If something can be collected, a complete
  // area is needed for a notice; otherwise an idle one will do. One collectable but incomplete
  // area beside an idle one gives no notice.
  return any(any(IsCollectable) ? IsComplete : IsIdle);
}

void UIAdventureContent::SetAllButton() {
  // The two are never true together, as collecting wins. With neither, the button keeps the return
  // text but is not possible.
  const bool canCollect = !PanelsWhere(IsCollectable).empty(), canDepart = !canCollect && !PanelsWhere(IsIdle).empty();
  allButton->SetPossible(canCollect || canDepart, HasNotice());
  allButton->SetText(GetText(canDepart ? "Common/AllDeparting" : "Common/AllReturn"));
  allButton->SetTextColor(canDepart ? ColorDefine::Orange1 : ColorDefine::Yellow3);
  autoAdventureIconAll->SetActive(canDepart && autoAdventureData->IsActive());
}

void UIAdventureContent::SetAutoAdventure() {
  const AdventureData& area = CentralArea();
  autoAdventureNow->SetActive(autoAdventureData->IsActive() && area.IsAdventure());
  // Asks for the whole hierarchy, so the texts are left alone while the tab is hidden. Open
  // activates the node before it refreshes, which fills them in.
  if (!autoAdventureNow->IsActiveInHierarchy()) return;
  const int repeatsLeft = AdventureData::MaxAutoAdventureCount - area.AutoAdventureCount();
  autoAdventureNowText->StartDotAnimation(GetText("Common/AutoAdventureNow"));
  autoAdventureRemainingText->SetText(
      Format(GetText("Common/More"), std::to_string(repeatsLeft) + GetText("Common/Times")));
}

bool UIAdventureContent::IsPicking() const { return adventureSelectPanel->Parent() != selectPanelHome; }

void UIAdventureContent::OnDeparting() {
  // A second tap on the button while picking closes the dialog again.
  if (IsPicking()) return adventureComradeSelectDialog->CloseDialog();
  adventureComradeSelectDialog->SetCloseAction([this] { CloseBlackPanel(); });
  ComradeSelectOpenDialog();
  adventureSelectPanel->SetParent(adventureComradeSelectDialog->BlackPanel(), false);
}

void UIAdventureContent::ComradeSelectOpenDialog() {
  // The panel is captured now, so this action stays with the area it was made for, even if the
  // ring turns. The centre-change handler calls this method again for the next area.
  adventureComradeSelectDialog->OpenDialog(CentralArea(), "Adventure/Depart", [this, panel = &carousel->Central()] {
    Depart({panel}, [this] { adventureComradeSelectDialog->Reflesh(); });
  });
}

void UIAdventureContent::CloseBlackPanel() {
  if (!IsPicking()) return;
  adventureSelectPanel->SetParent(*selectPanelHome, false);
  Refresh();
}

void UIAdventureContent::Depart(const Panels& panels, Action<> onDeparted) {
  std::vector<const AdventureData*> areas;
  for (const AdventurePanel* panel : panels) {
    // The areas start before the animation does, so cancelling the animation does not undo a
    // departure.
    panel->AdventureData().StartAdventure();
    areas.push_back(&panel->AdventureData());
  }
  Refresh();
  adventureAnimation->StartAdventureAnimation(areas, [this, onDeparted] {
    onDeparted();
    // LevelCheck gives up while an animation is shown, so it is asked again after this one.
    LevelCheck();
  });
}

void UIAdventureContent::Collect(const Panels& panels) {
  for (const AdventurePanel* panel : panels) {
    if (!IsCollectable(*panel)) continue;
    const Vec2 position = panel->ItemAppearancePosition();
    // EndAdventure runs first and hands its raw count to Yield. Yield then reads the area's
    // comrades, so ending an adventure must leave them in place.
    const int amount = static_cast<int>(panel->Yield(panel->AdventureData().EndAdventure()));
    const int itemId = panel->AdventureData().GetItemId();
    AdventureDataController().AddItemCount(amount);
    // A zero amount sends no icon flying, though the adventure has still ended.
    if (amount > 0) itemStatuIconControllerManager.AddItemGameAndReal(itemId, Define::GetValue(amount), position);
  }
  // Once after the loop, so the gauge makes one move for the sum of the areas.
  adventureLevelGauge->GaugeUpdate(true, AdventureDataController().TotalItemCount());
  Refresh();
  if (IsPicking()) ComradeSelectOpenDialog();
}

void UIAdventureContent::OnEfficient() {
  // Reaches every area in the list, although the button's visibility depends on the central one
  // alone.
  for (const auto& area : AdventureDataController().AdventureDataList()) area->EfficientAdventure();
  Refresh();
}

void UIAdventureContent::LevelCheck() {
  const Panels opened = PanelsWhere(IsUnannounced);
  // One announcement at a time. If areas 2 and 3 have opened, 2 is shown first, its callback finds
  // 3, and the call after that finds an empty list and stops.
  if (opened.empty() || adventureAnimation->IsShown()) return;
  adventureAnimation->StartAdventureNewEreaAnimation(opened.front()->AdventureData(), [this, panel = opened.front()] {
    // Must precede the LevelCheck below, which would otherwise find the same panel again. The
    // counters follow because their silhouettes depend on this flag.
    panel->SetOpen(true);
    for (AdventureCounter* counter : itemIconButtonList) counter->SetItemIcon();
    Refresh();
    LevelCheck();
  });
}

void UIAdventureContent::Fields(FieldList& field) {
  field("carousel", carousel);
  field("adventureSelectPanel", adventureSelectPanel);
  field("selectPanelHome", selectPanelHome);
  field("nameText", nameText);
  field("button", button);
  field("allButton", allButton);
  field("efficientButton", efficientButton);
  field("labButton", labButton);
  field("itemIconButtonList", itemIconButtonList);
  field("moveUIIconControllerList", moveUIIconControllerList);
  field("adventureLevelGauge", adventureLevelGauge);
  field("autoAdventureIcon", autoAdventureIcon);
  field("autoAdventureIconAll", autoAdventureIconAll);
  field("autoAdventureNow", autoAdventureNow);
  field("autoAdventureNowText", autoAdventureNowText);
  field("autoAdventureRemainingText", autoAdventureRemainingText);
  field("adventureComradeSelectDialog", adventureComradeSelectDialog);
  field("adventureAllSelectDialog", adventureAllSelectDialog);
  field("adventureAnimation", adventureAnimation);
}

}  // namespace Vessil::MainGame::UI
