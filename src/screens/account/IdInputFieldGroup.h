#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "screens/Forward.h"

namespace Vessil {

/// Three fields of three digits that together take a user id. The focus moves on as each is filled.
class IdInputFieldGroup : public Component {
 public:
  enum class InputFieldFlag { None = 0, Left = 1, Middle = 2, Right = 4, All = 7 };

  /// The three texts joined, complete or not.
  std::string InputId() const;
  void SetCompleteCallBack(Action<std::string> complete, Action<> unComplete);
  void ResetInfo();
  /// Clears the fields, and from now on keeps the button possible only while the id is complete.
  void ResetFor(MainGame::UI::SelectStatusButton& button);
  void InputAllId(std::string id);
  void UpdateInputState(std::string_view inputText, InputFieldFlag flag);

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  void Listen(IdInputField& field, InputFieldFlag flag, IdInputField* next);

  IdInputField* inputFieldL = nullptr;
  IdInputField* inputFieldM = nullptr;
  IdInputField* inputFieldR = nullptr;
  int inputState = 0;  ///< The `InputFieldFlag`s of the fields that are full.
  Action<std::string> completeCallBack;
  Action<> unCompleteCallBack;
};

}  // namespace Vessil
