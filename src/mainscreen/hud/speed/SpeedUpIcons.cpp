/*
 * Puts one of two sprites on every icon in the list, chosen by whether the boost is active at that
 * moment; nothing is remembered, so owners call Show on each change.
 */
#include "mainscreen/hud/speed/SpeedUpIcons.h"

#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "rules/boosts/SpecialStatusData.h"

namespace Vessil::MainGame::UI {

void SpeedUpIcons::Show(const SpecialStatusData& boost) const {
  for (Image* icon : speedUpIconList) icon->SetSprite(boost.IsActive() ? specialStatusSpeedUpIcon : defaultSpeedUpIcon);
}

void SpeedUpIcons::Fields(FieldList& field) {
  field("speedUpIconList", speedUpIconList);
  field("defaultSpeedUpIcon", defaultSpeedUpIcon);
  field("specialStatusSpeedUpIcon", specialStatusSpeedUpIcon);
}

}  // namespace Vessil::MainGame::UI
