/*
 * Holds what the treasure screens share: lookups by group, one subscription for the changes that
 * affect them, the fragment price display and the picture with its marks. The lookups return
 * pointers into the controller's data, so they create no treasures and hand over no ownership.
 */
#include "screens/hero/treasures/HiddenTreasureMarks.h"

#include "core/define/ColorDefine.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

std::string TreasureCategoryText(int group) {
  return Localization::GetText(LocalizeSheet::Define, "TreasureCategory", group);
}

std::vector<HiddenTreasureStatusData*> TreasuresOf(const HiddenTreasureStatusController& controller, int group) {
  std::vector<HiddenTreasureStatusData*> treasures;
  for (const auto& treasure : controller.HiddenTreasureStatusDataList()) {
    if (treasure->Group() == group) treasures.push_back(treasure.get());
  }
  return treasures;
}

HiddenTreasureStatusData* EquippedTreasureOf(const HiddenTreasureStatusController& controller, int group) {
  // The projection reads each entry's group, and the first match wins if a group should appear
  // twice.
  const auto found = std::ranges::find(controller.EquipDataList(), group, &HiddenTreasureStatusData::Group);
  return found == controller.EquipDataList().end() ? nullptr : *found;
}

void WatchTreasures(const Object* owner, const HiddenTreasureStatusController& controller,
                    const ItemStatusData& fragments, const Action<>& onChange) {
  // One action can raise more than one of these events, as a level-up spends fragments and then
  // raises the level. The callback must therefore bear repeated calls and states between the two
  // steps.
  for (const Event<>* change :
       {&controller.OnLevelUp, &controller.OnChangeEquipment, &controller.OnChangeHiddenTreasureFragmentRate,
        &fragments.OnChangeGameQuantityCallback}) {
    change->Subscribe(owner, onChange);
  }
}

void FragmentPurse::ShowCost(LevelCostButton& button, const NumeralEx& cost, const char* captionTerm) const {
  button.ShowCost(NumberUnit::ToReadableString(cost), Covers(cost), captionTerm);
  button.SetCostIcon(discount->IsActive() ? discount->IconSprite() : fragments->IconSprite());
  // Yellow is laid over the colour only for a discounted price that can be paid; otherwise the
  // colour left by ShowCost stands.
  if (discount->IsActive() && Covers(cost)) button.SetCostColor(ColorDefine::Yellow2);
}

void HiddenTreasureMarks::Show(HiddenTreasureStatusData& treasure, const ItemStatusData& fragments) {
  // Clears what the last treasure left behind, so the early return for one not owned leaves level,
  // breaks and mark hidden.
  ShowPlain(treasure.IconSprite());
  // Has to follow ShowPlain, which resets the scale to 1.
  hiddenTreasureImage->GetNode().SetScale(treasureScale);
  if (!treasure.Has()) return hiddenTreasureImage->SetColor(Color::Black());

  levelText->GetNode().SetActive(true);
  levelText->SetRichText(LevelText(treasure.Level(), levelWordSize));
  // The parent is switched, so the count's surroundings vanish with it at zero breaks.
  limitBreakText->GetNode().Parent()->SetActive(treasure.LimitBreak() > 0);
  limitBreakText->SetText(std::to_string(treasure.LimitBreak()));
  if (!possibleLevelUpIconObject) return;
  possibleLevelUpIconObject->SetActive(
      HiddenTreasureStatusController::IsPossibleLevelUp(std::array{&treasure}, fragments.Quantity()));
}

void HiddenTreasureMarks::ShowPlain(const Sprite* sprite) {
  hiddenTreasureImage->SetSprite(sprite);
  // Follows SetSprite because the size is taken from the sprite now set.
  hiddenTreasureImage->SetNativeSize();
  hiddenTreasureImage->SetColor(Color::White());
  hiddenTreasureImage->GetNode().SetScale(1);
  levelText->GetNode().SetActive(false);
  limitBreakText->GetNode().Parent()->SetActive(false);
  if (possibleLevelUpIconObject) possibleLevelUpIconObject->SetActive(false);
}

void HiddenTreasureMarks::Fields(FieldList& field) {
  field("hiddenTreasureImage", hiddenTreasureImage);
  field("levelText", levelText);
  field("limitBreakText", limitBreakText);
  // The one optional field here, hence the null checks before its use.
  field("possibleLevelUpIconObject", possibleLevelUpIconObject, Optional{});
  field("levelWordSize", levelWordSize);
  field("treasureScale", treasureScale);
}

}  // namespace Vessil::MainGame::UI
