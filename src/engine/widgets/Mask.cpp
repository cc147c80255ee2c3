/*
 * Clips the children to the node's rectangle and, given a shape, masks them with it too. `Draw`
 * and `DrawAfterChildren` bracket the children and must stay paired.
 */
#include "engine/widgets/Mask.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/widgets/ImageMesh.h"

namespace Engine {

void Mask::Fields(FieldList& field) { field("shape", shape, Optional{}); }

void Mask::Draw(DrawContext& context) {
  const Rect rect = GetNode().LocalRect();
  context.list.PushClip(context.transform.Bounds(rect));
  if (!shape) return;
  ImageMesh::Quads quads;
  ImageMesh::AddSliced(quads, rect, *shape);
  context.list.BeginMask();
  context.list.AddQuads(shape, quads, context.transform);
  context.list.EndMask();
}

void Mask::DrawAfterChildren(DrawContext& context) {
  // Undone in the reverse order of `Draw`, under the same test, so that each push meets its own
  // pop.
  if (shape) context.list.PopMask();
  context.list.PopClip();
}

HitShape::Reach Mask::ReachAt(Vec2 point) const {
  return GetNode().LocalRect().Contains(point) ? Reach::Open : Reach::Clipped;
}

}  // namespace Engine
