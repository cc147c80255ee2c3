/*
 * Draws the card of a ticketed dungeon and carries a press of its start button through to a battle
 * or a skip. Initialize has to run before SetData, which binds the card to a dungeon and its
 * ticket item; changes in that item's quantity then redraw it through StatusUpdate. EnterDungeon
 * asks for a number of runs when the skip is on, makes up missing tickets with videos, and ends in
 * SkipDungeon or OnStartDungeon. Subclasses decide when a skip is possible and how it is paid out.
 */
#include "screens/dungeon/panels/DungeonNormalPanel.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/CompletionSource.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"
#include "screens/dungeon/dialogs/DungeonDialog.h"
#include "services/ads/AdManager.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

struct Kind {
  const char* bannerClip;
  AdVideo video;
};

// The clip numbers are names looked up in the banner skeleton and do not follow the order of the
// cases: treasure has 4 and boss rush has 3.
Kind KindOf(const DungeonData& dungeon) {
  switch (dungeon.DungeonType()) {
    case DungeonType::GoldDungeon: return {"1", AdVideo::GoldDungeon};
    case DungeonType::MatatabiDungeon: return {"2", AdVideo::MatatabiDungeon};
    case DungeonType::TreasureDungeon: return {"4", AdVideo::HiddenTreasureDungeon};
    case DungeonType::BossRushDungeon: return {"3", AdVideo::BossRushDungeon};
    case DungeonType::ChallengeDungeon: return {"5", AdVideo::ChallengeDungeon};
    default: return {"", AdVideo::None};
  }
}

ReleaseRule RuleOf(const DungeonData& dungeon) {
  return ReleaseContentDefine::DungeonContentList().at(dungeon.DungeonType());
}

}  // namespace

void DungeonNormalPanel::Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart) {
  DungeonPanel::Initialize(player, std::move(onStart));
  dungeonDialog = &dialog;
  startButton->SetClick([this] { OnClickStartButton(); });
  dungeonSkipStatusData = player.UserStatusManager().GetData(SpecialStatusType::DungeonSkip);
  dungeonSkipStatusData->OnChangeActive.Subscribe(this, [this] {
    // The boost can change before SetData has bound a dungeon, and the button is drawn from that
    // dungeon's record.
    if (dungeonStatusData) SetDungeonSkipButton();
  });
  dungeonSkipButton->SetClick([this] {
    dungeonStatusData->SetDungeonSkip(!dungeonStatusData->IsDungeonSkip());
    SetDungeonSkipButton();
  });
  skipLockButton->OnClick.Subscribe(this, [this] {
    const std::string packs = GetText("Shop/ItemPackTitle_8") + " / " + GetText("Shop/ItemPackTitle_14");
    NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent,
                                            Format(GetText("Common/BillingRelease"), packs));
  });
}

void DungeonNormalPanel::SetData(DungeonData& dungeon) {
  // A rebound card must leave its old ticket item first, or changes there would go on redrawing
  // it.
  if (consumItemStatusData) consumItemStatusData->OnChangeGameQuantityCallback.Unsubscribe(this);
  dungeonStatusData = &dungeon;
  consumItemStatusData = playerDataManager->ItemStatusController().GetItemStatusData(dungeon.ConsumItemId());
  consumItemStatusData->OnChangeGameQuantityCallback.Subscribe(this, &DungeonNormalPanel::StatusUpdate);
  dungeonNameText->SetText(dungeon.DungeonName());
  StatusUpdate();
}

bool DungeonNormalPanel::IsRelease() const { return playerDataManager->IsRelease(RuleOf(*dungeonStatusData)); }

int DungeonNormalPanel::TicketCount() const { return static_cast<int>(NumeralEx(consumItemStatusData->Quantity())); }

void DungeonNormalPanel::StatusUpdate() {
  const bool isRelease = IsRelease();
  commonStatusPanel->SetActive(isRelease);
  lockStatusPanel->SetActive(!isRelease);
  dungeonImage->SetColor(isRelease ? Color::White() : Color::Black());
  SetBanner();
  // A locked card needs only its release terms. Its tickets and skip button are left as they were
  // until a redraw finds it released.
  if (!isRelease) return releaseTermText->SetRichText(MainGameDefine::GetReleaseText(RuleOf(*dungeonStatusData)));
  SetTickets();
  SetDungeonSkipButton();
}

void DungeonNormalPanel::SetTickets() {
  const int adCount = dungeonStatusData->RemainingAdCount();
  // A video is offered only when the tickets are gone. With 0 tickets and 2 videos left, start
  // stays possible and the video count takes the place of the ticket count. With neither, start is
  // not possible and the ticket count shows in red.
  const bool hasTicket = consumItemStatusData->Has(), isVideoDue = !hasTicket && adCount > 0;
  const std::string slash = GetText("Common/USlash");
  startButton->SetPossible(hasTicket || isVideoDue);
  consumItemImage->SetSprite(consumItemStatusData->IconSprite());
  consumItemText->SetText(consumItemStatusData->QuantityText() + slash +
                          std::to_string(consumItemStatusData->RecoveryCount()));
  consumItemText->SetColor(hasTicket ? Color::White() : ColorDefine::Red);
  consumItemText->GetNode().Parent()->SetActive(!isVideoDue);
  adCountText->SetText(std::to_string(adCount) + slash + std::to_string(dungeonStatusData->MaxAdCount()));
  adCountText->GetNode().Parent()->SetActive(isVideoDue);
}

