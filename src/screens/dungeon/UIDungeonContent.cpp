/*
 * Runs the scrolling list of dungeons, with the central one deciding the background. ListDungeons
 * builds dungeonDataList, and the positions used by the scroll, the fixed panels and the centring
 * methods are indices into it, so it has to be rebuilt before any of them is worked out. Ordinary
 * dungeons share DungeonNormalPanel, while the challenge and previous-life dungeons have fixed
 * panels of their own. Initialize must come first, as it stores the player data that the other
 * steps read; releases and reincarnation events later lead back to Reflesh.
 */
#include "screens/dungeon/UIDungeonContent.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "screens/dungeon/panels/DungeonLevelSelectPanel.h"

namespace Vessil::MainGame::UI {

void UIDungeonContent::Initialize(PlayerDataManager& player, ItemRewardDialog& itemRewardDialog,
                                  DungeonPanel::StartAction onStart) {
  playerDataManager = &player;
  // The fixed panels get their data before SetFixedPanels asks them to update.
  dungeonChallengePanel->Initialize(player, *dungeonDialog, onStart);
  previousLifeDungeonPanel->Initialize(player, itemRewardDialog, onStart);
  ListDungeons();
  CentralInfinityScroll::Initialize(
      static_cast<int>(dungeonDataList.size()),
      [this](DungeonPanel& panel, int index) {
        // Looks the dungeon up in the member list at the time of the call, so the callback stays
        // right after Reflesh has rebuilt the list.
        static_cast<DungeonNormalPanel&>(panel).SetData(*dungeonDataList[index]);
      },
      [this, onStart](const std::vector<DungeonPanel*>& panels) {
        for (DungeonPanel* panel : panels) {
          dynamic_cast<DungeonNormalPanel&>(*panel).Initialize(*playerDataManager, *dungeonDialog, onStart);
        }
      },
      FixedPanels());
  SetFixedPanels();

  bool areAllPlayable = true;
  for (const auto& [type, rule] : ReleaseContentDefine::DungeonContentList()) {
    // A dungeon still locked refreshes the list once its rule is released.
    if (!player.IsRelease(rule)) player.ReleaseCallback(rule, this, [this] { Reflesh(); });
    areAllPlayable &= IsPlayable(type);
  }
  // A single dungeon that cannot be played keeps the notice hidden, even when the controller has
  // one pending.
  noticeIcon->SetActive(areAllPlayable && player.DungeonDataController().IsDungeonNotice());
  player.ReincarnationController().OnClearDungeon.Subscribe(this, &UIDungeonContent::Reflesh);
  player.ReincarnationController().OnReleaseDungeon.Subscribe(this, &UIDungeonContent::Reflesh);
}

void UIDungeonContent::Reflesh() {
  // The order matters: FixedPanels takes its indices from the new list, and ResetCount needs its
  // new size.
  ListDungeons();
  SetFixedPanels();
  SetIrregular(FixedPanels());
  ResetCount(static_cast<int>(dungeonDataList.size()));
}

bool UIDungeonContent::HasPreviousLife() const {
  return playerDataManager->ReincarnationController().IsPossibleMemoryOfPreviousLifeDungeon();
}

void UIDungeonContent::ListDungeons() {
  dungeonDataList.clear();
  for (const auto& dungeon : playerDataManager->DungeonDataController().DungeonStatusDataList()) {
    // The previous-life dungeon is listed only while reincarnation allows it, so the list can grow
    // or shrink between refreshes.
    const bool isListed = dungeon->DungeonType() != DungeonType::PreviousLifeDungeon || HasPreviousLife();
    if (isListed) dungeonDataList.push_back(dungeon.get());
  }
  // Stable, so dungeons with equal SortingOrder keep the controller's order.
  std::ranges::stable_sort(dungeonDataList, {}, &DungeonData::SortingOrder);
}

int UIDungeonContent::IndexOf(DungeonType type) const {
  const auto found = std::ranges::find(dungeonDataList, type, &DungeonData::DungeonType);
  // A type that is not listed gives 0, so centring on it goes to the first dungeon.
  return found == dungeonDataList.end() ? 0 : static_cast<int>(found - dungeonDataList.begin());
}

InfinityScrollBase::IrregularItems UIDungeonContent::FixedPanels() const {
  IrregularItems panels{{IndexOf(DungeonType::ChallengeDungeon), dungeonChallengePanel}};
  // Without this check an unlisted dungeon would get index 0, which is another dungeon's place.
  if (HasPreviousLife()) panels.emplace(IndexOf(DungeonType::PreviousLifeDungeon), previousLifeDungeonPanel);
  return panels;
}

void UIDungeonContent::SetFixedPanels() {
  dungeonChallengePanel->StatusUpdate();
  previousLifeDungeonPanel->GetNode().SetActive(HasPreviousLife());
  previousLifeDungeonPanel->PreviousLifeDungeonStatusUpdate();
}

bool UIDungeonContent::IsPlayable(DungeonType type) const {
  const DungeonData& dungeon = *playerDataManager->DungeonDataController().GetStatusData(type);
  // Stands in for the ticket item: with none left, ad skip and a RemainingAdCount of 1 still make
  // an open dungeon playable, while a count of 0 does not.
  const bool hasFreeRun = Director::I().UserCommon().IsAdSkip() && dungeon.RemainingAdCount() > 0;
  return dungeon.IsOpen() && (playerDataManager->GetItemStatusData(dungeon.ConsumItemId())->Has() || hasFreeRun);
}

void UIDungeonContent::SetCenter(DungeonType type) { CentralInfinityScroll::SetCenter(IndexOf(type)); }

void UIDungeonContent::SetCenterAnimation(DungeonType type, Action<> complete, float time) {
  // The scroll hands its callback an index, which callers here have no use for.
  CentralInfinityScroll::SetCenterAnimation(IndexOf(type), [complete](int) { complete(); }, time);
}

void UIDungeonContent::PanelGotoCentral(DungeonType type, Action<> onCallback) {
  // Already central, so the callback runs at once, before this method returns, instead of after an
  // animation.
  if (Central()->DungeonStatusData()->DungeonType() == type) return onCallback();
  SetCenterAnimation(type, std::move(onCallback), AnimationMoveTime);
}

const std::vector<const Sprite*>& UIDungeonContent::GetTextureList(DungeonType type) const {
  switch (type) {
    case DungeonType::MatatabiDungeon: return matatabiDungeonTextureList;
    case DungeonType::TreasureDungeon: return treasureDungeonTextureList;
    case DungeonType::BossRushDungeon: return bossRushDungeonTextureList;
    case DungeonType::ChallengeDungeon: return challengeDungeonTextureList;
    case DungeonType::PreviousLifeDungeon: return previousDungeonTextureList;
    default: return goldDungeonTextureList;
  }
}

void UIDungeonContent::OnChangeCentral() {
  const DungeonData* dungeon = Central()->DungeonStatusData();
  if (!dungeon) return;
  const auto& textures = GetTextureList(dungeon->DungeonType());
  // Stops at the shorter list: with two textures and three background images, the third image
  // keeps its former sprite.
  for (std::size_t i = 0; i < std::min(textures.size(), backgroundImageList.size()); ++i) {
    backgroundImageList[i]->SetSprite(textures[i]);
  }
}

void UIDungeonContent::OpenClearResult(const DungeonClearResult& result) {
  Action<> showJump;
  auto* panel = dynamic_cast<DungeonLevelSelectPanel*>(Central());
  // A jump is offered only from an active level-select panel in the centre. Otherwise showJump
  // stays empty and the result dialog opens without it.
  if (result.isJump && panel && panel->IsActiveAndEnabled()) {
    panel->SetPanelLevel(result.level);
    // The level is copied into the closure because the action is handed to the dialog to run
    // later, when the result may be gone.
    showJump = Guard(panel, [this, panel, level = result.level] { dungeonDialog->OpenDungeonJump(level, *panel); });
  }
  ItemStatusData& item = *playerDataManager->ItemStatusController().GetItemStatusData(result.reward.Id);
  dungeonDialog->OpenNormalDialog(*result.dungeon, result.level, item, NumeralEx(result.reward.Count),
                                  item.GetCount(result.reward.Count), showJump);
}

void UIDungeonContent::Open() {
  GetNode().SetActive(true);
  noticeIcon->SetActive(false);
  // Clears the stored notice as well as the icon, so that a later Initialize does not bring it
  // back.
  playerDataManager->DungeonDataController().SetDungeonNotice(false);
}

void UIDungeonContent::Enabled() {
  CentralInfinityScroll::Enabled();
  // Subscribed only while enabled; Disabled removes it by the same `this` key, so the countdown
  // never calls a disabled screen.
  Director::I().UserCommon().NextDayRemainingTime().Subscribe(this, [this](int seconds) {
    ticketRecoveryText->SetRichText(
        Format(Localization::GetText("Common/TicketRecovery"), UserCommonManager::GetTimeFormatHour(seconds)));
  });
}

void UIDungeonContent::Disabled() {
  CentralInfinityScroll::Disabled();
  // The director may already be gone when the screen is torn down, so it is checked before I() is
  // used.
  if (!Director::IsNull()) Director::I().UserCommon().NextDayRemainingTime().Unsubscribe(this);
}

void UIDungeonContent::Fields(FieldList& field) {
  CentralInfinityScroll::Fields(field);
  field("dungeonChallengePanel", dungeonChallengePanel);
  field("previousLifeDungeonPanel", previousLifeDungeonPanel);
  field("backgroundImageList", backgroundImageList);
  field("ticketRecoveryText", ticketRecoveryText);
  field("noticeIcon", noticeIcon);
  field("dungeonDialog", dungeonDialog);
  field("goldDungeonTextureList", goldDungeonTextureList);
  field("matatabiDungeonTextureList", matatabiDungeonTextureList);
  field("treasureDungeonTextureList", treasureDungeonTextureList);
  field("bossRushDungeonTextureList", bossRushDungeonTextureList);
  field("challengeDungeonTextureList", challengeDungeonTextureList);
  field("previousDungeonTextureList", previousDungeonTextureList);
}

}  // namespace Vessil::MainGame::UI
