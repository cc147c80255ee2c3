#pragma once

#include <vector>

#include "mainscreen/frame/ChangeDialogButton.h"

namespace Vessil::MainGame::UI {

/// The tabs of a dialog, written `<TabRow>` around a `<Tab name="tabs">` for each. The chosen one is lit and cannot be
/// pressed.
class TabRow : public Component {
 public:
  /// Selects nothing yet.
  void SetSelectAction(Action<int> action);
  /// As a tap does.
  void Select(int index);
  int Selected() const { return selected; }
  ChangeDialogButton& Tab(int index) const { return *tabs.at(index); }

  void Fields(FieldList& field) override;

 private:
  std::vector<ChangeDialogButton*> tabs;
  Action<int> onSelect;
  int selected = 0;
};

}  // namespace Vessil::MainGame::UI
