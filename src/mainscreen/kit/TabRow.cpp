/*
 * Makes a row of buttons act as one choice, reporting the chosen index.
 */
#include "mainscreen/kit/TabRow.h"

#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void TabRow::SetSelectAction(Action<int> action) {
  onSelect = std::move(action);
  for (int i = 0; i < std::ssize(tabs); ++i) {
    tabs[i]->SetClick([this, i] { Select(i); });
    // Looks up `selected` when it runs, not when it is set.
    tabs[i]->SetColorChange([this] { Tab(selected).FadeOutColor(); });
  }
}

void TabRow::Select(int index) {
  selected = index;
  for (int i = 0; i < std::ssize(tabs); ++i) {
    tabs[i]->SetSelect(i == index);
    tabs[i]->SetIsEnable(i != index);
  }
  // Comes last, so the action already sees the new `Selected()`.
  onSelect(index);
}

void TabRow::Fields(FieldList& field) { field("tabs", tabs); }

}  // namespace Vessil::MainGame::UI
