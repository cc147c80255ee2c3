/*
 * Places a shadow from a skeleton's collision box, and shows an effect until its clip completes.
 */
#include "core/utility/SkeletonGraphicExtension.h"

#include "core/utility/TransformExtension.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"

namespace Vessil::Utility {

void SetShadow(SkeletonGraphic& skeletonGraphic, Image& shadowImage) {
  Node& shadow = shadowImage.GetNode();
  const std::optional<Rect> box = skeletonGraphic.Box("Collision");
  shadow.SetActive(box.has_value());
  if (!box) return;
  // Converts box units to those of the parent node. A mirrored skeleton has a negative unit: with
  // -2, a centre of 10 shifts the shadow by -20, while a width of 40 still gives 80.
  const float unit = skeletonGraphic.UnitSize() * skeletonGraphic.GetNode().Scale().x;
  SetLocalPositionX(shadow, box->Center().x * unit + skeletonGraphic.GetNode().LocalPosition().x);
  shadow.SetSize(Vec2{box->width, box->width} * std::abs(unit));
}

void PlayOnceAndHide(SkeletonGraphic& effect, std::string_view clipName) {
  effect.GetNode().SetActive(true);
  if (TrackEntry* entry = effect.Play(clipName, false)) {
    entry->OnComplete.Subscribe(&effect, [&effect] { effect.GetNode().SetActive(false); });
  }
}

}  // namespace Vessil::Utility
