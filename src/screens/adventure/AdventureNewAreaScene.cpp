/*
 * Fills the announcement of an area with its picture, its name and the item to be had, then begins
 * the scene with the caller's close action.
 */
#include "screens/adventure/AdventureNewAreaScene.h"

#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"

namespace Vessil::MainGame::UI {

void AdventureNewAreaScene::Play(const AdventureData& area, const IItemStatusData& item, Action<> onClose) {
  // Ids count from 1 and the list from 0, so area 1 takes sprite 0. An id beyond the list makes at
  // throw.
  stageImage->SetSprite(stageSpriteList.at(area.Id() - 1));
  stageNameText->SetText(area.Name());
  getPossibleText->SetText(Format(Localization::GetText("Common/GetPossible"), item.Name()));
  itemIconImage->SetSprite(item.IconSprite());
  Begin(std::move(onClose), SeDefine::NewAdventureArea);
}

void AdventureNewAreaScene::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("stageImage", stageImage);
  field("stageSpriteList", stageSpriteList);
  field("stageNameText", stageNameText);
  field("getPossibleText", getPossibleText);
  field("itemIconImage", itemIconImage);
}

}  // namespace Vessil::MainGame::UI
