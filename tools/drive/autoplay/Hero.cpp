#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

/// About what a held button buys between two turns.
constexpr int LevelsPerTurn = 100;
/// The player saves up for something that costs no more than this many attack levels.
constexpr int SavingPatience = 100;

/// A level is worth `weight` times the share by which it raises `floor` plus the status.
struct Taste {
  HeroStatusType type;
  MissionType mission;
  float weight, floor;
};

constexpr Taste Tastes[] = {
    {HeroStatusType::Attack, MissionType::HeroAttackLevel, 1, 0},
    {HeroStatusType::HitPoint, MissionType::HeroHitPointLevel, 0.6f, 0},
    {HeroStatusType::HitPointRecovery, MissionType::HeroHitPointRecoveryLevel, 0.2f, 0},
    {HeroStatusType::AttackSpeed, MissionType::HeroAttackSpeedLevel, 0.6f, 0},
    {HeroStatusType::CriticalRate, MissionType::HeroCriticalRateLevel, 1, 100},
    {HeroStatusType::CriticalAttack, MissionType::HeroCriticalAttackRateLevel, 0.5f, 0},
    {HeroStatusType::SuperCriticalRate, MissionType::HeroSuperCriticalRateLevel, 1, 100},
    {HeroStatusType::SuperCriticalAttack, MissionType::HeroSuperCriticalAttackRateLevel, 0.5f, 0},
    {HeroStatusType::GuardianAttack, MissionType::None, 0.2f, 0},
};
constexpr float MissionWeight = 10;

HeroLevelUpStatusData* BestBuy(const Turn& turn) {
  HeroLevelUpStatusData* best = nullptr;
  NumeralEx lowestCost;
  const MissionType errand = turn.Errand();
  for (const Taste& taste : Tastes) {
    HeroLevelUpStatusData& status = turn.player.HeroStatusController().GetLevelUpData(taste.type);
    if (!status.IsOpen() || status.IsLevelMax()) continue;
    const float weight = errand != MissionType::None && errand == taste.mission ? MissionWeight : taste.weight;
    const double worth = weight * status.MasterData().RisingValue / (taste.floor + status.BaseValue());
    if (const NumeralEx cost = status.Gold() / worth; !best || cost < lowestCost) {
      best = &status;
      lowestCost = cost;
    }
  }
  return best;
}

/// The gold to keep for a comrade who is for sale, or for the previous life's dungeon.
NumeralEx Savings(const PlayerDataManager& player) {
  const NumeralEx reach = player.HeroStatusController().GetLevelUpData(HeroStatusType::Attack).Gold() * SavingPatience;
  NumeralEx savings;
  const auto wishFor = [&](const NumeralEx& price) { savings += price <= reach ? price : NumeralEx(); };
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    if (!comrade->IsLock() && !comrade->IsOpen()) wishFor(comrade->ReleaseUseGold());
  }
  if (const auto& lives = player.ReincarnationController(); lives.IsReleaseMemoryOfPreviousLifeDungeon()) {
    wishFor(lives.GetPreviousLifeDungeonChallengeUseGold());
  }
  return savings;
}

}  // namespace

void RaiseHero(const Turn& turn) {
  const NumeralEx savings = Savings(turn.player);
  for (int bought = 0; bought < LevelsPerTurn; ++bought) {
    HeroLevelUpStatusData* status = BestBuy(turn);
    if (!status || turn.Count(ItemType::Gold) < savings + status->Gold()) break;
    if (!turn.Item(ItemType::Gold).Use(status->Gold())) break;
    status->LevelUp();
  }

  HeroStatusController& hero = turn.player.HeroStatusController();
  while (hero.IsBrillianceAttackOpen() &&
         turn.Item(ItemType::BoiledMackerel).Use(HeroStatusController::BrillianceAttackLevelUpUseMackerel)) {
    hero.BrillianceAttackLevelUp();
    turn.journal.First("brilliance");
  }
}

}  // namespace Drive::Autoplay
