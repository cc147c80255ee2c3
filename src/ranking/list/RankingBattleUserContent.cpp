/*
 * Fills one line of a ranking, with SetData for the player and SetRewards for the items. The
 * scroll can give the same line to another player, so both methods set shown and hidden parts
 * alike instead of relying on the earlier state. Portraits may load late, and comradeId with
 * comradeEvolution records which one the line is waiting for.
 */
#include "ranking/list/RankingBattleUserContent.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void RankingBattleUserContent::SetData(const RankingOtherUserData& row, bool isMyData, int rankingUp) {
  myColorFrame->SetActive(isMyData);
  frameImage->SetSprite(isMyData ? myDataFrameSprite : otherDataFrameSprite);

  // With three medal sprites, place 1 takes index 0 and place 3 index 2, while place 4, 0 or a
  // negative one gets the common sprite. std::ssize is signed, which keeps the comparison right
  // for negative places.
  const bool hasMedal = row.ClassOrder >= 1 && row.ClassOrder <= std::ssize(medalSprites);
  rankingOrderText->SetText(std::to_string(row.ClassOrder));
  rankingOrderImage->SetSprite(hasMedal ? medalSprites[row.ClassOrder - 1] : rankingOrderOtherSprite);
  // Comes after SetSprite, since the size is taken from the sprite now set.
  rankingOrderImage->SetNativeSize();

  nameText->SetText(row.UserName);
  LoadComradeIcon(row.ComradeId, row.ComradeEvolution);
  levelText->SetText(GetText("Common/Lv") + std::to_string(row.Level));
  scoreText->SetText(NumberUnit::ToReadableString(row.Score()));

  // For 0 the tests below fall to the demotion look, so it is this switch that keeps the badge out
  // of sight.
  statusBackImage->GetNode().SetActive(rankingUp != 0);
  statusBackImage->SetColor(rankingUp > 0 ? ColorDefine::Red : ColorDefine::Blue1);
  statusText->SetText(GetText(rankingUp > 0 ? "Common/Promotion" : "Common/Demotion"));
  statusArrow->SetRotation(rankingUp > 0 ? 90 : -90);
  statusText->SetColor(rankingUp > 0 ? ColorDefine::Yellow2 : Color::White());
}

void RankingBattleUserContent::SetRewards(const PlayerDataManager& player, std::span<const AddItemData> rewards) {
  // Runs over the icons, not the rewards, so leftover icons are turned off. With three icons and
  // two rewards the third is hidden; rewards beyond the last icon aren't shown.
  for (std::size_t i = 0; i < itemIcons.size(); ++i) {
    itemIcons[i]->GetNode().SetActive(i < rewards.size());
    if (i < rewards.size()) itemIcons[i]->SetData(player.GetItemStatusData(rewards[i].Id), NumeralEx(rewards[i].Count));
  }
}

void RankingBattleUserContent::LoadComradeIcon(int id, int evolution) {
  ResourceManager& resource = Director::I().Resource();
  const auto& comrades = Director::I().MasterData().ComradeStatusMasterDataList();
  const auto comrade = std::ranges::find(comrades, ComradeType{id}, &ComradeStatusMasterData::Type);
  if (comrade == comrades.end()) {
    // An unknown comrade gets the hero's portrait. Resetting the pair makes a load still under way
    // for the line's former player fail its comparison, so it can't replace that portrait.
    comradeId = comradeEvolution = 0;
    return ShowComradeIcon(resource.GetIconComrade(ResourceManager::HeroIconFileName, 1, 0));
  }

  // Set before the load starts, because the callback compares against these and may find them
  // changed by then.
  comradeId = id;
  comradeEvolution = evolution;
  ShowComradeIcon(nullptr);
  // Another player's game may know looks that this one doesn't.
  const int look = 1 + std::clamp(evolution, 0, static_cast<int>(comrade->EvolutionDataList.size()));
  // With four entries in EvolutionDataList, an evolution of 7 is clamped to 4 and gives look 5,
  // and -1 gives look 1. The callback compares the unclamped evolution, the same value that was
  // stored above.
  resource.LoadIconComrade(comrade->IconFileName, look, 0, Guard(this, [=, this](const Sprite* icon) {
                             if (comradeId == id && comradeEvolution == evolution) ShowComradeIcon(icon);
                           }));
}

// One pointer drives both states, so the loading sign and the portrait are never switched on
// together.
void RankingBattleUserContent::ShowComradeIcon(const Sprite* icon) {
  loadingObject->SetActive(!icon);
  characterIconImage->GetNode().SetActive(icon != nullptr);
  characterIconImage->SetSprite(icon);
}

void RankingBattleUserContent::Fields(FieldList& field) {
  field("myColorFrame", myColorFrame);
  field("frameImage", frameImage);
  field("myDataFrameSprite", myDataFrameSprite);
  field("otherDataFrameSprite", otherDataFrameSprite);
  field("rankingOrderText", rankingOrderText);
  field("rankingOrderImage", rankingOrderImage);
  field("medalSprites", medalSprites);
  field("rankingOrderOtherSprite", rankingOrderOtherSprite);
  field("nameText", nameText);
  field("levelText", levelText);
  field("scoreText", scoreText);
  field("characterIconImage", characterIconImage);
  field("loadingObject", loadingObject);
  field("statusBackImage", statusBackImage);
  field("statusText", statusText);
  field("statusArrow", statusArrow);
  field("itemIcons", itemIcons);
}

}  // namespace Vessil::MainGame::UI