void DungeonNormalPanel::SetBanner() {
  const bool isRelease = IsRelease();
  const SkeletonClip* clip =
      bannerAnimation->FindClip(std::string(KindOf(*dungeonStatusData).bannerClip) + (isRelease ? "" : "Locked"));
  AnimationState& state = bannerAnimation->State();
  // A clip that is already current is left alone, so that frequent redraws do not restart its
  // loop. If no clip is found, the current one stays.
  if (clip && state.BlendAt().current.clip != clip) state.SetAnimation(*clip, true);
  bannerAnimation->SetGrey(!isRelease);
}

bool DungeonNormalPanel::IsDungeonSkip() const {
  // The switch in the record can stay on while the boost has lapsed or the chosen floor cannot be
  // skipped, so all three are tested at each use.
  return dungeonSkipStatusData->IsActive() && IsSkipPossible() && dungeonStatusData->IsDungeonSkip();
}

void DungeonNormalPanel::SetDungeonSkipButton() {
  const bool isUsable = dungeonSkipStatusData->IsActive() && IsSkipPossible(), isOn = IsDungeonSkip();
  const std::string name = GetText("Common/DungeonSkip");
  dungeonSkipButton->GetNode().SetActive(IsSkipPossible());
  skipLockButton->GetNode().SetActive(!isUsable);
  // Status 0 is on, 1 is usable but off, and 2 is not usable. A floor that was won but lacks the
  // boost gets 2, with the lock button shown.
  dungeonSkipButton->SetStatus(isOn ? 0 : isUsable ? 1 : 2, isUsable);
  dungeonSkipButton->SetRichText((isUsable ? Define::ColorHtmlText(name, Color::White()) : name) + " " +
                                 GetText(isOn ? "Common/ON" : "Common/OFF"));
}

// Not a routine of the node: a video that has been watched pays even if the tab was closed meanwhile.
void DungeonNormalPanel::OnClickStartButton() { Start(this, EnterDungeon()); }

Task<> DungeonNormalPanel::EnterDungeon() {
  int battleCount = 1;
  if (IsDungeonSkip()) battleCount = co_await AskSkipCount();
  if (battleCount <= 0) co_return;

  // Each pass turns one earned video into one ticket. For 3 runs with 1 ticket and 2 videos left,
  // two passes bring the tickets to 3.
  while (TicketCount() < battleCount) {
    if (dungeonStatusData->RemainingAdCount() <= 0) co_return;
    const bool isEarned = co_await Director::I().Ad().Request(KindOf(*dungeonStatusData).video);
    // An unearned video ends the whole entry, but tickets added by earlier passes stay in the
    // player's stock.
    if (!isEarned) co_return;
    dungeonStatusData->UseRemainingAdCount();
    consumItemStatusData->Add(1, PaymentType::Free);
    // When the videos run out, the runs are cut to the tickets in hand: 5 wanted with 3 in hand
    // become 3, which also ends the loop.
    if (dungeonStatusData->RemainingAdCount() <= 0) battleCount = std::min(battleCount, TicketCount());
  }
  Director::I().Sound().PlayUISe(SeDefine::ChallengeDungeon);
  // The skip is tested again after the waits above. If it no longer holds, one battle starts,
  // whatever count was asked for.
  IsDungeonSkip() ? SkipDungeon(battleCount) : OnStartDungeon();
}

Task<int> DungeonNormalPanel::AskSkipCount() {
  // With ad skip the remaining videos count as tickets, so 2 tickets and 3 videos offer 5.
  // Otherwise only tickets are offered, but at least 1, which EnterDungeon can cover with a video.
  const int tickets = Director::I().UserCommon().IsAdSkip() ? TicketCount() + dungeonStatusData->RemainingAdCount()
                                                            : std::max(1, TicketCount());
  // The callback holds its own copy of the source, so this relies on copies sharing one result.
  const CompletionSource<int> answer;
  dungeonDialog->OpenDungeonSkip(dungeonStatusData->DungeonType(), tickets, consumItemStatusData->IconSprite(),
                                 [answer](int count) { answer.TrySetResult(count); });
  co_return co_await answer;
}

std::optional<DungeonDataController::Payment> DungeonNormalPanel::PaySkip(int level, int count, bool isAddRealOnly) {
  dungeonStatusData->DungeonClear(1);
  return DungeonDataController().GetDungeonReward(*playerDataManager, 0, true, dungeonStatusData->DungeonType(), level,
                                                  count, isAddRealOnly);
}

void DungeonNormalPanel::Fields(FieldList& field) {
  DungeonPanel::Fields(field);
  field("dungeonNameText", dungeonNameText);
  field("dungeonImage", dungeonImage);
  field("lockStatusPanel", lockStatusPanel);
  field("releaseTermText", releaseTermText);
  field("commonStatusPanel", commonStatusPanel);
  field("consumItemImage", consumItemImage);
  field("consumItemText", consumItemText);
  field("adCountText", adCountText);
  field("bannerAnimation", bannerAnimation);
  field("dungeonSkipButton", dungeonSkipButton);
  field("skipLockButton", skipLockButton);
}

}  // namespace Vessil::MainGame::UI
