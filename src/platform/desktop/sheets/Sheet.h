#pragma once

#include <string>
#include <vector>

#include "engine/scene/World.h"
#include "engine/task/CompletionSource.h"
#include "engine/templates/Templates.h"
#include "engine/widgets/Button.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// A screen of the system's, lying over the whole game and outliving its scenes. It takes every tap and the back key
/// until the player chooses a button or dismisses it.
class Sheet : public Component {
 public:
  static constexpr int Dismissed = -1;

  /// Shows the layout `Platform/<name>`.
  template <std::derived_from<Sheet> T = Sheet>
  static T& Open(const std::string& name) {
    return Templates::I().Instantiate<T>("Platform/" + name, World::I().PersistentRoot());
  }

  /// Fills the label named "detail".
  void SetDetail(std::string text);
  /// Gives the label named "subject" its term.
  void SetSubject(std::string term);
  /// Await it for the index of the button named "choice" that closed the sheet, or `Dismissed`.
  CompletionSource<int> Answer() const { return answer; }
  void Close(int choice = Dismissed);

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  std::vector<Button*> choices;
  Button* dismissButton = nullptr;
  Node* detail = nullptr;
  Node* subject = nullptr;
  CompletionSource<int> answer;
};

}  // namespace com::tolvek
