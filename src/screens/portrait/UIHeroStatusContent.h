#pragma once

#include <vector>

#include "engine/widgets/ScrollView.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/PlayerDataManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// A boost that is running, and how long it has left.
class SpecialStatusPanel : public Component {
 public:
  void SetStatus(SpecialStatusData& specialStatusData);

  void Fields(FieldList& field) override;

 private:
  ItemIcon* icon = nullptr;
  TextEx* nameText = nullptr;
  CountdownText* limitText = nullptr;
};

/// The status tab: the hero in person, and all that makes up its strength.
class UIHeroStatusContent : public Component, public IChannelContent {
 public:
  void Initialize(const PlayerDataManager& player);
  void Open() override;
  void Close() override { GetNode().SetActive(false); }

  void Fields(FieldList& field) override;

 private:
  /// Redraws that part at the event, unless the tab is closed.
  void Follow(const auto& event, void (UIHeroStatusContent::*redraw)());
  void SetHero();
  void SetUserStatus();
  void SetLevel();
  void SetStatusValue();
  void SetSpecialStatus();

  CharacterFigure* heroAnimation = nullptr;
  TextEx *heroLevelText = nullptr, *nameText = nullptr;
  Image* rankingBattleRankImage = nullptr;
  ItemIcon *weaponIcon = nullptr, *armorIcon = nullptr;
  TextEx *weaponNameText = nullptr, *armorNameText = nullptr;
  ScrollView* scroll = nullptr;
  std::vector<TextEx*> familyNameTextList, familyLevelTextList;
  Node* spiritObjectParent = nullptr;
  TextEx *statusNameText = nullptr, *statusValueText = nullptr;
  std::vector<SpecialStatusPanel*> specialStatusPanelList;
  Node* specialStatusPanelParent = nullptr;

  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
