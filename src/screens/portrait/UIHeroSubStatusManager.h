/*
 * Declares the hero channel, which binds the contents of three tabs to their buttons. A ScreenHost
 * enters through Join(), which passes the player and the idle state on to Initialize().
 */
#pragma once

#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/portrait/UICollectionContent.h"
#include "screens/portrait/UIHeroStatusContent.h"
#include "screens/portrait/UISacredTreasureContent.h"

namespace Vessil::MainGame::UI {

// The values serve as indices into the titles in GetTitleText(), so a new or moved tab must be
// matched there.
enum class HeroSubStatusTab { Collection, SacredTreasure, Status };

/// The channel behind the hero's portrait.
class UIHeroSubStatusManager : public ChannelManagerBase<HeroSubStatusTab>, public IScreen {
 public:
  using DialogType = HeroSubStatusTab;

  void Join(const ScreenHost& host) override { Initialize(host.player, host.isIdle); }
  /// `isIdle` holds while nothing lies over the channel.
  void Initialize(const PlayerDataManager& player, Reference<bool> isIdle);
  UI::ChannelType ChannelType() const override { return UI::ChannelType::HeroSubStatus; }

  // The method has the name of its return type and hides it within the class, so the type needs
  // `class` in front here and at the member below.
  class UISacredTreasureContent& UISacredTreasureContent() const { return *uISacredTreasureContent; }
  ChangeDialogButton& SacredTreasureButton() const { return *sacredTreasureButton; }

  void Fields(FieldList& field) override;

 private:
  std::string GetTitleText(DialogType type) const override;

  UICollectionContent* uICollectionContent = nullptr;
  class UISacredTreasureContent* uISacredTreasureContent = nullptr;
  UIHeroStatusContent* uIStatusContent = nullptr;
  ChangeDialogButton *collectionButton = nullptr, *sacredTreasureButton = nullptr, *statusButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
