/*
 * Works out which node the player should tap next for the current mission and puts the free finger
 * on it. GuideUntil polls; MissionHint chooses a branch by mission type, and the helpers below it
 * return the first step still missing, such as opening a channel, then choosing a tab, then
 * pressing a button. No progress is stored, since the next look sees what has changed. ShowHint
 * turns the result into a tap, a slide or a hidden finger.
 */
#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "engine/input/HitTest.h"
#include "hub/UIManager.h"
#include "mainscreen/hud/mission/MissionButton.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/missions/MissionDataController.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/comrades/party/ComradeIconButton.h"
#include "screens/comrades/party/UIComradeContent.h"
#include "screens/dungeon/UIDungeonContent.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "shop/UIShopManager.h"
#include "shop/gacha/GachaPanel.h"
#include "shop/gacha/UIGachaContent.h"
#include "tutorial/TutorialManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::Tutorial {

// The Id of the first row with this type in list order, or 0 if there is none.
int TutorialManager::Anchor(MissionType type) {
  const auto& rows = Director::I().MasterData().MissionMasterDataList();
  const auto row = std::ranges::find(rows, type, &MissionMasterData::MissionType);
  return row == rows.end() ? 0 : row->Id;
}

// A mission counts as done before its reward is claimed: with mission 5 current, number 5 gives 5
// > 5 while it runs and 6 > 5 once it is complete.
bool TutorialManager::IsMissionDone(int number) const {
  return Mission().MissionNumber() + (Mission().IsComplete() ? 1 : 0) > number;
}

// The hint is worked out afresh each time, so nothing that the player does instead can leave it behind.
Task<> TutorialManager::GuideUntil(Terms terms) {
  constexpr double LookingPeriod = 0.1;
  const Finally guiding(this, [this] { MoveFinger().Hide(); });
  while (!terms()) {
    // An empty hint hides the finger while a lesson holds the battle or the stage is not a normal
    // one. The loop goes on, so guidance comes back by itself.
    ShowHint(isNormalStage && !isStopBattle ? MissionHint() : Hint{});
    co_await WaitSeconds(LookingPeriod);
  }
}

Task<> TutorialManager::MissionWait(int number) {
  // Ends when this mission becomes the current one, not when it is completed.
  return GuideUntil([this, number] { return Mission().MissionNumber() >= number; });
}

Task<> TutorialManager::ClickMissionButton(int id) {
  const auto isClaimed = [this, id] { return Mission().MissionNumber() > id; };
  constexpr Aim OnlyAtHome{.addPosition = {0, -40}, .activeChannel = ChannelType::LevelUpStatus};
  // With nothing to claim yet it returns at once. If the reward was claimed before, PointAt finds
  // its terms met and does not point.
  if (!IsMissionDone(id)) co_return;
  const auto isBossEntering = [this] { return uIManager->IsBossEntering(); };
  // A boss entrance breaks off the pointing, and another round begins after it. If PointAt ends
  // for another reason, such as the claim or its patience, the loop ends too, unless a boss is
  // entering just then.
  do {
    co_await WaitWhile(isBossEntering);
    co_await PointAt(uIManager->MissionButton().Button(), [&] { return isClaimed() || isBossEntering(); }, OnlyAtHome);
  } while (isBossEntering());
}

void TutorialManager::ShowHint(const Hint& hint) {
  // Every click covers the screen for a moment, which must not make the finger blink.
  const bool isClicking = Director::I().Overlay().IsCovering() && hint.target == MoveFinger().Target();
  // The exception holds for the node already pointed at; a new target has to pass IsInReach even
  // while the screen is covered.
  if (!hint.target || !(isClicking || IsInReach(*hint.target))) return MoveFinger().Hide();
  hint.slide ? MoveFinger().Slide(*hint.target, *hint.slide) : MoveFinger().Point(*hint.target, hint.aim);
}

TutorialManager::Hint TutorialManager::MissionHint() const {
  using enum MissionType;
  // This comes before the switch because a finished mission of whatever type needs the same tap,
  // on the mission button.
  if (Mission().IsComplete()) return AtHome({&uIManager->MissionButton().Button().GetNode()});
  const UIGachaContent& machines = uIShopManager->UIGachaContent();
  switch (Mission().MissionType()) {
    case StageProgress: {
      // After a lost boss the stage goes round for ever, unless the player asks for another try.
      Node& retry = uIManager->ChallengeBossButton().GetNode();
      return retry.IsActiveSelf() ? AtHome({&retry}) : Hint{};
    }
    case HeroAttackLevel: return AtHome(StatusHint(HeroStatusType::Attack));
    case HeroHitPointLevel: return AtHome(StatusHint(HeroStatusType::HitPoint));
    case HeroHitPointRecoveryLevel: return AtHome(StatusHint(HeroStatusType::HitPointRecovery));
    case HeroAttackSpeedLevel: return AtHome(StatusHint(HeroStatusType::AttackSpeed));
    case Comrade1Level: return ComradeHint();
    case WeaponArmorSummon: return GachaHint(machines.WeaponArmorGachaPanel());
    case SpecialMoveSummon: return GachaHint(machines.SpecialMoveGachaPanel());
    case GoldDungeonClearProgress: return DungeonHint(DungeonType::GoldDungeon);
    case MatatabiDungeonClearProgress: return DungeonHint(DungeonType::MatatabiDungeon);
    case BossRushDungeonClearProgress: return DungeonHint(DungeonType::BossRushDungeon);
    default: return {};
  }
}

