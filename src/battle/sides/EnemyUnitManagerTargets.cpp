/*
 * Answers searches for targets among the living enemies. Queries for one target go through
 * `Nearest` and those for a group through `Living`, with a lambda that holds the query's own
 * measure or test. Both helpers ask `IsAlive` as well, so an enemy that has died but is still
 * listed is passed over.
 */
#include "battle/sides/EnemyUnitManager.h"

#include "battle/hits/AttackCollision.h"

namespace Vessil::MainGame::Battle {

namespace {

/// The first of the living with the least `measure`, if that is within `limit`.
EnemyUnit* Nearest(const std::vector<EnemyUnit*>& enemies, float limit, auto measure) {
  EnemyUnit* nearest = nullptr;
  for (EnemyUnit* enemy : enemies) {
    const float distance = measure(*enemy);
    // The first find may lie exactly on the limit, but a later one must be strictly nearer, so the
    // earlier wins a tie. With a limit of 5 and distances of 5, 3 and 3, the second enemy is
    // returned.
    if ((nearest ? distance < limit : distance <= limit) && enemy->IsAlive()) {
      nearest = enemy;
      limit = distance;
    }
  }
  return nearest;
}

UnitList Living(const std::vector<EnemyUnit*>& enemies, auto terms) {
  UnitList found;
  for (EnemyUnit* enemy : enemies) {
    if (terms(*enemy) && enemy->IsAlive()) found.push_back(enemy);
  }
  return found;
}

}  // namespace

SoldierUnitBase* EnemyUnitManager::GetLeaderUnit(Vec3 position, float targetDistance) const {
  return Nearest(aliveEnemyUnitList, targetDistance, [&](EnemyUnit& enemy) { return enemy.GetDistance(position); });
}

SoldierUnitBase* EnemyUnitManager::GetLeaderUnit(const SoldierUnitBase& soldierUnit, float targetDistance) const {
  return Nearest(aliveEnemyUnitList, targetDistance, [&](EnemyUnit& enemy) { return enemy.GetDistance(soldierUnit); });
}

UnitList EnemyUnitManager::GetRangeUnits(Vec3 position, float targetDistance) const {
  return Living(aliveEnemyUnitList, [&](EnemyUnit& enemy) { return enemy.GetDistance(position) <= targetDistance; });
}

UnitList EnemyUnitManager::GetRangeUnits(const SoldierUnitBase& soldierUnit, float targetDistance) const {
  return Living(aliveEnemyUnitList, [&](EnemyUnit& enemy) { return enemy.GetDistance(soldierUnit) <= targetDistance; });
}

UnitList EnemyUnitManager::GetStandStillUnitList() const {
  return Living(aliveEnemyUnitList, [](EnemyUnit& enemy) { return enemy.IsStandStill(); });
}

SoldierUnitBase* EnemyUnitManager::GetHitUnit(const AttackCollision& attackCollision) const {
  using Limits = std::numeric_limits<float>;
  return Nearest(aliveEnemyUnitList, Limits::max(), [&](EnemyUnit& enemy) {
    // Infinity lies beyond the limit of `max`, so a miss is not chosen even while nothing has been
    // found yet.
    if (!attackCollision.IsCollision(enemy.Collision())) return Limits::infinity();
    const Vec3 way = enemy.Position() - attackCollision.Position();
    // The squared distance on the ground gives the same order as the distance itself and needs no
    // root. Height is left out.
    return way.x * way.x + way.z * way.z;
  });
}

UnitList EnemyUnitManager::GetHitUnits(const AttackCollision& attackCollision) const {
  return Living(aliveEnemyUnitList, [&](EnemyUnit& enemy) { return attackCollision.IsCollision(enemy.Collision()); });
}

}  // namespace Vessil::MainGame::Battle
