/*
 * Puts plain or rich text on a label and runs two independent routines over it, one revealing
 * characters and one cycling trailing dots. Both setters meet in `Show`, which ends a running
 * reveal but leaves the dots alone. A reveal must therefore start after its text is set.
 */
#include "ui/text/TextEx.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/text/Utf8.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {
namespace {

/// The number of steps in a reveal: the length without anything in angle brackets.
int RevealLength(std::string_view text) {
  // For `<b>Hi</b>!` the passes add 0, then 2 for `Hi`, and the rest adds 1, giving 3. A `<` that
  // is never closed counts as text.
  int length = 0;
  for (;;) {
    const std::size_t open = text.find('<'), close = text.find('>', open);
    if (close == text.npos) return length + Utf8::Utf16Length(text);
    length += Utf8::Utf16Length(text.substr(0, open));
    text.remove_prefix(close + 1);
  }
}

}  // namespace

TextEx::TextEx() : TextMeshEx(AutoSizeType::WidthHeight) {}

void TextEx::SetText(std::string value) { Show(std::move(value), false); }

void TextEx::SetRichText(std::string value) { Show(std::move(value), true); }

void TextEx::Show(std::string value, bool isRich) {
  SetIsRichText(isRich);
  Label::SetText(std::move(value));
  StopAnimation();
}

void TextEx::BestFit() {
  // The height depends on the width, so the first pass only settles that.
  for (int pass = 0; pass < 2; ++pass) GetNode().SetSize({PreferredWidth(), PreferredHeight()});
}

void TextEx::Animation(std::string text, float delayTime, SeDefine se, Action<> onCallback) {
  // Measured first, because the text is moved away on the next line.
  const int length = RevealLength(text);
  SetRichText(std::move(text));
  if (length == 0) return onCallback();
  showRoutine = StartRoutine(Reveal(length, delayTime, se, std::move(onCallback)));
}

void TextEx::StopAnimation() {
  showRoutine.Stop();
  SetVisibleCharacters(AllCharacters);
}

Task<> TextEx::Reveal(int length, float delayTime, SeDefine se, Action<> onCallback) {
  // The step comes before the character: three characters at 0.1 seconds show 0, 1 and 2, then
  // everything at 0.3.
  for (int shown = 0; shown < length; ++shown) {
    SetVisibleCharacters(shown);
    if (se != SeDefine::None) Director::I().Sound().PlayUISe(se);
    co_await WaitSeconds(delayTime);
  }
  SetVisibleCharacters(AllCharacters);
  // Cleared before the callback, which may set a new text or start another reveal; otherwise that
  // would stop this very task or lose the new handle.
  showRoutine = {};
  onCallback();
}

void TextEx::StartDotAnimation(std::string text) {
  if (!dotRoutine.IsRunning()) dotRoutine = StartRoutine(CycleDots(std::move(text)));
}

Task<> TextEx::CycleDots(std::string text) {
  for (int dots = 0;; dots = (dots + 1) % 4) {
    SetRichText(text + std::string(dots, '.'));
    co_await WaitSeconds(1);
  }
}

void TextEx::Fields(FieldList& field) {
  TextMeshEx::Fields(field);
  field("preset", presetType);
}

void TextEx::Disabled() {
  TextMeshEx::Disabled();
  StopDotAnimation();
}

float TextEx::OutlineWidth() const {
  if (presetType == FontManager::PresetType::Default) return TextMeshEx::OutlineWidth();
  return FontManager::GetFontPreset(presetType).outlineWidth;
}

}  // namespace Vessil
