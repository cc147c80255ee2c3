/*
 * Maps each kind of mission to the place that keeps its figure, for Value, and to the event that
 * reports it, for Watch. Kinds that differ only in subject lie in runs of consecutive enumerators,
 * and the place in the run becomes the subject's own enum value, so the order of those enums
 * matters. Value reads the controllers afresh on each call and stores nothing. Watch leaves
 * subscriptions behind in the name of the owner it is given. Some kinds have only one of the two:
 * kills have an event without a figure, logins a figure without an event.
 */
#include "rules/quests/GameProgress.h"

#include <algorithm>

#include "core/Director.h"
#include "engine/base/Math.h"
#include "rules/BattleSides.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/blessing/BastetBenefitsController.h"
#include "rules/cans/CanningController.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/gacha/GachaDataController.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/kizuna/KizunaBoostController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/quests/QuestDataController.h"
#include "rules/stages/StageDataController.h"
#include "rules/tactics/TacticsStatusController.h"
#include "services/ads/AdManager.h"

namespace Vessil::MainGame::Data {

namespace {

using enum MissionType;

/// The position of `type` in a run of kinds that differ only in their subject, from 1; 0 outside the run.
int Place(MissionType type, MissionType first, MissionType last) {
  // The third kind of a run gives 2 + 1 = 3. Counting from 1 leaves 0 free to mean outside the
  // run.
  return type >= first && type <= last ? static_cast<int>(type) - static_cast<int>(first) + 1 : 0;
}

// Each gives the subject of a kind of its own run, and null for any other kind.

const HeroLevelUpStatusData* HeroStatusOf(const PlayerDataManager& player, MissionType type) {
  // The place is used directly as a HeroStatusType, so those values have to count from 1 in the
  // same order as this run of kinds.
  const int place = Place(type, HeroAttackLevel, HeroSuperCriticalAttackRateLevel);
  return place ? &player.HeroStatusController().GetLevelUpData(HeroStatusType{place}) : nullptr;
}

const GachaData* MachineOf(const PlayerDataManager& player, MissionType type) {
  const int place = Place(type, WeaponArmorSummon, TacticsSummon);
  return place ? player.GachaDataController().GetGachaData(GachaType{place}) : nullptr;
}

const LevelUpItemStatusController* PointFamilyOf(const PlayerDataManager& player, MissionType type) {
  switch (type) {
    case AssauleLevel: return &player.WeaponStatusController();
    case HeartLevel: return &player.ArmorStatusController();
    case SmashLevel: return &player.SpecialMoveStatusController();
    case StrategyLevel: return &player.TacticsStatusController();
    default: return nullptr;
  }
}

int Sum(auto&& list, auto figure) {
  int sum = 0;
  // A figure may also be a bool, which adds 1 when true. An empty list sums to 0.
  for (const auto& entry : list) sum += figure(entry);
  return sum;
}

int LevelsGained(const auto& items) {
  // Level 1 is where an owned item starts, so it adds nothing: an item at level 5 adds 4, and one
  // not owned adds 0.
  return Sum(items, [](const auto& item) { return item->Has() ? item->Level() - 1 : 0; });
}

}  // namespace

const ComradeStatusData* ComradeOf(const PlayerDataManager& player, MissionType type) {
  const int place = Place(type, Comrade1Level, Comrade10Level);
  return place ? player.ComradeStatusController().GetComrade(ComradeType{place}) : nullptr;
}

const DungeonData* DungeonOf(const PlayerDataManager& player, MissionType type) {
  // Two runs name the same dungeons in the same order. A kind lies in one of them at most and gets
  // 0 from the other, so the second kind of the later run gives max(0, 2) = 2.
  const int place = std::max(Place(type, GoldDungeon, ChallengeDungeon),
                             Place(type, GoldDungeonClearProgress, BossRushDungeonClearProgress));
  return place ? player.DungeonDataController().GetStatusData(DungeonType{place}) : nullptr;
}

std::vector<const LevelUpItemStatusController*> GameProgress::LevelledFamilies(MissionType type) const {
  switch (type) {
    // One kind covers two families, so callers have to go through the whole list.
    case WeaponArmorLevelUp: return {&player.WeaponStatusController(), &player.ArmorStatusController()};
    case SpecialMoveLevelUp: return {&player.SpecialMoveStatusController()};
    case TacticsLevelUp: return {&player.TacticsStatusController()};
    default: return {};
  }
}

// Neither of these has a default, so that the compiler names a new kind that they don't know.

std::optional<int> GameProgress::Value(MissionType type) const {
  const HiddenTreasureStatusController& treasures = player.HiddenTreasureStatusController();
  // The case ranges go by enumerator order. A kind inserted within a run falls under that run's
  // case without a compiler warning.
  switch (type) {
    case None:
    case EnemyClash:
    case GoldDungeon ... ChallengeDungeon: return {};
    case StageProgress: return player.StageDataController().MaxStageId();
    // The pointer needs no null check, as the case admits exactly the run that HeroStatusOf knows.
    case HeroAttackLevel ... HeroSuperCriticalAttackRateLevel: return HeroStatusOf(player, type)->Level();
    case Comrade1Level ... Comrade10Level: return ComradeOf(player, type)->Level();
    case ComradeLevel:
      // Levels gained, not levels held: open comrades at levels 3 and 10 give 2 + 9 = 11, and
      // closed ones add nothing.
      return Sum(player.ComradeStatusController().ComradeStatusDataList(),
                 [](const auto& comrade) { return comrade->IsOpen() ? comrade->Level() - 1 : 0; });
    case AssauleLevel ... StrategyLevel: return PointFamilyOf(player, type)->ItemPointLevel();
    case CollectorLevel: return treasures.CollectorLevel();
    case WeaponArmorSummon ... TacticsSummon: return MachineOf(player, type)->TotalCount();
    case LoginCount: return player.UserStatusManager().LoginCount();
    case AdVideoCount: return player.BastetBenefitsController().AdCount();
    case KizunaboostReinforceCount:
      return Sum(player.KizunaBoostController().KizunaBoostDataList(), [](const auto& node) { return node->Level(); });
    case HiddenTreasureReleaseCount:
      return Sum(treasures.HiddenTreasureStatusDataList(), [](const auto& treasure) { return treasure->Has(); });
    case HiddenTreasureReinforceCount: return LevelsGained(treasures.HiddenTreasureStatusDataList());
    case CanningCount:
      return Sum(player.CanningController().CanningDataList(), [](const auto& can) { return can.second->Count(); });
    case Summon: {
      const auto draws = [this](MissionType machine) { return MachineOf(player, machine)->TotalCount(); };
      // The leading 1.0 turns the whole chain into double arithmetic, so three large counts cannot
      // overflow int before the cast.
      return SaturatingCast<int>(1.0 * draws(WeaponArmorSummon) + draws(SpecialMoveSummon) + draws(TacticsSummon));
    }
    case DailyQuest:
      return Sum(player.QuestDataController().DailyQuestDataList(),
                 [](const auto& quest) { return quest->IsReceive(); });
    case WeaponArmorLevelUp ... TacticsLevelUp:
      return Sum(LevelledFamilies(type),
                 [](auto* family) { return LevelsGained(family->LevelUpItemStatusDataList()); });
    // A highest level, not a count, so adding up what Watch reports for these kinds does not give
    // this figure.
    case GoldDungeonClearProgress ... BossRushDungeonClearProgress: return DungeonOf(player, type)->ClearMaxLevel();
  }
  // Reached only by a value that matches none of the cases, such as a number cast to the enum. It
  // reads as a kind without a figure.
  return {};
}

void GameProgress::Watch(MissionType type, const Object* owner, Action<int> onProgress) const {
  // An event without a number counts as one occurrence per raise. The callback is captured by copy
  // because the handler runs after Watch has returned.
  const auto each = [&](const Event<>& event) { event.Subscribe(owner, [onProgress] { onProgress(1); }); };
  const auto counted = [&](const Event<int>& event) { event.Subscribe(owner, onProgress); };

  const HiddenTreasureStatusController& treasures = player.HiddenTreasureStatusController();
  switch (type) {
    case None:
    case LoginCount: return;
    case StageProgress: return each(player.StageDataController().OnChangeStage);
    case HeroAttackLevel ... HeroSuperCriticalAttackRateLevel:
      return each(HeroStatusOf(player, type)->OnLevelUpCallback);
    case EnemyClash: return each(enemies.OnEnemyRemoved);
    case GoldDungeon ... ChallengeDungeon:
    case GoldDungeonClearProgress ... BossRushDungeonClearProgress:
      return counted(DungeonOf(player, type)->OnDungeonClear);
    case Comrade1Level ... Comrade10Level: return each(ComradeOf(player, type)->OnLevelUpCallback);
    case ComradeLevel:
      // Subscribes to the comrades in the list at this moment, closed ones included, so the list
      // has to be filled before the call.
      for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
        each(comrade->OnLevelUpCallback);
      }
      return;
    case AssauleLevel ... StrategyLevel: return each(PointFamilyOf(player, type)->OnItemPointLevelUp);
    case CollectorLevel: return each(treasures.OnCollectorLevelUp);
    case WeaponArmorSummon ... TacticsSummon: return counted(MachineOf(player, type)->OnLottery);
    // The signal comes from the ad manager, whereas Value reads the count kept by
    // BastetBenefitsController.
    case AdVideoCount: return each(Director::I().Ad().OnCompletedAdVideo);
    case KizunaboostReinforceCount: return each(player.KizunaBoostController().OnLevelUpCallback);
    case HiddenTreasureReleaseCount: return each(treasures.OnOpen);
    case HiddenTreasureReinforceCount: return each(treasures.OnLevelUp);
    case CanningCount: return each(player.CanningController().OnActive);
    case Summon:
      // The handler drops the machine and passes on only the number of draws, since this kind
      // counts them together.
      player.GachaDataController().OnLottery.Subscribe(owner, [onProgress](GachaType, int n) { onProgress(n); });
      return;
    case DailyQuest:
      // Each quest has its own event, so the daily quests must exist by now: one created later
      // would go unheard.
      for (const auto& quest : player.QuestDataController().DailyQuestDataList()) each(quest->OnGetReward);
      return;
    case WeaponArmorLevelUp ... TacticsLevelUp:
      // For WeaponArmorLevelUp this makes two subscriptions that feed the same callback.
      for (const auto* family : LevelledFamilies(type)) counted(family->OnLevelUp);
  }
}

}  // namespace Vessil::MainGame::Data
