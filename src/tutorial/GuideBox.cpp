/*
 * Types a line into a dialog and moves its window off whatever it must not hide. SetDialog stores
 * the line; a closed box opens first, and Type then follows from OnOpenAction.
 */
#include "tutorial/GuideBox.h"

#include <algorithm>

#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::Tutorial {

void GuideBox::SetDialog(std::string text, float positionY, bool isNextCursol) {
  line = std::move(text);
  wantedY = positionY;
  nextCursor->SetActive(isNextCursol);
  SetSpeaking(true);
  if (std::exchange(isOpen, true)) return Type();
  tutorialText->SetText("");
  OpenDialog();
}

void GuideBox::Type() {
  constexpr float CharacterTime = 0.03f;
  // A skip during the opening has already set the whole line and cleared isSpeak, so typing must
  // not begin again.
  if (isSpeak) tutorialText->Animation(line, CharacterTime, SeDefine::Talk, [this] { SetSpeaking(false); });
}

void GuideBox::SpeakSkip() {
  SetSpeaking(false);
  tutorialText->SetRichText(line);
}

void GuideBox::SetSpeaking(bool value) {
  isSpeak = value;
  hermitSkeleton->Play(value ? "Speak" : "Face", true);
}

void GuideBox::KeepClearOf(const std::optional<Rect>& subject) {
  constexpr float ShortestScreen = 1136, Gap = 8;
  const Vec2 screen = Device::I().ScreenSize();
  const float half = window->Size().y / 2 + Gap;
  // On a screen 1336 high, 350 gives 1118, which is 218 below the top as on the shortest one; -100
  // gives 468 on both.
  float y = wantedY + (wantedY > 0 ? screen.y - ShortestScreen / 2 : ShortestScreen / 2);
  if (subject && y - half < subject->Max().y && y + half > subject->y) {
    const float roomAbove = screen.y - subject->Max().y, roomBelow = subject->y;
    // If both sides can hold the box, it goes to the side its middle is on, otherwise to the
    // roomier one.
    const bool isAbove = std::min(roomAbove, roomBelow) >= 2 * half ? y > subject->Center().y : roomAbove > roomBelow;
    y = std::clamp(isAbove ? subject->Max().y + half : subject->y - half, half, screen.y - half);
  }
  window->SetWorldPosition({screen.x / 2, y});
}

void GuideBox::CloseDialog() {
  isOpen = false;
  BaseDialog::CloseDialog();
}

void GuideBox::Disabled() {
  isOpen = isSpeak = false;
  BaseDialog::Disabled();
}

void GuideBox::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("window", window);
  field("nextCursor", nextCursor);
  field("hermitSkeleton", hermitSkeleton);
  field("tutorialText", tutorialText);
}

}  // namespace Vessil::MainGame::Tutorial
