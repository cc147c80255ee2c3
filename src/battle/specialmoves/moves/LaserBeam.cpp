/*
 * Summons a machine that releases a beam, and ties the invocation's progress to the beam's
 * remaining time. Animation events drive it: the machine's Attack event calls Fire, the beam's
 * start event begins AttackRoutine, and the end event in the last clip stops the hits. The routine
 * reports the seconds left through a callback, from which the invocation updates its attack amount
 * and learns when to dismiss the machine.
 */
#include "battle/specialmoves/moves/LaserBeam.h"

#include <map>

#include "battle/clock/BattleWaits.h"
#include "battle/field/FieldManager.h"
#include "engine/assets/AssetField.h"
#include "ui/sound/SoundData.h"

namespace Vessil::MainGame::Battle {

void LaserBeamInvocation::Action() {
  const SoldierUnitBase* target = GetLeaderUnit();
  const Vec3 hero = HeroUnit().Position();
  MoveTools::PlaySe(SeDefine::LaserBeamMachineAppearance);
  SpecialMoveSummonUnit& unit = Summon(IsTransform() ? UnitType::RailgunMachine : UnitType::LaserBeamMachine,
                                       {hero.x - 15, hero.y, target ? target->Position().z : hero.z});
  const auto fire = [this, time = Duration()](const std::string& event) {
    if (event == "Attack") Fire(time);
  };
  // The completion callback holds a reference to the unit, so the unit has to outlive its Start
  // clip.
  unit.SetAnimation("Start", false, true, [&unit] { unit.SetAnimation("Roop", true, false); }, ForThisRun(fire));
}

void LaserBeamInvocation::Fire(float time) {
  const auto countDown = [this, time](float timeLeft) {
    if (timeLeft <= 0) return Finish();
    SetAttackAmount(timeLeft / time);
  };
  const float scale = (IsReinforce1() ? 1.8f : 1) * (IsTransform() ? 2.4f : 1);
  GetAttackObject<LaserBeamObject>(IsTransform() ? TransValueRate() * 25 : 1)
      .Attack(Muzzle(), time, scale, IsReinforce3() ? 1.03f : 1, IsTransform(), ForThisRun(countDown));
}

void LaserBeamInvocation::Finish() {
  MoveTools::PlaySe(SeDefine::LaserBeamMachineExit);
  Dismiss("End");
  EndAction();
  if (IsReinforce2()) AddCoolTimeAmount(0.2f);
}

void LaserBeamObject::Fields(FieldList& field) {
  SkeletonAttackObject::Fields(field);
  field("laserBeamData", laserBeamData);
  field("railgunData", railgunData);
}

void LaserBeamObject::Attack(Vec3 position, float time, float scale, float damageUpRate, bool isRailgun,
                             Action<float> updateCallback) {
  // The data comes first, because the bone index and the box below are looked up in the chosen
  // skeleton.
  skeletonAnimation->SetData(isRailgun ? railgunData : laserBeamData);
  laserBone = skeletonAnimation->FindBone("EF");

  // The box takes in the glow, of which this share is the beam itself.
  const Rect box = skeletonAnimation->GetCollision("Collision");
  const float coreShare = isRailgun ? 2.f / 3 : 4.f / 7;
  // A box 0.7 high with a share of 4 / 7 has a beam of 0.4, so at scale 1 the node is scaled by
  // 0.2 / 0.4 = 0.5.
  GetNode().SetScale(ScreenLaserBeamSize / (box.height * coreShare) * scale);

  const float length = box.width * FieldManager::ScreenToFieldPositionRate.x * scale;
  const float thickness = ScreenLaserBeamSize * scale * FieldManager::ScreenToFieldPositionRate.y;
  AttackFieldCollision beam(length, thickness, length / 2, 0, thickness, -thickness / 2);
  beam.SetHeightCheck(true);
  SetCollision(beam);
  SetPosition(position);

  shadow->SetSize({box.width, 0});
  shadow->GetNode().SetPosition({box.Center().x, 0});
  GroundShadow();

  // Copies its values, since the event can fire after Attack has returned.
  const auto switchOn = [=, this](const std::string& event) {
    if (event == EventNameAttackStart) StartRoutine(AttackRoutine(time, damageUpRate, updateCallback));
  };
  Play(AnimationNameStart, false, [this] { Play(AnimationNameLoop, true); }, switchOn);
}

Task<> LaserBeamObject::AttackRoutine(float timer, float damageUpRate, Action<float> updateCallback) {
  soundData = MoveTools::PlaySe(SeDefine::LaserBeamLoop, 0, true);
  // The last clip starts early by this much, so that the beam stops hitting just as its time runs out.
  const float endTime = skeletonAnimation->FindClip(AnimationNameEnd)->FindEvent(EventNameAttackEnd)->time;
  std::map<int, float> rateByUnit;
  // Starting at a full interval gives a hit on the first step; later the remainder is carried
  // over, so uneven frames do not slow the ticks.
  float attackTime = TickInterval;
  bool isEndAnimation = false;

  for (isCollision = true; isCollision; co_await WaitForBattleUpdate::Wait()) {
    timer -= MoveTools::SpeedUpDeltaTime();
    attackTime += MoveTools::SpeedUpDeltaTime();
    updateCallback(timer);

    if (attackTime >= TickInterval) {
      attackTime -= TickInterval;
      for (SoldierUnitBase* unit : GetHitUnits()) {
        // A unit keeps its rate even if it leaves the beam for some ticks. With 1.03 its hits go
        // 1, 1.03, 1.0609.
        float& rate = rateByUnit.try_emplace(unit->Number(), 1).first->second;
        Hit(*unit, rate);
        rate *= damageUpRate;
      }
      MoveTools::Shake(0.2f, 0.01f);
    }
    // With the event 0.3 seconds into the clip, a beam of 5 seconds starts the clip after about
    // 4.7.
    if (!isEndAnimation && timer <= endTime) {
      isEndAnimation = true;
      Play(AnimationNameEnd, false, {}, [this](const std::string& event) {
        if (event == EventNameAttackEnd) isCollision = false;
      });
    }
  }

  StopSound();
  updateCallback(0);
  while (ClipProgress() < 1) co_await WaitForBattleUpdate::Wait();
  Destroy();
}

void LaserBeamObject::ObjectUpdate() {
  SkeletonAttackObject::ObjectUpdate();
  const float thickness = skeletonAnimation->BoneTransform(laserBone).yAxis.y;
  // A negative bone axis counts as 0, so the shadow does not get a negative height.
  shadow->SetSize({shadow->Size().x, std::max(thickness, 0.f) / 2});
}

void LaserBeamObject::StopSound() {
  // The handle is emptied first, so a second call does nothing: both the routine and Disabled come
  // here.
  if (const auto sound = std::exchange(soundData, nullptr)) sound->Stop();
}

}  // namespace Vessil::MainGame::Battle
