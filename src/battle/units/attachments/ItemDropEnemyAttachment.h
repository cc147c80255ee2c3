#pragma once

#include "battle/Forward.h"
#include "battle/objects/DropItemObject.h"
#include "battle/units/attachments/EnemyAttachment.h"

namespace Vessil::MainGame::Battle {

/// An enemy that sheds `count` pictures of loot as its hit points fall, and a burst more when it dies.
class ItemDropEnemyAttachment final : public EnemyAttachment {
 public:
  ItemDropEnemyAttachment(EnemyUnit& enemy, DropItemObject::ItemType itemType, int count);

 private:
  void Shed(const AttackRelay& hit);

  EnemyUnit& enemyUnit;
  DropItemObject::ItemType itemType;
  int count, remainingCount;
};

}  // namespace Vessil::MainGame::Battle
