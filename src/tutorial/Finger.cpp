#include "tutorial/Finger.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::Tutorial {

void Marker::Show(Node& node, Vec2 addPosition) {
  target = &node;
  offset = addPosition;
  GetNode().SetActive(true);
  LateUpdate();
}

void Marker::Hide() {
  target = nullptr;
  GetNode().SetActive(false);
}

void Marker::LateUpdate() {
  if (!target) return;
  constexpr float Reach = 0.3f;
  const Rect rect = target->WorldRect();
  const Vec2 most = rect.Size() * Reach;
  GetNode().SetWorldPosition(rect.Center() +
                             Vec2{std::clamp(offset.x, -most.x, most.x), std::clamp(offset.y, -most.y, most.y)});
}

void Finger::Point(Node& node, Aim aim) {
  Show(node, aim.addPosition);
  Play("Animation", aim.angle);
}

void Finger::Slide(Node& node, FingureSlideType type) {
  Show(node);
  Play("Slide" + std::string(EnumName(type)), 0);
}

void Finger::Play(const std::string& state, float angle) {
  GetNode().SetRotation(angle);
  if (!animator->IsIn("Base Layer." + state)) animator->Play(state);
}

void Finger::Fields(FieldList& field) { field("animator", animator); }

}  // namespace Vessil::MainGame::Tutorial
