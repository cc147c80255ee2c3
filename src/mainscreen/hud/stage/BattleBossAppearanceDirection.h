#pragma once

#include <vector>

#include "core/define/EnemyType.h"
#include "core/define/RarityType.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The cut-scene before a boss: a band sweeps over the field, and the boss runs into it as a silhouette that then
/// lights up, followed by the sacred boxes that it will drop.
class BattleBossAppearanceDirection : public Component {
 public:
  void Initialize(const PlayerDataManager& playerData) { playerDataManager = &playerData; }

  /// Ends with the entrance hidden.
  Task<> StartDirection(EnemyType enemyType, const SkeletonData* enemySkeletonData,
                        std::vector<RarityType> rarityTypeList, Action<> onStartBackgroundFade);

  void Fields(FieldList& field) override;

 private:
  void ShowBoss(const SkeletonData* data);
  void ShowBoxes(std::vector<RarityType> rarityTypeList);
  void GivePreviousLifeWeapon();
  void EnemyAttackAnimation();

  BoneFollower* skeletonBoneFollower = nullptr;
  SkeletonGraphic* appearanceDirection = nullptr;
  SkeletonGraphic* enemySkeleton = nullptr;
  SkeletonGraphic* enemySkeletonShadow = nullptr;
  Node* enemyFrame = nullptr;  ///< Holds both views, and is scaled so that any boss is `enemyHeight` high.
  float enemyHeight = 0;
  std::vector<Image*> sacredTreasureBoxList;
  std::vector<BoneFollower*> sacredTreasureBoneList;
  const Sprite* normalBox = nullptr;
  const Sprite* epicBox = nullptr;
  const Sprite* ultimateBox = nullptr;
  Color color;  ///< Multiplies the boss's tint; the entrance's animator brings it up from black.
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
