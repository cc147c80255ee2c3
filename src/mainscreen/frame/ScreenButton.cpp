#include "mainscreen/frame/ScreenButton.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/NoticeDialog.h"
#include "mainscreen/frame/NoticeIcon.h"

namespace Vessil::MainGame::UI {

ScreenButton::ScreenButton() {
  clickCallback = [this] { OpenScreen(); };
}

void ScreenButton::SetScreen(Action<> open) {
  openScreen = std::move(open);
  lockIcon->SetActive(false);
  if (unlockedOnly) unlockedOnly->SetActive(true);
  noticeIcon->SetLock(false);
  SetGrey(false);
}

void ScreenButton::OpenScreen() const {
  if (openScreen) return openScreen();
  NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent, Localization::GetText("Common/NotOpenYet"));
}

void ScreenButton::SetBadge(bool isShown) {
  noticeIcon->SetLock(!openScreen);
  noticeIcon->SetActive(isShown);
}

void ScreenButton::SetGrey(bool isGrey) { icon->SetGrey(isGrey); }

void ScreenButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("icon", icon);
  field("lockIcon", lockIcon);
  field("unlockedOnly", unlockedOnly, Optional{});
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
