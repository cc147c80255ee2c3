/*
 * Switches between pages that each pair a content with a tab, using `nowKey` as the record of the
 * present one. `SetPages` must run first; after that, tab taps and `Open` both go through
 * `OpenPage`, which a derived class supplies, and `ShowPage` closes the old content before
 * entering the new. While enabled, the panel also answers the back key with its close action.
 */
#include "mainscreen/frame/ChannelPanel.h"

#include <algorithm>
#include "core/Director.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ChannelPanel::SetPages(std::vector<Page> list, int startKey) {
  pages = std::move(list);
  nowKey = startKey;
  for (const Page& page : pages) {
    page.content->Close();
    page.tab->SetClick([this, key = page.key] { OpenPage(key); });
    // `nowKey` is read at the tap, when it still names the page being left.
    page.tab->SetColorChange([this] { PageOf(nowKey).tab->FadeOutColor(); });
  }
  PageOf(startKey).tab->SetSelect(true);
}

const ChannelPanel::Page& ChannelPanel::PageOf(int key) const {
  // An unknown key makes `at` throw.
  return pages.at(std::ranges::find(pages, key, &Page::key) - pages.begin());
}

void ChannelPanel::SelectTab(int key) {
  for (const Page& page : pages) page.tab->SetSelect(page.key == key);
}

void ChannelPanel::ShowPage(int key) {
  // Comes first because it closes the page in `nowKey`, which `EnterPage` replaces.
  CloseContent();
  EnterPage(key);
}

void ChannelPanel::EnterPage(int key) {
  nowKey = key;
  Assets::I().SpriteAtlas().TurnPage();
  PageOf(key).content->Open();
  titleText->SetText(PageTitle(nowKey));
  // The present page's tab is disabled, so tapping it cannot reopen the page.
  for (const Page& page : pages) page.tab->SetIsEnable(page.key != nowKey);
}

void ChannelPanel::CloseContent() { PageOf(nowKey).content->Close(); }

void ChannelPanel::Open(int value) {
  GetNode().SetActive(true);
  if (value >= 0) {
    SelectTab(value);
    return OpenPage(value);
  }
  if (PageOf(nowKey).tab->IsUsable()) return OpenPage(nowKey);

  const auto usable = std::ranges::find_if(pages, [](const Page& page) { return page.tab->IsUsable(); });
  // With no usable tab this falls back to key 0, which is a key and not a position in the list.
  const int key = usable == pages.end() ? 0 : usable->key;
  SelectTab(key);
  ShowPage(key);
}

void ChannelPanel::Close() {
  // Keeps a repeated close from closing the content twice.
  if (!GetNode().IsActiveSelf()) return;
  CloseContent();
  GetNode().SetActive(false);
}

bool ChannelPanel::IsOpenDialog() const {
  return std::ranges::any_of(pages, [](const Page& page) { return page.content->IsOpenDialog(); });
}

void ChannelPanel::SetCloseAction(Action<> action) {
  closeAction = std::move(action);
  closeButton->OnClick.Clear();
  closeButton->OnClick.Subscribe(this, closeAction);
}

void ChannelPanel::ConnectBadges(NoticeIcon& channelBadge) const {
  for (const Page& page : pages) {
    NoticeIcon* badge = page.tab->Badge();
    if (!badge) continue;
    badge->AddConnectIcon(channelBadge);
    badge->ActiveCheck();
  }
}

void ChannelPanel::Enabled() {
  // Looks up `closeAction` when the key is pressed, so an action set later also applies.
  Director::I().Backkey().AddBackKeyCallback(&GetNode(), [this] { closeAction(); });
}

void ChannelPanel::Disabled() {
  // The director may already be gone when the scene is torn down.
  if (!Director::IsNull()) Director::I().Backkey().RemoveBackKeyCallback(&GetNode());
}

void ChannelPanel::Fields(FieldList& field) {
  field("titleText", titleText);
  field("closeButton", closeButton);
}

}  // namespace Vessil::MainGame::UI
