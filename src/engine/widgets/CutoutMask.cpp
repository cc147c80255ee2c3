#include "engine/widgets/CutoutMask.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/widgets/ImageMesh.h"

namespace Engine {

void CutoutMask::Fields(FieldList& field) { field("shape", shape, Optional{}); }

void CutoutMask::Draw(DrawContext& context) {
  if (!target) return;
  ImageMesh::Quads quads;
  if (shape) {
    ImageMesh::AddSliced(quads, target->WorldRect(), *shape);
  } else {
    ImageMesh::AddQuad(quads, target->WorldRect(), {});
  }
  context.list.BeginMask();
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
