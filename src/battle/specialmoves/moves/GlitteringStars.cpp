/*
 * Runs a swarm of stars that fade in one after another, wait in the sky and fly at the leading
 * enemy in range. The invocation ends its action at once, so the swarm object handles the rest
 * alone. In a frame it follows the camera, launches and shows at most one star, then steps the
 * active ones, whose status decides what they do. Spent stars go back to a pool, and the object
 * destroys itself when the last is retired.
 */
#include "battle/specialmoves/moves/GlitteringStars.h"

#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "engine/base/Random.h"
#include "engine/field/SmoothMotion.h"
#include "engine/field/SortingGroup.h"
#include "engine/field/TrailRenderer.h"

namespace Vessil::MainGame::Battle {

void GlitteringStarsInvocation::Action() {
  GetAttackObject<GlitteringStarsObject>().Attack(HeroUnit(), AttackRange(), ShotCount());
  EndAction();
}

void Star::Fields(FieldList& field) {
  field("starAnimation", starAnimation);
  field("trailRenderer", trailRenderer);
  field("sortingGroup", sortingGroup);
  field("motion", motion);
}

void Star::Prepare(Node& sky) {
  status = StarStatus::None;
  GetNode().SetParent(sky, false);
  GetNode().SetPosition({static_cast<float>(Random::Shared().Range(-3, 3)), Random::Shared().Range(3.5f, 5.f)});
  // The star may come from the pool, last placed where it burst; with the trail off, its jump back
  // to the sky leaves no streak.
  trailRenderer->SetEnabled(false);
  sortingGroup->SetSortingOrder(-MoveTools::FrontOrder - 1);
}

void Star::Appear() {
  status = StarStatus::FadeIn;
  GetNode().SetActive(true);
  starAnimation->SetAlpha(0);
  MoveTools::PlayClip(*starAnimation, "Star", true);
  MoveTools::PlaySe(SeDefine::GlitteringStarsAppearance);
}

void Star::Launch(Node& field, SoldierUnitBase& unit) {
  status = StarStatus::Move;
  target = &unit;
  // Stored now so that Fly has a goal even if the target dies before the first step.
  targetBox = unit.Collision().ScreenRect();
  GetNode().SetParent(field);
  trailRenderer->SetEnabled(true);
  sortingGroup->SetSortingOrder(MoveTools::FrontOrder);
}

void Star::Step(const IAttackParameter& attack) {
  if (status == StarStatus::None) return;
  starAnimation->Advance(MoveTools::DeltaTime());
  if (status == StarStatus::FadeIn) {
    const float alpha = starAnimation->FirstItem()->TrackTime() / 0.3f;
    starAnimation->SetAlpha(alpha);
    if (alpha >= 1) status = StarStatus::Wait;
  } else if (status == StarStatus::Move) {
    Fly(attack);
  }
}

void Star::Fly(const IAttackParameter& attack) {
  const bool isTargetAlive = target && target->IsAlive();
  // A dead target leaves the box where it last was, so the star still flies there and bursts, but
  // without a hit, sound or shake.
  if (isTargetAlive) targetBox = target->Collision().ScreenRect();

  const Vec2 place = GetNode().WorldPosition();
  if (!Rect::FromCorners(place + RectHitBox.Min(), place + RectHitBox.Max()).Overlaps(targetBox)) {
    const Vec2 way = targetBox.Center() - place;
    // Capped at the distance left: a frame of 0.02 seconds allows 0.4 units, but with 0.1 to go
    // the star moves 0.1 and does not overshoot.
    const float stride = std::min(AttackSpeed * MoveTools::DeltaTime(), way.Length());
    return motion->MoveTo(GetNode().Position() + way.Normalized() * stride);
  }

  status = StarStatus::Destroy;
  MoveTools::PlayClip(*starAnimation, "Attack", false);
  if (!isTargetAlive) return;
  MoveTools::PlaySe(SeDefine::GlitteringStarsHit);
  MoveTools::Hit(*target, attack);
  MoveTools::Shake(0.05f, 0.03f);
}

void GlitteringStarsObject::Fields(FieldList& field) {
  AttackObjectBase::Fields(field);
  field("lightParent", lightParent);
  field("sky", sky);
  field("originalStar", originalStar);
}

void GlitteringStarsObject::Attack(const SoldierUnitBase& hero, float range, int count) {
  followUnit = &hero;
  attackRange = range;
  SetPosition(BattleUtility::I()->Camera().Position());
  FollowCamera();
  for (int i = 0; i < count; ++i) GenerateStar();
}

void GlitteringStarsObject::GenerateStar() {
  if (starPoolList.empty()) starPoolList.push_back(&Instantiate(*originalStar, GetNode()));
  activeStarList.push_back(starPoolList.back());
  starPoolList.pop_back();
  activeStarList.back()->Prepare(*sky);
}

void GlitteringStarsObject::ObjectUpdate() {
  FollowCamera();
  LaunchNext();
  ShowNext();
  for (std::size_t i = 0; i < activeStarList.size();) {
    Star& star = *activeStarList[i];
    star.Step(AttackParameter());
    // Retire erases this entry and the next one slides into index i, so i moves on only for a star
    // that stays.
    if (!star.IsSpent()) {
      ++i;
      continue;
    }
    Retire(star);
    if (activeStarList.empty()) Destroy();
  }
}

void GlitteringStarsObject::FollowCamera() {
  lightParent->MoveTo(
      FieldManager::FieldToScreenPositionAdjustOnly(BattleUtility::I()->Camera().Position() - Position()));
}

void GlitteringStarsObject::LaunchNext() {
  // The interval is a minimum, since a launch waits for the frame after it runs out: with frames
  // of 0.04 it goes 0.1, 0.06, 0.02, -0.02, and the next star leaves on the fourth frame. Without
  // a target it stays run out, so a star can leave as soon as an enemy is in range.
  if (attackInterval > 0) {
    attackInterval -= MoveTools::DeltaTime();
  } else if (Star* star = FirstStar(Star::StarStatus::Wait)) {
    SoldierUnitBase* target = OpponentUnitManager().GetLeaderUnit(*followUnit, attackRange);
    if (!target) return;
    attackInterval = AttackInterval;
    star->Launch(GetNode(), *target);
  }
}

void GlitteringStarsObject::ShowNext() {
  if (fadeInterval > 0) {
    fadeInterval -= MoveTools::DeltaTime();
  } else if (Star* star = FirstStar(Star::StarStatus::None)) {
    fadeInterval = FadeInterval;
    star->Appear();
  }
}

Star* GlitteringStarsObject::FirstStar(Star::StarStatus status) const {
  const auto found = std::ranges::find(activeStarList, status, &Star::Status);
  return found == activeStarList.end() ? nullptr : *found;
}

void GlitteringStarsObject::Retire(Star& star) {
  std::erase(activeStarList, &star);
  starPoolList.push_back(&star);
  star.GetNode().SetActive(false);
}

void GlitteringStarsObject::ClearContent() {
  AttackObjectBase::ClearContent();
  while (!activeStarList.empty()) Retire(*activeStarList.back());
}

}  // namespace Vessil::MainGame::Battle
