/*
 * Carries what the battle units share: movement, animation, blows, damage, recovery and death.
 * ObjectUpdate advances the skeleton, whose attack event leads through AttackEvent to the
 * subclass's Attack, while the end of each attack clip leads to AttackCycleEnded. Damage enters
 * through ReceaveAttack and ends in ReactToHit, which starts either the flash and buffs or the
 * death. Initialize has to follow the loading of the skeleton, because it subscribes to the clips
 * and caches bones. ClearContent drops those subscriptions, so a reused unit needs Initialize
 * again.
 */
#include "battle/units/SoldierUnitBase.h"

#include "battle/BattleUtility.h"
#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/field/Sorting.h"
#include "battle/hits/ShootObject.h"
#include "battle/objects/EffectManager.h"
#include "core/Director.h"
#include "core/utility/RandomEx.h"
#include "engine/field/SpriteRenderer.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Battle {

namespace {

/// Any faster and the swing could not be followed; the blows that this loses are dealt as extras.
constexpr float MaxAttackTimeScale = 5;
// Divided by MaxAttackTimeScale when used, which spaces the extra blows 0.01 seconds apart.
constexpr float ExtraBlowInterval = 0.05f;
constexpr float FlashAmount = 0.8f, FlashSeconds = 0.3f;

/// How much of the figure a flash covers. A whole party hits so often that a boss would otherwise never be seen.
Color FlashCover(Color color, float amount) { return color.WithAlpha(0.75f * amount * amount * amount); }

Vec3 ToField(Vec2 worldOffset) {
  return {worldOffset.x * FieldManager::ScreenToFieldPositionRate.x,
          worldOffset.y * FieldManager::ScreenToFieldPositionRate.y, 0};
}

}  // namespace

void SoldierUnitBase::Fields(FieldList& field) {
  ObjectBase::Fields(field);
  field("skeletonAnimation", skeletonAnimation);
  field("shadow", shadow);
}

void SoldierUnitBase::Initialize() {
  skeletonAnimation->SetType(BattleSkeletonAnimation::UpdateType::SelfUpdate);
  // Keeps a second Initialize from subscribing twice, which would double every blow.
  skeletonAnimation->ClearCallback();
  skeletonAnimation->EventCallback().Subscribe(this, [this](TrackEntry&, const SkeletonEvent& event) {
    if (event.name == AttackAnimationEventName) AttackEvent();
  });
  // Completion is reported for other clips as well, hence the check of the state.
  skeletonAnimation->CompleteCallback().Subscribe(this, [this] {
    if (state == UnitState::Attack) AttackCycleEnded();
  });
  BindSkeleton();

  // The sign of the x scale holds the facing, so only its size may enter the collision box.
  const float scale = std::abs(skeletonAnimation->GetNode().Scale().x);
  const Rect box = skeletonAnimation->GetCollision("Collision");
  collision.Initialize(Rect::FromCorners(box.Min() * scale, box.Max() * scale), MoveDirection() < 0,
                       SoldierParameter().IsFly());
  collision.SetPosition(Position());
  offset = collision.CollisionPosition() - Position();
  // The height is replaced by the middle of the body: a fly height of 2 and a body height of 1
  // give 2.5.
  offset.y = collision.FlyHeight() + collision.BodyHeight() / 2;

  shadow->SetSize(Vec2{box.width, box.width} * (scale * skeletonAnimation->GetStance().scale));
  UpdateShadowPosition();
  // Ticks take the same virtual path as blows, so a subclass's own ReceaveAttack applies to them
  // too.
  buffManager.Initialize([this](AttackRelay tick) { ReceaveAttack(tick); });
}

void SoldierUnitBase::BindSkeleton() {
  mainBone = skeletonAnimation->FindBone("Main");
  centerBone = skeletonAnimation->FindBone("Center");
  shootBone = skeletonAnimation->FindBone("Shoot");
  // AnimationUpdate recognises the attack by comparing against this pointer, so it must be fetched
  // again whenever the skeleton data changes.
  attackAnimation = skeletonAnimation->FindClip(AttackAnimationName);
}

void SoldierUnitBase::ClearContent() {
  GetNode().SetRotation(0);
  skeletonAnimation->ClearCallback();
  skeletonAnimation->State().ClearTracks();
  skeletonAnimation->SetFlash(Color::Clear());
  skeletonAnimation->SetColor(Color::White());
  skeletonAnimation->SetLayer(Sorting::Unit);
  ClearTint();
  OnReceaveDamageCallback.Clear();
  OnRecoveryCallback.Clear();
  OnSoldierDeadCallback.Clear();
  buffManager.Clear();
  fillColor = Color::White();
  // A full second is already counted, so the first recovery of a hurt unit does not have to wait.
  recoveryInterval = 1;
  flashTime = knockBack = surplusAttackCount = 0;
}

// Collision and drawing order are kept in step here; moving the unit by any way that bypasses this
// would leave them behind.
void SoldierUnitBase::SetPosition(Vec3 value) {
  ObjectBase::SetPosition(value);
  collision.SetPosition(value);
  skeletonAnimation->SetSortingOrder(Sorting::Order(value.z));
}

