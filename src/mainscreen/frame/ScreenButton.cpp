/*
 * Passes the badge and grey states straight to the two child widgets, which the layout must have
 * filled in through Fields before either setter is called.
 */
#include "mainscreen/frame/ScreenButton.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

void ScreenButton::SetBadge(bool isShown) { noticeIcon->SetActive(isShown); }

void ScreenButton::SetGrey(bool isGrey) { icon->SetGrey(isGrey); }

void ScreenButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("icon", icon);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
