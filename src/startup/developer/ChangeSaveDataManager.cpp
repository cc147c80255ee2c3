/*
 * Shows one page of numbered save slots and asks the server for them again on each refresh, page
 * change or change to a slot. SelectPage sets the first slot number, List requests from that
 * number on, and the reply is dealt out to the panels in order. The panels get List as their
 * callback, so a finished upload or deletion refreshes the page.
 */
#include "startup/developer/ChangeSaveDataManager.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "network/DebugRestClient.h"
#include "startup/developer/SaveDataPanel.h"
#include "ui/button/CommonButton.h"

namespace Vessil {

void ChangeSaveDataManager::Created() {
  backButton->SetClick([this] { GetNode().SetActive(false); });
  refreshButton->SetClick([this] { List(); });
  for (int page = 0; page < std::ssize(pageButtonList); ++page) {
    pageButtonList[page]->SetClick([this, page] {
      SelectPage(page);
      List();
    });
  }
  // Only selects the first page. The request itself comes from Enabled.
  SelectPage(0);
  for (SaveDataPanel* panel : saveDataPanelList) panel->Initialize([this] { List(); });
}

void ChangeSaveDataManager::SelectPage(int page) {
  // Slots count from 1, so page 2 starts at 1 + 15 * 2 = 31.
  currentIndex = 1 + MaxListCount * page;
  for (CommonButton* button : pageButtonList) {
    // The button of the current page is disabled and greyed, and the others are enabled again.
    button->SetIsEnable(button != pageButtonList[page]);
    button->SetGrey(!button->IsEnable());
  }
}

void ChangeSaveDataManager::List() {
  // `first` is fixed when the request is made, so the panels are numbered by the slots that were
  // asked for, even if the page has changed since. A reply without a value leaves them untouched.
  const auto show = [this, first = currentIndex](const std::optional<std::vector<DebugSaveData>>& slots) {
    if (!slots) return;
    for (int slot = first; auto* panel : saveDataPanelList) {
      // Slots are matched by id and not by position. One that the reply lacks gets a default
      // record, so that its panel does not keep old data.
      const auto found = std::ranges::find(*slots, slot, &DebugSaveData::Id);
      panel->SetData(slot++, found == slots->end() ? DebugSaveData{} : *found);
    }
  };
  DebugRestClient::UpdateDataList(currentIndex, Guard(this, show));
}

void ChangeSaveDataManager::Fields(FieldList& field) {
  field("saveDataPanelList", saveDataPanelList);
  field("pageButtonList", pageButtonList);
  field("refreshButton", refreshButton);
  field("backButton", backButton);
}

}  // namespace Vessil
