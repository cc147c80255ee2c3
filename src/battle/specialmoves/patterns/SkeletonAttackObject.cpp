/*
 * Gives attack objects their shared tools: playing clips, striking what they touch, and handling
 * the shadow. Clips run on the time that AdvanceSkeleton feeds them, and their events and endings
 * drive the object, so one that overrides ObjectUpdate must still advance the skeleton.
 * ClearContent undoes what a run changed, so that the next one starts from the same state.
 */
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

#include "battle/field/FieldManager.h"
#include "battle/units/SoldierUnitBase.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

void SkeletonAttackObject::Fields(FieldList& field) {
  AttackObjectBase::Fields(field);
  field("skeletonAnimation", skeletonAnimation);
  field("opacity", opacity);
  field("shadow", shadow, Optional{});
}

void SkeletonAttackObject::OriginalInitialize() {
  // The other methods use the skeleton without a null check, so a template without one is refused
  // here.
  if (!skeletonAnimation) throw std::logic_error("AttackObjects.xml lacks " + GetNode().Name());
  skeletonAnimation->SetType(BattleSkeletonAnimation::UpdateType::SelfUpdate);
}

void SkeletonAttackObject::ObjectUpdate() {
  AttackObjectBase::ObjectUpdate();
  AdvanceSkeleton();
}

void SkeletonAttackObject::ClearContent() {
  AttackObjectBase::ClearContent();
  skeletonAnimation->State().ClearTracks();
  skeletonAnimation->SetAlpha(opacity);
  skeletonAnimation->SetTimeScale(1);
  if (shadow) shadow->GetNode().SetActive(true);
  hitSoldierNumberList.clear();
}

void SkeletonAttackObject::Play(std::string_view clip, bool isLoop, Action<> onComplete,
                                MoveTools::ClipEventAction onEvent) {
  MoveTools::PlayClip(*skeletonAnimation, clip, isLoop, std::move(onComplete), std::move(onEvent));
}

void SkeletonAttackObject::PlayOneShot(std::string_view clip) {
  const auto strike = [this](const std::string& event) {
    if (event == "Attack") OnAttackEvent();
  };
  Play(clip, false, [this] { Destroy(); }, strike);
}

float SkeletonAttackObject::ClipProgress() const {
  const TrackEntry* entry = skeletonAnimation->FirstItem();
  // With no clip playing, the progress counts as complete.
  return entry ? entry->TrackTime() / entry->AnimationEnd() : 1;
}

void SkeletonAttackObject::FitLoops(std::string_view startClip, std::string_view loopClip, float seconds) {
  if (seconds <= 0) return;
  const float start = skeletonAnimation->FindClip(startClip)->duration;
  const float loop = skeletonAnimation->FindClip(loopClip)->duration;
  // Rounds to the nearest whole number of loops, then alters the speed to make up the difference.
  // A start of 0.5 s and a loop of 1 s in 2.8 s give 2 loops, 2.5 s of clip, at a speed of about
  // 0.89. If the time is shorter than the start clip, there are no loops and that clip is sped up
  // to fit.
  const int loops = std::max(RoundToInt((seconds - start) / loop), 0);
  skeletonAnimation->SetTimeScale((start + loop * static_cast<float>(loops)) / seconds);
}

void SkeletonAttackObject::Hit(SoldierUnitBase& unit, float rate) {
  // A copy, so that the rate applies to this hit and does not build up in the object's own
  // parameter.
  class AttackParameter scaled = AttackParameter();
  scaled.AddAttackRate(rate);
  MoveTools::Hit(unit, scaled);
}

UnitList SkeletonAttackObject::HitAll() {
  UnitList units = GetHitUnits();
  for (SoldierUnitBase* unit : units) Hit(*unit);
  return units;
}

UnitList SkeletonAttackObject::TakeNewHitUnits() {
  UnitList units = GetHitUnits();
  std::erase_if(units, [this](const SoldierUnitBase* unit) {
    return std::ranges::find(hitSoldierNumberList, unit->Number()) != hitSoldierNumberList.end();
  });
  // Units are marked as they are handed out, so the caller has to deal with all of them now; they
  // will not be given again.
  for (const SoldierUnitBase* unit : units) hitSoldierNumberList.push_back(unit->Number());
  return units;
}

void SkeletonAttackObject::GroundShadow(float offset) {
  // The shadow moves in the object's scaled space, so the height is divided by the scale: 30
  // screen units at a scale of 2 become 15. Set the scale before calling this, and call it only
  // with a shadow present.
  const float height = Position().y * FieldManager::FieldToScreenPositionRate.y / GetNode().Scale().y;
  shadow->GetNode().SetPosition({shadow->GetNode().Position().x, offset - height});
}

Task<> SkeletonAttackObject::Fade(float from, float to, float seconds, Action<float> apply, Action<> onComplete) {
  for (float elapsed = 0; elapsed < seconds; elapsed += MoveTools::SpeedUpDeltaTime()) {
    apply(Lerp(from, to, elapsed / seconds));
    co_await NextFrame();
  }
  // The loop stops short of the end, so the exact final value is set here. With zero seconds the
  // loop is skipped, and with it the division.
  apply(to);
  onComplete();
}

}  // namespace Vessil::MainGame::Battle
