/*
 * Shows the sacred treasures as a recycled grid of icons, with level-ups and the opening of boxes.
 * Changes to a treasure go through OnLevelUp(), which notes the time for the icon's effect, and
 * ResetInfo() then redraws the list, the button and the notice. FrameUpdate() watches for boxes
 * and starts OpenBoxesRoutine(), one run at a time. The details dialog comes from
 * ItemStatusDialogManager and is wired up in ConnectDialog().
 */
#include "screens/portrait/UISacredTreasureContent.h"

#include <algorithm>

#include "engine/task/Waits.h"
#include "screens/details/ItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

void UISacredTreasureContent::Initialize(SacredTreasureStatusController& controller, Reference<bool> isPlayerIdle) {
  // Set before anything else, since Treasures() and HasBoxes() read through it.
  sacredTreasureStatusController = &controller;
  isIdle = std::move(isPlayerIdle);
  controller.OnChangeQuantity.Subscribe(this, &UISacredTreasureContent::SetNoticeIcon);
  controller.OnAddSacredBox.Subscribe(this, &UISacredTreasureContent::SetNoticeIcon);
  SetNoticeIcon();

  const auto bind = [this](SacredTreasureIcon& icon, int index) {
    SacredTreasureStatusData& treasure = *Treasures()[index];
    const auto time = levelUpTimeList.find(treasure.Id());
    icon.SetData(treasure, time == levelUpTimeList.end() ? SacredTreasureIcon::Never : time->second);
  };
  const auto connect = [this](const std::vector<SacredTreasureIcon*>& created) {
    for (SacredTreasureIcon* icon : created) {
      // The index is looked up at the tap, because a recycled icon may show another treasure by
      // then.
      icon->Initialize([this, icon] { OpenSelectDialog(IndexOf(icon->SacredTreasureStatusData())); });
    }
  };
  Initialize(static_cast<int>(Treasures().size()), bind, connect);
  PlaceShelves();
  allLevelUpButton->SetClick([this] { OnAllLevelUp(); });
  ConnectDialog();
}

void UISacredTreasureContent::PlaceShelves() {
  constexpr float FirstY = -197;
  // One shelf to each started row: 10 treasures at 4 across give rows 0, 1 and 2. The first uses
  // the node from the scene and the others are copies of it under the same parent.
  for (int row = 0; row * WidthItemCount() < MaxItemCount(); ++row) {
    Node& shelf = row == 0 ? *bordImage : Instantiate(*bordImage, *bordImage->Parent());
    shelf.SetPosition({0, FirstY - ItemHeight() * static_cast<float>(row)});
  }
}

void UISacredTreasureContent::OnScrollMove() {
  CommonInfinityScroll::OnScrollMove();
  // The shelves aren't items of the list, so their common parent is moved along with it.
  bordImage->Parent()->SetPosition(GetPosition());
}

void UISacredTreasureContent::ConnectDialog() {
  SacredTreasureStatusDialog& dialog = ItemStatusDialogManager::I().SacredTreasureStatusDialog();
  sacredTreasureStatusDialog = &dialog;
  const auto levelUp = [this, &dialog] {
    if (!OnLevelUp(*dialog.StatusData(), false)) return;
    dialog.LevelUp();
    ResetInfo();
  };
  // A step past either end is dropped by the range check in OpenSelectDialog().
  const auto step = [this, &dialog](int by) { OpenSelectDialog(IndexOf(dialog.StatusData()) + by); };
  dialog.SetCallback(levelUp, [step] { step(-1); }, [step] { step(1); });
}

void UISacredTreasureContent::Open() {
  GetNode().SetActive(true);
  ResetInfo();
}

void UISacredTreasureContent::Close() {
  // The dialog isn't this tab's own, so closing a tab that is already closed must not hide it.
  if (!GetNode().IsActiveSelf()) return;
  GetNode().SetActive(false);
  sacredTreasureStatusDialog->DataReset();
  sacredTreasureStatusDialog->HideAtOnce();
}

