#pragma once

#include <string>

#include "core/define/CooperationAppTitle.h"
#include "core/localization/Localization.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

std::string PartnerAppName(CooperationAppTitle title);

/// The banners of the partner apps' editions, which a layout sets on the component that holds this.
class PartnerBanners {
 public:
  /// Of the edition for that language; null for an unknown app.
  const Sprite* Of(CooperationAppTitle title, LocalizeType language = Localization::Language()) const;
  /// Of the Fenwisp edition that has this app id.
  const Sprite* OfFenwisp(int appId) const;

  void Fields(FieldList& field);

 private:
  const Sprite *fenwispJPBanner = nullptr, *fenwispENBanner = nullptr, *fenwispKRBanner = nullptr,
               *fenwispTWBanner = nullptr, *corvendENBanner = nullptr, *tenhollowENBanner = nullptr,
               *dralmoorJPBanner = nullptr, *dralmoorENBanner = nullptr, *dralmoorKRBanner = nullptr,
               *dralmoorTWBanner = nullptr, *dralmoorCNBanner = nullptr;
};

}  // namespace Vessil::MainGame::UI
