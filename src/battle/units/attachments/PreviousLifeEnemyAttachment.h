#pragma once

#include <vector>

#include "battle/Forward.h"
#include "battle/units/ILeaderUnit.h"
#include "battle/units/attachments/EnemyAttachment.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/save/records/PreviousLifeSaveData.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"
#include "engine/task/Task.h"

namespace Vessil::MainGame::Battle {

/// The hero of the previous life as a boss: it carries the weapon of that life and leads its comrades, with whom it
/// shares its attack. They wear the copies of their skeletons that the enemies' side has loaded.
class PreviousLifeEnemyAttachment final : public EnemyAttachment, public ILeaderUnit {
 public:
  static constexpr Color UnitColor = Color::FromRgb(0x5782D9);

  PreviousLifeEnemyAttachment(EnemyUnit& enemy, const EnemyUnitManager& enemies, ISoldierUnitManager& opponents,
                              const WeaponStatusController& weapons, const PreviousLifeDungeonSaveData& life);
  ~PreviousLifeEnemyAttachment() override { DestroyComrades(); }

  static std::vector<SkeletonName> GetSkeletonFileNameList(const PreviousLifeDungeonSaveData& life);

  const SoldierUnitBase& Body() const override;
  bool IsStageMovement() const override;
  SoldierUnitBase* TargetUnit() override;
  ISoldierUnitManager& OpponentUnitManager() const override { return opponentUnitManager; }

  void Update() override;
  void Clear() override;

 private:
  void LoadWeapon(int weaponId);
  void SummonComrade(const PreviousLifeDungeonComradeSaveData& comrade, const EnemyUnitManager& enemies,
                     NumeralEx hitPointRate, NumeralEx attackRate);
  Task<> FallWithBoss();
  void DestroyComrades();

  EnemyUnit& enemyUnit;
  ISoldierUnitManager& opponentUnitManager;
  const WeaponStatusController& weaponStatusController;
  Handle<SoldierUnitBase> targetUnit;
  std::vector<Handle<EnemyComradeUnit>> enemyComradeUnitList;
  std::string weaponFileName;
  const Sprite* weaponSprite = nullptr;
};

}  // namespace Vessil::MainGame::Battle
