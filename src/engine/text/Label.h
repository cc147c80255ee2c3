#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/text/font/FontFamily.h"
#include "engine/text/layout/TextFrame.h"
#include "engine/widgets/Graphic.h"

namespace Engine {

/// Shows a text, or a term in the current language, in its node's rectangle. Setting anything only stores it: shaping,
/// fitting and glyphs wait until something measures or draws the label, and are kept until they no longer hold.
/// `StyledText` lists the tags of rich text.
class Label : public Graphic {
 public:
  static constexpr int AllCharacters = std::numeric_limits<int>::max();

  explicit Label(TextFit fit = TextFit::None);
  ~Label() override;

  const std::string& Text() const;
  /// Ends any binding to a term.
  virtual void SetText(std::string value);
  /// What a reader sees: the text without its tags.
  std::string PlainText() const;

  const std::string& Term() const { return term; }
  /// Shows the term's text from now on, through every change of language.
  void SetTerm(std::string key);

  void SetIsRichText(bool value) { Change(isRichText, value); }

  /// The size in use, which fitting may have lowered.
  float FontSize() const;
  void SetFontSize(float value) { Change(fontSize, value); }
  /// The size that fitting starts from: the font size, until one is set.
  float MaxSize() const { return maxSize > 0 ? maxSize : fontSize; }
  TextFit Fit() const { return fit; }
  void SetFit(TextFit value) { Change(fit, value); }
  void SetWrap(bool value) { Change(wraps, value); }
  /// In ems; 0 for none.
  void SetOutlineWidth(float value) { outlineWidth = value; }

  /// The others keep their places but are not drawn. Tags do not count.
  int VisibleCharacters() const { return visibleCharacters; }
  void SetVisibleCharacters(int count) { visibleCharacters = count; }

  // Both are at the size before fitting: the width with no wrapping, the height at the node's present width.
  float PreferredWidth() const;
  float PreferredHeight() const;
  /// Whether the text leaves its rectangle, or had to shrink too far to be read.
  bool Overflows() const;
  /// The id of the `<link>` at a point of the canvas.
  std::optional<std::string> LinkAt(Vec2 worldPoint) const;
  /// Where every character stands, in the node's space. Valid until the label or its rectangle changes.
  const TextLayout& Layout() const;

  LayoutSizes Measure(int axis) override;
  void Fields(FieldList& field) override;
  void FieldsChanged() override;
  void Enabled() override;
  void Disabled() override;
  void Draw(DrawContext& context) override;

 protected:
  /// The text was set, by code or by its term.
  virtual void TextSet() {}
  virtual float OutlineWidth() const { return outlineWidth; }

 private:
  struct Cache;

  template <class T>
  void Change(T& field, T value) {
    if (field == value) return;
    field = std::move(value);
    InvalidateLayout();
  }

  void FollowLanguage();
  void Localize();
  TextFrame FrameIn(const Rect& box) const;
  const ShapedText& Shaped() const;

  mutable std::string text;
  std::string term;
  mutable std::string translatedTerm;  ///< The term whose text `text` holds, if that is still good.
  bool isRichText = true, wraps = true, isFollowingLanguage = false;
  float fontSize = 24, maxSize = 0, lineSpacing = 0;
  TextFit fit;
  TextAlignment alignment = TextAlignment::Center;
  FontWeight weight = FontWeight::Black;
  std::string locale;  ///< For a text that is in one language whatever the game's is.
  float outlineWidth = 0;
  Color outlineColor = Color::Black();
  std::vector<const Sprite*> sprites;  ///< The picture of each `<sprite>` number.
  int visibleCharacters = AllCharacters;
  mutable std::unique_ptr<Cache> cache;
};

}  // namespace Engine
