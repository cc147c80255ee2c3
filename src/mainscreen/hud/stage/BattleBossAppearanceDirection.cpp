/*
 * Plays a boss's entrance together with its shadow and the treasure boxes. StartDirection plays
 * the main clip, fills in the boss, the boxes and, for a previous-life enemy, the weapon, and then
 * waits frame by frame until the clip is over. The clip steers the rest through events: one makes
 * the boss attack, the other tells the caller to fade the background. Boss and shadow get the same
 * skeleton, weapon and animations, but only the boss is tinted here.
 */
#include "mainscreen/hud/stage/BattleBossAppearanceDirection.h"

#include <algorithm>

#include "battle/units/HeroUnit.h"
#include "battle/units/attachments/PreviousLifeEnemyAttachment.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/AssetField.h"
#include "engine/base/Handle.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto Attack = "Attack", Run = "Run";
constexpr float SoundDelay = 0.2f;

}  // namespace

Task<> BattleBossAppearanceDirection::StartDirection(EnemyType enemyType, const SkeletonData* enemySkeletonData,
                                                     std::vector<RarityType> rarityTypeList,
                                                     Action<> onStartBackgroundFade) {
  const Handle<TrackEntry> entrance = appearanceDirection->Play("animation", false);
  entrance->OnEvent.Subscribe(this, [this, onStartBackgroundFade](TrackEntry&, const SkeletonEvent& event) {
    if (event.name == "EnemyAttackAnimation") EnemyAttackAnimation();
    if (event.name == "StartBackgroundFade") onStartBackgroundFade();
  });
  skeletonBoneFollower->Snap();
  // Starting from black, the boss is a silhouette whatever its tint, because the loop below
  // multiplies the two.
  color = Color::Black();
  GetNode().SetActive(true);
  ShowBoss(enemySkeletonData);
  ShowBoxes(std::move(rarityTypeList));

  const bool isPreviousLife = enemyType == EnemyType::PreviousLife;
  const Color tint = isPreviousLife ? PreviousLifeEnemyAttachment::UnitColor : Color::White();
  if (isPreviousLife) GivePreviousLifeWeapon();
  Director::I().Sound().PlayBattleSe(SeDefine::EnemyBossDirection, SoundDelay);

  // A fade that hides the entrance also stops its clip.
  while (entrance && !entrance->IsComplete() && IsActiveAndEnabled()) {
    enemySkeleton->SetColor(tint * color);
    co_await NextFrame();
  }
  // Hides the node only if the track still exists. A run whose track is gone leaves the node alone
  // and so can't hide a later entrance.
  if (entrance) GetNode().SetActive(false);
}

void BattleBossAppearanceDirection::ShowBoss(const SkeletonData* data) {
  for (SkeletonGraphic* view : {enemySkeleton, enemySkeletonShadow}) {
    view->SetData(data);
    if (data) view->Play(Run, true);
  }
  // Scales the boss so that the top of its collision box reaches enemyHeight: a top at 2 with a
  // UnitSize of 100 and a height of 300 gives 1.5. Without the box the scale is 1.
  const std::optional<Rect> body = enemySkeleton->Box("Collision");
  const float scale = body ? enemyHeight / (body->Max().y * enemySkeleton->UnitSize()) : 1;
  enemyFrame->SetScale(scale);
  // Whoever flies comes down into the middle of the band.
  const float center = enemySkeleton->BonePosition(enemySkeleton->FindBone("Center")).y;
  // Only ever lowers the boss: with a height of 300, a scale of 0.75 and a UnitSize of 100, a
  // center at 3 lies at 225, so the frame moves down by 75 to bring it to 150.
  enemyFrame->SetPosition({0, std::min(0.f, enemyHeight / 2 - center * enemySkeleton->UnitSize() * scale)});
}

// Boxes are filled in ascending order of RarityType and spare ones are hidden; rarities beyond the
// last box aren't shown. The bone list shares the index, so it must be at least as long as the box
// list.
void BattleBossAppearanceDirection::ShowBoxes(std::vector<RarityType> rarityTypeList) {
  std::ranges::sort(rarityTypeList);
  for (std::size_t i = 0; i < sacredTreasureBoxList.size(); ++i) {
    sacredTreasureBoxList[i]->GetNode().SetActive(i < rarityTypeList.size());
    if (i >= rarityTypeList.size()) continue;
    const int grade = SacredTreasureStatusController::TreasureBoxList.at(rarityTypeList[i]);
    sacredTreasureBoxList[i]->SetSprite(grade == 2 ? ultimateBox : grade == 1 ? epicBox : normalBox);
    sacredTreasureBoneList[i]->Snap();
  }
}

// Without a save or a matching weapon id, the boss keeps what its skeleton came with. It runs
// after ShowBoss, so that the sprite goes onto the new skeleton.
void BattleBossAppearanceDirection::GivePreviousLifeWeapon() {
  const auto& previousLife = playerDataManager->ReincarnationController().PreviousLifeDungeonSaveData();
  if (!previousLife) return;
  const auto& weapons = Director::I().MasterData().WeaponStatusMasterDataList();
  const auto weapon = std::ranges::find(weapons, previousLife->WeaponId, &WeaponStatusMasterData::Id);
  if (weapon == weapons.end()) return;

  const auto give = [this](const Sprite* sprite) {
    enemySkeleton->SetAttachment(HeroUnit::WeaponSlotName, sprite);
    enemySkeletonShadow->SetAttachment(HeroUnit::WeaponSlotName, sprite);
  };
  Director::I().Resource().LoadBattleWeapon(weapon->BattleFileName, Guard(this, give));
}

// The attack plays once, and its completion sends the view back to the run loop.
void BattleBossAppearanceDirection::EnemyAttackAnimation() {
  for (SkeletonGraphic* view : {enemySkeleton, enemySkeletonShadow}) {
    if (!view->Data()) continue;
    if (TrackEntry* attack = view->Play(Attack, false)) {
      attack->OnComplete.Subscribe(this, [view] { view->Play(Run, true); });
    }
  }
}

void BattleBossAppearanceDirection::Fields(FieldList& field) {
  field("skeletonBoneFollower", skeletonBoneFollower);
  field("appearanceDirection", appearanceDirection);
  field("enemySkeleton", enemySkeleton);
  field("enemySkeletonShadow", enemySkeletonShadow);
  field("enemyFrame", enemyFrame);
  field("enemyHeight", enemyHeight);
  field("sacredTreasureBoxList", sacredTreasureBoxList);
  field("sacredTreasureBoneList", sacredTreasureBoneList);
  field("normalBox", normalBox);
  field("epicBox", epicBox);
  field("ultimateBox", ultimateBox);
  field("color", color);
}

}  // namespace Vessil::MainGame::UI
