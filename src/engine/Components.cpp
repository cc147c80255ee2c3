#include "engine/Components.h"

#include "engine/input/PointerRelay.h"
#include "engine/scene/ComponentRegistry.h"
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
#include "engine/widgets/layout/ContentFitter.h"
#include "engine/widgets/layout/Grid.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "engine/widgets/layout/LinearLayout.h"

namespace Engine {

void RegisterEngineComponents(ComponentRegistry& registry) {
  registry.Add<Canvas, CanvasGroup, Image, Label, Mask, CutoutMask, PositionConstraint>();
  registry.Add<Button, Gauge, Slider, ScrollView, PointerRelay>();
  registry.Add<Row, Column, Grid, ContentFitter, LayoutElement>();
}

}  // namespace Engine
