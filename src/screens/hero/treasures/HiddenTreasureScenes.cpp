/*
 * Fills in and starts the two full-screen scenes, one for a newly found treasure and one for a
 * broken limit. Both set their texts and images before calling Begin with the closing callback and
 * the sound, so the scene does not start with the previous treasure's details. They only read the
 * treasure, so the caller must have changed it already.
 */
#include "screens/hero/treasures/HiddenTreasureScenes.h"

#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "screens/hero/treasures/HiddenTreasureMarks.h"

namespace Vessil::MainGame::UI {

void HiddenTreasureReleaseAnimation::ReleaseAnimation(const HiddenTreasureStatusData& treasure, Action<> onClose) {
  categoryText->SetText(TreasureCategoryText(treasure.Group()));
  nameText->SetText(treasure.Name());
  // The treasure must have at least one skill, as the first is taken unchecked.
  const SkillData& skill = *treasure.SkillDataList().front();
  // The skill supplies the pattern, and the treasure's own text fills its placeholder.
  skillText->SetRichText(Format(skill.GetRequestFormatText(SkillData::ValueColor), treasure.SkillText()));
  iconImage->SetSprite(treasure.IconSprite());
  Begin(std::move(onClose), SeDefine::GetHiddenTreasure);
  heroAnimation->SetAnimation(CharacterSkeletonGraphic::AnimationType::Run);
}

void HiddenTreasureReleaseAnimation::PlayWaitAnimation() {
  heroAnimation->SetAnimation(CharacterSkeletonGraphic::AnimationType::Wait);
}

void HiddenTreasureReleaseAnimation::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("heroAnimation", heroAnimation);
  field("categoryText", categoryText);
  field("nameText", nameText);
  field("skillText", skillText);
  field("iconImage", iconImage);
}

void HiddenTreasureReleaseAnimation::ClipMethods(ClipMethodList& method) {
  // The animation clip calls this by name to end the run begun in ReleaseAnimation, so the string
  // must match the one in the clip.
  method("PlayWaitAnimation", [this] { PlayWaitAnimation(); });
}

void HiddenTreasureReleaseAnimation::Created() {
  TapThroughScene::Created();
  heroAnimation->SetForceHeroSkeleton();
}

void HiddenTreasureLimitBreakAnimation::LimitBreakAnimation(const HiddenTreasureStatusData& treasure,
                                                            Action<> callback) {
  limitBreakImage->SetSprite(treasure.IconSprite());
  limitBreakNameText->SetText(treasure.Name());
  // The break is already counted, so the old value is one less: a count of 3 shows 2, then 3.
  lastLimitBreakCountText->SetText(std::to_string(treasure.LimitBreak() - 1));
  nowLimitBreakCountText->SetText(std::to_string(treasure.LimitBreak()));
  const std::string word = Localization::GetText("Common/Lv");
  // One break raises the highest level by AddLimitLevel, so subtracting it gives the former one.
  // Were that step 10, a highest level of 30 would show 20, then 30.
  lastMaxLevelCountText->SetText(word + std::to_string(treasure.MaxLevel() - HiddenTreasureStatusData::AddLimitLevel));
  nowMaxLevelCountText->SetText(word + std::to_string(treasure.MaxLevel()));
  Begin(std::move(callback), SeDefine::LimitBreakHiddenTreasure);
}

void HiddenTreasureLimitBreakAnimation::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("limitBreakImage", limitBreakImage);
  field("limitBreakNameText", limitBreakNameText);
  field("lastLimitBreakCountText", lastLimitBreakCountText);
  field("nowLimitBreakCountText", nowLimitBreakCountText);
  field("lastMaxLevelCountText", lastMaxLevelCountText);
  field("nowMaxLevelCountText", nowMaxLevelCountText);
}

}  // namespace Vessil::MainGame::UI
