/*
 * Runs the kizuna tab: builds the tree of nodes on the map and shows the selected node in the
 * panel that levels it. BuildTree makes one button per node, joins them with lines and leaves one
 * selected, which SelectData and the panel rely on from then on. A click moves the selection and
 * refreshes the panel. A change of points runs Redraw, which always refreshes the notice mark but
 * redraws the nodes and the panel only while the tab is visible.
 */
#include "screens/comrades/kizuna/UIKizunaBoostContent.h"

#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/levels/LevelStrip.h"
#include "rules/skills/MainSkillManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/list/ZoomMap.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

namespace {

// The node that is selected once the tree is built, if the data holds it.
constexpr int RootId = 1;

/// The nodes' places, and a third of the view on every side.
Rect BoundsOf(const KizunaBoostController& tree, Vec2 viewSize) {
  // Starts from the first node, so the list must not be empty.
  Vec2 low = KizunaBoostButton::PlaceOf(*tree.KizunaBoostDataList().front()), high = low;
  for (const auto& node : tree.KizunaBoostDataList()) {
    const Vec2 place = KizunaBoostButton::PlaceOf(*node);
    low = {std::min(low.x, place.x), std::min(low.y, place.y)};
    high = {std::max(high.x, place.x), std::max(high.y, place.y)};
  }
  // With nodes from x = 0 to 230 and a view 300 wide, the corner lies at -100 and the width is
  // 430.
  const Vec2 corner = low - viewSize / 3, size = high + viewSize / 3 - corner;
  return {corner.x, corner.y, size.x, size.y};
}

}  // namespace

void UIKizunaBoostContent::Initialize(KizunaBoostController& kizunaBoostController,
                                      const MainSkillManager& mainSkillManager) {
  controller = &kizunaBoostController;
  map->Initialize(BoundsOf(*controller, map->ViewSize()), controller->ScrollScale(),
                  [this](float scale) { controller->SetScrollScale(scale); });
  // The map has to be initialized by now, because the buttons and lines are placed on it.
  BuildTree(mainSkillManager);
  levelUpButton->SetClick([this] { OnLevelUp(); });
  levelUpButton->SetPress([this] { OnLevelUp(); }, true);
  controller->OnChangeKizunaPoint.Subscribe(this, &UIKizunaBoostContent::Redraw);
  Redraw();
}

void UIKizunaBoostContent::BuildTree(const MainSkillManager& mainSkillManager) {
  for (const auto& node : controller->KizunaBoostDataList()) {
    KizunaBoostButton& button = *buttonList.emplace_back(&Instantiate(*buttonTemplate, map->Board()));
    // The callback captures the button that the reference names, not the loop's variable, so it
    // stays valid after the loop.
    button.Initialize(*node, mainSkillManager.GetSkillIcon(node->SkillId()),
                      [this, &button] { OnClickButton(button); });
    // The data names the sources of a node, not its followers, so each node searches the whole
    // list for those that name it as a source.
    for (const auto& next : controller->KizunaBoostDataList()) {
      if (std::ranges::count(next->SourceBoostList(), node.get()) > 0) button.SetLine(*next, *map);
    }
    // The first button is selected at once, so there is a selection whatever the ids are; the root
    // takes it over when it is reached.
    if (!selectButton || node->Id() == RootId) OnClickButton(button);
  }
  // The stable order keeps the data's order within both groups. SelectFirstUseful therefore tries
  // nodes with a highest level before infinite ones.
  std::ranges::stable_partition(buttonList, [](auto* button) { return !button->KizunaBoostData().IsInfinite(); });
}

void UIKizunaBoostContent::Open() {
  GetNode().SetActive(true);
  // Only the first opening chooses a node; later ones keep the player's selection.
  if (std::exchange(isFirst, false)) SelectFirstUseful();
  Redraw();
  map->GlideTo(KizunaBoostButton::PlaceOf(SelectData()));
}

void UIKizunaBoostContent::Close() { GetNode().SetActive(false); }

void UIKizunaBoostContent::SelectFirstUseful() {
  // One that can be paid for now, or else one to save up for.
  for (const std::int64_t point : {controller->KizunaPoint(), std::numeric_limits<std::int64_t>::max()}) {
    // With the largest possible number as the points, no price is too high, so the second pass
    // takes the first active node below its highest level. If there is none either, the selection
    // stays.
    for (KizunaBoostButton* button : buttonList) {
      if (CanLevelUp(button->KizunaBoostData(), point)) return OnClickButton(*button);
    }
  }
}

void UIKizunaBoostContent::OnClickButton(KizunaBoostButton& button) {
  if (selectButton) selectButton->SetSelect(false);
  selectButton = &button;
  button.SetSelect(true);
  SkillUIUpdate();
}

// Clicks and presses both end here. Locked and finished nodes are ignored silently, while too few
// points, such as 80 against a price of 100, open a notice.
void UIKizunaBoostContent::OnLevelUp() {
  KizunaBoostData& node = SelectData();
  if (!node.IsActive() || node.IsMaxLevel()) return;
  if (controller->KizunaPoint() < node.ConsumPoint()) {
    return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::KizunaPointLacking);
  }
  // This method takes no points itself; it leaves the price to the node.
  node.LevelUp();
  SkillUIUpdate();
}

void UIKizunaBoostContent::Redraw() {
  const std::int64_t point = controller->KizunaPoint();
  noticeIcon->SetActive(std::ranges::any_of(controller->KizunaBoostDataList(),
                                            [point](const auto& node) { return CanLevelUp(*node, point); }));
  if (!GetNode().IsActiveInHierarchy()) return;
  pointText->SetText(NumberUnit::ToReadableString(point));
  for (KizunaBoostButton* button : buttonList) button->IconUpdate(point);
  SkillUIUpdate();
}

// Reads the selected node, so a button must have been selected before.
void UIKizunaBoostContent::SkillUIUpdate() {
  const KizunaBoostData& node = SelectData();
  skillIconImage->SetSprite(selectButton->CenterSprite());
  skillIconImage->SetColor(node.IsActive() ? Color::White() : KizunaBoostButton::DarkColor);
  skillNameText->SetText(node.SkillName());
  levelText->SetRichText(LevelText(node.Level(), 16) + GetText("Common/USlash") +
                         (node.IsInfinite() ? GetText("Common/UInfinity") : std::to_string(node.MaxLevel())));
  valueText->SetRichText(node.ChangeValue(node.Level(), node.IsMaxLevel(), node.GetNextValue(), "ffff66"));
  lockImage->SetActive(!node.IsActive());
  hintText->SetText(GetText(node.IsActive() ? "Comrade/KizunaNote" : "Comrade/KizunaLocked"));

  // At the highest level there is no next price to show.
  if (node.IsMaxLevel()) return levelUpButton->ShowMax();
  levelUpButton->ShowCost(NumberUnit::ToReadableString(node.ConsumPoint()),
                          controller->KizunaPoint() >= node.ConsumPoint());
  // ShowCost is told only whether the points suffice, so a locked node has to be switched off
  // after it.
  if (!node.IsActive()) levelUpButton->SetPossible(false);
}

void UIKizunaBoostContent::Fields(FieldList& field) {
  field("map", map);
  field("buttonTemplate", buttonTemplate);
  field("pointText", pointText);
  field("skillIconImage", skillIconImage);
  field("skillNameText", skillNameText);
  field("levelText", levelText);
  field("valueText", valueText);
  field("lockImage", lockImage);
  field("hintText", hintText);
  field("levelUpButton", levelUpButton);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
