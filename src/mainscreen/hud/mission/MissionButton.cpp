/*
 * Draws the running mission from MissionDataController and hands out its reward. The reward half
 * is drawn by DataUpdate, at the start and after a claim, while the text half is drawn by
 * MissionUpdate, at the start and on OnValueChenge. Nothing of the mission is cached here: both
 * read the controller afresh, and a tap checks completion again before paying. Initialize must
 * come first, since the other methods use the pointers it sets.
 */
#include "mainscreen/hud/mission/MissionButton.h"

#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/IItemStatusData.h"
#include "rules/missions/MissionDataController.h"
#include "rules/quests/MissionWording.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void MissionButton::Initialize(const PlayerDataManager& playerData, ItemStatusIconControllerManager& icons) {
  playerDataManager = &playerData;
  iconManager = &icons;
  button->SetClick([this] { OnClickButton(); });
  DataUpdate();
  MissionUpdate();
  playerData.MissionDataController().OnValueChenge.Subscribe(this, &MissionButton::MissionUpdate);
}

// An item without status data leaves the previous sprite in place.
void MissionButton::DataUpdate() {
  const MissionDataController& mission = playerDataManager->MissionDataController();
  rewardText->SetText(NumberUnit::ToReadableString(mission.ItemCount()));
  if (const auto* item = playerDataManager->GetItemStatusData(mission.ItemId())) {
    rewardImage->SetSprite(item->IconSprite());
  }
}

void MissionButton::MissionUpdate() {
  const MissionDataController& mission = playerDataManager->MissionDataController();
  button->SetIsEnable(mission.IsComplete());
  icon->SetActive(mission.IsComplete());
  completeObject->SetActive(mission.IsComplete());

  const auto [goal, progress] = Description();
  // Mission 12 gets "12. " in front of its goal.
  missionText->SetRichText(Format("{0}.", mission.MissionNumber()) + " " + goal);
  progressText->SetText(progress);
  progressText->GetNode().SetActive(!progress.empty());
}

// GetText supplies the pattern, and the kind of mission decides which numbers go into it. Stage
// and the listed dungeon missions get the target alone and leave progress empty, which makes
// MissionUpdate hide the progress line. Comrade missions put the target level in the goal but
// count value against ComradeCount, so a value of 3 gives a line that starts with "3/".
MissionButton::Lines MissionButton::Description() const {
  const MissionDataController& mission = playerDataManager->MissionDataController();
  const int value = mission.MissionValue();
  const float target = mission.RequestMissionValue();
  switch (mission.MissionType()) {
    case MissionType::StageProgress:
      return {Format(GetText(), MainGameDefine::GetStageNameAndNumber(SaturatingCast<int>(target)))};
    case MissionType::GoldDungeon:
    case MissionType::MatatabiDungeon:
    case MissionType::TreasureDungeon:
    case MissionType::BossRushDungeon:
    case MissionType::ChallengeDungeon:
    case MissionType::GoldDungeonClearProgress:
    case MissionType::MatatabiDungeonClearProgress:
    case MissionType::TreasureDungeonClearProgress:
    case MissionType::BossRushDungeonClearProgress: return {Format(GetText(), target)};
    case MissionType::ComradeLevel:
      return {Format(GetText(), target), Format(RateFormat, value, MissionDataController::ComradeCount)};
    default: return {Format(GetText(), value, target), Format(RateFormat, value, target)};
  }
}

std::string MissionButton::GetText() const {
  const MissionType type = playerDataManager->MissionDataController().MissionType();
  return type == MissionType::ComradeLevel ? Localization::GetText("Mission/AllComradeLevel") : MissionWording(type);
}

void MissionButton::OnClickButton() {
  MissionDataController& mission = playerDataManager->MissionDataController();
  if (!mission.IsComplete()) return;
  // Paid before NextMission, because the id and count are read from the mission that is still
  // current. The other way round, the player would receive the next mission's reward.
  iconManager->AddItemGameAndReal({AddItemData(mission.ItemId(), mission.ItemCount())},
                                  button->GetNode().WorldRect().Center());
  mission.NextMission();
  DataUpdate();
}

void MissionButton::Fields(FieldList& field) {
  field("missionText", missionText);
  field("progressText", progressText);
  field("rewardImage", rewardImage);
  field("rewardText", rewardText);
  field("icon", icon);
  field("completeObject", completeObject);
  field("button", button);
}

}  // namespace Vessil::MainGame::UI
