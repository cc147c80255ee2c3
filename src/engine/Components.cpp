/*
 * Lists the component types of the engine in one registry, so that templates can use them. The
 * runtime calls this once, while it is being constructed and after its services exist.
 */
#include "engine/Components.h"

#include "engine/animation/Animator.h"
#include "engine/field/Camera.h"
#include "engine/field/FieldView.h"
#include "engine/field/SkeletonAnimation.h"
#include "engine/field/SmoothMotion.h"
#include "engine/field/SortingGroup.h"
#include "engine/field/SpriteRenderer.h"
#include "engine/field/TrailRenderer.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Canvas.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/CutoutMask.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Mask.h"
#include "engine/widgets/PositionConstraint.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/layout/ContentFitter.h"
#include "engine/widgets/layout/Grid.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "engine/widgets/layout/LinearLayout.h"

namespace Engine {

// A new engine component needs its header among the includes above and its type in one of these
// calls. The grouping is only for reading: widgets, controls, layout, animation, then the field.
// `Gauge`, `Row`, `Column` and `FieldCanvas` have no header of their own name here and come in
// with another.
void RegisterEngineComponents(ComponentRegistry& registry) {
  registry.Add<Canvas, CanvasGroup, Image, Label, Mask, CutoutMask, PositionConstraint>();
  registry.Add<Button, Gauge, Slider, ScrollView, TextInput>();
  registry.Add<Row, Column, Grid, ContentFitter, LayoutElement>();
  registry.Add<Animator, SkeletonGraphic, BoneFollower>();
  registry.Add<FieldView, Camera, FieldCanvas, SortingGroup, SmoothMotion>();
  registry.Add<SpriteRenderer, SkeletonAnimation, TrailRenderer>();
}

}  // namespace Engine
