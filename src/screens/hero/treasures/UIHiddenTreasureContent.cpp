/*
 * Runs the cabinet: a grid of group places, the collector card and the draw that spends fragments
 * on an unopened treasure. Initialize builds the places once and subscribes to the controller,
 * after which Refresh redraws them on each watched change. The gauge and its two rates are updated
 * apart from that by SetGauge, whose flag says whether the change is animated. The draw, its
 * button and the layout all depend on Unopened, so they agree on when nothing is left to find.
 */
#include "screens/hero/treasures/UIHiddenTreasureContent.h"

#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

namespace {

/// The cabinet takes the room of the draw button once there is nothing left to find.
struct Arrangement {
  float fragmentPanelY;
  Vec2 gridSize;
  float gridY, gridTop;
  Vec2 spacing;
  float topBoardY, bottomBoardY;
};
// From Searching to Complete the fragment panel moves from -237 to -287 and the grid grows from
// 406 to 456, the same 50 units, while the wider spacing spreads the rows over the gain.
constexpr Arrangement Searching{-237, {596, 406}, 13, 26, {40, 35}, 53, -135};
constexpr Arrangement Complete{-287, {596, 456}, -13, 35, {40, 58}, 67, -140};

void SetY(Node& node, float y) { node.SetPosition({node.Position().x, y}); }

}  // namespace

HiddenTreasureStatusData& UIHiddenTreasureContent::Choose(std::span<HiddenTreasureStatusData* const> candidates,
                                                          float roll) {
  for (HiddenTreasureStatusData* candidate : candidates) {
    // With rates 1, 2 and 3, a roll of 2.5 falls to 1.5 and then to -0.5, so the second is chosen.
    roll -= candidate->Rate();
    if (roll <= 0) return *candidate;
  }
  // Rounding can leave a little of the roll after the last candidate, and the first then stands
  // in. The list must not be empty.
  return *candidates.front();
}

void UIHiddenTreasureContent::Initialize(HiddenTreasureStatusController& controller, ItemStatusData& fragments,
                                         const SpecialStatusData& discount, Action<> onClickDungeonButton) {
  hiddenTreasureStatusController = &controller;
  purse = {&fragments, &discount};
  // The dialog gets the same controller, fragments and discount, so both show the same prices and
  // stock.
  hiddenTreasureDialog->Initialize(controller, fragments, discount);
  dungeonButton->SetClick(std::move(onClickDungeonButton));
  fragmentButton->SetClick([&fragments] { IItemStatusDialogManager::Open(&fragments); });
  getTreasureButton->SetClick([this] { DrawTreasure(); });

  // Groups are numbered from 1, and this number is what the lookups compare with, not the button's
  // position.
  for (int group = 1; group <= GroupCount; ++group) {
    HiddenTreasureGroupButton& button = Instantiate(*groupTemplate, gridLayoutGroup->GetNode());
    // Switches the copy on, so the template itself can stay inactive.
    button.GetNode().SetActive(true);
    button.Initialize(controller, group, fragments);
    button.SetClick([this, group] { hiddenTreasureDialog->OpenGroup(group); });
    // Links each place's notice to the cabinet's own icon.
    button.AddConnectNoticeIcon(*noticeIcon);
    groupButtons.push_back(&button);
  }

  collectorCard->Initialize([&controller] { controller.CollectorLevelUp(); });
  collectorCard->Bind(controller.CollectorPointController());
  collectorCard->LevelUpButton().Badge()->AddConnectIcon(*noticeIcon);
  // A collector level-up sets the gauge at once, while a treasure's level-up animates it.
  controller.OnCollectorLevelUp.Subscribe(this, [this] { SetGauge(false); });
  controller.OnLevelUp.Subscribe(this, [this] { SetGauge(true); });
  WatchTreasures(this, controller, fragments, [this] { Refresh(); });
  // No event has fired yet, so the first state is drawn by hand.
  Refresh();
  SetGauge(false);
}

void UIHiddenTreasureContent::Open() {
  GetNode().SetActive(true);
  // Comes after activation, because Refresh skips the panel's own parts while the node is inactive
  // and those may be out of date.
  Refresh();
  SetGauge(false);
}

bool UIHiddenTreasureContent::IsOpenDialog() const {
  // An open treasure dialog does not count by itself; only its limit break scene does.
  return hiddenTreasureDialog->IsAnimation() || releaseAnimation->IsShown();
}

