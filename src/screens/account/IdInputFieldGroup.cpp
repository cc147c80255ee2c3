/*
 * Joins three digit fields into one nine-digit user id, and reports when it becomes complete or
 * stops being so. Each change in a field moves the focus on if it is full and updates that field's
 * bit in inputState, from which the callbacks are fired. A whole id found in one field is spread
 * over all three. Both callbacks must be set before the first reset or input.
 */
#include "screens/account/IdInputFieldGroup.h"

#include "engine/scene/FieldList.h"
#include "screens/account/IdInputField.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil {
namespace {
constexpr std::size_t GroupLength = IdInputField::GroupLength;
}

void IdInputFieldGroup::Fields(FieldList& field) {
  field("inputFieldL", inputFieldL);
  field("inputFieldM", inputFieldM);
  field("inputFieldR", inputFieldR);
}

void IdInputFieldGroup::Created() {
  Listen(*inputFieldL, InputFieldFlag::Left, inputFieldM);
  Listen(*inputFieldM, InputFieldFlag::Middle, inputFieldR);
  Listen(*inputFieldR, InputFieldFlag::Right, nullptr);
}

void IdInputFieldGroup::Listen(IdInputField& field, InputFieldFlag flag, IdInputField* next) {
  field.OnInputAllId.Subscribe(this, &IdInputFieldGroup::InputAllId);
  field.OnValueChanged.Subscribe(this, [this, &field, flag, next](const std::string& text) {
    if (text.size() >= GroupLength) {
      // Cut at once, not at the end of the frame: a field left with three digits must count as full.
      if (text.size() < IdInputField::IdLength) field.LateUpdate();
      next ? next->Focus() : field.Unfocus();
    }
    // Reads the field again rather than text, because the cut above may have shortened it.
    UpdateInputState(field.Text(), flag);
  });
}

std::string IdInputFieldGroup::InputId() const {
  return inputFieldL->Text() + inputFieldM->Text() + inputFieldR->Text();
}

void IdInputFieldGroup::SetCompleteCallBack(Action<std::string> complete, Action<> unComplete) {
  completeCallBack = std::move(complete);
  unCompleteCallBack = std::move(unComplete);
}

void IdInputFieldGroup::ResetInfo() {
  // Cleared by hand, since the fields are emptied without notifying and would not clear their
  // bits.
  inputState = 0;
  for (IdInputField* field : {inputFieldL, inputFieldM, inputFieldR}) field->SetTextWithoutNotify("");
  unCompleteCallBack();
}

void IdInputFieldGroup::ResetFor(MainGame::UI::SelectStatusButton& button) {
  // The button is held by reference, so it must live as long as these callbacks can be called.
  SetCompleteCallBack([&button](const std::string&) { button.SetPossible(true); },
                      [&button] { button.SetPossible(false); });
  ResetInfo();
}

void IdInputFieldGroup::InputAllId(std::string id) {
  if (id.size() < IdInputField::IdLength) return;
  // 123456789 becomes 123, 456 and 789; digits after the ninth are dropped.
  for (std::size_t start = 0; auto* field : {inputFieldL, inputFieldM, inputFieldR}) {
    field->SetTextWithoutNotify(id.substr(start, GroupLength));
    field->Unfocus();
    start += GroupLength;
  }
  // The right field stands for all three, so every bit is set at once and completion is reported
  // once.
  UpdateInputState(inputFieldR->Text(), InputFieldFlag::All);
}

void IdInputFieldGroup::UpdateInputState(std::string_view inputText, InputFieldFlag flag) {
  constexpr int All = static_cast<int>(InputFieldFlag::All);
  if (inputText.size() == GroupLength) {
    inputState |= static_cast<int>(flag);
    // Left and right give 1 | 4 = 5, and the middle's 2 makes 7. A full field that changes to
    // three other digits reports the new id again.
    if (inputState == All) completeCallBack(InputId());
  } else {
    // Checked before the bit is cleared, so only the step from complete to incomplete is reported.
    if (inputState == All) unCompleteCallBack();
    inputState &= ~static_cast<int>(flag);
  }
}

}  // namespace Vessil
