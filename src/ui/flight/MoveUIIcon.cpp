/*
 * Flies an icon from a start to a target, with a random sideways drift that builds up and then
 * fades out. `Movement` picks the drift and starts `Fly`, which waits, runs `MoveRoutine` and
 * finishes through `EnforceEnd`. `MoveRoutine` sets the pace along the path, and `Place` turns it
 * into a position.
 */
#include "ui/flight/MoveUIIcon.h"

#include "core/Director.h"
#include "core/utility/MathEx.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

namespace {

constexpr Vec2 IconSize{40, 40}, BoxSize{55, 55};

// Negative during the wait and above 1 after the move time. With a wait of 0.5 and a move time of
// 1, time 0.75 gives 0.25.
float Progress(const MoveUIIcon::Flight& flight, float time) { return (time - flight.wait) / flight.timing.moveTime; }

}  // namespace

void MoveUIIcon::Initialize() {
  if (!image) image = GetNode().GetComponent<Image>();
  image->SetRaycastTarget(false);
  GetNode().SetSizeDelta(IconSize);
}

void MoveUIIcon::SetSprite(const Sprite* sprite) { image->SetSprite(sprite); }

void MoveUIIcon::Movement(const Flight& flight, Action<> onEnd) {
  endCallback = std::move(onEnd);
  Random& random = Random::Shared();
  const float range = flight.timing.futilityRange, spread = flight.timing.futilityRandomRange;
  // A range of 30 with a spread of 10 gives a drift between 20 and 40.
  const float distance = random.Range(range - spread, range + spread);
  const Vec2 direction = MathEx::GetVector(static_cast<float>(random.Range(0, 360)));
  isMovement = true;
  routine = Start(this, Fly(flight, direction * distance));
}

Task<> MoveUIIcon::Fly(Flight flight, Vec2 drift) {
  // Only the image is hidden during the delay; the node itself stays active.
  image->SetEnabled(false);
  if (flight.delay > 0) co_await WaitSeconds(flight.delay);
  image->SetEnabled(true);
  GetNode().SetWorldPosition(flight.start);
  co_await NextFrame();
  co_await MoveRoutine(flight, drift);
  if (flight.se != SeDefine::None) Director::I().Sound().PlayUISe(flight.se);
  // With no wait and no move time the loop never runs, and this line alone brings the icon to the
  // target.
  GetNode().SetWorldPosition(flight.target);
  EnforceEnd();
}

Task<> MoveUIIcon::MoveRoutine(Flight flight, Vec2 drift) {
  for (float time = 0; time - flight.wait < flight.timing.moveTime;) {
    time += Time::Delta();
    const float progress = Progress(flight, time);
    // Squaring makes the icon speed up: half the time covers a quarter of the way. The square is
    // also positive during the wait, but `Place` ignores the share until then.
    Place(flight, drift, time, std::min(progress * progress, 1.f));
    co_await NextFrame();
  }
}

void MoveUIIcon::Place(const Flight& flight, Vec2 drift, float time, float share) {
  // The drift grows quickly and then settles: halfway through `rangeTime` this is -0.5, which
  // gives 1 - 0.25 = 0.75 of it. The cubed progress takes it away again, down to nothing at
  // progress 1.
  const float driftLeft = Clamp01(time / flight.timing.rangeTime) - 1, progress = Progress(flight, time);
  const Vec2 onPath = time > flight.wait ? LerpUnclamped(flight.start, flight.target, share) : flight.start;
  GetNode().SetWorldPosition(onPath +
                             drift * (1 - driftLeft * driftLeft) * (1 - Clamp01(progress * progress * progress)));
}

void MoveUIIcon::EnforceEnd() {
  // The callbacks run once per flight, whether it arrives or is cut short.
  if (!std::exchange(isMovement, false)) return;
  routine.Stop();
  GetNode().SetActive(false);
  // The member is emptied before the call, so a callback that starts a new flight keeps the one it
  // sets.
  std::exchange(endCallback, {})();
  moveEndCallback();
}

void MoveUIIcon::Fields(FieldList& field) { field("image", image, Optional{}); }

void SacredBoxIcon::Initialize() {
  MoveUIIcon::Initialize();
  GetNode().SetSizeDelta(BoxSize);
}

Task<> SacredBoxIcon::MoveRoutine(Flight flight, Vec2 drift) {
  const float turn = Random::Shared().Range(0.2f, 0.4f);
  for (float time = 0, share = 0; share < 1;) {
    time += Time::Delta();
    const float fromTurn = std::max(Progress(flight, time), 0.f) - turn;
    // The box first backs away from the target. With a turn of 0.3 the share falls to -0.09 at
    // progress 0.3, is back at 0 at 0.6, and reaches 1 only near 1.34, so this flight outlasts
    // `moveTime`.
    share = std::min(fromTurn * fromTurn - turn * turn, 1.f);
    Place(flight, drift, time, share);
    co_await NextFrame();
  }
}

}  // namespace Vessil
