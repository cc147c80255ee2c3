/*
 * Draws one node of the kizuna tree and keeps its look in step with its data. Initialize places
 * the node and subscribes to its events, SetLine then adds a line and an arrow for each node that
 * follows, and IconUpdate colours everything by level and by the points at hand. Those points are
 * remembered, so the node's own events can redraw it without being told them.
 */
#include "screens/comrades/kizuna/KizunaBoostButton.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/utility/MathEx.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "ui/list/ZoomMap.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

// From the node's centre. It is less than 57.5, half of PositionDistance, so the arrow stays on
// this node's half of the line to a direct neighbour.
constexpr float ArrowDistance = 49;

}  // namespace

// Turns grid places into map places: (2, -1) becomes (230, -115).
Vec2 KizunaBoostButton::PlaceOf(const Data::KizunaBoostData& node) {
  return Vec2{static_cast<float>(node.XPosition()), static_cast<float>(node.YPosition())} * PositionDistance;
}

void KizunaBoostButton::Initialize(Data::KizunaBoostData& node, const Sprite* icon, Action<> callback) {
  data = &node;
  button->SetClick(std::move(callback));
  GetNode().SetPosition(PlaceOf(node));
  iconImage->SetSprite(icon);
  shadow->SetActive(!node.IsRare());
  rareFrame->GetNode().SetActive(node.IsRare());
  // A rare node's frame moves out to the node's parent, as the first sibling there, which puts it
  // beneath all the nodes. IconUpdate still colours it through the pointer.
  if (node.IsRare()) {
    rareFrame->GetNode().SetParent(*GetNode().Parent());
    rareFrame->GetNode().SetAsFirstSibling();
  }

  node.OnLevelUpCallback.Subscribe(this, [this] {
    levelUpEffect->StartEffect(0);
    IconUpdate(lastPoint);
  });
  node.OnOpen.Subscribe(this, [this] {
    // A hidden node neither plays nor sounds; the tab redraws all nodes when it opens.
    if (!GetNode().IsActiveInHierarchy()) return;
    openAnimator->Play("Open", Animator::AnyLayer, 0);
    IconUpdate(lastPoint);
    Director::I().Sound().PlayUISe(SeDefine::ReleaseKizunaBoost);
  });
}

// Call this after Initialize, since the line starts at the place of `data`.
void KizunaBoostButton::SetLine(const Data::KizunaBoostData& next, ZoomMap& map) {
  lineList.push_back(&map.CreateLine(PlaceOf(*data), PlaceOf(next)));
  const float angle = MathEx::GetAngle(PlaceOf(next) - PlaceOf(*data));
  Node& copy = Instantiate(*arrow, GetNode());
  copy.SetAsFirstSibling();
  copy.SetPosition(MathEx::GetVector(angle) * ArrowDistance);
  // A direction of 90 gives no rotation, so the unturned arrow stands for that direction.
  copy.SetRotation(angle - 90);
  copy.SetActive(true);
}

void KizunaBoostButton::IconUpdate(std::int64_t point) {
  lastPoint = point;
  const bool isActive = data->IsActive(), isMax = data->IsMaxLevel();
  for (Image* line : lineList) line->SetColor(isMax ? ColorDefine::Yellow1 : ColorDefine::Black);
  for (Image* image : {rareFrame, backFrame, centerCircle, iconImage}) {
    image->SetColor(isActive ? Color::White() : DarkColor);
  }
  // This must follow the loop, which has just set the circle to white.
  if (isActive && isMax) centerCircle->SetColor(ColorDefine::Yellow1);
  rainbow->SetActive(isActive && data->IsInfinite());
  const bool hasGauge = isActive && !data->IsInfinite();
  // Level 3 of 12 fills 0.25; the casts keep this from being a whole-number division. Infinite
  // nodes skip it, as they have no highest level to divide by.
  gaugeImage->SetFillAmount(hasGauge ? static_cast<float>(data->Level()) / static_cast<float>(data->MaxLevel()) : 0);
  gaugeImage->SetColor(isMax ? Color::White() : ColorDefine::Yellow1);
  blackOverlap->SetActive(!isActive);
  possibleLevelUpObject->SetActive(CanLevelUp(*data, point));
}

void KizunaBoostButton::SetSelect(bool isSelected) { whiteOverlap->SetActive(isSelected); }

void KizunaBoostButton::Fields(FieldList& field) {
  field("button", button);
  field("rareFrame", rareFrame);
  field("shadow", shadow);
  field("backFrame", backFrame);
  field("centerCircle", centerCircle);
  field("iconImage", iconImage);
  field("gaugeImage", gaugeImage);
  field("rainbow", rainbow);
  field("blackOverlap", blackOverlap);
  field("whiteOverlap", whiteOverlap);
  field("possibleLevelUpObject", possibleLevelUpObject);
  field("arrow", arrow);
  field("levelUpEffect", levelUpEffect);
  field("openAnimator", openAnimator);
}

}  // namespace Vessil::MainGame::UI
