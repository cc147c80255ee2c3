/*
 * Draws a fighter shrunk, shifted or seated on a bobbing cloud as its stance says, while the bones
 * stay where the fight reads them. Draw places the slots and then the cloud over them. Drawn
 * repeats that placement for a single point.
 */
#include "battle/units/UnitFigure.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/draw/Sprite.h"
#include "engine/task/Time.h"

namespace Vessil::MainGame::Battle {

namespace {

/// In the units of the rigs' drawings.
constexpr float OutlineWidth = 4;
constexpr std::string_view UnlinedSlots[] = {"aura", "dust1", "dust2", "swoosh"};
constexpr float CloudScale = 0.01f;
constexpr float BobHeight = 0.02f, BobSpeed = 2.5f;

}  // namespace

void UnitFigure::Fields(FieldList& field) {
  BattleSkeletonAnimation::Fields(field);
  field("cloud", cloud);
  field("outlineColor", outlineColor);
}

// Leaves out the bob. The point is in world units, so the shift's x has to be turned here by the
// side the node faces.
Vec2 UnitFigure::Drawn(Vec2 point) const {
  return point * stance.scale + stance.shift * Vec2{std::copysign(1.f, GetNode().Scale().x), 1};
}

void UnitFigure::Draw(DrawContext& context) {
  // Cancels the node's scale, so that the shift and the cloud keep their world size. It is taken
  // from y because x is negative on a mirrored node, which turns the shift by itself.
  const float fromWorld = 1 / GetNode().Scale().y;
  Vec2 shift = stance.shift;
  // Each rider's own shift puts it out of step with the others.
  if (stance.isOnCloud) shift.y += BobHeight * static_cast<float>(std::sin(Time::Now() * BobSpeed + shift.x * 20));

  DrawContext own = context;
  own.transform = context.transform * Affine::From(shift * fromWorld, 0, {stance.scale, stance.scale});
  DrawSlots(own, stance.scale < 1);
  if (!stance.isOnCloud) return;
  const Affine seat = Affine::From(shift * fromWorld, 0, Vec2{CloudScale, CloudScale} * fromWorld);
  context.list.AddRect(cloud, cloud->Bounds(), context.transform * seat, context.Tinted(GetColor()));
}

// A shrunken figure gets back the weight of its outline from a slightly larger silhouette.
void UnitFigure::DrawBeneath(DrawContext& context, int slot, const Sprite& sprite, const Affine& transform) {
  if (std::ranges::count(UnlinedSlots, Data()->slots[slot].name)) return;
  // At a scale of 0.8 this is 4 * (1.25 - 1) = 1 on each side, and (4 + 1) * 0.8 gives the full 4
  // again.
  const float lost = OutlineWidth * (1 / stance.scale - 1);
  const Rect bounds = sprite.Bounds();
  Paint paint = context.Tinted(GetColor());
  paint.flash = outlineColor;
  context.list.AddRect(&sprite, Rect::FromCorners(bounds.Min() - Vec2{lost, lost}, bounds.Max() + Vec2{lost, lost}),
                       transform, paint);
}

}  // namespace Vessil::MainGame::Battle