// A channel hides the home screen, and a finger on the bar would hide the channel's tabs. So it has to be closed first.
TutorialManager::Hint TutorialManager::AtHome(Hint hint) const {
  const Hint wayHome = WayHome();
  return wayHome.target ? wayHome : hint;
}

TutorialManager::Hint TutorialManager::OpenHint(ChannelType type) const {
  // If another channel is open, this first points at its close button; a later look, back at home,
  // points at the button of the wanted channel.
  return AtHome({&ChannelButton(type), FromAbove});
}

int TutorialManager::RowOf(HeroStatusType type) const {
  const auto& rows = heroStatusPanelManager->HeroStatusPanelTypeList();
  // The cast needs both enums to give the same status the same number. A type that is not listed
  // yields the list's size, one past the last row.
  return static_cast<int>(std::ranges::find(rows, static_cast<HeroStatusPanelType>(type)) - rows.begin());
}

TutorialManager::Hint TutorialManager::StatusHint(HeroStatusType type) const {
  const HeroStatusPanelManager& list = *heroStatusPanelManager;
  const int row = RowOf(type);
  const LevelUpStatusPanel* panel = list.GetItem(row);
  // Cells are compared by address, so this asks whether this very panel is fully in view.
  if (list.IsPerfectInside([panel](const LevelUpStatusPanel& cell) { return &cell == panel; })) {
    return {&panel->Button().GetNode()};
  }
  // Compares the row with the middle of the shown ones without halving. With rows 4 to 8 in view,
  // row 3 gives 6 < 12 and the finger slides down to bring it in, while row 10 gives 20 and it
  // slides up.
  const bool isAbove = 2 * row < list.FirstIndex() + list.LastIndex();
  return {.target = &list.GetNode(), .slide = isAbove ? FingureSlideType::Down : FingureSlideType::Up};
}

const Component& TutorialManager::IconOf(const ComradeStatusData& comrade) const {
  // The comrade must have an icon in this list. The match is by the address of its status data, so
  // a copy with equal values would not be found.
  return **std::ranges::find(uIComradeStatusManager->ComradeContent().ComradeIconButtonList(), &comrade,
                             [](const ComradeIconButton* icon) { return &icon->StatusData(); });
}

TutorialManager::Hint TutorialManager::ComradeHint() const {
  const UIComradeStatusManager& channel = *uIComradeStatusManager;
  if (NowChannel() != ChannelType::ComradeStatus) return OpenHint(ChannelType::ComradeStatus);
  if (channel.NowType() != ComradeTab::Comrade) return {&channel.ComradeButton().GetNode(), FromAbove};
  const UIComradeContent& page = channel.ComradeContent();
  const ComradeStatusData& first = *Player().ComradeStatusController().GetComrade(ComradeType::Comrade1);
  if (&page.SelectStatusData() != &first) return {&IconOf(first).GetNode()};
  // A comrade that is not open yet has to be released first; the next look after that gives the
  // level-up button.
  return {&(first.IsOpen() ? page.LevelUpButton() : page.ReleaseButton()).GetNode()};
}

TutorialManager::Hint TutorialManager::GachaHint(const GachaPanel& machine) const {
  if (NowChannel() != ChannelType::Shop) return OpenHint(ChannelType::Shop);
  if (uIShopManager->NowType() != ShopDialogType::Gacha) return {&uIShopManager->GachaButton().GetNode(), FromAbove};
  return {&DrawButton(machine).GetNode()};
}

TutorialManager::Hint TutorialManager::DungeonHint(DungeonType type) const {
  if (NowChannel() != ChannelType::Dungeon) return OpenHint(ChannelType::Dungeon);
  if (uIDungeonManager->NowType() != DungeonTab::Dungeon) {
    return {&uIDungeonManager->DungeonButton().GetNode(), FromAbove};
  }
  const UIDungeonContent& carousel = uIDungeonManager->DungeonContent();
  const DungeonData& shown = *carousel.Central()->DungeonStatusData();
  if (shown.DungeonType() == type) return {&carousel.Central()->StartButton().GetNode(), FromAbove};
  // The sorting orders decide the direction: with 1 in the middle and 3 wanted, the finger slides
  // left, and the other way round it slides right.
  const bool isAhead = shown.SortingOrder() < Player().DungeonDataController().GetStatusData(type)->SortingOrder();
  return {.target = &carousel.GetNode(), .slide = isAhead ? FingureSlideType::Left : FingureSlideType::Right};
}

}  // namespace Vessil::MainGame::Tutorial
