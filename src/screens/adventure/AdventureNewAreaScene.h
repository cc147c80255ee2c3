/*
 * Declares a scene that Play fills from one area and one item. Play writes to the widgets named in
 * Fields, so they must be bound first.
 */
#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "rules/adventures/AdventureData.h"
#include "rules/items/IItemStatusData.h"
#include "ui/screen/TapThroughScene.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The clouds part over an area that has just opened.
class AdventureNewAreaScene : public TapThroughScene {
 public:
  void Play(const AdventureData& area, const IItemStatusData& item, Action<> onClose);
  void Fields(FieldList& field) override;

 private:
  Image* stageImage = nullptr;
  // Looked up by area id minus one, so the order must follow the ids.
  std::vector<const Sprite*> stageSpriteList;
  TextEx* stageNameText = nullptr;
  TextEx* getPossibleText = nullptr;
  Image* itemIconImage = nullptr;
};

}  // namespace Vessil::MainGame::UI
