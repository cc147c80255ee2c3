/*
 * Keeps one row in step with the quest it is bound to. Follow moves the event subscriptions from
 * the old quest to the new one, and each event leads to ContentReflesh, which reads the quest
 * afresh and redraws button, gauge and wording. An inactive row skips that work, so Enabled
 * catches up when it is shown again.
 */
#include "screens/quests/BaseQuestPanel.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "engine/base/Enum.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "rules/quests/MissionWording.h"
#include "rules/quests/RepeatQuestData.h"

namespace Vessil::MainGame::UI {

namespace {

/// The kinds that are worded as a level to reach. A repeat quest counts their level-ups instead.
bool IsLevel(MissionType type) {
  using enum MissionType;
  // Compares by declaration order, so a kind inserted between two of these bounds in MissionType
  // counts as a level too.
  const auto within = [type](MissionType first, MissionType last) { return first <= type && type <= last; };
  return within(HeroAttackLevel, HeroSuperCriticalAttackRateLevel) || within(Comrade1Level, Comrade10Level) ||
         within(AssauleLevel, CollectorLevel);
}

}  // namespace

void BaseQuestPanel::Follow(std::shared_ptr<QuestPanelData> data) {
  // Binding the same quest again must leave its host alone, or a running claim loop would lose its
  // row.
  if (questData && questData != data) questData->ResetAnimationCallback(*this);
  for (const auto event : {&IQuestData::OnGetReward, &IQuestData::OnValueChenge}) {
    // Quest() still means the old quest here, so questData may change only after this loop.
    // Unsubscribing first also keeps a rebound quest from calling twice.
    if (questData) (Quest().*event).Unsubscribe(this);
    (data->QuestData().*event).Subscribe(this, [this] { ContentReflesh(); });
  }
  questData = std::move(data);
  gaugeAnimation->Clear();
  ContentReflesh();
}

void BaseQuestPanel::ContentReflesh() {
  if (!GetNode().IsActiveInHierarchy()) return;
  const IQuestData& quest = Quest();
  ContentReflesh(quest.IsReceive(), quest.IsPossibleGetReward(), quest.Value(), static_cast<float>(quest.QuestValue()));
}

void BaseQuestPanel::ContentReflesh(bool isReceive, bool isPossibleGetReward, int value, float questValue) {
  using namespace ColorDefine;
  ShowState(isReceive, isPossibleGetReward);
  rewardButton->GetNode().SetActive(!isReceive);
  // While the claim loop runs, the button refuses presses but does not turn grey as long as a
  // reward waits.
  rewardButton->SetIsEnable(isPossibleGetReward && !questData->IsAnimation());
  rewardButton->SetGrey(!isPossibleGetReward);

  const auto held = static_cast<float>(value);
  gaugeGradation->SetColor(isPossibleGetReward ? LevelUpItemGaugeMaxTopColor : LevelUpItemGaugeDefaultTopColor,
                           isPossibleGetReward ? LevelUpItemGaugeMaxBottomColor : LevelUpItemGaugeDefaultBottomColor);
  gaugeImage->SetFillAmount(held / questValue);
  // With 7 held of 5, the count shows 7 if IsValueOver allows it and 5 otherwise.
  gaugeCountText->SetText(Format("{0}{1}{2}", IsValueOver() ? held : std::min(held, questValue),
                                 Localization::GetText("Common/USlash"), questValue));
  questText->SetRichText(GetText());
}

std::string BaseQuestPanel::GetText() const {
  const MissionType type = Quest().MissionType();
  const int target = Quest().QuestValue();
  if (type == MissionType::StageProgress) {
    std::string text = Format(MissionWording(type), MainGameDefine::GetStageNameAndNumber(target, false));
    // The break is for the narrow mission button.
    std::ranges::replace(text, '\n', ' ');
    return text;
  }
  if (!IsLevel(type)) return Format(MissionWording(type), target);
  if (dynamic_cast<const RepeatQuestData*>(&Quest())) return Localization::GetText(Format("Quest/{0}", EnumName(type)));
  // Level wording takes both numbers, such as 12 and 20 for level 12 of 20.
  return Format(MissionWording(type), Quest().Value(), target);
}

void BaseQuestPanel::StayAnimation() {
  gaugeAnimation->Clear();
  questData->ClearAnimation();
}

void BaseQuestPanel::Fields(FieldList& field) {
  QuestRow::Fields(field);
  field("gaugeImage", gaugeImage);
  field("gaugeGradation", gaugeGradation);
  field("gaugeCountText", gaugeCountText);
  field("gaugeAnimation", gaugeAnimation);
  field("rewardButton", rewardButton);
}

void BaseQuestPanel::Enabled() {
  if (!questData) return;
  StayAnimation();
  ContentReflesh();
}

}  // namespace Vessil::MainGame::UI
