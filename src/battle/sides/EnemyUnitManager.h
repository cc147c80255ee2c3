#pragma once

#include <map>
#include <span>
#include <vector>
#include "battle/Forward.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "core/utility/ObjectManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/EnemyStatusMasterData.h"
#include "rules/BattleSides.h"
#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame::Battle {

/// The enemy's side. It turns waves into enemies ahead of the hero, steps them, pays for each that falls and says when
/// the last has. It also keeps the skeletons of the stage's kinds of enemy loaded.
class EnemyUnitManager : public ObjectManager<EnemyUnit, int>, public ISoldierUnitManager, public IEnemySide {
 public:
  void Initialize(ISoldierUnitManager& opponent, PlayerDataManager& player, BattleUIManager& battleUI,
                  MoveCamera& camera);

  /// Queues the skeletons for the next load. `isRelease` lets a full cache drop those that the stage does not need.
  void RegisterEnemySkeletonData(const BattleStageData& battleStageData, std::span<const int> enemyIdList,
                                 bool isRelease);
  /// Once the skeletons have loaded.
  void CreateOriginalEnemy(std::span<const int> enemyIdList);
  /// Null if it is not loaded.
  const SkeletonData* GetEnemySkeletonData(const SkeletonName& name) const;

  /// `enemyPosition` is the x that the wave's distances count from.
  void StartSummonEnemy(const BattleStageData& battleStageData, const EnemyGroupData& enemyGroupData,
                        float enemyPosition);
  EnemyUnit& SummonEnemy(int enemyId, EnemyGrade enemyGrade, EnemyType enemyType, float x, float z,
                         const NumeralEx& hitPointRate, const NumeralEx& attackRate,
                         const std::vector<BuffType>& buffTypeList = {});
  void SetMoveSpeedRate(float rate);

  void ObjectUpdate();
  /// Takes every enemy away, with no death, event or reward.
  void Reflesh();

  /// The living, in the order summoned.
  const std::vector<EnemyUnit*>& EnemyUnitList() const { return aliveEnemyUnitList; }

  const UnitList& SoldierUnitList() const override { return soldierUnitList; }
  bool IsExistUnit() const override { return !aliveEnemyUnitList.empty(); }
  UnitList GetStandStillUnitList() const override;
  SoldierUnitBase* GetLeaderUnit(Vec3 position, float targetDistance) const override;
  SoldierUnitBase* GetLeaderUnit(const SoldierUnitBase& soldierUnit, float targetDistance) const override;
  UnitList GetRangeUnits(Vec3 position, float targetDistance) const override;
  UnitList GetRangeUnits(const SoldierUnitBase& soldierUnit, float targetDistance) const override;
  SoldierUnitBase* GetHitUnit(const AttackCollision& attackCollision) const override;
  UnitList GetHitUnits(const AttackCollision& attackCollision) const override;

  /// A dead enemy is about to go back to its pool.
  Event<EnemyUnit&> OnDisappearUnit;
  Event<> OnAllDeadCallback;

 protected:
  void CreateOriginalCallback(EnemyUnit& original, const int& enemyId) override;

 private:
  /// Throws for an id that the table lacks.
  const EnemyStatusMasterData& KindOf(int enemyId) const;
  void EnemyDead(EnemyUnit& enemy);
  void EnemyDisappear(EnemyUnit& enemy);
  /// At the death, since the field may be cleared before the body has vanished.
  void PayKillReward(const EnemyUnit& enemy) const;
  void ReleaseEnemyData(const SkeletonName& name);

  ISoldierUnitManager* opponentUnitManager = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  BattleUIManager* battleUIManager = nullptr;
  MoveCamera* moveCamera = nullptr;
  const HeroNormalStatusData* enemyMoveSpeedData = nullptr;
  std::map<int, EnemyStatusMasterData> enemyStatusMasterDataList;
  std::map<SkeletonName, std::shared_ptr<const SkeletonData>> loadSkeletonDataList;  ///< Private copies.
  std::vector<EnemyUnit*> enemyUnitList;                                             ///< With the dying.
  std::vector<EnemyUnit*> aliveEnemyUnitList;
  UnitList soldierUnitList;                 ///< The living again, as the other side sees them.
  std::vector<Handle<EnemyUnit>> updating;  ///< Kept only to spare allocations.
  int number = 100;
};

}  // namespace Vessil::MainGame::Battle
