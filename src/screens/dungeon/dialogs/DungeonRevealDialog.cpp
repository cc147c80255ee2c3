#include "screens/dungeon/dialogs/DungeonRevealDialog.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void DungeonRevealDialog::Initialize(ItemStatusIconControllerManager& icons) {
  skipButton->OnClick.Subscribe(this, &DungeonRevealDialog::SkipAnimation);
  rewardScroll->Initialize(icons);
}

void DungeonRevealDialog::OpenWith(const std::vector<AddedItemData>& items) {
  OpenDialog();
  rewardScroll->SetData(std::vector<ItemIconData>(items.begin(), items.end()), true, false);
  SetRevealing(true);
}

void DungeonRevealDialog::StartReveal() {
  rewardScroll->GetNode().SetActive(true);
  // The grid ends on its last line, and the main prize is in the first.
  rewardScroll->StartAnimation(
      AnimationSpan, {}, [this] { SetRevealing(false); }, [this] { rewardScroll->SetPositionAnimation(0); });
}

void DungeonRevealDialog::SkipAnimation() {
  rewardScroll->GetNode().SetActive(true);
  rewardScroll->SkipAnimation();
  // At once, in place of the way back that ends a reveal.
  rewardScroll->SetPositionAnimation(0, {}, 0);
  SetRevealing(false);
}

void DungeonRevealDialog::SetRevealing(bool isRevealing) {
  closeButtonObject->SetActive(!isRevealing);
  skipButton->GetNode().SetActive(isRevealing);
}

void DungeonRevealDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rewardScroll", rewardScroll);
  field("closeButtonObject", closeButtonObject);
  field("skipButton", skipButton);
}

}  // namespace Vessil::MainGame::UI
