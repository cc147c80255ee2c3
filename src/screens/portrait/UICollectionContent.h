#pragma once

#include <map>
#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "screens/portrait/CollectionButton.h"
#include "screens/portrait/CollectionPanel.h"

namespace Vessil::MainGame::UI {

/// The collection tab: three books, and a carousel of the open one's pages, which hang high and low by turns.
class UICollectionContent : public CentralInfinityScroll<CollectionPanel>, public IChannelContent {
 public:
  /// The pages that are in sight at once.
  static constexpr int PanelCount = 3;

  void Initialize(const PlayerDataManager& player);
  void Open() override;
  void Close() override { GetNode().SetActive(false); }

  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  struct Book {
    CollectionButton* button = nullptr;
    std::vector<CollectionData*> collections;
  };

  using CentralInfinityScroll::Initialize;

  void AddBook(const PlayerDataManager& player, CollectionType type, CollectionButton& button, const ReleaseRule& rule);
  void UpdateBook(CollectionType type);
  const std::vector<CollectionData*>& Collections() const { return books.at(collectionType).collections; }
  bool IsLow(int index) const { return (index % 2 != 0) != isDown; }
  void SetCollectionType(CollectionType type, int centerIndex);
  void GotoLevelUpContentsCenter();
  Task<> ChangeCollection(CollectionType type);
  /// The pages around `oldCenter` leave, and stand-ins for the new ones around `newCenter` take their places.
  void SwapPages(const std::vector<CollectionData*>& collections, int oldCenter, int newCenter);

  CollectionButton *weaponArmorButton = nullptr, *specialMoveButton = nullptr, *tacticsButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;  ///< The tab's.

  std::map<CollectionType, Book> books;
  CollectionType collectionType = CollectionType::WeaponArmor;
  bool isDown = false;  ///< Whether it is the even pages that hang low.
  std::vector<CollectionPanel*> animationPanelList;
};

}  // namespace Vessil::MainGame::UI
