/*
 * Keeps the committed text apart from an input method's unfinished composition and shows the two
 * joined in one label. Typed input passes through Append, which filters and limits it, and on to
 * SetText, which raises the change event. A composition alters only the display until it is typed
 * for good or the focus goes. Focus itself is held by Input, so losing it comes back here as
 * TextFocusLost.
 */
#include "engine/widgets/TextInput.h"

#include "engine/draw/DrawContext.h"
#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Time.h"
#include "engine/text/Label.h"
#include "engine/text/Utf8.h"
#include "engine/text/layout/TextLayout.h"

namespace Engine {

void TextInput::SetText(std::string value) {
  if (value == text) return;
  SetTextWithoutNotify(std::move(value));
  OnValueChanged.Raise(text);
}

void TextInput::SetTextWithoutNotify(std::string value) {
  text = std::move(value);
  Show();
}

void TextInput::Show() {
  label->SetIsRichText(false);
  label->SetWrap(false);
  label->Label::SetText(text + composition);
  if (placeholder) placeholder->SetActive(text.empty() && composition.empty());
}

bool TextInput::IsFocused() const { return Input::I().TextFocus() == this; }

void TextInput::Focus() {
  if (IsActiveAndEnabled()) Input::I().SetTextFocus(this);
}

void TextInput::Unfocus() {
  if (IsFocused()) Input::I().SetTextFocus(nullptr);
}

void TextInput::Append(std::string_view input) {
  // Builds the result in a copy, so that SetText can compare it with the old text and raise one
  // event for the whole input.
  std::string longer = text;
  int length = Utf8::Length(longer);
  for (char32_t character : Utf8::Decode(input)) {
    // Counts characters, not bytes: with a limit of 5 and "abcd" present, pasting "xyz" adds only
    // the x.
    if (characterLimit > 0 && length >= characterLimit) break;
    if (filter) character = filter(longer, character);
    // Tested after the filter, so that its answer of 0 is dropped here along with line breaks and
    // tabs.
    const bool isControl = character < U' ' || character == U'\x7F';
    if (isControl) continue;
    Utf8::Append(longer, character);
    ++length;
  }
  SetText(std::move(longer));
}

void TextInput::Fields(FieldList& field) {
  field("label", label);
  field("placeholder", placeholder, Optional{});
  field("text", text);
  field("characterLimit", characterLimit);
}

void TextInput::DrawAfterChildren(DrawContext& context) {
  constexpr float CaretWidth = 3;
  if (!composition.empty()) {
    Rect underline = LocalCompositionRect();
    underline.height = CaretWidth;
    context.list.AddRect(nullptr, underline, label->GetNode().LocalToWorld(), context.Tinted(label->GetColor()));
  }
  // The caret shows for the first 0.6 of each second.
  if (!IsFocused() || std::fmod(Time::RealNow(), 1) > 0.6) return;
  Rect caret = label->Layout().Caret(Label::AllCharacters);
  caret.width = CaretWidth;
  context.list.AddRect(nullptr, caret, label->GetNode().LocalToWorld(), context.Tinted(label->GetColor()));
}

void TextInput::TextTyped(std::string_view input) {
  // Cleared first, or Show would draw the composition again behind the text it has just become.
  TextComposed({});
  Append(input);
}

void TextInput::TextComposed(std::string_view unfinished) {
  composition = unfinished;
  Show();
}

Rect TextInput::CompositionRect() const { return label->GetNode().LocalToWorld().Bounds(LocalCompositionRect()); }

Rect TextInput::LocalCompositionRect() const {
  const TextLayout& layout = label->Layout();
  return Rect::FromCorners(layout.Caret(Utf8::Length(text)).Min(), layout.Caret(Label::AllCharacters).Max());
}

// TextTyped clears the composition before it reads its input, hence the copy. The end event comes
// last, so that it carries the completed text.
void TextInput::TextFocusLost() {
  // The last syllable of a Korean word stays unfinished until something follows it.
  if (!composition.empty()) TextTyped(std::string(composition));
  OnEndEdit.Raise(text);
}

void TextInput::KeyPressed(Key key) {
  if (!composition.empty()) return;  // The keys are the input method's meanwhile.
  if (key == Key::Enter) return Unfocus();
  std::string shorter = text;
  Utf8::PopBack(shorter);
  SetText(std::move(shorter));
}

}  // namespace Engine
