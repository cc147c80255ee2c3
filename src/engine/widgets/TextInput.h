#pragma once

#include <functional>
#include <string>

#include "engine/Forward.h"
#include "engine/base/Event.h"
#include "engine/input/Composer.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// One line that the player types or pastes into, after tapping it. Editing is at the end of the line only. The text
/// is shown by `label`, never as rich text, and `placeholder` shows while there is none. An input method's unfinished
/// text follows it, underlined.
class TextInput : public Component, public PressHandler, public TextHandler, public Composer {
 public:
  /// Given the text so far and a new character, answers the character to add, or 0 for none.
  using Filter = std::function<char32_t(const std::string& text, char32_t added)>;

  const std::string& Text() const { return text; }
  /// Raises `OnValueChanged` if that is a change. The filter and the limit are for the player only.
  void SetText(std::string value);
  void SetTextWithoutNotify(std::string value);
  /// 0 for no limit.
  void SetCharacterLimit(int value) { characterLimit = value; }
  void SetFilter(Filter value) { filter = std::move(value); }

  bool IsFocused() const;
  void Focus();
  void Unfocus();

  /// Adds what the player typed or pasted, as far as the filter and the limit allow.
  virtual void Append(std::string_view input);

  void Fields(FieldList& field) override;
  void Created() override { SetTextWithoutNotify(text); }
  void Disabled() override { Unfocus(); }
  void DrawAfterChildren(DrawContext& context) override;
  void PointerClick(const PointerEvent&) override { Focus(); }
  void TextTyped(std::string_view input) override;
  void TextComposed(std::string_view unfinished) override;
  Rect CompositionRect() const override;
  void KeyPressed(Key key) override;
  void TextFocusLost() override;

  /// Both carry a copy, since a listener may set the text again.
  Event<std::string> OnValueChanged, OnEndEdit;

 private:
  void Show();
  /// In the label's space; without a composition, the caret.
  Rect LocalCompositionRect() const;

  Label* label = nullptr;
  Node* placeholder = nullptr;
  std::string text, composition;
  int characterLimit = 0;
  Filter filter;
};

}  // namespace Engine
