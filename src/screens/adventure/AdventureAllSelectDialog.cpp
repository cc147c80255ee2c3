/*
 * Shows one row for each area that is open and not already under way, and offers a single OK for
 * them all. Tapping a row opens the comrade picker for its area. The picker changes the area's own
 * data, so the rows are simply rebuilt from it when the picker closes. Initialize must come before
 * the dialog opens, since it supplies the player data.
 */
#include "screens/adventure/AdventureAllSelectDialog.h"

#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/adventures/AdventureDataController.h"
#include "rules/adventures/AdventureMembers.h"

namespace Vessil::MainGame::UI {

void AdventureAllSelectButton::SetData(const AdventureData& area, const PlayerDataManager& player) {
  const IItemStatusData& item = *player.GetItemStatusData(area.GetItemId());
  // Area ids count from 1 and sprites from 0, so area 1 takes sprite 0. A missing sprite throws
  // instead of reading past the end.
  stageIconImage->SetSprite(stageSpriteList.at(area.Id() - 1));
  stageNameText->SetText(area.Name());
  itemIconImage->SetSprite(item.IconSprite());
  itemNameText->SetText(item.Name());
  for (int slot = 0; auto* icon : adventureComradeSelectIconList) {
    // Icons pair with member slots by position. An empty slot yields null, and its icon is hidden,
    // not left showing an earlier comrade.
    const ComradeStatusData* comrade = MemberOf(area, slot++, player);
    icon->GetNode().SetActive(comrade != nullptr);
    if (comrade) icon->SetIcon(*comrade, area.Id());
  }
  overlapImage->SetActive(!area.IsSetComrade());
}

void AdventureAllSelectButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("stageIconImage", stageIconImage);
  field("stageSpriteList", stageSpriteList);
  field("stageNameText", stageNameText);
  field("itemIconImage", itemIconImage);
  field("itemNameText", itemNameText);
  field("adventureComradeSelectIconList", adventureComradeSelectIconList);
  field("overlapImage", overlapImage);
}

void AdventureAllSelectDialog::Initialize(PlayerDataManager& player, Action<> onOkCallback) {
  playerDataManager = &player;
  okButton->SetClick(std::move(onOkCallback));
  for (int index = 0; const auto& area : player.AdventureDataController().AdventureDataList()) {
    // Rows go by position in the area list, here and in Refresh. The handler keeps a reference to
    // the list's entry, which must therefore stay in place while the row can be tapped.
    adventureAllSelectButtonList.at(index++)->SetClick([this, &area] { Pick(*area); });
  }
}

void AdventureAllSelectDialog::OpenDialog() {
  Refresh();
  BaseDialog::OpenDialog();
}

void AdventureAllSelectDialog::Refresh() {
  bool isAnyoneReady = false;
  for (int index = 0; const auto& area : playerDataManager->AdventureDataController().AdventureDataList()) {
    AdventureAllSelectButton& row = *adventureAllSelectButtonList[index++];
    const bool isListed = area->IsOpen() && !area->IsAdventure();
    row.GetNode().SetActive(isListed);
    if (isListed) row.SetData(*area, *playerDataManager);
    // One manned area is enough: with three listed and one manned, OK unlocks. Areas not listed do
    // not count.
    isAnyoneReady |= isListed && area->IsSetComrade();
  }
  okButton->SetPossible(isAnyoneReady);
}

void AdventureAllSelectDialog::Pick(AdventureData& area) {
  adventureComradeSelectDialog->SetCloseAction([this] { Refresh(); });
  adventureComradeSelectDialog->OpenDialog(area, "Common/OK", [this] { adventureComradeSelectDialog->CloseDialog(); });
}

void AdventureAllSelectDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("okButton", okButton);
  field("adventureAllSelectButtonList", adventureAllSelectButtonList);
  field("adventureComradeSelectDialog", adventureComradeSelectDialog);
}

}  // namespace Vessil::MainGame::UI
