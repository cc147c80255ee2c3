/*
 * Gives a partner app its localized name and its banner. A banner is chosen by app and language,
 * or for Fenwisp by the id of an edition, from sprites that are bound by name in `Fields`.
 */
#include "screens/partners/PartnerLooks.h"

#include "engine/assets/AssetField.h"

namespace Vessil::MainGame::UI {

std::string PartnerAppName(CooperationAppTitle title) {
  return Localization::GetText(LocalizeSheet::Cooperation, "AppName", static_cast<int>(title));
}

const Sprite* PartnerBanners::Of(CooperationAppTitle title, LocalizeType language) const {
  using enum CooperationAppTitle;
  // These two have a single banner, so the language plays no part.
  if (title == Corvend) return corvendENBanner;
  if (title == Tenhollow) return tenhollowENBanner;
  // Other apps leave here, so below this line "not Fenwisp" means Dralmoor.
  if (title != Fenwisp && title != Dralmoor) return nullptr;

  const bool isFenwisp = title == Fenwisp;
  switch (language) {
    case LocalizeType::Japanese: return isFenwisp ? fenwispJPBanner : dralmoorJPBanner;
    case LocalizeType::Korean: return isFenwisp ? fenwispKRBanner : dralmoorKRBanner;
    case LocalizeType::TraditionalChinese: return isFenwisp ? fenwispTWBanner : dralmoorTWBanner;
    // Fenwisp has no banner for Simplified Chinese and shows the English one; Dralmoor has its
    // own.
    case LocalizeType::SimplifiedChinese: return isFenwisp ? fenwispENBanner : dralmoorCNBanner;
    default: return isFenwisp ? fenwispENBanner : dralmoorENBanner;
  }
}

// Id 103, for example, gives the Korean banner; an id outside 101 to 104 gives null.
const Sprite* PartnerBanners::OfFenwisp(int appId) const {
  switch (appId) {
    case 101: return fenwispJPBanner;
    case 102: return fenwispENBanner;
    case 103: return fenwispKRBanner;
    case 104: return fenwispTWBanner;
    default: return nullptr;
  }
}

void PartnerBanners::Fields(FieldList& field) {
  field("fenwispJPBanner", fenwispJPBanner);
  field("fenwispENBanner", fenwispENBanner);
  field("fenwispKRBanner", fenwispKRBanner);
  field("fenwispTWBanner", fenwispTWBanner);
  field("corvendENBanner", corvendENBanner);
  field("tenhollowENBanner", tenhollowENBanner);
  field("dralmoorJPBanner", dralmoorJPBanner);
  field("dralmoorENBanner", dralmoorENBanner);
  field("dralmoorKRBanner", dralmoorKRBanner);
  field("dralmoorTWBanner", dralmoorTWBanner);
  field("dralmoorCNBanner", dralmoorCNBanner);
}

}  // namespace Vessil::MainGame::UI
