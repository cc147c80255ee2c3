#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "data/Forward.h"

namespace Vessil {
class AnimatorCallback;
class BaseDialog;
class ChangeLanguageDialog;
class CommonButton;
class CommonDialog;
class CommonScrollButton;
class CountdownText;
class DialogManager;
class GradationController;
class IntegerText;
class MoveUIIconController;
class NumeralText;
class SaveDataBreakDialog;
class SoundData;
class SoundPlayer;
class StandardCommonDialog;
class TermsOfUseDialog;
class TextEx;
class WebView;
class WebViewManager;
}  // namespace Vessil

namespace Vessil::MainGame::UI {
class NoticeIcon;
class SelectStatusButton;
class ZoomMap;
}  // namespace Vessil::MainGame::UI
