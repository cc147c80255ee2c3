#include "screens/portrait/UICollectionContent.h"

#include <algorithm>

#include "core/Director.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/task/Waits.h"
#include "engine/widgets/ScrollView.h"
#include "rules/collections/CollectionDataController.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

// In seconds. SwapTime is both the length of the fades and the wait after them, so the real pages
// are not rebound halfway through a fade.
constexpr float SettleTime = 0.2f, GlideTime = 0.35f, SwapTime = 0.5f;

}  // namespace

void UICollectionContent::Initialize(const PlayerDataManager& player) {
  const MainSkillManager& skills = player.MainSkillManager();
  const auto bind = [this](CollectionPanel& page, int index) { page.SetData(*Collections()[index], IsLow(index)); };
  const auto connect = [this, &skills](const std::vector<CollectionPanel*>& created) {
    for (CollectionPanel* page : created) {
      page->Initialize(skills, [this, page] {
        // Stays on the page while it can gain another level, and otherwise glides to the first
        // collection that can.
        if (!page->CollectionData()->IsPossibleLevelUp()) GotoLevelUpContentsCenter();
      });
    }
  };
  // Starts with no pages, because `bind` reads Collections() and the books are not there yet.
  // SetCollectionType() below sets the real count.
  Initialize(0, bind, connect);
  for (int i = 0; i < PanelCount; ++i) {
    animationPanelList.push_back(&Instantiate(Template(), Scroll().Viewport()));
    animationPanelList.back()->Initialize(skills, {});
  }

  AddBook(player, CollectionType::WeaponArmor, *weaponArmorButton, ReleaseContentDefine::WeaponContent());
  AddBook(player, CollectionType::SpecialMove, *specialMoveButton, ReleaseContentDefine::SpecialMoveContent());
  AddBook(player, CollectionType::Tactics, *tacticsButton, ReleaseContentDefine::TacticsContent());
  SetCollectionType(collectionType, 0);
}

void UICollectionContent::AddBook(const PlayerDataManager& player, CollectionType type, CollectionButton& button,
                                  const ReleaseRule& rule) {
  Book& book = books[type] = {&button, {}};
  button.Badge().AddConnectIcon(*noticeIcon);
  button.Initialize(player, rule);
  button.SetClick([this, type] { StartRoutine(ChangeCollection(type)); });
  for (const auto& collection : player.CollectionDataController().CollectionDataList()) {
    if (collection->CollectionType() != type) continue;
    book.collections.push_back(collection.get());
    collection->OnPossibleLevelUp.Subscribe(this, [this, type] { UpdateBook(type); });
    collection->OnLevelUp.Subscribe(this, [this, type] { UpdateBook(type); });
  }
  UpdateBook(type);
}

void UICollectionContent::UpdateBook(CollectionType type) {
  const Book& book = books.at(type);
  book.button->Badge().SetActive(std::ranges::any_of(book.collections, &CollectionData::IsPossibleLevelUp));
  // Only the badge has to be right while the tab is closed, as Open() sets the pages up again.
  if (!GetNode().IsActiveInHierarchy()) return;
  for (CollectionPanel* page : ItemList()) page->StatusUpdate();
}

void UICollectionContent::Open() {
  // Must come first: neither SetCenter() nor GotoLevelUpContentsCenter() is reached to any effect
  // while the node is inactive.
  GetNode().SetActive(true);
  SetCollectionType(collectionType, 0);
  GotoLevelUpContentsCenter();
}

void UICollectionContent::Disabled() {
  CentralInfinityScroll::Disabled();
  // Lifts the cover that ChangeCollection() lays, in case the tab is disabled before that routine
  // gets to its end.
  if (!Director::IsNull()) Director::I().Overlay().ResetEnableCover(this);
}

void UICollectionContent::SetCollectionType(CollectionType type, int centerIndex) {
  // Set before the count, since Collections() looks the book up by it.
  collectionType = type;
  ResetCount(static_cast<int>(Collections().size()));
  if (GetNode().IsActiveInHierarchy()) SetCenter(centerIndex);
  for (const auto& [bookType, book] : books) book.button->SetSelect(bookType == type);
  for (CollectionPanel* standIn : animationPanelList) standIn->GetNode().SetActive(false);
}

void UICollectionContent::GotoLevelUpContentsCenter() {
  const auto ready = std::ranges::find_if(Collections(), &CollectionData::IsPossibleLevelUp);
  if (ready == Collections().end() || !GetNode().IsActiveInHierarchy()) return;
  SetCenterAnimation(static_cast<int>(ready - Collections().begin()), {}, GlideTime);
}

Task<> UICollectionContent::ChangeCollection(CollectionType type) {
  Director::I().Overlay().SetEnableCover(this);
  // The callback holds a share of this cell, and the empty optional tells "not settled yet" from
  // page 0.
  const auto settled = Shared<std::optional<int>>::Make();
  MoveCentralAnimation(SettleTime, [settled](int index) { *settled = index; });
  co_await WaitUntil([settled] { return settled->has_value(); });

  Director::I().Sound().PlayUISe(SeDefine::ChangeCollection);
  const std::vector<CollectionData*>& collections = books.at(type).collections;
  const int oldCenter = **settled;
  // Keeps the position if the new book is long enough: from page 5 to a book of 4 it becomes
  // min(5, 3) = 3. An empty book gives -1, which is raised to 0.
  const int newCenter = std::max(0, std::min(oldCenter, static_cast<int>(collections.size()) - 1));
  SwapPages(collections, oldCenter, newCenter);
  // Keeps the middle page at its height when its index changes between odd and even. Going from
  // page 4 to page 3 flips the flag, so that 3 now hangs as 4 did. This must follow SwapPages(),
  // which still needs the old value, and precede SetCollectionType(), which binds with the new
  // one.
  if ((oldCenter - newCenter) % 2 != 0) isDown = !isDown;
  co_await WaitRealSeconds(SwapTime);

  SetCollectionType(type, newCenter);
  GotoLevelUpContentsCenter();
  Director::I().Overlay().ResetEnableCover(this);
}

void UICollectionContent::SwapPages(const std::vector<CollectionData*>& collections, int oldCenter, int newCenter) {
  const CollectionPanel* middle = GetItem(oldCenter);
  if (!middle) return;
  const Node& viewport = Scroll().Viewport();
  const Vec2 center = viewport.LocalToWorld().Inverse() * middle->GetNode().WorldRect().Center();
  const float distance = viewport.Size().y;

  for (int offset = -1; auto* standIn : animationPanelList) {
    if (CollectionPanel* old = GetItem(oldCenter + offset)) old->FadeOut(distance, SwapTime);
    if (const int index = newCenter + offset; index >= 0 && index < std::ssize(collections)) {
      standIn->GetNode().SetActive(true);
      standIn->GetNode().SetLocalPosition(center + Vec2{ItemWidth() * static_cast<float>(offset), 0});
      standIn->SetData(*collections[index], IsLow(oldCenter + offset));
      standIn->FadeIn(distance, SwapTime);
    }
    ++offset;
  }
}

void UICollectionContent::Fields(FieldList& field) {
  CentralInfinityScroll::Fields(field);
  field("weaponArmorButton", weaponArmorButton);
  field("specialMoveButton", specialMoveButton);
  field("tacticsButton", tacticsButton);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
