/*
 * Picks one of two sprites by the player's ad-skip state and puts it on the listed images, at the
 * start and again whenever that state is reported to have changed.
 */
#include "mainscreen/hud/ads/AdVideoIcon.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

void AdVideoIcon::Started() {
  // The event tells of later changes, so the present state has to be applied here once.
  IconUpdate();
  Director::I().UserCommon().OnAdSkipCallback.Subscribe(this, &AdVideoIcon::IconUpdate);
}

void AdVideoIcon::IconUpdate() {
  const Sprite* mark = Director::I().UserCommon().IsAdSkip() ? adVideoSkipIconSprite : adVideoIconSprite;
  for (Image* image : adVideoIconList) image->SetSprite(mark);
}

void AdVideoIcon::Fields(FieldList& field) {
  field("adVideoIconList", adVideoIconList);
  field("adVideoIconSprite", adVideoIconSprite);
  field("adVideoSkipIconSprite", adVideoSkipIconSprite);
}

}  // namespace Vessil::MainGame::UI
