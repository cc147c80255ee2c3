/*
 * Runs a pool of falling tubs. FrameUpdate moves the active ones, switches off those that reach
 * the bottom edge and counts down to the next. AddDrop takes an inactive tub, or instantiates one
 * when all are in use, and Clear hides them but keeps the pool.
 */
#include "screens/training/ProteinRain.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Time.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr float Interval = 1;
// Both are per second. In a rectangle 600 high a tub falls for 600 / 60 = 10 seconds, so the pool
// settles at about ten.
constexpr float FallSpeed = 60, TurnSpeed = 70;

}  // namespace

void ProteinRain::Clear() {
  for (const Drop& drop : drops) drop.node->SetActive(false);
}

void ProteinRain::FrameUpdate() {
  const float seconds = Time::Delta(), bottom = -GetNode().Size().y / 2;
  for (const auto& [node, turnSpeed] : drops) {
    if (!node->IsActiveSelf()) continue;
    node->SetPosition(node->Position() - Vec2{0, FallSpeed * seconds});
    node->SetRotation(node->Rotation() + turnSpeed * seconds);
    node->SetActive(node->Position().y > bottom);
  }
  untilNext -= seconds;
  if (isRaining && untilNext <= 0) AddDrop();
}

void ProteinRain::AddDrop() {
  Random& random = Random::Shared();
  auto drop = std::ranges::find_if(drops, [](const Drop& other) { return !other.node->IsActiveSelf(); });
  if (drop == drops.end()) {
    // The insertion may reallocate the vector, so drop takes the iterator it returns.
    drop = drops.insert(drop, {&Instantiate(*protein, GetNode()), 0});
    drop->node->SetRotation(static_cast<float>(random.Range(0, 360)));
  }
  const Vec2 half = GetNode().Size() / 2;
  drop->node->SetPosition({random.Range(-half.x, half.x), half.y});
  drop->node->SetActive(true);
  drop->turnSpeed = random.Range(0, 2) == 0 ? TurnSpeed : -TurnSpeed;
  untilNext = Interval;
}

void ProteinRain::Fields(FieldList& field) { field("protein", protein); }

}  // namespace Vessil::MainGame::UI
