/*
 * Lays out received items in rows of icons and plays a sound for the rarest. The `OpenDialog`
 * overloads all lead to the one that takes a title and a list, which unpacks the items, chains the
 * close action, fills the rows, sizes the view and then opens. Rows and icons are created on
 * demand and reused, so each opening must also hide what it does not need. `Initialize` has to run
 * first, as it supplies the player data and the row spacing.
 */
#include "mainscreen/rewards/ItemRewardDialog.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/PositionConstraint.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "engine/widgets/layout/LinearLayout.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/PackItemStatusData.h"
#include "ui/list/BalancedRows.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int MaxRowsInView = 5;
constexpr float WideWidth = 500, NarrowWidth = 440;

}  // namespace

void ItemRewardDialog::Initialize(PlayerDataManager& player) {
  playerDataManager = &player;
  // Read once here; `FitScroll` computes the view's height from it.
  verticalSpacing = scroll->Content().GetComponent<Column>()->Spacing();
  // Clearing first keeps a second `Initialize` from closing the dialog twice for one click.
  frontButton->OnClick.Clear();
  frontButton->OnClick.Subscribe(this, [this] { OnClickCloseButton(); });
}

void ItemRewardDialog::OpenDialog(const std::string& title, const AddItemData& item, Action<> onClose, bool isPlaySe) {
  OpenDialog(title, std::vector{item}, std::move(onClose), isPlaySe);
}

void ItemRewardDialog::OpenDialog(const std::vector<AddItemData>& items, Action<> onClose, bool isPlaySe) {
  OpenDialog(Localization::GetText("Common/GettingItem"), items, std::move(onClose), isPlaySe);
}

void ItemRewardDialog::OpenDialog(const AddItemData& item, Action<> onClose, bool isPlaySe) {
  OpenDialog(std::vector{item}, std::move(onClose), isPlaySe);
}

void ItemRewardDialog::OpenDialog(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose,
                                  bool isPlaySe) {
  const std::vector<AddItemData> shown = Unpack(items);
  // Returns before anything is changed, so a reward already on screen keeps its items and its
  // close action.
  if (shown.empty()) return onClose();

  // A reward that this one replaces on screen has yet to reach its counters.
  const Action<> replaced = GetNode().IsActiveSelf() ? closeCallback : Action<>();
  // The actions chain: if B opens over A and C over B, closing C runs those of A, B and C in that
  // order.
  SetCloseAction([replaced, onClose] {
    replaced();
    onClose();
  });
  titleText->SetText(title);

  // The sizes must add up to the number of items: a larger sum would run past the span below, and
  // a smaller one would leave items out.
  const std::vector<int> rowSizes = BalancedRows(static_cast<int>(shown.size()), WidthMaxCount, WidthMinCount);
  while (horizontalPanelList.size() < rowSizes.size()) {
    horizontalPanelList.push_back({&Instantiate(*rowTemplate, scroll->Content())});
  }
  std::span<const AddItemData> rest = shown;
  // Goes over the kept rows too. If the last opening used three rows and this one needs two, the
  // third gets size 0 and is hidden.
  for (std::size_t row = 0; row < horizontalPanelList.size(); ++row) {
    const int size = row < rowSizes.size() ? rowSizes[row] : 0;
    SetItem(horizontalPanelList[row], rest.first(size));
    rest = rest.subspan(size);
  }
  FitScroll(rowSizes);
  if (isPlaySe) PlayFanfare(shown);
  TaskDialog::OpenDialog();
}

// Rewards may come from a server that knows items which this version does not; those are left out.
std::vector<AddItemData> ItemRewardDialog::Unpack(const std::vector<AddItemData>& items) const {
  std::vector<AddItemData> unpacked;
  for (const AddItemData& item : items) {
    const IItemStatusData* record = playerDataManager->GetItemStatusData(item.Id);
    if (const auto* pack = dynamic_cast<const PackItemStatusData*>(record)) {
      // The contents are taken as they come; a pack inside a pack is not unpacked again.
      std::ranges::copy(pack->Unpack(item.Count), std::back_inserter(unpacked));
    } else if (record) {
      unpacked.push_back(item);
    }
  }
  return unpacked;
}

