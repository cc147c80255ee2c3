#pragma once

#include <optional>
#include <string>

#include "engine/skeleton/SkeletonGraphic.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::Tutorial {

// Heights of the box above the middle of the shortest screen. On a taller one the upper two keep their distance from
// the top, as the field does, and the others from the bottom, as the lists do.
inline constexpr float Top = 350, Upper = 298, Middle = 0, Lower = -100;

/// The hermit, and the box in which he speaks.
class GuideBox : public BaseDialog {
 public:
  /// Opens the box if need be, and types the text into it.
  void SetDialog(std::string text, float positionY, bool isNextCursol);
  /// From its opening until it begins to close.
  bool IsOpen() const { return isOpen; }
  const std::string& Line() const { return line; }
  bool IsSpeak() const { return isSpeak; }
  void SpeakSkip();
  /// Stands at its height, or as near to it as leaves `subject` in view.
  void KeepClearOf(const std::optional<Rect>& subject);
  Rect WorldRect() const { return window->WorldRect(); }

  void CloseDialog() override;
  void OnOpenAction() override { Type(); }
  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  void Type();
  void SetSpeaking(bool value);

  Node *window = nullptr, *nextCursor = nullptr;
  SkeletonGraphic* hermitSkeleton = nullptr;
  TextEx* tutorialText = nullptr;

  std::string line;
  float wantedY = 0;
  bool isOpen = false, isSpeak = false;
};

}  // namespace Vessil::MainGame::Tutorial
