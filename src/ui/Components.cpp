/*
 * Enters the components of the user interface in the registry, from texts and buttons to dialogs,
 * icons and the managers for sound, fades and overlays. A single call covers them all and keeps no
 * state here. A new component needs its header included above and its type added to a list below.
 */
#include "ui/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "ui/animation/AnimatorCallback.h"
#include "ui/animation/AnimatorEx.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/button/SliderButton.h"
#include "ui/decoration/GradationController.h"
#include "ui/decoration/MoveRawImage.h"
#include "ui/decoration/SafeAreaPadding.h"
#include "ui/dialog/ChangeLanguageDialog.h"
#include "ui/dialog/CommonDialog.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/dialog/SaveDataBreakDialog.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/dialog/TermsOfUseDialog.h"
#include "ui/flight/MoveUIIconController.h"
#include "ui/list/ZoomMap.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/CountdownText.h"
#include "ui/text/IntegerText.h"
#include "ui/text/NumeralText.h"
#include "ui/web/WebView.h"
#include "ui/web/WebViewManager.h"

namespace Vessil {

void RegisterUiComponents(ComponentRegistry& registry) {
  // TextEx is entered twice, here under the name "Text" and below without an explicit name, so
  // layouts are not tied to one of the two.
  registry.AddAs<TextEx>("Text");
  registry.Add<TextEx, IntegerText, NumeralText, CountdownText>();
  registry.Add<GradationController, SafeAreaPadding, MainGame::UI::MoveRawImage>();
  registry.Add<CommonButton, CommonScrollButton, SliderButton, AnimatorCallback, AnimatorEx>();
  registry.Add<BaseDialog, CommonDialog, StandardCommonDialog, SaveDataBreakDialog, TermsOfUseDialog,
               ChangeLanguageDialog, WebView>();
  registry.Add<MainGame::UI::NoticeIcon, MainGame::UI::SelectStatusButton, MainGame::UI::NoticeDialog,
               MainGame::UI::ZoomMap>();
  // MoveUIIcon and SacredBoxIcon have no include line of their own and come in with another header
  // above.
  registry.Add<MoveUIIcon, SacredBoxIcon, MoveUIIconController>();
  registry.Add<DialogManager, WebViewManager, FadeManager, OverlayManager, SoundManager>();
}

}  // namespace Vessil
