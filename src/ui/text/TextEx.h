#pragma once

#include "core/define/SeDefine.h"
#include "core/localization/FontManager.h"
#include "ui/text/TextMeshEx.h"

namespace Vessil {

/// The label of every screen, written `<Text>` in layouts. To the engine's label it adds plain and rich setters, the
/// outline presets, a typewriter reveal and trailing dots. Unless a layout says otherwise it wraps, then shrinks to
/// fit.
class TextEx : public TextMeshEx {
 public:
  using AutoSizeType = TextFit;

  TextEx();

  /// Shows the text as it is, tags and all: safe for what players have typed. Ends a reveal.
  void SetText(std::string value) override;
  const std::string& RichText() const { return Text(); }
  /// Shows the text with its tags applied. Ends a reveal.
  void SetRichText(std::string value);

  bool IsAutoSize() const { return Fit() != AutoSizeType::None; }
  FontManager::PresetType PresetType() const { return presetType; }
  /// Sizes the node to the text.
  void BestFit();

  /// Reveals rich text a character at a time, `delayTime` scaled seconds apart, playing `se` for each unless it is
  /// `None`. A reveal that is stopped, or whose node is deactivated, never calls back.
  void Animation(std::string text, float delayTime, SeDefine se = SeDefine::None, Action<> onCallback = {});
  /// Ends a reveal and shows the whole text.
  void StopAnimation();

  /// Shows rich text followed by none, one, two and three dots in turn, unless dots are running already.
  void StartDotAnimation(std::string text);
  void StopDotAnimation() { dotRoutine.Stop(); }

  void Fields(FieldList& field) override;
  void Disabled() override;

 protected:
  float OutlineWidth() const override;

 private:
  void Show(std::string value, bool isRich);
  Task<> Reveal(int length, float delayTime, SeDefine se, Action<> onCallback);
  Task<> CycleDots(std::string text);

  FontManager::PresetType presetType = FontManager::PresetType::Default;
  TaskHandle showRoutine, dotRoutine;
};

}  // namespace Vessil
