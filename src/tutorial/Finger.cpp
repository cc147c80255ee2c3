/*
 * Keeps a node on its target from frame to frame, and for the finger adds a motion and a fade by
 * channel. Show stores the target and offset that LateUpdate reads again later, so a moving target
 * is followed. Point and Slide call Show first and then Play.
 */
#include "tutorial/Finger.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"

namespace Vessil::MainGame::Tutorial {

void Marker::Show(Node& node, Vec2 addPosition) {
  target = &node;
  offset = addPosition;
  GetNode().SetActive(true);
  // Places the node at once. The qualified name keeps a finger from taking a fade step here.
  Marker::LateUpdate();
}

void Marker::Hide() {
  target = nullptr;
  GetNode().SetActive(false);
}

void Marker::LateUpdate() {
  if (!target) return;
  constexpr float Reach = 0.3f;
  const Rect rect = target->WorldRect();
  // On a target 50 high this is 15, so an offset of -30 becomes -15.
  const Vec2 most = rect.Size() * Reach;
  GetNode().SetWorldPosition(rect.Center() +
                             Vec2{std::clamp(offset.x, -most.x, most.x), std::clamp(offset.y, -most.y, most.y)});
}

void Finger::Point(Node& node, Aim aim) {
  Show(node, aim.addPosition);
  Play("Animation", aim);
}

void Finger::Slide(Node& node, FingureSlideType type) {
  Show(node);
  Play("Slide" + std::string(EnumName(type)), {});
}

void Finger::Play(const std::string& state, const Aim& aim) {
  GetNode().SetRotation(aim.angle);
  fingerChannelType = aim.activeChannel;
  fingerCanvasGroup->SetAlpha(IsOnChannel() ? 1 : 0);
  if (!animator->IsIn("Base Layer." + state)) animator->Play(state);
}

void Finger::LateUpdate() {
  constexpr float FadeSeconds = 0.2f;
  Marker::LateUpdate();
  const float step = static_cast<float>(Time::Delta()) / FadeSeconds;
  fingerCanvasGroup->SetAlpha(std::clamp(fingerCanvasGroup->Alpha() + (IsOnChannel() ? step : -step), 0.f, 1.f));
}

void Finger::Fields(FieldList& field) {
  field("animator", animator);
  field("fingerCanvasGroup", fingerCanvasGroup);
}

}  // namespace Vessil::MainGame::Tutorial
