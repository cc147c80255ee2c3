/*
 * Translates between partner apps and their service ids. One partner has four ids, one per
 * language edition, so the way there and back need not return the same id.
 */
#include "core/define/CooperationDefine.h"

#include "core/localization/Localization.h"

namespace Vessil::CooperationDefine {

CooperationAppTitle GetCooperationAppTitle(int appId) {
  using enum CooperationAppTitle;
  // All four editions count as one title, whatever the player's language.
  if (appId >= 101 && appId <= 104) return Fenwisp;
  const auto title = static_cast<CooperationAppTitle>(appId);
  // The cast alone would let unknown ids through; 202, for example, becomes `None`.
  return title == Corvend || title == Tenhollow || title == Dralmoor ? title : None;
}

int AppId(CooperationAppTitle title) {
  // The other titles have a single edition, whose id is the enumerator's value; `None` gives 0.
  if (title != CooperationAppTitle::Fenwisp) return static_cast<int>(title);
  switch (Localization::Language()) {
    case LocalizeType::Japanese: return 101;
    case LocalizeType::Korean: return 103;
    case LocalizeType::TraditionalChinese:
    case LocalizeType::SimplifiedChinese: return 104;
    default: return 102;
  }
}

}  // namespace Vessil::CooperationDefine
