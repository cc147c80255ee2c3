/*
 * Decides whether an unlock rule is met and calls back once it is. Both go through `Examine`,
 * which turns a rule into a yes or no and the events that may change it: `IsRelease` keeps the
 * answer and ignores the events, while `ReleaseCallback` subscribes to them if the answer is no. A
 * raised event only prompts a fresh `IsRelease`, so it need not mean that the rule is met. The
 * controllers must be filled first, since records are dereferenced as they are found.
 */
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::Data {

namespace {

/// The enumerator that lies as far from `firstTarget` as `type` does from `first`.
template <class Target>
Target Counterpart(ReleaseRequestType type, ReleaseRequestType first, Target firstTarget) {
  // Both enums must list their entries in the same order without gaps: three past `first` gives
  // three past `firstTarget`.
  return Target{static_cast<int>(firstTarget) + static_cast<int>(type) - static_cast<int>(first)};
}

/// Calls `visit` with whether the rule is met and with the events that can change that, so that each kind of rule is
/// described in one place.
void Examine(const PlayerDataManager& player, const ReleaseRule& rule, auto visit) {
  using enum ReleaseRequestType;
  const ReleaseRequestType type = rule.Type;
  const auto reaches = [&](auto figure) { return static_cast<float>(figure) >= rule.Value; };
  const auto family = [&](const LevelUpItemStatusController& items) {
    visit(reaches(items.ItemPointLevel()), items.OnItemPointLevelUp);
  };
  // The boost alone decides; the rule's value plays no part.
  const auto boost = [&](SpecialStatusType boostType) {
    const SpecialStatusData& data = *player.UserStatusManager().GetData(boostType);
    visit(data.IsActive(), data.OnChangeActive);
  };
  const auto countOf = [](const auto& list, auto has) {
    return std::ranges::count_if(list, [&](const auto& entry) { return std::invoke(has, *entry); });
  };
  HeroStatusController& hero = player.HeroStatusController();
  ComradeStatusController& comrades = player.ComradeStatusController();
  DungeonDataController& dungeons = player.DungeonDataController();

  // The three ranges rely on the order of the enumerators, and must return before the switch,
  // whose default would count them as met.
  if (type >= AttackLevel && type <= SuperCriticalAttackRateLevel) {
    const auto& status = hero.GetLevelUpData(Counterpart(type, AttackLevel, HeroStatusType::Attack));
    return visit(reaches(status.Level()), status.OnLevelUpCallback);
  }
  if (type >= GoldDungeonClear && type <= BossRushDungeonClear) {
    const auto& dungeon = *dungeons.GetStatusData(Counterpart(type, GoldDungeonClear, DungeonType::GoldDungeon));
    return visit(reaches(dungeon.ClearMaxLevel()), dungeon.OnDungeonClear);
  }
  if (type >= Comrade1Level && type <= Comrade12Level) {
    const auto& comrade = *comrades.GetComrade(Counterpart(type, Comrade1Level, ComradeType::Comrade1));
    return visit(reaches(comrade.Level()), comrade.OnLevelUpCallback);
  }

  switch (type) {
    case HeroLevel: return visit(reaches(hero.HeroLevel()), hero.OnHeroLevelUpCallback);
    case StageProgress: {
      const StageDataController& stages = player.StageDataController();
      return visit(reaches(stages.MaxStageId()), stages.OnStageClear);
    }
    case AssultLevel: return family(player.WeaponStatusController());
    case HeartLevel: return family(player.ArmorStatusController());
    case SmashLevel: return family(player.SpecialMoveStatusController());
    case StrategyLevel: return family(player.TacticsStatusController());
    case Comrade10Release: return boost(SpecialStatusType::Comrade10Release);
    case Comrade11Release: return boost(SpecialStatusType::Comrade11Release);
    case Comrade12Release: return boost(SpecialStatusType::Comrade12Release);
    case MissionProgress: {
      const MissionDataController& missions = player.MissionDataController();
      // Strictly above, unlike `reaches`: with a value of 5, mission number 5 is not enough but 6
      // is.
      return visit(static_cast<float>(missions.MissionNumber()) > rule.Value, missions.OnClearMission);
    }
    case ComradeCount:
      return visit(reaches(countOf(comrades.ComradeStatusDataList(), &ComradeStatusData::IsOpen)),
                   comrades.OnComradeOpen);
    case ChallengeDungeonDamage:
      // The value is widened here, since `reaches` would narrow the damage to float and might
      // round it up to the goal.
      return visit(dungeons.ChallengeDungeonHighestDamage() >= double{rule.Value},
                   dungeons.OnUpdateChallengeDungeonHighestDamage);
    case GuardianCount: {
      const GuardianStatusController& guardians = player.GuardianStatusController();
      return visit(reaches(countOf(guardians.GuardianStatusDataList(), &GuardianStatusData::Has)), guardians.OnHas);
    }
    // No event, since it only changes between two game scenes.
    case ReincarnationCount: return visit(reaches(player.ReincarnationController().ReincarnationCount()));
    case OpenLag: return visit(player.ResearchDataController().IsOpenLab(), player.ResearchDataController().OnOpenLag);
    case OpenTraining: {
      const TrainingDataController& training = player.TrainingDataController();
      return visit(training.IsOpenTraining(), training.OnOpenTraining);
    }
    case GetSacredTreasure: {
      const SacredTreasureStatusController& sacred = player.SacredTreasureStatusController();
      // A box still in the list counts as well as a treasure owned, so either event can be the one
      // that meets the rule.
      const bool hasAny = countOf(sacred.SacredTreasureStatusDataList(), &SacredTreasureStatusData::Has) > 0 ||
                          !sacred.SacredTreasureBoxList().empty();
      return visit(hasAny, sacred.OnHas, sacred.OnAddSacredBox);
    }
    case OpenRankingBattle:
      // The level to reach comes from the reincarnation controller, not from the rule.
      return visit(hero.HeroLevel() >= player.ReincarnationController().OpenRankingBattleHeroLevel(),
                   hero.OnLevelUpCallback);
    // A kind without a case counts as met from the start.
    default: return visit(true);
  }
}

}  // namespace

bool PlayerDataManager::IsRelease(const ReleaseRule& rule) const {
  bool result = false;
  Examine(*this, rule, [&](bool isMet, const auto&...) { result = isMet; });
  return result;
}

bool PlayerDataManager::IsReleaseAnd(std::span<const ReleaseRule> rules) const {
  return std::ranges::all_of(rules, [this](const ReleaseRule& rule) { return IsRelease(rule); });
}

bool PlayerDataManager::IsReleaseOr(std::span<const ReleaseRule> rules) const {
  // An empty list is not met here, but is met in `IsReleaseAnd`.
  return std::ranges::any_of(rules, [this](const ReleaseRule& rule) { return IsRelease(rule); });
}

void PlayerDataManager::ReleaseCallback(const ReleaseRule& rule, const Object* owner, Action<> callback) const {
  // An unmet rule that comes without events is dropped here, and its callback does not run.
  Examine(*this, rule, [&](bool isMet, const auto&... events) {
    if (isMet) return callback();
    // The handlers keep their own subscriber alive; dropping it ends them all, even within a raise under way.
    const auto listener = std::make_shared<std::optional<Object>>(std::in_place);
    // The rule is copied, as the caller's may be gone by then, and `life` can still be read once
    // the owner is not there.
    const Action<> check = [this, rule, listener, life = owner->Life(), callback] {
      // A dead owner falls through, so that its subscriptions are dropped without a callback.
      if (life->isAlive && !IsRelease(rule)) return;
      // Dropped before the callback, so that an event raised from there cannot run it twice.
      listener->reset();
      if (life->isAlive) callback();
    };
    (events.Subscribe(&**listener, check), ...);
  });
}

void PlayerDataManager::ReleaseCallback(std::span<const ReleaseRule> rules, const Object* owner,
                                        Action<> callback) const {
  // Each rule waits by itself: of two rules with one met, the callback runs now and again when the
  // other is met.
  for (const ReleaseRule& rule : rules) ReleaseCallback(rule, owner, callback);
}

}  // namespace Vessil::MainGame::Data
