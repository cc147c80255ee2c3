/*
 * Fills the timed bar for a dungeon stage, choosing one of three layouts by the dungeon type:
 * challenge, previous life or ordinary. The reward text is driven by the stage's change event,
 * while the challenge damage is read anew in UIUpdate. The bar holds the stage between calls, so
 * SetStatus has to detach from the old one before it takes the next.
 */
#include "mainscreen/hud/status/DungeonBattleStatus.h"

#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/items/ItemStatusController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void DungeonBattleStatus::Initialize(const DungeonDataController& controller, const ItemStatusController& items,
                                     const EnemyUnitManager& enemyUnitManager, const Reference<bool>& isEnabled) {
  // Only the addresses are kept, so both controllers must outlive the bar's use of them.
  dungeonDataController = &controller;
  itemStatusController = &items;
  SpecialBattleStatus::Initialize(enemyUnitManager, isEnabled);
}

void DungeonBattleStatus::SetStatus(std::shared_ptr<const BattleStageData> battleStageData) {
  // Must come before the pointer is replaced; otherwise the old stage would stay subscribed and
  // could still write its reward into this bar.
  if (dungeonStageData) dungeonStageData->OnChangeRewardValue.Unsubscribe(this);
  dungeonStageData = std::static_pointer_cast<const DungeonBattleStageData>(battleStageData);
  const DungeonType type = dungeonStageData->DungeonType();
  isChallengeDungeon = type == DungeonType::ChallengeDungeon;
  const bool isPreviousLife = type == DungeonType::PreviousLifeDungeon;
  Open(*dungeonStageData, dungeonStageData->BattleTime(), isChallengeDungeon ? Goal::TotalDamage : Goal::DefeatAll);

  challengeDungeonObject->SetActive(isChallengeDungeon);
  challengeDungeonTotalDamageText->SetText("0");
  challengeDungeonScoreNewRecordText->SetActive(false);
  previousLifeDungeonObject->SetActive(isPreviousLife);
  dungeonObject->SetActive(!isChallengeDungeon && !isPreviousLife);
  if (dungeonObject->IsActiveSelf()) {
    // Pictures are stored from type value 1 on, so value 1 takes entry 0. Each type that reaches
    // this branch needs an entry.
    dungeonImage->SetSprite(dungeonSpriteList[static_cast<int>(type) - 1]);
    dungeonNameText->SetRichText(dungeonStageData->StageName());
    dungeonLevelText->SetText(Format(Localization::GetText("Common/FloorNumber"), dungeonStageData->Stage()));
  }
  ShowReward();
}

void DungeonBattleStatus::ShowReward() {
  const int index = static_cast<int>(dungeonStageData->DungeonType()) - 1;
  // A type past the end of the list has no reward to show. With three pictures, type value 3 gives
  // index 2 and is shown, while 4 gives index 3 and hides the whole group.
  dungeonRewardParent->SetActive(index < std::ssize(dungeonRewardSpriteList));
  if (!dungeonRewardParent->IsActiveSelf()) return;
  dungeonRewardImage->SetSprite(dungeonRewardSpriteList[index]);
  dungeonRewardValueText->SetText("0");
  const int itemId = dungeonDataController->GetStatusData(dungeonStageData->DungeonType())->GettingItemId();
  dungeonStageData->OnChangeRewardValue.Subscribe(
      this, [this, &item = *itemStatusController->GetItemStatusData(itemId)] {
        dungeonRewardValueText->SetText(item.GetCount(dungeonStageData->RewardValue()).ToString());
      });
}

void DungeonBattleStatus::UIUpdate() {
  SpecialBattleStatus::UIUpdate();
  // While the battle flag is off, the last damage and the record mark stay as they are.
  if (!isChallengeDungeon || !isBattleEnabled) return;
  const NumeralEx& damage = dungeonStageData->TotalDamage();
  challengeDungeonTotalDamageText->SetText(damage.ToString());
  // Strictly greater, so equalling the highest damage does not show the mark.
  challengeDungeonScoreNewRecordText->SetActive(damage > dungeonDataController->ChallengeDungeonHighestDamage());
}

void DungeonBattleStatus::ClosePanel() {
  SpecialBattleStatus::ClosePanel();
  // Hidden here by itself, since ShowReward switches this node apart from the bar's panels.
  dungeonRewardParent->SetActive(false);
}

void DungeonBattleStatus::Fields(FieldList& field) {
  SpecialBattleStatus::Fields(field);
  field("dungeonSpriteList", dungeonSpriteList);
  field("dungeonObject", dungeonObject);
  field("dungeonImage", dungeonImage);
  field("dungeonNameText", dungeonNameText);
  field("dungeonLevelText", dungeonLevelText);
  field("dungeonRewardSpriteList", dungeonRewardSpriteList);
  field("dungeonRewardParent", dungeonRewardParent);
  field("dungeonRewardImage", dungeonRewardImage);
  field("dungeonRewardValueText", dungeonRewardValueText);
  field("challengeDungeonObject", challengeDungeonObject);
  field("challengeDungeonTotalDamageText", challengeDungeonTotalDamageText);
  field("challengeDungeonScoreNewRecordText", challengeDungeonScoreNewRecordText);
  field("previousLifeDungeonObject", previousLifeDungeonObject);
}

}  // namespace Vessil::MainGame::UI