Vec3 SoldierUnitBase::AnimationCenter() const { return Position() + ToField(animationWorldOffset); }

Vec2 SoldierUnitBase::WorldCenter() const {
  return FieldManager::FieldToScreenPosition(Position()) + animationWorldOffset;
}

// The scale carries the facing in its sign, so the offset is mirrored along with the figure.
Vec2 SoldierUnitBase::BoneOffset(int bone) const {
  return skeletonAnimation->BonePosition(bone) * skeletonAnimation->GetNode().Scale();
}

Vec3 SoldierUnitBase::ShootPosition() const { return Position() + ToField(BoneOffset(shootBone)); }

// Hands the shot the gap between where the shooting bone is drawn and where it is reckoned to be,
// so that its picture leaves from the visible spot.
void SoldierUnitBase::ShowAsOwn(ShootObject& shot) const {
  const Vec2 start = BoneOffset(shootBone);
  shot.SetPictureOffset(skeletonAnimation->Drawn(start) - start);
}

void SoldierUnitBase::UpdateShadowPosition() {
  const Vec2 feet = skeletonAnimation->Drawn({BoneOffset(mainBone).x, 0});
  shadow->GetNode().SetPosition({feet.x, std::min(feet.y, 0.f)});
}

void SoldierUnitBase::ObjectUpdate() {
  const float deltaTime = BattleUtility::I()->Time().DeltaTime();
  // Animation and movement run on the unit's own time, while buffs, knock-back and recovery keep
  // to battle time. At a rate of 0.5, a step of 0.02 moves the unit by 0.01 but still uses up 0.02
  // of a buff; otherwise a slowing buff would prolong itself.
  const float unitTime = deltaTime * buffManager.GetUnitTimeRate();
  AnimationUpdate();
  UpdateShadowPosition();
  // Stands before the checks for life so that a death clip plays on.
  skeletonAnimation->Advance(unitTime);

  if (IsAlive()) buffManager.Update(deltaTime);
  if (!IsAlive()) return ClearTint();  // A burn or poison may just have killed it.
  skeletonAnimation->SetWash(buffManager.GetBuffColor().WithAlpha(buffManager.GetBuffColorAmount()));

  if (knockBack > 0) KnockBackUpdate(deltaTime);
  if (Position().y > 0) SetGravity(true);
  Movement(unitTime * MoveSpeedRate());
  // Landing ends the fall: the height is set to exactly 0 and the vertical speed is dropped, or
  // the unit would sink on.
  if (IsGravity() && Position().y <= 0) {
    SetGravity(false);
    SetPositionY(0);
    SetVelocityY(0);
  }
  UpdateOffset();
  RecoveryUpdate(deltaTime);
}

// Pushes towards negative x at a speed that fades in proportion to itself. With a speed of 10, a
// body height of 4 and a body size of 5, the fading rate is 1, so a step of 0.02 moves the unit by
// 0.2 and leaves a speed of 9.8.
void SoldierUnitBase::KnockBackUpdate(float deltaTime) {
  AddPositionX(-knockBack * deltaTime);
  // Big bodies come to rest sooner.
  knockBack -= std::min(collision.BodyHeight() * collision.BodySizeX() / 20, 5.f) * knockBack * deltaTime;
  // Fading by proportion only approaches zero, so the rest is cut off.
  if (knockBack < 0.1f) knockBack = 0;
}

void SoldierUnitBase::RecoveryUpdate(float deltaTime) {
  const SoldierParameterBase& parameter = SoldierParameter();
  if (parameter.IsMaxHitPoint()) return;
  recoveryInterval += deltaTime;
  if (recoveryInterval < 1) return;
  const NumeralEx recovery = parameter.HitPointRecovery();
  // The counter is not reset here, so a unit that gains recovery later is healed at once.
  if (recovery.Value() <= 0) return;
  recoveryInterval = 0;
  Recovery(recovery);
}

void SoldierUnitBase::Recovery(NumeralEx recoveryValue) {
  if (SoldierParameter().IsMaxHitPoint()) return;
  SoldierParameter().Recovery(recoveryValue);
  OnRecoveryCallback.Raise(recoveryValue);
}

void SoldierUnitBase::StartAnimation(UnitState unitState, bool loop, bool force) {
  if (unitState == state && !force) return;
  // Changed before the clip is looked up, so a skeleton without that clip still enters the state.
  state = unitState;
  const SkeletonClip* clip = skeletonAnimation->FindClip(state == UnitState::Dead     ? DeathAnimationName
                                                         : state == UnitState::Attack ? AttackAnimationName
                                                                                      : RunAnimationName);
  if (!clip) return;

  Face(Velocity().x >= 0 ? MoveDirection() : -MoveDirection());
  // Measured after Face, because turning mirrors the offset and would otherwise count as movement.
  const Vec2 before = BoneOffset(mainBone);
  if (state == UnitState::Dead) skeletonAnimation->State().ClearTracks();
  skeletonAnimation->State().SetAnimation(*clip, loop);
  // Poses the skeleton in the new clip without passing time, so that the main bone can be measured
  // again.
  skeletonAnimation->Advance(0);
  // A clip may carry the body away from the unit's position; the next one starts from where it got to.
  SetPosition(Position() + ToField(before - BoneOffset(mainBone)));
  UpdateOffset();
}