std::vector<HiddenTreasureStatusData*> UIHiddenTreasureContent::Unopened() const {
  std::vector<HiddenTreasureStatusData*> unopened;
  for (const auto& treasure : hiddenTreasureStatusController->HiddenTreasureStatusDataList()) {
    if (!treasure->IsOpen()) unopened.push_back(treasure.get());
  }
  return unopened;
}

bool UIHiddenTreasureContent::CanDraw() const {
  return !Unopened().empty() && purse.Covers(hiddenTreasureStatusController->ReleaseUseFragmentCount());
}

void UIHiddenTreasureContent::DrawTreasure() {
  const std::vector<HiddenTreasureStatusData*> candidates = Unopened();
  if (candidates.empty()) return;
  float total = 0;
  // Only unopened treasures are summed, so the rates need not add up to a fixed total, and the
  // chances of those left grow as others are found.
  for (const HiddenTreasureStatusData* candidate : candidates) total += candidate->Rate();
  HiddenTreasureStatusData& chosen = Choose(candidates, Random::Shared().Range(0.f, total));
  // The choice changes nothing until the fragments are spent; if that fails, the treasure stays
  // unopened.
  if (!purse.fragments->Use(hiddenTreasureStatusController->ReleaseUseFragmentCount())) return;
  chosen.Open();
  // The gauge waits for the scene to close, so its animation is not hidden behind it.
  releaseAnimation->ReleaseAnimation(chosen, [this] { SetGauge(true); });
}

void UIHiddenTreasureContent::Refresh() {
  for (HiddenTreasureGroupButton* button : groupButtons) button->DataUpdate();
  SetNoticeIcon();
  // The places and the notice icon are updated even while the cabinet is closed, so the notice can
  // still call the player to it.
  if (!GetNode().IsActiveSelf()) return;
  fragmentCountText->SetText(purse.fragments->QuantityText());
  UpdateFragmentButton();
  SetUIPosition();
}

void UIHiddenTreasureContent::SetNoticeIcon() {
  // Lit by an affordable draw or by an equipped treasure that can be raised; unequipped ones do
  // not count.
  noticeIcon->SetActive(CanDraw() || HiddenTreasureStatusController::IsPossibleLevelUp(
                                         hiddenTreasureStatusController->EquipDataList(), purse.fragments->Quantity()));
}

void UIHiddenTreasureContent::UpdateFragmentButton() {
  // With nothing left to find the button goes, and SetUIPosition gives its room to the grid.
  getTreasureButton->GetNode().SetActive(!Unopened().empty());
  purse.ShowCost(*getTreasureButton, hiddenTreasureStatusController->ReleaseUseFragmentCount(), "Hero/FindTreasure");
  getTreasureButton->SetPossible(CanDraw());
}

void UIHiddenTreasureContent::SetUIPosition() {
  const Arrangement& places = Unopened().empty() ? Complete : Searching;
  SetY(*fragmentPanel, places.fragmentPanelY);
  gridLayoutGroup->GetNode().SetSize(places.gridSize);
  SetY(gridLayoutGroup->GetNode(), places.gridY);
  gridLayoutGroup->SetPadding({0, places.gridTop, 0, 0});
  // Padding and spacing change along with the size, as the rows fit only when all come from one
  // arrangement.
  gridLayoutGroup->SetSpacing(places.spacing);
  SetY(*bordImageTop, places.topBoardY);
  SetY(*bordImageBottom, places.bottomBoardY);
}

void UIHiddenTreasureContent::SetGauge(bool isAnimation) {
  collectorCard->Show(isAnimation);
  collectorLevelAttackRateText->SetText(RateText(hiddenTreasureStatusController->HiddenTreasureAttackRate()));
  collectorPointHPRateText->SetText(RateText(hiddenTreasureStatusController->HiddenTreasureHitPointRate()));
}

void UIHiddenTreasureContent::Fields(FieldList& field) {
  field("template", groupTemplate);
  field("gridLayoutGroup", gridLayoutGroup);
  field("bordImageTop", bordImageTop);
  field("bordImageBottom", bordImageBottom);
  field("getTreasureButton", getTreasureButton);
  field("fragmentPanel", fragmentPanel);
  field("fragmentCountText", fragmentCountText);
  field("collectorCard", collectorCard);
  field("collectorLevelAttackRateText", collectorLevelAttackRateText);
  field("collectorPointHPRateText", collectorPointHPRateText);
  field("fragmentButton", fragmentButton);
  field("dungeonButton", dungeonButton);
  field("hiddenTreasureDialog", hiddenTreasureDialog);
  field("hiddenTreasureReleaseAnimation", releaseAnimation);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
