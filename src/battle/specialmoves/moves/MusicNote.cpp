/*
 * Steers one note through waiting, homing and bursting, with the performer's queue deciding whose
 * turn it is. Appear has to run first, since it sets the performer that the later steps read.
 * After that Step drives Wait or Fly according to the phase, and just the head of the queue may
 * ask for a target. A flying note gives up its place after a short hold or on bursting, and
 * TurnBack puts it at the end if its target is lost.
 */
#include "battle/specialmoves/moves/MusicNote.h"

#include "battle/units/SoldierUnitBase.h"
#include "core/utility/RandomEx.h"
#include "engine/field/SmoothMotion.h"

namespace Vessil::MainGame::Battle {

namespace {

float DrawQueueHeight() { return MusicNote::StartPosition.y + Random::Shared().Range(-0.05f, 0.05f); }

Vec2 Heading(float degrees) { return {std::cos(degrees * DegreesToRadians), std::sin(degrees * DegreesToRadians)}; }

// Rises from 4.5 to 9 units a second over the first second: at 0.5 it is 4.5 * 1.25 = 5.625.
float Speed(float timer) { return MusicNote::AttackSpeed * (1 + std::min(timer * timer, 1.f)); }

}  // namespace

void MusicNote::Fields(FieldList& field) {
  field("skeletonAnimation", skeletonAnimation);
  field("motion", motion);
  field("isPoetMelody", isPoetMelody);
}

void MusicNote::Appear(IPerformer& owner) {
  performer = &owner;
  performer->queue.push_back(this);
  alpha = 0;
  GetNode().SetActive(true);
  GetNode().SetPosition({StartPosition.x - Space, DrawQueueHeight()});
  MoveTools::PlayClip(*skeletonAnimation, RandomEx::Select(AnimationNameList), true);
  StartWaiting();
}

void MusicNote::Step() {
  const float deltaTime = MoveTools::DeltaTime();
  alpha = Clamp01(alpha + deltaTime * (isPoetMelody ? 8 : 1.5f));
  skeletonAnimation->SetAlpha(alpha);
  skeletonAnimation->Advance(deltaTime);
  // Wait may switch to Attack, in which case Fly runs in this same step; a note that Fly sends
  // back to the queue waits from the next one.
  if (phase == Phase::Queue) Wait(deltaTime);
  if (phase == Phase::Attack || phase == Phase::Return) Fly(deltaTime);
}

float MusicNote::QueueX(int shift) const {
  const auto place = std::ranges::find(performer->queue, this) - performer->queue.begin();
  // The front note with a shift of 1 gets -1.2 + 0.4 = -0.8, and the third gets 0.
  return StartPosition.x + Space * static_cast<float>(place + shift);
}

void MusicNote::StartWaiting() {
  phase = Phase::Queue;
  restY = GetNode().Position().y;
  bobDegrees = 0;
}

void MusicNote::Wait(float deltaTime) {
  target = IsHead() ? performer->FindTarget() : nullptr;
  if (target) {
    phase = Phase::Attack;
    // Starts every timer afresh and points the note straight up, whatever its last flight left
    // behind.
    flight = {.turnSign = MoveTools::RandomSign()};
    return;
  }
  const float x = GetNode().Position().x, stride = MoveSpeed * deltaTime;
  bobDegrees = std::fmod(bobDegrees + 180 * deltaTime, 360.f);
  // The clamp limits the sideways move to one stride, so a note slides up rather than jumps when
  // the queue gets shorter.
  motion->MoveTo({std::clamp(QueueX(1), x - stride, x + stride), restY + 0.4f * Heading(bobDegrees).y});
}

void MusicNote::Fly(float deltaTime) {
  if (IsHead()) {
    // A returning note that has become the head can set off again without reaching its place
    // first.
    if (phase == Phase::Return) target = performer->FindTarget();
    if (target) {
      phase = Phase::Attack;
      flight.headTimer += deltaTime;
      // Staying at the head for 0.2 seconds holds back the next note, which cannot look for a
      // target until then.
      if (flight.headTimer >= 0.2f) std::erase(performer->queue, this);
    }
  }
  if (phase == Phase::Attack && !(target && target->IsAlive())) TurnBack();

  const Vec2 goal = target ? target->WorldCenter() - GetNode().Parent()->WorldPosition() : Vec2{QueueX(0), restY};
  SteerTowards(goal, deltaTime);
  if (!RectHitBox.Contains(goal - GetNode().Position())) return;
  if (target) return Burst();
  StartWaiting();
}

void MusicNote::TurnBack() {
  phase = Phase::Return;
  target = nullptr;
  // The note may still be in the queue if it lost its target early, so it is taken out first to
  // avoid being listed twice.
  std::erase(performer->queue, this);
  performer->queue.push_back(this);
  flight.headTimer = flight.angleTimer = 0;
  restY = DrawQueueHeight();
}

void MusicNote::SteerTowards(Vec2 goal, float deltaTime) {
  const Vec2 velocity = Heading(flight.angle) * Speed(flight.speedTimer);
  flight.speedTimer += deltaTime;
  flight.angleTimer += deltaTime * 0.5f;

  const Vec2 direction = (goal - GetNode().Position()).Normalized();
  // Grows from 360 to at most 1080 degrees a second while speed no more than doubles, so the
  // turning circle tightens and the note can close in.
  const float turn = AttackAngle * (1 + std::min(flight.angleTimer * flight.angleTimer, 2.f)) * deltaTime;
  const float cross = direction.x * velocity.y - direction.y * velocity.x;
  if (direction.x * velocity.x + direction.y * velocity.y > 0) flight.isAhead = true;
  if (!flight.isAhead) {
    flight.angle += turn * flight.turnSign;
  } else if (std::abs(cross) > 0.1f) {
    // A positive cross means that the heading lies counterclockwise of the goal, so the angle must
    // fall: heading 45 degrees with the goal at 0 gives about 3.2 at speed 4.5.
    flight.angle -= std::copysign(turn, cross);
  }
  motion->MoveTo(GetNode().Position() + Heading(flight.angle) * (Speed(flight.speedTimer) * deltaTime));
}

void MusicNote::Burst() {
  phase = Phase::Burst;
  // A hit within the first 0.2 seconds finds the note still at the head, where it would block the
  // others.
  std::erase(performer->queue, this);
  MoveTools::PlayClip(*skeletonAnimation, skeletonAnimation->FirstItem()->Name() + "Attack", false);
  performer->Strike(*target);
}

}  // namespace Vessil::MainGame::Battle
