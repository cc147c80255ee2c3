/*
 * Draws progress towards a level as a bar, a count and a ready mark. `SetCopies` chooses the
 * numbers for an item and hands them to `SetProgress` or `SetMax`, which share `Fill` for the bar
 * and its colours.
 */
#include "mainscreen/levels/LevelStrip.h"

#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/rewards/gauges/GaugeRun.h"

namespace Vessil::MainGame::UI {

std::string LevelText(int level, int wordSize) {
  // Only the label gets `wordSize`; the number stays outside the sized text.
  return Define::SizeHtmlText(Localization::GetText("Common/Lv"), wordSize) + std::to_string(level);
}

std::string LevelText(int level, int wordSize, bool isMax) {
  return isMax ? Localization::GetText("Common/MAX") : LevelText(level, wordSize);
}

void LevelStrip::SetProgress(int held, int needed, bool isReady) {
  // Gold follows `isReady`, not the ratio, so the caller decides what counts as enough.
  Fill(GaugeRun::Fill(held, needed), isReady);
  quantityText->GetNode().SetActive(true);
  quantityText->SetText(GaugeRun::PointText(held, needed));
  readyMark->SetActive(isReady);
}

void LevelStrip::SetCopies(const LevelUpItemStatusData& item) {
  // Checked first, since a complete item has neither a level nor a merge to count towards.
  if (item.IsComplete()) return SetMax();
  // At the highest level the target changes from the level's request to the exchange quantity, and
  // either kind of readiness lights the mark.
  SetProgress(item.Quantity(), item.IsMaxLevel() ? item.ExchangeQuantity() : item.LevelUpRequestCount(),
              item.IsPossibleLevelUp() || item.IsPossibleExchange());
}

void LevelStrip::SetMax() {
  Fill(1, true);
  // `SetProgress` shows the count again.
  quantityText->GetNode().SetActive(false);
  readyMark->SetActive(false);
}

void LevelStrip::Fill(float amount, bool isGold) {
  using namespace ColorDefine;
  gaugeImage->SetFillAmount(amount);
  gaugeGradation->SetColor(isGold ? LevelUpItemGaugeMaxTopColor : LevelUpItemGaugeDefaultTopColor,
                           isGold ? LevelUpItemGaugeMaxBottomColor : LevelUpItemGaugeDefaultBottomColor);
}

void LevelStrip::PlayLevelUp() {
  // The animation is an optional field, so a strip without one skips the flash.
  if (gaugeAnimation) gaugeAnimation->PlayAnimation();
}

void LevelStrip::Clear() {
  if (gaugeAnimation) gaugeAnimation->Clear();
}

void LevelStrip::Fields(FieldList& field) {
  field("gaugeImage", gaugeImage);
  field("gaugeGradation", gaugeGradation);
  field("quantityText", quantityText);
  field("readyMark", readyMark);
  field("gaugeAnimation", gaugeAnimation, Optional{});
}

}  // namespace Vessil::MainGame::UI
