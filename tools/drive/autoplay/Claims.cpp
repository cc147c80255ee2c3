/*
 * Collects what the game gives for nothing and shows some other screens to the journal. The chores
 * first ask the player's data or a lit badge whether something waits, then go through `Hands`,
 * which clears the way to a button. Lists are claimed one tap at a time and looked at again after
 * each, so the screen itself tells when to stop. `LookAround` is the exception: it opens its
 * screens whether or not they are lit.
 */
#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "engine/input/HitTest.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "screens/pass/PassRewardInfinityScroll.h"
#include "screens/pass/PassRewardPanel.h"
#include "screens/quests/BaseQuestPanel.h"
#include "screens/quests/QuestPanelData.h"
#include "screens/quests/beginner/BeginnerQuestDayButton.h"

namespace Drive::Autoplay {
namespace {

// Bounds the claim loops. A tap that lands but leaves its reward on offer would otherwise be
// repeated without end.
constexpr int MostClaims = 20;

Node* OpenIfLit(Hands& hands, const char* button, const char* dialog) {
  return IsLit(hands.Find(button)) ? hands.OpenDialog(button, dialog) : nullptr;
}

/// What can be claimed stands at the top of its list.
void ClaimRows(Hands& hands, const Node* dialog) {
  // Rows without data are passed over, and so are those for ads, since `Hands` gives up the
  // sitting when a video begins.
  const auto isFree = [](const BaseQuestPanel& row) {
    return row.QuestData() && !row.QuestData()->QuestData().IsAd() && IsOffered(Named(&row.GetNode(), "rewardButton"));
  };
  // The row is searched for anew before each tap, because a claim may reorder or refill the list.
  // The first tap that fails ends it.
  for (int claims = 0; claims < MostClaims; ++claims) {
    if (!hands.Tap(Named(Where<BaseQuestPanel>(dialog, isFree), "rewardButton"))) return;
  }
}

// The light is read just before each tap, so a tab whose badge has gone out by its turn is left
// alone.
template <class Tab>
void ClaimLitTabs(Hands& hands, const Node* dialog) {
  for (const Tab* tab : All<Tab>(dialog)) {
    if (IsLit(&tab->GetNode()) && hands.Tap(&tab->GetNode())) ClaimRows(hands, dialog);
  }
}

// Ranks count from 1 and rows from 0, so rank 7 is row 6. With rank 35 on a track of 30 rows, the
// smaller number ends the loop at 30. Ranks already received are skipped before any scrolling,
// which is the slow part.
void ClaimPassRewards(const Turn& turn, PassRewardInfinityScroll& track) {
  const PassController& pass = turn.player.PassController();
  const auto claim = [&](const Node* row) {
    Node* freeSide = Named(row, "rewardPanelList1");
    return IsLit(freeSide) && turn.hands.Tap(Named(freeSide, "button"));
  };
  for (int rank = 1; rank <= std::min(pass.Rank(), track.MaxItemCount()); ++rank) {
    if (pass.IsReceaveReward(rank, false)) continue;
    turn.hands.ScrollTo(track, rank - 1);
    // There is no row if the scroll fell short. The rank then stays unclaimed and is tried again
    // in the next call.
    if (const PassRewardPanel* row = track.GetItem(rank - 1)) claim(&row->GetNode());
  }
  // This panel can pay more than once, so it is claimed until its light goes out, a tap fails or
  // the cap is met.
  for (int claims = 0; claims < MostClaims && claim(turn.hands.Find("loopPassRewardPanel"));) ++claims;
}

}  // namespace

// Completion is read again after each claim, so a following mission that is already met is claimed
// in the same call.
void ClaimMissions(const Turn& turn) {
  for (int claims = 0; claims < MostClaims && turn.player.MissionDataController().IsComplete(); ++claims) {
    turn.hands.GoHome();
    if (!turn.hands.Tap(turn.hands.Find("missionButton/claimButton"))) return;
  }
}

void ClaimQuests(const Turn& turn) {
  ClaimLitTabs<ChangeDialogButton>(turn.hands, OpenIfLit(turn.hands, "questButton", "questDialog"));
  ClaimLitTabs<BeginnerQuestDayButton>(turn.hands, OpenIfLit(turn.hands, "beginnerQuestButton", "BeginnerQuestDialog"));
}

// The order matters: quests first, then the rank, then the track. `ClaimPassRewards` reads the
// rank afresh, so ranks gained here are paid out in this same call.
void ClaimPass(const Turn& turn) {
  constexpr double FlightSeconds = 1.5;
  const Node* dialog = OpenIfLit(turn.hands, "passButton", "passDialog");
  if (!dialog) return;
  ClaimLitTabs<ChangeDialogButton>(turn.hands, dialog);
  turn.hands.Wait(FlightSeconds);
  turn.hands.Hold(Named(dialog, "rankUpButton"));
  turn.hands.Tap(Named(dialog, "tabs"));
  for (auto* track : All<PassRewardInfinityScroll>(dialog)) ClaimPassRewards(turn, *track);
}

void ClaimGifts(const Turn& turn) {
  Hands& hands = turn.hands;
  hands.TapIfOffered(Named(OpenIfLit(hands, "messageButton", "messageDialog"), "allReceaveButton"));
  for (const char* tab : {"shopButton", "specialButton", "limitedButton"}) {
    hands.TapIfOffered(Named(turn.OpenIfLit(tab), "freeGemButton"));
  }
}

void OpenFreeCans(const Turn& turn) {
  static const std::map<CanningType, const char*> panels = {
      {CanningType::AttackUp, "attackCanningPanel"},
      {CanningType::AllSpecialMoveCoolTimeDown, "coolTimeCanningPanel"},
      {CanningType::GoldMatatabiUp, "dropCanningPanel"}};
  // The few free cans are kept until the mission has shown what they are for.
  if (turn.Errand() != MissionType::CanningCount &&
      !turn.player.IsRelease(ReleaseRequestType::StageProgress, ReleaseContentDefine::Pass)) {
    return;
  }
  const Node* dialog = nullptr;
  for (const auto& [type, can] : turn.player.CanningController().CanningDataList()) {
    // A can that is still in force is left closed, so that its free successor isn't spent on time
    // already covered.
    if (!can->IsFree() || can->IsValidity()) continue;
    // Opened at the first can that qualifies, and once for them all. If none does, the screen
    // stays untouched.
    if (!dialog) dialog = turn.hands.OpenDialog("canningButton", "canningDialog");
    turn.hands.TapIfOffered(Named(Named(dialog, panels.at(type)), "adButton"));
  }
}

void LookAround(const Turn& turn) {
  Hands& hands = turn.hands;
  if (!turn.player.IsRelease(ReleaseRequestType::StageProgress, ReleaseContentDefine::Pass)) return;
  for (const char* tab : {"statusButton", "shopButton", "specialButton", "limitedButton"}) hands.OpenTab(tab);
  for (const char* button : {"loginBonusButton", "offlineRewardButton", "parcel"}) {
    hands.GoHome();
    // `Tap` alone would scroll and dismiss its way to the button. Asking for a tap point first
    // skips one that can't be tapped as things stand.
    if (Node* node = hands.Find(button); node && FindTapPoint(*node)) hands.Tap(node);
  }
  for (const char* button :
       {"noticeButton", "helpButton", "optionButton", "friendInvitationButton", "appCooperationButton"}) {
    // The menu is opened again for each entry, since `OpenDialog` starts from home and so clears
    // the screen that the last entry left.
    hands.Tap(Named(hands.OpenDialog("menuButton", "menuDialog"), button));
    hands.Wait(1);
  }
}

}  // namespace Drive::Autoplay
