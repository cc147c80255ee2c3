/*
 * Turns each hit's share of the enemy's full hit points into dropped pictures, thrown from the
 * middle of its posed body at random speeds and spins.
 */
#include "battle/units/attachments/ItemDropEnemyAttachment.h"

#include "battle/BattleUtility.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/units/EnemyUnit.h"
#include "engine/base/Random.h"

namespace Vessil::MainGame::Battle {

ItemDropEnemyAttachment::ItemDropEnemyAttachment(EnemyUnit& enemy, DropItemObject::ItemType itemType, int count)
    : enemyUnit(enemy), itemType(itemType), count(count), remainingCount(count) {
  enemy.OnReceaveDamageCallback.Subscribe(this, &ItemDropEnemyAttachment::Shed);
}

void ItemDropEnemyAttachment::Shed(const AttackRelay& hit) {
  // With a count of 10, a hit for a quarter of the hit points earns 2, and one for a twentieth
  // earns none. What rounding holds back stays in remainingCount and falls with the kill.
  const NumeralEx earned = NumeralEx::Floor(hit.Damage() / enemyUnit.EnemyParameter().MaxHitPoint() * count);
  // An overkill can earn more than is left, hence the cap.
  int dropped = static_cast<int>(NumeralEx::Min(earned, remainingCount));
  remainingCount -= dropped;
  // The kill adds three fifths, rounded up; in floats 100 * 0.6 would round up to 61.
  if (!enemyUnit.IsAlive()) dropped += (count * 3 + 4) / 5 + remainingCount;

  Random& random = Random::Shared();
  for (int i = 0; i < dropped; ++i) {
    const Vec3 velocity{random.Range(-30.f, 30.f), random.Range(-5.f, 85.f), random.Range(-30.f, 30.f)};
    BattleUtility::I()->BattleObject().GetBattleObject<DropItemObject>().SetDropItem(
        itemType, enemyUnit.AnimationCenter(), velocity, random.Range(-720.f, 720.f));
  }
}

}  // namespace Vessil::MainGame::Battle
