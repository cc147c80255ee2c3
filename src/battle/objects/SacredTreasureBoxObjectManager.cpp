/*
 * Places a stage's chests shortly before the spot where hero and boss come into range of each
 * other, and later removes them. `SetSacredTreasureBox` works that spot out from both units'
 * positions, ranges and speeds, then scatters one chest for each id. `DisappearSacredBox` turns
 * the chests into canvas points by rarity and empties the field. `Initialize` has to run first,
 * and what it is given must outlive this object, which keeps bare pointers.
 */
#include "battle/objects/SacredTreasureBoxObjectManager.h"

#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "engine/field/Camera.h"
#include "rules/PlayerDataManager.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "rules/sacredtreasures/SacredTreasureStatusData.h"
#include "rules/stages/NormalBattleStageData.h"

namespace Vessil::MainGame::Battle {

namespace {

// One key for all chests, as they differ only in what `Set` gives them after they are taken.
constexpr int BoxKey = 0;
/// Field units from where the boss will stand, towards the hero.
constexpr float Setback = 15;
constexpr int Scatter = 20;

/// The boss's x once the two have walked into range of each other.
float MeetingPoint(const HeroUnit& hero, const EnemyUnit& boss) {
  // The longer range counts, because the gap is closed as soon as either can reach the other.
  const float reach = std::max(hero.HeroParameter().AttackRange(), boss.EnemyParameter().AttackRange());
  const float gap = std::abs(hero.Position().x - boss.Position().x) - reach;
  const float bossSpeed = boss.EnemyParameter().MoveSpeed();
  // Both walk towards each other, so their speeds add up. With the hero at 0 (range 30, speed 20)
  // and the boss at 200 (range 50, speed 10, direction -1), the gap is 150, the time 5 and the
  // result 150.
  const float time = gap / (hero.HeroParameter().MoveSpeed() + bossSpeed);
  return boss.Position().x + time * (boss.MoveDirection() * bossSpeed);
}

}  // namespace

void SacredTreasureBoxObjectManager::Initialize(const PlayerDataManager& player, const AllyUnitManager& allies,
                                                const EnemyUnitManager& enemies, const MoveCamera& camera) {
  playerDataManager = &player;
  allyUnitManager = &allies;
  enemyUnitManager = &enemies;
  moveCamera = &camera;
}

void SacredTreasureBoxObjectManager::SetSacredTreasureBox(const BattleStageData& battleStageData,
                                                          const EnemyGroupData& enemyGroupData) {
  const auto* stage = dynamic_cast<const NormalBattleStageData*>(&battleStageData);
  if (!stage || !enemyGroupData.IsBoss()) return;
  const auto& enemies = enemyUnitManager->EnemyUnitList();
  const auto boss =
      std::ranges::find_if(enemies, [](const EnemyUnit* each) { return each->EnemyParameter().IsBoss(); });
  if (boss == enemies.end()) return;

  const float baseX = MeetingPoint(*allyUnitManager->HeroUnit(), **boss) - Setback;
  for (const int id : stage->SacredBoxList()) {
    const SacredTreasureStatusData* treasure = playerDataManager->SacredTreasureStatusController().GetData(id);
    SacredTreasureBoxObject& box = GetObject(BoxKey);
    // An id without status data still gets a chest, with rarity `None`.
    box.Set(treasure ? treasure->Rarity() : RarityType::None);
    const float x = baseX + static_cast<float>(Random::Shared().Range(-Scatter, 0));
    // The depth is random too, with an upper bound 0.1 short of the boss's.
    box.SetPosition({x, 0, Random::Shared().Range(FieldManager::GameFieldSize.z / 10, (*boss)->Position().z - 0.1f)});
    sacredTreasureBoxObjectList.push_back(&box);
  }
}

OrderedMap<RarityType, std::vector<Vec2>> SacredTreasureBoxObjectManager::DisappearSacredBox() {
  OrderedMap<RarityType, std::vector<Vec2>> points;
  for (const SacredTreasureBoxObject* box : sacredTreasureBoxObjectList) {
    points[box->RarityType()].push_back(moveCamera->Selfcamera().WorldToCanvas(box->WorldPosition()));
  }
  // Comes after the loop, since it empties the list that the points are read from.
  Reflesh();
  return points;
}

void SacredTreasureBoxObjectManager::Reflesh() {
  sacredTreasureBoxObjectList.clear();
  AllReturn();
}

}  // namespace Vessil::MainGame::Battle
