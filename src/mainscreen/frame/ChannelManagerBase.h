#pragma once

#include "mainscreen/frame/ChannelPanel.h"

namespace Vessil::MainGame::UI {

/// Base of a tabbed channel whose pages are named by the enumeration `T`, written `<Channel class="...">` in layouts.
template <class T>
class ChannelManagerBase : public ChannelPanel {
 public:
  struct ContentPair {
    IChannelContent* ChannelContent;
    UI::ChangeDialogButton* ChangeDialogButton;
  };

  T NowType() const { return static_cast<T>(nowKey); }
  void SetNowType(T type) { nowKey = static_cast<int>(type); }

  virtual void OpenContent(T type) { ShowPage(static_cast<int>(type)); }
  /// Selects the tab too.
  void LocalForceChangeContent(T type) {
    SelectTab(static_cast<int>(type));
    OpenContent(type);
  }
  /// The same, passing over any override of `OpenContent`.
  void ForceChangeContent(T type) {
    SelectTab(static_cast<int>(type));
    ShowPage(static_cast<int>(type));
  }

 protected:
  /// The pairs are in tab order. No page opens before the first `Open`.
  void Initialize(const std::vector<std::pair<T, ContentPair>>& contentPairList, T startType) {
    std::vector<Page> list;
    for (const auto& [type, pair] : contentPairList) {
      list.push_back({static_cast<int>(type), pair.ChannelContent, pair.ChangeDialogButton});
    }
    SetPages(std::move(list), static_cast<int>(startType));
  }

  virtual std::string GetTitleText(T type) const = 0;

 private:
  void OpenPage(int key) final { OpenContent(static_cast<T>(key)); }
  std::string PageTitle(int key) const final { return GetTitleText(static_cast<T>(key)); }
};

}  // namespace Vessil::MainGame::UI
