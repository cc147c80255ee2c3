/*
 * Applies one prepared look to the button in a single call: whether it is enabled, its badge,
 * sprite, text colour and greyness. The looks are parallel lists filled from the layout and
 * addressed by the same index.
 */
#include "ui/button/SelectStatusButton.h"

#include <algorithm>
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

void SelectStatusButton::SetStatus(int index, bool isEnabled, bool isNoticeIcon) {
  SetIsEnable(isEnabled);
  if (noticeIcon) noticeIcon->SetActive(isNoticeIcon);
  // `at` throws for an index without a sprite, negative ones included, so the colour lookup below
  // never sees one.
  SetSprite(statusSprites.at(index));
  // With two colours listed, look 2 gets white.
  SetTextColor(index < std::ssize(statusTextColors) ? statusTextColors[index] : Color::White());
  const bool isGrey = std::ranges::find(greyStatuses, index) != greyStatuses.end();
  SetGrey(isGrey);
  for (Image* image : changeMaterialImageList) image->SetGrey(isGrey);
}

void SelectStatusButton::Fields(FieldList& field) {
  CommonScrollButton::Fields(field);
  field("changeMaterialImageList", changeMaterialImageList);
  field("statusSprites", statusSprites);
  field("statusTextColors", statusTextColors);
  field("greyStatuses", greyStatuses);
  field("noticeIcon", noticeIcon, Optional{});
}

}  // namespace Vessil::MainGame::UI
