/*
 * Keeps one present channel for a row of buttons and an optional portrait button. Taps arrive at
 * `ChangeChannel`, which toggles, while code that needs a certain channel uses
 * `ForceChangeChannel`; both update `channelType`, adjust the buttons and then raise the event.
 * Hiding and showing the bar goes through the forced path.
 */
#include "mainscreen/frame/ChannelButtonManager.h"

#include <algorithm>
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/frame/ChannelButton.h"

namespace Vessil::MainGame::UI {

void ChannelButtonManager::Initialize(const PlayerDataManager& player, Action<UI::ChannelType, int> onChangeChannel) {
  OnChangeChannel.Subscribe(this, std::move(onChangeChannel));
  for (ChannelButton* button : channelButtonList) {
    button->Initialize(player);
    button->SetClick([this, type = button->ChannelType()] { ChangeChannel(type); });
  }
  if (heroSubStatusButton) heroSubStatusButton->SetClick([this] { ChangeChannel(UI::ChannelType::HeroSubStatus); });
  // Passing the present channel makes the toggle fall to `LevelUpStatus`, whatever the starting
  // value was.
  ChangeChannel(channelType);
}

void ChannelButtonManager::ChangeChannel(UI::ChannelType type) {
  channelType = type == channelType ? UI::ChannelType::LevelUpStatus : type;
  for (ChannelButton* button : channelButtonList) {
    // The tapped button raises itself, so only the others are lowered; for those already down the
    // call does nothing.
    if (button->ChannelType() != channelType) button->ButtonDown();
  }
  OnChangeChannel.Raise(channelType, IChannelManager::LastContent);
}

void ChannelButtonManager::ForceChangeChannel(UI::ChannelType type, int value) {
  channelType = type;
  for (ChannelButton* button : channelButtonList) {
    button->ChannelType() == type ? button->ForceClickStatus() : button->ForceButtonDown();
  }
  OnChangeChannel.Raise(type, value);
}

void ChannelButtonManager::SetActiveChannelButton(bool value) {
  // A second hide would grow the list again and overwrite the remembered channel with
  // `LevelUpStatus`.
  if (std::exchange(isActive, value) == value) return;
  if (listAbove) {
    const Vec2 growth{0, value ? -GetNode().Size().y : GetNode().Size().y};
    listAbove->SetSizeDelta(listAbove->SizeDelta() + growth);
    // Keeps the upper edge in place. With a bar 100 high and a pivot of 0.5, hiding adds 100 to
    // the height and moves the position by -50.
    listAbove->SetPosition(listAbove->Position() - growth * (1 - listAbove->Pivot().y));
  }
  if (value) {
    GetNode().SetActive(true);
    ForceChangeChannel(typeBeforeHiding);
  } else {
    // Saved first, because the forced change overwrites `channelType`.
    typeBeforeHiding = channelType;
    ForceChangeChannel(UI::ChannelType::LevelUpStatus);
    GetNode().SetActive(false);
  }
}

Node& ChannelButtonManager::GetButton(UI::ChannelType type) const {
  if (type == UI::ChannelType::HeroSubStatus) return heroSubStatusButton->GetNode();
  const auto found = std::ranges::find(channelButtonList, type, &ChannelButton::ChannelType);
  // For a type without a button the index equals the list's size, so `at` throws.
  return channelButtonList.at(found - channelButtonList.begin())->GetNode();
}

void ChannelButtonManager::Fields(FieldList& field) {
  field("listAbove", listAbove, Optional{});
  field("channelButtonList", channelButtonList);
  field("heroSubStatusButton", heroSubStatusButton, Optional{});
}

}  // namespace Vessil::MainGame::UI
