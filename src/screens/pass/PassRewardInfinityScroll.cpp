/*
 * Shows the pass rewards rank by rank, with one extra panel for the ranks beyond the list, and a
 * marker at the current rank. Presses go to `GetReward`, which takes the reward and then shows it
 * flying to its counter. A rank-up refreshes the panels and moves the marker in a short animation,
 * and `isAnimation` keeps the refresh from moving it early.
 */
#include "screens/pass/PassRewardInfinityScroll.h"

#include "core/define/ItemKind.h"
#include "engine/task/Waits.h"
#include "engine/widgets/ScrollView.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

namespace Vessil::MainGame::UI {

namespace {

/// Whether the reward flies to its counter without the reward dialog.
bool IsEveryday(const IItemStatusData& item) {
  // Gems and `LotItem3` count at any rarity, but they too must be of the common kind.
  const ItemType type{item.Id()};
  return Define::GetItemKind(item.Id()) == ItemKind::Common &&
         (item.Rarity() < RarityType::Epic || type == ItemType::Gem || type == ItemType::LotItem3);
}

}  // namespace

void PassRewardInfinityScroll::Initialize(const ScreenHost& screenHost) {
  host = &screenHost;
  // `Enabled` takes an empty track to mean that the list is not set up yet.
  track.emplace(host->player);
  Initialize(
      static_cast<int>(track->Rows().size()), [this](PassRewardPanel& panel, int index) { ChangeInfo(panel, index); },
      [this](const std::vector<PassRewardPanel*>& panels) {
        for (PassRewardPanel* panel : panels) InitializePanel(*panel);
      });
  PremiumPassOf(host->player).OnChangeActive.Subscribe(this, &PassRewardInfinityScroll::ResetInfo);
  Pass().OnRankUp.Subscribe(this, &PassRewardInfinityScroll::OnRankUp);
  InitializePanel(*loopPassRewardPanel);
  SetLoopPanel();
  // Rank 5 centers index 4, and a rank beyond the list centers the last row.
  SetCenter(std::min(Pass().Rank(), MaxItemCount()) - 1);
}

void PassRewardInfinityScroll::InitializePanel(PassRewardPanel& panel) {
  // The rank is read at the press, since a panel is reused for other ranks while scrolling.
  panel.Initialize([this, &panel](bool isPass) { GetReward(panel.Rank(), isPass); });
}

void PassRewardInfinityScroll::ResetInfo() {
  SetLoopPanel();
  CommonInfinityScroll::ResetInfo();
}

void PassRewardInfinityScroll::ChangeInfo(PassRewardPanel& panel, int index) {
  const int rank = track->Rows().at(index)->Rank, now = Pass().Rank();
  panel.SetData(rank, {SideData(rank, false), SideData(rank, true)}, now >= rank, IsPremium(), rank == now);
  if (!isAnimation) PlaceMarker(panel, rank == now);
}

void PassRewardInfinityScroll::SetLoopPanel() {
  constexpr int Loop = PassTrack::LoopRank;
  const int last = track->LastListedRank(), now = Pass().Rank(), max = Pass().MaxRank(), next = track->NextLoopRank();
  loopPassRewardPanel->SetData(Loop, {SideData(Loop, false), {}}, next <= now, IsPremium(), now >= last);
  // With 30 listed ranks, a top rank of 50, rank 33 and a next loop rank of 32, this passes 2
  // ranks reached, 19 left up to the top, and 20 in the whole loop. Below the next loop rank the
  // first number is held at 0.
  loopPassRewardPanel->SetData(std::max(0, now - next + 1), max - next + 1, max - last);
  if (!isAnimation) PlaceMarker(*loopPassRewardPanel, last < now);
}

PassRewardSide::Data PassRewardInfinityScroll::SideData(int rank, bool isPass) const {
  const AddItemData reward = track->Reward(rank, isPass);
  return {host->player.GetItemStatusData(reward.Id), reward.Count, Pass().IsReceaveReward(rank, isPass)};
}

PassRewardPanel* PassRewardInfinityScroll::FindPanel(int rank) const {
  if (rank == PassTrack::LoopRank || rank > track->LastListedRank()) return loopPassRewardPanel;
  const std::vector<PassRewardPanel*> panels = ItemList();
  const auto found = std::ranges::find(panels, rank, &PassRewardPanel::Rank);
  // Null means that the rank's row has no panel at the moment, as when it is scrolled out of view.
  return found == panels.end() ? nullptr : *found;
}

void PassRewardInfinityScroll::PlaceMarker(const PassRewardPanel& panel, bool isHere) {
  if (isHere) skeletonGraphic->SetParent(panel.SkeletonParent(), false);
  // A panel may hide the marker only while it holds it. Otherwise refreshing any other row would
  // hide a marker that has its right place.
  if (skeletonGraphic->Parent() == &panel.SkeletonParent()) skeletonGraphic->SetActive(isHere);
}

void PassRewardInfinityScroll::GetReward(int rank, bool isPass) {
  const AddItemData reward = track->Reward(rank, isPass);
  IItemStatusData* item = host->player.GetItemStatusData(reward.Id);
  // A press on a reward that cannot be taken shows what the item is instead.
  if (!track->IsTakeable(rank, isPass)) return IItemStatusDialogManager::Open(item);

  const PassRewardPanel* panel = FindPanel(rank);
  // The start is fixed before the refresh can give the panel another rank. Without a panel the
  // icons start from the reward dialog.
  const Vec2 start = panel ? panel->Side(isPass).IconPosition() : host->rewardDialog.GetNode().WorldPosition();
  // The reward is taken right away; only the refresh and the icons are left to `fly`, which the
  // dialog receives for rewards that are not everyday ones.
  track->Take(rank, isPass);
  const auto fly = [this, reward, start] {
    ResetInfo();
    host->icons.AddItemGame(reward, start);
  };
  IsEveryday(*item) ? fly() : host->rewardDialog.OpenDialog(reward, Guard(this, fly), true);
}

void PassRewardInfinityScroll::OnRankUp() {
  // A hidden list needs no animation, as `Enabled` refreshes it when it is shown.
  if (!IsActiveAndEnabled()) return;
  // Set before the refresh, so the marker stays on the old panel until the animation moves it.
  isAnimation = true;
  ResetInfo();
  // Ranks can rise again while the last animation runs, and two routines would fight over the
  // marker's scale.
  rankUpAnimation.Stop();
  rankUpAnimation = StartRoutine(RankUpAnimation());
}

Task<> PassRewardInfinityScroll::RankUpAnimation() {
  constexpr float Big = 1.1f, Small = 0.5f, HopSeconds = 1 / 30.f, SettleSeconds = 0.1f;
  Scroll().StopMovement();
  // Scrolling stays off until `EndRankUpAnimation`, so the panel found below keeps its rank
  // meanwhile.
  Scroll().SetEnabled(false);
  PassRewardPanel* panel = FindPanel(Pass().Rank());
  if (panel) panel->RankUpAnimation(IsPremium());
  co_await SkeletonScaleAnimation(Big, Small, HopSeconds);
  // The marker changes panels at its smallest, between shrinking and growing. If the new rank has
  // no panel, it is hidden.
  panel ? PlaceMarker(*panel, true) : skeletonGraphic->SetActive(false);
  co_await SkeletonScaleAnimation(Small, Big, HopSeconds);
  co_await SkeletonScaleAnimation(Big, 1, SettleSeconds);
  EndRankUpAnimation();
}

Task<> PassRewardInfinityScroll::SkeletonScaleAnimation(float start, float end, float time) {
  for (float timer = 0; timer < time; timer += Time::Delta()) {
    skeletonGraphic->SetScale(std::lerp(start, end, timer / time) * SkeletonScale);
    co_await NextFrame();
  }
  // The loop ends before the full time is drawn. At 1/60 second a frame, the first hop draws 1.1
  // and 0.8, and this line sets the final 0.5.
  skeletonGraphic->SetScale(end * SkeletonScale);
}

void PassRewardInfinityScroll::EndRankUpAnimation() {
  isAnimation = false;
  skeletonGraphic->SetScale(SkeletonScale);
  Scroll().SetEnabled(true);
}

void PassRewardInfinityScroll::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("loopPassRewardPanel", loopPassRewardPanel);
  field("skeletonGraphic", skeletonGraphic);
}

void PassRewardInfinityScroll::Enabled() {
  if (!track) return;
  // An animation cut short by hiding the list would leave scrolling off and `isAnimation` set.
  // Both are put back before the refresh, which could not place the marker otherwise.
  EndRankUpAnimation();
  ResetInfo();
}

}  // namespace Vessil::MainGame::UI