void UISacredTreasureContent::ResetInfo() {
  CommonInfinityScroll::ResetInfo();
  allLevelUpButton->SetPossible(IsAnyLevelUpPossible());
  SetNoticeIcon();
}

int UISacredTreasureContent::IndexOf(const SacredTreasureStatusData* treasure) const {
  const auto found = std::ranges::find_if(Treasures(), [treasure](const auto& each) { return each.get() == treasure; });
  // Gives the size of the list if the treasure isn't found, null included.
  return static_cast<int>(found - Treasures().begin());
}

bool UISacredTreasureContent::IsAnyLevelUpPossible() const {
  return std::ranges::any_of(Treasures(), &SacredTreasureStatusData::IsPossibleLevelUp);
}

void UISacredTreasureContent::SetNoticeIcon() { noticeIcon->SetActive(IsAnyLevelUpPossible() || HasBoxes()); }

void UISacredTreasureContent::OpenSelectDialog(int index) {
  if (index < 0 || index >= MaxItemCount()) return;
  // The two flags tell whether there is a treasure before and after this one: of five, index 0
  // gives false and true, index 4 true and false.
  sacredTreasureStatusDialog->OpenSelectDialog(*Treasures()[index], index > 0, index + 1 < MaxItemCount(), {});
}

bool UISacredTreasureContent::OnLevelUp(SacredTreasureStatusData& treasure, bool isMaxLevelUp) {
  if (!treasure.IsPossibleLevelUp()) return false;
  isMaxLevelUp ? treasure.MaxLevelUp() : treasure.LevelUp();
  // Must be noted before ResetInfo(), whose redraw hands this time to the icon.
  levelUpTimeList[treasure.Id()] = Time::RealNow();
  return true;
}

void UISacredTreasureContent::OnAllLevelUp() {
  // Treasures that can't gain a level are passed over by OnLevelUp(), and one redraw at the end
  // serves them all.
  for (const auto& treasure : Treasures()) OnLevelUp(*treasure, true);
  ResetInfo();
}

void UISacredTreasureContent::FrameUpdate() {
  // Asked anew each frame, so boxes that come while the tab is covered or a run is under way wait
  // for their turn.
  if (HasBoxes() && !boxRoutine.IsRunning() && isIdle) boxRoutine = StartRoutine(OpenBoxesRoutine());
}

Task<> UISacredTreasureContent::OpenBoxesRoutine() {
  SacredTreasureStatusController& controller = *sacredTreasureStatusController;
  std::vector<const SacredTreasureStatusData*> contents;
  // Read before OpenSacredBox() below, while the boxes are still listed. A treasure that lies in
  // two boxes is kept twice, and an id without data is left out.
  for (const int id : controller.SacredTreasureBoxList()) {
    if (const SacredTreasureStatusData* treasure = controller.GetData(id)) contents.push_back(treasure);
  }
  const std::vector<int> newIds = controller.OpenSacredBox();
  SetNoticeIcon();
  sacredBoxOpenAnimationScroll->StartAnimation(contents, {});
  // No close callback was given, so the end is noticed by polling. The list is redrawn only after
  // that.
  co_await WaitWhile([this] { return sacredBoxOpenAnimationScroll->IsShown(); });

  ResetInfo();
  for (const int id : newIds) {
    sacredTreasureStatusDialog->OpenDialog(*controller.GetData(id), {});
    // Holds the next new treasure back until the dialog has been closed, as they all share it.
    co_await WaitWhile([this] { return sacredTreasureStatusDialog->GetNode().IsActiveSelf(); });
  }
}

void UISacredTreasureContent::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("bordImage", bordImage);
  field("allLevelUpButton", allLevelUpButton);
  field("noticeIcon", noticeIcon);
  field("sacredBoxOpenAnimationScroll", sacredBoxOpenAnimationScroll);
}

}  // namespace Vessil::MainGame::UI
