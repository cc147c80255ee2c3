/*
 * Shows what a won run has paid, and sends the item's icons flying once the dialog is in reach.
 * Two amounts are at work: worth is only printed, while itemCount is shared among the icons, whose
 * callback adds each share to the item's shown quantity. The flight is started on the icon manager
 * and not on the dialog, so the player may close the dialog without losing it.
 */
#include "screens/dungeon/dialogs/NormalDungeonRewardDialog.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/input/HitTest.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "rules/PlayerDataManager.h"
#include "screens/dungeon/DungeonSprites.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

constexpr int IconCount = 15;
constexpr float IconDelay = 0.01f, IconWait = 0.75f, ConquestSizeRate = 0.6060606f;

}  // namespace

void NormalDungeonRewardDialog::Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons) {
  iconManager = &icons;
  okButton->SetClick([this] { CloseDialog(); });
  dungeonRewardUp = player.UserStatusManager().GetData(SpecialStatusType::DungeonRewardUp);
  // The subscription reports only later changes, so the direct call below sets the icon and the
  // colour for the present state.
  dungeonRewardUp->OnChangeActive.Subscribe(this, &NormalDungeonRewardDialog::SetUI);
  SetUI();
}

void NormalDungeonRewardDialog::SetUI() {
  rewardUpIcon->SetActive(dungeonRewardUp->IsActive());
  itemCountText->SetColor(dungeonRewardUp->IsActive() ? ColorDefine::Yellow2 : Color::White());
}

void NormalDungeonRewardDialog::OpenDialog(const DungeonData& dungeon, int selectLevel, ItemStatusData& item,
                                           const NumeralEx& itemCount, const INumeralEx& worth) {
  dunegonImage->SetSprite(SpriteOf(dungeonSpriteList, dungeon.DungeonType()));
  dungeonNameText->SetText(dungeon.DungeonName());
  conquestText->SetRichText(
      Define::ColorHtmlText(Format(GetText("Common/FloorNumber"), selectLevel), ColorDefine::Yellow2) + " " +
      Define::SizeHtmlTextRate(GetText("Common/Conquest"), ConquestSizeRate));
  itemImage->SetSprite(item.IconSprite());
  handItemImage->SetSprite(item.IconSprite());
  itemCountText->SetText(worth.ToString());
  itemButton->SetClick([&item] { IItemStatusDialogManager::Open(&item); });
  SetOpenAction([this, &item, itemCount] { Start(iconManager, Fly(&item, itemCount)); });
  OpenDialog();
}

// Takes the amount by value, because a reference could dangle once the coroutine has been
// suspended.
Task<> NormalDungeonRewardDialog::Fly(ItemStatusData* item, NumeralEx itemCount) const {
  // Holds the icons back while something covers the dialog. A dialog closed in the meantime ends
  // the wait as well, or the quantity would never be raised.
  co_await WaitUntil([this] { return !GetNode().IsActiveInHierarchy() || IsInReach(GetNode()); });
  iconManager->ValueAdditionGenerateIcon(item->Id(), handItemImage->GetNode().WorldPosition(), itemCount, IconCount,
                                         IconDelay, IconWait, true,
                                         Guard(item, [item](const INumeralEx& share) { item->AddGame(share); }));
}

// Has to run before Initialize, which already uses okButton, rewardUpIcon and itemCountText.
void NormalDungeonRewardDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("dungeonSpriteList", dungeonSpriteList);
  field("dunegonImage", dunegonImage);
  field("itemImage", itemImage);
  field("itemButton", itemButton);
  field("handItemImage", handItemImage);
  field("dungeonNameText", dungeonNameText);
  field("conquestText", conquestText);
  field("itemCountText", itemCountText);
  field("rewardUpIcon", rewardUpIcon);
  field("okButton", okButton);
}

}  // namespace Vessil::MainGame::UI
