/*
 * Turns a sheet's buttons into one answer that a caller can await. Created binds each choice
 * button to its index, and the dismiss button and the back key to Close without a choice.
 */
#include "platform/desktop/sheets/Sheet.h"

#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Label.h"

namespace com::tolvek {

void Sheet::SetDetail(std::string text) { detail->GetComponent<Label>()->SetText(std::move(text)); }

void Sheet::SetSubject(std::string term) { subject->GetComponent<Label>()->SetTerm(std::move(term)); }

void Sheet::Close(int choice) {
  GetNode().SetActive(false);
  GetNode().Destroy();
  // Only the first result counts; a further Close leaves the answer as it was.
  answer.TrySetResult(choice);
}

void Sheet::Fields(FieldList& field) {
  field("choice", choices);
  // Layouts may omit these three, but SetDetail and SetSubject need theirs to be present.
  field("dismissButton", dismissButton, Optional{});
  field("detail", detail, Optional{});
  field("subject", subject, Optional{});
}

void Sheet::Created() {
  for (int i = 0; i < std::ssize(choices); ++i) choices[i]->OnClick.Subscribe(this, [this, i] { Close(i); });
  if (dismissButton) dismissButton->OnClick.Subscribe(this, [this] { Close(); });
  Input::I().CaptureBack(this, [this] { Close(); });
}

}  // namespace com::tolvek
