#pragma once

#include "core/Namespaces.h"
#include "engine/widgets/TextInput.h"

namespace Vessil {

/// A field for three digits of a user id, which also recognises a whole id pasted or typed into it.
class IdInputField : public TextInput {
 public:
  static constexpr std::size_t GroupLength = 3, IdLength = 9;

  /// Takes the digits only, so that an id may be pasted with its dots or dashes.
  void Append(std::string_view input) override;
  void KeyPressed(Key key) override;
  void TextFocusLost() override;
  void LateUpdate() override;

  Event<std::string> OnInputAllId;

 private:
  bool isEdited = false;  ///< Since it took the focus. Until then, what is typed into a full field replaces it.
};

}  // namespace Vessil