void ItemRewardDialog::SetItem(HorizontalPanel& panel, std::span<const AddItemData> items) {
  panel.node->SetActive(!items.empty());
  while (panel.places.size() < items.size()) GenerateItemIcon(panel);
  // A row with five places that now holds three items switches off the last two icons and their
  // lights.
  for (std::size_t i = 0; i < panel.places.size(); ++i) {
    const auto [icon, light] = panel.places[i];
    icon->GetNode().SetActive(i < items.size());
    // The light is not a child of the row, so hiding the row would leave it shining.
    light->SetActive(i < items.size());
    if (i < items.size()) icon->SetData(playerDataManager->GetItemStatusData(items[i].Id), items[i].Count);
  }
}

void ItemRewardDialog::GenerateItemIcon(HorizontalPanel& panel) {
  ItemCountIcon& icon = Instantiate(*iconTemplate, *panel.node);
  icon.SetOnceNoneText(true);
  PositionConstraint& light = Instantiate(*sunburst, *sunburstParent);
  // The light sits under its own parent and follows the icon by constraint.
  light.Follow(&icon.GetNode());
  panel.places.push_back({&icon, &light.GetNode()});
}

void ItemRewardDialog::FitScroll(const std::vector<int>& rowSizes) {
  const bool scrolls = std::ssize(rowSizes) > MaxRowsInView;
  // The distance from one row's top to the next. With a spacing of 10 it is 106: two rows need 212
  // - 10 = 202, and six rows show 530 + 48 = 578.
  const float pitch = IconSize + verticalSpacing;
  // Half a row shows that there is more.
  const float height =
      scrolls ? pitch * MaxRowsInView + IconSize / 2 : pitch * static_cast<float>(rowSizes.size()) - verticalSpacing;
  // Wide only when some row holds five icons. The maximum needs at least one row, which the early
  // return in `OpenDialog` ensures.
  scrollLayoutElement->SetPreferredSize(
      {std::ranges::max(rowSizes) == WidthMaxCount ? WideWidth : NarrowWidth, height});
  // Just one of the two buttons is active at a time, depending on whether the rows scroll.
  frontButton->GetNode().SetActive(!scrolls);
  closeScreenButton->GetNode().SetActive(scrolls);
  scroll->SetEnabled(scrolls);
  // Undoes the scrolling of the previous opening.
  scroll->Content().SetPosition({});
}

void ItemRewardDialog::PlayFanfare(const std::vector<AddItemData>& items) const {
  RarityType best = RarityType::Common;
  // Each id needs a record here, and `std::max` relies on `RarityType` being ordered from common
  // upwards.
  for (const AddItemData& item : items) best = std::max(best, playerDataManager->GetItemStatusData(item.Id)->Rarity());
  // The sound names sit a step above the rarity: a best item of `Rare` plays `GetRewardSuperRare`,
  // and anything lower plays `GetRewardRare`.
  Director::I().Sound().PlayUISe(best >= RarityType::Epic   ? SeDefine::GetRewardUltraSuperRare
                                 : best == RarityType::Rare ? SeDefine::GetRewardSuperRare
                                                            : SeDefine::GetRewardRare);
}

void ItemRewardDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("titleText", titleText);
  field("scroll", scroll);
  field("scrollLayoutElement", scrollLayoutElement);
  field("rowTemplate", rowTemplate);
  // The key is "template", unlike the member's name, so the markup must use that.
  field("template", iconTemplate);
  field("sunburstParent", sunburstParent);
  field("sunburst", sunburst);
  field("frontButton", frontButton);
}

}  // namespace Vessil::MainGame::UI
