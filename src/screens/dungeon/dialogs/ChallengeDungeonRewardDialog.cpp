/*
 * Plays the challenge's result in two routines that start with the dialog's open action: one walks
 * the boss without end, the other waits, turns the items over and counts the damage up meanwhile.
 * OpenDialog stores the total first, as both the count and a skip read it later. The boss's
 * skeleton is loaded only while there is none, so later openings use the same one.
 */
#include "screens/dungeon/dialogs/ChallengeDungeonRewardDialog.h"

#include <algorithm>
#include <cmath>

#include "core/Director.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr float BounceTime = 0.33f, RevealDelay = 0.5f, WalkSpeed = 80, WalkRange = 205;

// Goes from the first dungeon level to its challenge content, then to the last enemy of the boss
// group, and so to that enemy's file. Each of these rows has to exist, since the results are
// dereferenced directly.
SkeletonName BossSkeletonName() {
  const auto& tables = Director::I().MasterData();
  const int contentId = tables.DungeonLevelMasterDataList().front().GetContentId(DungeonType::ChallengeDungeon);
  const auto content =
      std::ranges::find(tables.DungeonContentMasterDataList(), contentId, &DungeonContentMasterData::Id);
  const int enemyId = content->BossGroup.EnemyAppearanceDataList.back().EnemyId;
  return std::ranges::find(tables.EnemyStatusMasterDataList(), enemyId, &EnemyStatusMasterData::Id)->FolderFileName();
}

}  // namespace

// Ten items take 0.5 s, which is 0.17 s into the second bounce, so the count lasts 0.66 s. No
// items still give 0.33 s, so the routine never divides by zero.
float ChallengeDungeonRewardDialog::CountUpTime(int itemCount) {
  const float reveal = AnimationSpan * static_cast<float>(itemCount);
  return reveal + BounceTime - std::fmod(reveal, BounceTime);
}

void ChallengeDungeonRewardDialog::OpenDialog(const NumeralEx& damage, const std::vector<AddedItemData>& items) {
  totalDamage = damage;
  SetOpenAction([this, count = static_cast<int>(items.size())] {
    StartRoutine(EnemyMoveRoutine());
    StartRoutine(ChallengeDungeonResultAnimationRoutine(count));
  });
  OpenWith(items);
  scoreText->SetNumeral(0);
  if (!enemyAnimation->Data()) LoadEnemy();
}

void ChallengeDungeonRewardDialog::LoadEnemy() {
  Director::I().SkeletonDataAsset().LoadEnemySkeleton(
      BossSkeletonName(), Guard(this, [this](const SkeletonData* data) { SetSkeletonData(data); }));
}

void ChallengeDungeonRewardDialog::SetSkeletonData(const SkeletonData* data) {
  // Without data the skeleton stays unset, so the next opening tries to load it again.
  if (!data) return;
  SkeletonDataAssetInstance::Replace(*enemyAnimation, data);
  enemyAnimation->Play("Run", true);
  Utility::SetShadow(*enemyAnimation, *shadowImage);
}

Task<> ChallengeDungeonRewardDialog::EnemyMoveRoutine() {
  for (float direction = 1;; co_await NextFrame()) {
    Vec2 position = unitTransform->Position();
    // Multiplying by the direction lets one test serve both ends: -206 on the way left gives 206,
    // beyond 205, so the boss is put back to -205 and turned.
    if (position.x * direction > WalkRange) {
      position.x = WalkRange * direction;
      direction = -direction;
    }
    position.x += Time::Delta() * WalkSpeed * direction;
    unitTransform->SetPosition(position);
    unitTransform->SetScale({direction, 1});
  }
}

Task<> ChallengeDungeonRewardDialog::ChallengeDungeonResultAnimationRoutine(int itemCount) {
  co_await WaitRealSeconds(RevealDelay);
  StartReveal();
  scoreAnimator->Play("Bound");
  const float duration = CountUpTime(itemCount);
  for (float timer = 0; timer < duration; co_await NextFrame()) {
    timer += Time::Delta();
    scoreText->SetNumeral(totalDamage * Clamp01(timer / duration));
  }
  ShowTotal();
}

void ChallengeDungeonRewardDialog::ShowTotal() {
  scoreText->SetNumeral(totalDamage);
  scoreAnimator->Play("Stay");
}

void ChallengeDungeonRewardDialog::SkipAnimation() {
  // Has to come first: a skip during the opening delay would otherwise be followed by a second
  // reveal, and a later one by the count writing over the total.
  StopAllRoutines();
  ShowTotal();
  DungeonRevealDialog::SkipAnimation();
}

void ChallengeDungeonRewardDialog::Fields(FieldList& field) {
  DungeonRevealDialog::Fields(field);
  field("unitTransform", unitTransform);
  field("shadowImage", shadowImage);
  field("enemyAnimation", enemyAnimation);
  field("scoreText", scoreText);
  field("scoreAnimator", scoreAnimator);
}

}  // namespace Vessil::MainGame::UI
