/*
 * Masks the children with the target's world rectangle, grown by `rim`. `Draw` sets the mask up
 * and `DrawAfterChildren` pops it, so both depend on there being a target.
 */
#include "engine/widgets/CutoutMask.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/widgets/ImageMesh.h"

namespace Engine {

void CutoutMask::Fields(FieldList& field) {
  field("shape", shape, Optional{});
  field("rim", rim);
}

void CutoutMask::Draw(DrawContext& context) {
  if (!target) return;
  const Rect lit = target->WorldRect();
  // A rim of 5 turns a 100 by 40 target into a 110 by 50 hole.
  const Rect hole{lit.x - rim, lit.y - rim, lit.width + 2 * rim, lit.height + 2 * rim};
  ImageMesh::Quads quads;
  if (shape) {
    ImageMesh::AddSliced(quads, hole, *shape);
  } else {
    ImageMesh::AddQuad(quads, hole, {});
  }
  context.list.BeginMask();
  // The hole is already in world coordinates, so it gets an empty transform instead of the
  // context's.
  context.list.AddQuads(shape, quads, {});
  context.list.EndMask(DrawList::MaskSide::Outside);
}

void CutoutMask::DrawAfterChildren(DrawContext& context) {
  if (target) context.list.PopMask();
}

HitShape::Reach CutoutMask::ReachAt(Vec2 point) const {
  return target && target->WorldRect().Contains(GetNode().LocalToWorld() * point) ? Reach::Clipped : Reach::Open;
}

}  // namespace Engine
