#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "startup/Forward.h"

namespace Vessil {

/// Lists the developer server's save slots, a page at a time, whenever it is shown.
class ChangeSaveDataManager : public Component {
 public:
  static constexpr int MaxListCount = 15;

  void Fields(FieldList& field) override;
  void Created() override;
  void Enabled() override { List(); }

 private:
  void SelectPage(int page);
  void List();

  std::vector<SaveDataPanel*> saveDataPanelList;
  std::vector<CommonButton*> pageButtonList;
  CommonButton* refreshButton = nullptr;
  CommonButton* backButton = nullptr;
  int currentIndex = 1;  ///< The first slot of the page.
};

}  // namespace Vessil