void SoldierUnitBase::Face(float direction) {
  Node& figure = skeletonAnimation->GetNode();
  figure.SetScale({std::copysign(figure.Scale().x, direction), figure.Scale().y});
}

void SoldierUnitBase::AnimationUpdate() {
  const TrackEntry* playing = skeletonAnimation->FirstItem();
  if (!playing || &playing->Clip() != attackAnimation) return skeletonAnimation->SetTimeScale(1);
  // The factor that makes one loop last 1 / AttackSpeed seconds: a clip of 0.5 seconds at speed 4
  // plays at 2 and takes 0.25. The uncapped value is kept, since AttackEvent works out the lost
  // blows from it.
  attackAnimationTimeScale = attackAnimation->duration * SoldierParameter().AttackSpeed();
  skeletonAnimation->SetTimeScale(std::min(attackAnimationTimeScale, MaxAttackTimeScale));
}

void SoldierUnitBase::StartAttack() {
  StartAnimation(UnitState::Attack, true);
  // Needs the attack clip to be playing already, and spares the swing a first step at the old
  // speed.
  AnimationUpdate();
}

void SoldierUnitBase::AttackEvent() {
  if (attackAnimationTimeScale > MaxAttackTimeScale) {
    surplusAttackCount += attackAnimationTimeScale / MaxAttackTimeScale - 1;
  }
  Attack();
  for (; surplusAttackCount >= 1; surplusAttackCount -= 1) {
    const float delay = std::floor(surplusAttackCount) * ExtraBlowInterval / MaxAttackTimeScale;
    // The unit may be gone or dead when the timer fires, hence the handle. Calling Attack rather
    // than AttackEvent keeps extras from earning further extras.
    const auto extraBlow = [unit = Handle<SoldierUnitBase>(this)] {
      if (unit && unit->IsAlive()) unit->Attack();
    };
    BattleUtility::I()->Time().SetTimer(delay, extraBlow, true);
  }
}

void SoldierUnitBase::SlashEffect(const SoldierUnitBase& target) const {
  EffectObject& slash = BattleUtility::I()->Effect().GetEffect(
      EffectType::SlashEffect, target.SortingOrder() + 1, target.SortingLayerName(), skeletonAnimation->TimeScale());
  slash.SetPosition(target.Center());
  slash.GetNode().SetScale({MoveDirection(), 1});
}

void SoldierUnitBase::PlaySlashSound() {
  constexpr SeDefine Sounds[] = {SeDefine::HeroAttack1, SeDefine::HeroAttack2, SeDefine::HeroAttack3};
  Director::I().Sound().PlayBattleSe(RandomEx::Select(Sounds));
}

void SoldierUnitBase::ShakeOnBlow() { BattleUtility::I()->Camera().Shake(0.1f, 0.05f); }

void SoldierUnitBase::ReceaveAttack(AttackRelay attackRelay) {
  if (!IsAlive()) return;
  SoldierParameter().Damage(attackRelay.GetDamage(SoldierParameter(), buffManager));
  ReactToHit(attackRelay);
}

// Also ends HeroUnit's own ReceaveAttack. The callback runs first and may itself change whether
// the unit lives, so life is checked only afterwards, and buffs start on survivors alone.
void SoldierUnitBase::ReactToHit(const AttackRelay& attackRelay) {
  ReceaveDamageCallback(attackRelay);
  if (IsAlive()) {
    Resist();
    buffManager.StartBuff(attackRelay);
  } else if (state != UnitState::Dead) {  // A listener may have struck the last blow itself.
    UnitDead();
  }
}

void SoldierUnitBase::UnitDead() {
  StartAnimation(UnitState::Dead, IsDeadAnimationLoop());
  ClearTint();
  // Raised last, when the state is already Dead, so a listener that strikes again cannot start a
  // second death.
  OnSoldierDeadCallback.Raise(*this);
}

void SoldierUnitBase::Resist() {
  flashTime = FlashSeconds;
  skeletonAnimation->SetFlash(FlashCover(fillColor, FlashAmount));
}

// Fades the flash over 0.3 seconds. FlashCover cubes the amount, so the cover drops quickly: from
// 0.384 at the hit to 0.048 at half time. The time is held at 0 or above, so the last pass sets
// the cover to exactly nothing.
void SoldierUnitBase::FrameUpdate() {
  if (flashTime <= 0) return;
  flashTime = std::max(flashTime - BattleUtility::I()->Time().SpeedUpDeltaTime(), 0.f);
  skeletonAnimation->SetFlash(FlashCover(fillColor, FlashAmount * flashTime / FlashSeconds));
}

}  // namespace Vessil::MainGame::Battle
