/*
 * Reduces typed or pasted text to digits and holds the field to three of them. Nine or more are
 * raised as a whole id instead, for a listener to spread out.
 */
#include "screens/account/IdInputField.h"

#include <utility>

#include "engine/text/Utf8.h"

namespace Vessil {

void IdInputField::Append(std::string_view input) {
  std::string digits;
  for (const char32_t character : Utf8::Decode(input)) Utf8::Append(digits, Utf8::ToAscii(character));
  std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
  if (digits.empty()) return;
  // The first input since the focus came replaces a full field: 4 typed into 123 leaves 4.
  if (!std::exchange(isEdited, true) && Text().size() == GroupLength) SetTextWithoutNotify("");
  TextInput::Append(digits);
  if (digits.size() >= IdLength) OnInputAllId.Raise(digits.substr(0, IdLength));
}

void IdInputField::KeyPressed(Key key) {
  isEdited = true;
  TextInput::KeyPressed(key);
}

void IdInputField::TextFocusLost() {
  TextInput::TextFocusLost();  // It may still append what was being composed.
  isEdited = false;
}

// Four to eight digits are cut to the first three, so 12345 becomes 123.
void IdInputField::LateUpdate() {
  if (Text().size() >= IdLength) {
    OnInputAllId.Raise(Text().substr(0, IdLength));
  } else if (Text().size() > GroupLength) {
    SetTextWithoutNotify(Text().substr(0, GroupLength));
  }
}

}  // namespace Vessil
