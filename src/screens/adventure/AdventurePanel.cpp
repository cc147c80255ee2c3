/*
 * Draws one area of the ring from its data and the player's comrades. Initialize binds the area
 * and subscribes ContentReflesh to the events that alter the picture; that method repaints the
 * members, the hourly rate and, during an adventure, the gauge. Place and selection come from
 * outside through SetPositionRate and SetSelect. The open flag is a copy taken at the start, so
 * the panel goes on looking locked until SetOpen is called.
 */
#include "screens/adventure/AdventurePanel.h"

#include <cmath>

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/adventures/AdventureDataController.h"
#include "rules/adventures/AdventureMembers.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;
using NumberUnit::ToReadableString;

constexpr float GaugeWidth = 197, GaugeWidthPerLevel = 20;
constexpr int CapacityFontSize = 14;

}  // namespace

void AdventurePanel::Initialize(PlayerDataManager& player, Data::AdventureData& area) {
  playerDataManager = &player;
  adventureData = &area;
  isOpen = area.IsOpen();
  stageImage->SetSprite(stageSpriteList.at(area.Id() - 1));
  // The cover shares the island's sprite, so its outline matches the picture beneath it.
  blackCover->SetSprite(stageImage->GetSprite());
  itemImage->SetData(player.GetItemStatusData(area.GetItemId()));
  termText->SetText(Format(GetText("Adventure/OpensAtLevel"), area.Id()));
  for (const Event<>* event : {&area.OnChangeStatus, &area.OnAutoAdventure, &area.OnChangeCapacityLevel,
                               &player.AdventureDataController().OnChangeItemRewardRate}) {
    event->Subscribe(this, &AdventurePanel::ContentReflesh);
  }
}

// The hourly rate, the gathered count and the capacity all pass through here, so the comrades'
// effect on them stays consistent.
NumeralEx AdventurePanel::Yield(const NumeralEx& count) const {
  return playerDataManager->AdventureDataController().GetCalculationCount(
      *adventureData, MembersOf(*adventureData, *playerDataManager), count);
}

Vec2 AdventurePanel::ItemAppearancePosition() const { return gaugeImage->GetNode().WorldPosition(); }

void AdventurePanel::SetOpen(bool value) {
  isOpen = value;
  // On a hidden panel this returns at once. The flag is kept, and Enabled paints it later.
  ContentReflesh();
}

void AdventurePanel::SetPositionRate(float value) {
  // At 0 the panel sits at x 0, y 0 with scale 1. At 1 the angle is 1.9, which gives x about 341,
  // y about 132 and a scale of about 0.07.
  const float angle = ParantValueRate * value, scale = Clamp01(std::cos(ParantScaleRate * value));
  GetNode().SetPosition(
      {std::sin(angle) * ParantPositionXRate, ParantAddPositionY + std::cos(angle) * ParantPositionYRate});
  GetNode().SetScale(scale);
  // The scale reaches zero about 1.05 view widths out, and the panel is switched off there. The
  // cosine turns positive again near 3.14, so the distance has to stay below that.
  GetNode().SetActive(scale > 0);
}

void AdventurePanel::SetSelect(bool isSelect) {
  blackCover->GetNode().SetActive(!isSelect);
  details->SetActive(isSelect);
  lockImage->SetColor(AdventureMember::TintOf(isSelect));
  for (AdventureMember* member : members) member->SetSelect(isSelect);
}

void AdventurePanel::ContentReflesh() {
  // Enabled can call this before Initialize has set the area, hence the null test. Whatever is
  // skipped while hidden is made up for by the next Enabled.
  if (!adventureData || !GetNode().IsActiveInHierarchy()) return;
  const Data::AdventureData& area = *adventureData;
  stageImage->SetColor(isOpen ? Color::White() : Color::Black());
  lockImage->GetNode().SetActive(!isOpen);
  termText->GetNode().SetActive(!isOpen);
  openObject->SetActive(isOpen);
  for (int slot = 0; auto* member : members) {
    // This comes before SetWorking, which needs the member's active state to be settled. Comrades
    // stop working once the area is complete, although its adventure has not ended.
    member->SetComradeData(MemberOf(area, slot++, *playerDataManager), area.Id());
    member->SetWorking(area.IsAdventure() && !area.IsComplete());
  }
  rewardUpIcon->SetActive(playerDataManager->AdventureDataController().GetItemRewardRate() > 1);
  upImage->SetActive(area.IsEfficient());
  hourValueText->SetText(
      Format(GetText("Adventure/PerHour"), ToReadableString(Yield(area.EfficientGetItemCount1Hour()))));
  gaugeParent->SetActive(area.IsAdventure());
  if (area.IsAdventure()) SetGauge();
}

void AdventurePanel::SetGauge() {
  const Data::AdventureData& area = *adventureData;
  const NumeralEx gathered = Yield(area.GetItemCount()), capacity = Yield(area.MaxItemCount());
  // The bar grows with the capacity level and keeps its height: level 3 makes it 197 + 3 * 20 =
  // 257 wide.
  gaugeParent->SetSize(
      {GaugeWidth + GaugeWidthPerLevel * static_cast<float>(area.CapacityLevel()), gaugeParent->Size().y});
  gaugeImage->SetFillAmount(capacity.Rate01(gathered));
  SetGaugeText(gathered, capacity);
  // Complete is tested first, so a full gauge has the finished colours even if the area is also
  // efficient.
  if (area.IsComplete()) {
    gaugeGradation->SetColor(ColorDefine::Yellow1, ColorDefine::Orange2);
  } else if (area.IsEfficient()) {
    gaugeGradation->SetColor(Color::FromRgb(0xFFFF00), Color::FromRgb(0x00FF80));
  } else {
    gaugeGradation->SetColor(Color::FromRgb(0xFFD400), Color::FromRgb(0xFF6B00));
  }
}

void AdventurePanel::SetGaugeText(const NumeralEx& gathered, const NumeralEx& capacity) {
  const bool isCapacityUp = adventureData->CapacityLevel() > 0, isComplete = adventureData->IsComplete();
  const std::string max =
      Define::ColorHtmlText(ToReadableString(capacity), isCapacityUp ? ColorDefine::Yellow2 : Color::White());
  // At 30 of 120, the 30 keeps the text's own size while the separator and the 120 are set at 14.
  // A complete area shows the MAX term in place of its count.
  getItemValueText->SetRichText(
      (isComplete ? GetText("Common/MAX") : ToReadableString(gathered)) +
      Define::SizeHtmlText(Format(" {0} {1}", GetText("Common/USlash"), max), CapacityFontSize));
  capacityUpObject->SetActive(isCapacityUp && !isComplete);
}

void AdventurePanel::Fields(FieldList& field) {
  field("stageImage", stageImage);
  field("blackCover", blackCover);
  field("stageSpriteList", stageSpriteList);
  field("members", members);
  field("details", details);
  field("openObject", openObject);
  field("itemImage", itemImage);
  field("rewardUpIcon", rewardUpIcon);
  field("hourValueText", hourValueText);
  field("upImage", upImage);
  field("gaugeParent", gaugeParent);
  field("gaugeImage", gaugeImage);
  field("gaugeGradation", gaugeGradation);
  field("getItemValueText", getItemValueText);
  field("capacityUpObject", capacityUpObject);
  field("lockImage", lockImage);
  field("termText", termText);
}

}  // namespace Vessil::MainGame::UI
