#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/IChannelManager.h"

namespace Vessil::MainGame::UI {

/// What a tabbed channel does whatever its tabs are called; screens derive from `ChannelManagerBase`. It shows one
/// page at a time under that page's title, and remembers which while it is closed.
class ChannelPanel : public Component, public IChannelManager {
 public:
  /// A tab that is named opens even if it is locked; else the last one does, or failing that the first usable one.
  void Open(int value) override;
  void Close() override;
  bool IsOpenDialog() const override;
  /// For the close button and the back key.
  void SetCloseAction(Action<> action);
  const Engine::Button& CloseButton() const { return *closeButton; }
  /// Lets the tabs' badges report to that of the channel's button.
  void ConnectBadges(NoticeIcon& channelBadge) const;

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Disabled() override;

 protected:
  struct Page {
    int key;
    IChannelContent* content;
    ChangeDialogButton* tab;
  };

  /// Closes every page, and selects the tab of `startKey` without opening it.
  void SetPages(std::vector<Page> list, int startKey);
  void SelectTab(int key);
  void ShowPage(int key);
  /// The same, without closing the present page first.
  void EnterPage(int key);
  void CloseContent();

  /// `ShowPage`, with whatever the channel adds to it.
  virtual void OpenPage(int key) = 0;
  virtual std::string PageTitle(int key) const = 0;

  int nowKey = 0;

 private:
  const Page& PageOf(int key) const;

  TextEx* titleText = nullptr;
  Engine::Button* closeButton = nullptr;
  std::vector<Page> pages;
  Action<> closeAction;
};

}  // namespace Vessil::MainGame::UI
