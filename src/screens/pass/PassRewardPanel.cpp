/*
 * Fills one rank row of the pass: a free and a premium reward, the rank plate and its stretch of
 * track. PassRewardPanel::SetData hands each PassRewardSide its reward, then sets the plate and
 * the track itself, so a row can be reused for another rank. Taps go the other way, from a side's
 * button to the panel's callback. The loop row adds two counters through its own SetData overload,
 * which leaves the rank part untouched.
 */
#include "screens/pass/PassRewardPanel.h"

#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/pass/PassTrack.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr Color ArrowTopColor = Color::FromRgb(0x0055FF), ArrowBottomColor = Color::FromRgb(0x00BFFF);
// ArrowDefaultColor is for the track and DefaultColor for a reward's background, both while the
// rank is not yet reached.
constexpr Color ArrowDefaultColor = Color::FromRgb(0x7AB1CC), DefaultColor = Color::FromRgb(0xDAE2F2);
constexpr auto ScaleMoveAnimationName = "Move", ScaleStayAnimationName = "Stay";

void Throb(Animator& animator, bool isMoving) {
  // An inactive animator is left as it is, so a row filled while hidden gets its motion from a
  // later call made while it is active.
  if (!animator.GetNode().IsActiveInHierarchy()) return;
  PlayUnification(animator, isMoving ? ScaleMoveAnimationName : ScaleStayAnimationName);
}

}  // namespace

void PassRewardSide::Initialize(Action<> onClick) {
  button->SetClick(std::move(onClick));
  itemCountIcon->SetOnceNoneText(true);
}

void PassRewardSide::SetIcon(const Data& data, bool isOpen, bool isAllowed) {
  GetNode().SetActive(data.item != nullptr);
  // The remaining widgets keep their old contents here, which does not show because the whole side
  // is hidden.
  if (!data.item) return;
  isOpen ? gradation->SetColor(topColor, bottomColor) : gradation->SetColor(DefaultColor);
  itemCountIcon->SetData(data.item, data.count);
  getCoverObject->SetActive(data.isGet);
  // A reward is waiting when its rank is reached and it has not been taken. An unpaid premium
  // reward in that state gets the sunburst, but neither the badge nor the throb.
  const bool isWaiting = isOpen && !data.isGet;
  sunBurst->SetActive(isWaiting);
  noticeIcon->SetActive(isWaiting && isAllowed);
  Throb(*scaleAnimator, isWaiting && isAllowed);
}

void PassRewardSide::Fields(FieldList& field) {
  field("button", button);
  field("itemCountIcon", itemCountIcon);
  field("gradation", gradation);
  field("noticeIcon", noticeIcon);
  field("sunBurst", sunBurst);
  field("getCoverObject", getCoverObject);
  field("scaleAnimator", scaleAnimator);
  field("topColor", topColor);
  field("bottomColor", bottomColor);
}

void PassRewardPanel::Initialize(const Action<bool>& onClickButton) {
  // The lambda copies both the callback and the flag, since the reference parameter and the loop
  // variable are gone by the time of a tap.
  for (const bool isPremium : {false, true}) Side(isPremium).Initialize([=] { onClickButton(isPremium); });
}

void PassRewardPanel::SetData(int shownRank, const std::array<PassRewardSide::Data, 2>& sides, bool isOpen,
                              bool isOpenPremium, bool isNowRank) {
  // The rank-up animation is reset only when the row changes rank. Refreshing the same rank, for
  // example after a reward is taken, lets a running animation play on. The new rank is stored here
  // because the text and SetArrow below read it.
  if (std::exchange(rank, shownRank) != shownRank && IsActiveAndEnabled()) rankUpAnimator->Play("Stay", 0, 0);
  Side(false).SetIcon(sides[0], isOpen, true);
  Side(true).SetIcon(sides[1], isOpen, isOpenPremium);
  Throb(*rankAnimator, isNowRank);
  premiumPassOnlyObject->SetActive(!isOpenPremium);
  rankBackImage->SetGrey(!isOpen);
  rankText->SetText(rank == PassTrack::LoopRank ? Localization::GetText("Common/UInfinity") : std::to_string(rank));
  SetArrow(isOpen);
}

// The track begins at the first plate, and ends at the last.
void PassRewardPanel::SetArrow(bool isOpen) {
  constexpr float PlateHeight = 0.25f;  // Of the row, from its foot.
  isOpen ? arrowImage->SetColor(ArrowTopColor, ArrowBottomColor) : arrowImage->SetColor(ArrowDefaultColor);
  arrowMask->SetFill(rank == 1 ? Image::Fill::Up : Image::Fill::Down);
  // Rank 1 fills 0.25 of the row, the loop row 1 - 0.25 = 0.75, and the ranks between them the
  // whole row, so that the pieces join into one line.
  arrowMask->SetFillAmount(rank == 1 ? PlateHeight : rank == PassTrack::LoopRank ? 1 - PlateHeight : 1);
}

void PassRewardPanel::Fields(FieldList& field) {
  field("rankText", rankText);
  field("rankAnimator", rankAnimator);
  field("rankBackImage", rankBackImage);
  field("arrowMask", arrowMask);
  field("arrowImage", arrowImage);
  // Order matters: Side() indexes this list with the premium flag, so the free side is element 0
  // and the premium side element 1.
  field("rewardPanelList", rewardPanelList);
  field("premiumPassOnlyObject", premiumPassOnlyObject);
  field("skeletonParent", skeletonParent);
  field("rankUpAnimator", rankUpAnimator);
}

void LoopPassRewardPanel::SetData(int gettingCount, int remainingCount, int maxCount) {
  // With 3 remaining of 10 this reads "3/10".
  rewardCountText->SetText(Format("{0}/{1}", remainingCount, maxCount));
  possibleGetCountText->SetText(Format(Localization::GetText("Pass/PossibleGetCount"), gettingCount));
}

void LoopPassRewardPanel::Fields(FieldList& field) {
  PassRewardPanel::Fields(field);
  field("rewardCountText", rewardCountText);
  field("possibleGetCountText", possibleGetCountText);
}

}  // namespace Vessil::MainGame::UI
