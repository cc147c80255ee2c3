#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/IChannelManager.h"

namespace Vessil::MainGame::UI {

/// The channel bar. It knows the present channel, and announces every switch; opening and closing the panels is its
/// listener's work.
class ChannelButtonManager : public Component {
 public:
  /// The hero's portrait lies outside the bar's layout, so its owner hands it over, before `Initialize`.
  void SetHeroSubStatusButton(CommonButton& button) { heroSubStatusButton = &button; }
  /// Ends on the home screen, and tells `onChangeChannel` so.
  void Initialize(const PlayerDataManager& player, Action<UI::ChannelType, int> onChangeChannel);

  UI::ChannelType ChannelType() const { return channelType; }
  void SetChannelType(UI::ChannelType type) { channelType = type; }
  /// A toggle: the present channel gives way to the home screen.
  void ChangeChannel(UI::ChannelType type);
  /// No toggle. `value` is the tab to show.
  void ForceChangeChannel(UI::ChannelType type, int value = IChannelManager::LastContent);
  /// Hiding the bar goes home, and showing it returns to the channel that was open.
  void SetActiveChannelButton(bool value);
  /// The channel must have one.
  Node& GetButton(UI::ChannelType type) const;

  void Fields(FieldList& field) override;

  /// With the tab to show.
  Event<UI::ChannelType, int> OnChangeChannel;

 private:
  std::vector<ChannelButton*> channelButtonList;
  CommonButton* heroSubStatusButton = nullptr;
  Node* listAbove = nullptr;  ///< Takes over the bar's room while that is hidden.
  bool isActive = true;
  UI::ChannelType channelType = UI::ChannelType::HeroStatus;
  UI::ChannelType typeBeforeHiding = UI::ChannelType::LevelUpStatus;
};

}  // namespace Vessil::MainGame::UI
