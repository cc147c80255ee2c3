/*
 * Keeps the player's ranking battle state, passes the classes reached on to the skills, and builds
 * battle stages from the tables. Initialize must run first, since it sets the pointers and the
 * class list that the other methods use. Setters change memory and mark it dirty, and
 * SaveRankingData writes it later. A new highest class goes through SkillUpdate to each class's
 * data and then to the skill manager.
 */
#include "rules/ranking/RankingBattleDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/account/UserStatusManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/skills/SkillManager.h"
#include "rules/stages/StageDataController.h"
#include "services/tracking/TrackingManager.h"

namespace Vessil::MainGame::Data {

namespace Store = DataStore::RankingBattle;

void RankingBattleDataController::Initialize(const HeroStatusController& hero, const StageDataController& stage,
                                             const ReincarnationController& reincarnation,
                                             const UserStatusManager& userStatus, SkillManager& skills) {
  stageDataController = &stage;
  skillManager = &skills;
  rankingBattleShopRefleshData = userStatus.GetData(SpecialStatusType::RankingBattleShopReflesh);
  for (const auto& row : Director::I().MasterData().RankingBattleMasterDataList()) {
    rankingBattleDataList.emplace_back(row);
  }

  save = Store::LoadRankingBattleData();
  lineup = Store::LoadRankingBattleShopDataList();
  // Without a saved lineup, one is made now so that the shop has offers from the start.
  if (lineup.empty()) UpdateShopItems();
  dopingEffectEndTime = Store::LoadDopingEffectEndTime();
  lineupUpdateTime = Store::LoadUpdateLineupUpdateTime();
  consecutivePlayBonusCount = Store::LoadConsecutivePlayBonusCount();
  challengeBonusStatus = Store::LoadRankingBattleChallengeBonusStatus();

  skills.SetSkillData(*this);
  // The save and the class list must be in place by now, because this can run SkillUpdate
  // immediately and that reads both.
  EquipSkillsFrom(hero, reincarnation.OpenRankingBattleHeroLevel());
  GetRankingLeagueData(true);
}

void RankingBattleDataController::EquipSkillsFrom(const HeroStatusController& hero, int heroLevel) {
  const auto check = [this, &hero, heroLevel] {
    if (hero.HeroLevel() < heroLevel) return;
    // Once the level is reached the skills are equipped a single time, and later level-ups no
    // longer call this.
    hero.OnHeroLevelUpCallback.Unsubscribe(this);
    skillManager->AddSkillEquip(Id());
    SkillUpdate();
  };
  // Subscribing comes before the direct check, so that a hero already at the level is unsubscribed
  // again by it. In the other order the subscription would remain, and the next level-up would
  // equip a second time.
  hero.OnHeroLevelUpCallback.Subscribe(this, check);
  check();
}

void RankingBattleDataController::SaveRankingData() {
  // Reads and clears the flag in one step; all six records are then written together, whichever of
  // them changed.
  if (!std::exchange(isDirty, false)) return;
  Store::SaveRankingBattleData(save);
  Store::SaveRankingBattleShopDataList(lineup);
  Store::SaveDopingEffectEndTime(dopingEffectEndTime);
  Store::SaveUpdateLineupUpdateTime(lineupUpdateTime);
  Store::SaveConsecutivePlayBonusCount(consecutivePlayBonusCount);
  Store::SaveRankingBattleChallengeBonusStatus(challengeBonusStatus);
}

std::int64_t RankingBattleDataController::Now() { return Director::I().UserCommon().NowTimeValue(); }

void RankingBattleDataController::SetRankingClass(RankingClass rankingClass) {
  save.NowRankingClass = rankingClass;
  Dirty();
  // The highest class only rises here. Skills depend on it and not on the current class, so
  // falling back a class leaves them as they are and tracks nothing.
  if (rankingClass > save.HighestRankingClass) {
    save.HighestRankingClass = rankingClass;
    SkillUpdate();
    Director::I().Tracking().TrackEventRankingClass(static_cast<int>(rankingClass));
  }
  OnSetNowRankingClass.Raise();
}

void RankingBattleDataController::SetEntry(bool isEntry) {
  // Despite its name, IsFirstEntry is true once a first entry has been made, so the event is
  // tracked a single time.
  if (isEntry && !save.IsFirstEntry) {
    save.IsFirstEntry = true;
    Director::I().Tracking().TrackEventRankingClass(static_cast<int>(RankingClass::Beginner));
  }
  save.IsEntry = isEntry;
  Dirty();
  SetRankingBattleNotification();
}

void RankingBattleDataController::SetScore(const NumeralEx& score) {
  // A lower score leaves the best one standing: after 500, a score of 300 keeps 500.
  save.Score = NumeralEx::Max(save.Score, score);
  Dirty();
}

void RankingBattleDataController::GettingDailyReward() {
  save.IsDailyReward = false;
  Dirty();
  OnGettingDailyReward.Raise();
}

void RankingBattleDataController::GettingClassUpReward() {
  save.IsClassUpReward = false;
  Dirty();
}

void RankingBattleDataController::GettingTopOrderReward() {
  save.IsTopOrderReward = false;
  Dirty();
}

void RankingBattleDataController::ResetClassChangeDirectionType() {
  save.ClassChangeDirection = RankingClassChangeDirectionType::None;
  Dirty();
}

const RankingBattleData* RankingBattleDataController::GetData(RankingClass rankingClass) const {
  const auto found = std::ranges::find(rankingBattleDataList, rankingClass, &RankingBattleData::RankingClass);
  // The pointer leads into the list itself, so it holds only while the list is not added to.
  return found == rankingBattleDataList.end() ? nullptr : &*found;
}

RankingClass RankingBattleDataController::UpClass(RankingClass rankingClass) {
  // The step stops at the top class: going up from CompetGod gives CompetGod again. DownClass does
  // the same at Beginner.
  return std::min(RankingClass{static_cast<int>(rankingClass) + 1}, RankingClass::CompetGod);
}

RankingClass RankingBattleDataController::DownClass(RankingClass rankingClass) {
  return std::max(RankingClass{static_cast<int>(rankingClass) - 1}, RankingClass::Beginner);
}

void RankingBattleDataController::SkillUpdate() {
  // Each class compares this value with its own rank to tell whether its skill is valid, so it
  // must be set before the manager updates.
  for (RankingBattleData& data : rankingBattleDataList) data.SetHighestRankingClass(save.HighestRankingClass);
  skillManager->SkillUpdate();
}

std::shared_ptr<RankingBattleStageData> RankingBattleDataController::GetBattleStageData(int id) const {
  const auto& contents = Director::I().MasterData().RankingStageContentMasterDataList();
  const auto content = std::ranges::find(contents, id, &RankingStageContentMasterData::Id);
  // The enemies' strength follows the current class and not the highest one, so a player who drops
  // a class meets that class's stage strength.
  const RankingBattleData* nowClass = GetData();
  if (content == contents.end() || !nowClass) return nullptr;

  std::vector<EnemyGroupData> waves;
  for (const EnemyGroupMasterData& group : content->NormalGroup) {
    waves.emplace_back(group.EnemyAppearanceDataList, EnemyType::Normal, false);
  }
  // The boss wave comes after the normal ones, and a stage without boss rows simply has none.
  if (const auto& boss = content->BossGroup.EnemyAppearanceDataList; !boss.empty()) {
    waves.emplace_back(boss, EnemyType::Immortal, true);
  }
  // The length and doping are fixed when the stage is made: 5 added seconds give 30 + 5 = 35, and
  // doping started later does not reach this object.
  return std::make_shared<RankingBattleStageData>(BattleTime + addRankingBattleTime, IsDopingEffect(), std::move(waves),
                                                  content->BackgroundFileName, GetStrengRate(nowClass->StageId()));
}

BattleStageStatusData RankingBattleDataController::GetStrengRate(int stageId) const {
  return stageDataController->GetBattleStageStatusData(stageId).WithoutDrops();
}

}  // namespace Vessil::MainGame::Data
