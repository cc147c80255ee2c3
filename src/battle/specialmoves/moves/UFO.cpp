/*
 * Sends a saucer to each target of the burst and ties its progress to the start clip.
 * UFOObject::Attack plays that clip, whose attack event calls LightUp for the single hit and whose
 * end calls Leave. Until then ObjectUpdate follows the target and reports how far the clip has
 * got.
 */
#include "battle/specialmoves/moves/UFO.h"

#include "ui/sound/SoundData.h"

namespace Vessil::MainGame::Battle {

void UFOInvocation::Action() {
  StartTargetedBurst(ShotCount() + (IsReinforce1() && IsEquipped(SpecialMoveType::Supernova) ? 2 : 0));
}

void UFOInvocation::LaunchAt(SoldierUnitBase* target) {
  const Vec3 point = target ? target->Position() : HeroUnit().Position() + Vec3{AttackRange(), 0, 0};
  auto& saucer = GetAttackObject<UFOObject>(IsReinforce2() ? 2.7f : 1);
  saucer.Attack(target, point.XY(), IsReinforce3(), AddRateList(saucer));
}

void UFOInvocation::Finished() {
  // The value is a percentage: 20 adds -0.2.
  if (IsReinforce4() && IsEquipped(SpecialMoveType::Meteor)) AddCoolTimeAmount(-Reinforce4Value() / 100);
}

void UFOObject::Attack(SoldierUnitBase* target, Vec2 position, bool isSpeedUp, Action<float> onUpdate) {
  targetUnit = target;
  updateCallback = std::move(onUpdate);
  appearanceSound = MoveTools::PlaySe(SeDefine::UFOAppearance);
  GetNode().SetScale(Vec2{MoveTools::RandomSign(), 1});
  SetPosition({position.x, position.y, 0});
  const auto strike = [this](const std::string& event) {
    if (event == "Attack") LightUp();
  };
  Play(isSpeedUp ? "Start2" : "Start", false, [this] { Leave(); }, strike);
}

void UFOObject::ObjectUpdate() {
  if (targetUnit) {
    SetPosition(targetUnit->Position());
    // Dropped after the position was taken, so the saucer stays where its target fell and plays on
    // to the end.
    if (!targetUnit->IsAlive()) targetUnit = nullptr;
  }
  updateCallback(ClipProgress());
  AdvanceSkeleton();
}

void UFOObject::LightUp() {
  if (appearanceSound) appearanceSound->Stop();
  MoveTools::PlaySe(SeDefine::UFOLightUp);
  if (!targetUnit || !targetUnit->IsAlive()) return;
  Hit(*targetUnit);
  MoveTools::Shake(0.03f, 0.3f);
}

void UFOObject::Leave() {
  // The callback is taken out before the last report, since the "End" clip starts again from zero
  // and ObjectUpdate would otherwise report that as progress.
  std::exchange(updateCallback, {})(1);
  MoveTools::PlaySe(SeDefine::UFOExit, 0.4f);
  PlayOneShot("End");
}

void UFOObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  appearanceSound = nullptr;
  updateCallback = {};
}

}  // namespace Vessil::MainGame::Battle
