/*
 * Sets up the three tabs of the hero channel and joins each content with its button. Initialize()
 * prepares contents and buttons first and then hands the pairs to ChannelManagerBase, keyed by
 * tab. All six pointers must be filled before that, as they are used unchecked.
 */
#include "screens/portrait/UIHeroSubStatusManager.h"

#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void UIHeroSubStatusManager::Initialize(const PlayerDataManager& player, Reference<bool> isIdle) {
  uICollectionContent->Initialize(player);
  // Only this tab needs `isIdle`: it opens boxes by itself and has to hold back while something
  // lies over the channel.
  uISacredTreasureContent->Initialize(player.SacredTreasureStatusController(), std::move(isIdle));
  uIStatusContent->Initialize(player);

  collectionButton->Initialize(player, ReleaseContentDefine::CollectionContent(), true);
  sacredTreasureButton->Initialize(player, ReleaseContentDefine::SacredTreasureContent(), false);
  statusButton->Initialize();
  ChannelManagerBase::Initialize({{DialogType::Collection, {uICollectionContent, collectionButton}},
                                  {DialogType::SacredTreasure, {uISacredTreasureContent, sacredTreasureButton}},
                                  {DialogType::Status, {uIStatusContent, statusButton}}},
                                 DialogType::Collection);
}

std::string UIHeroSubStatusManager::GetTitleText(DialogType type) const {
  // Indexed by the value of the tab, so the order must be that of HeroSubStatusTab: Status is 2
  // and gives "Common/Status".
  constexpr const char* Terms[] = {"Common/Collection", "Common/SacredTreasure", "Common/Status"};
  return Localization::GetText(Terms[static_cast<int>(type)]);
}

void UIHeroSubStatusManager::Fields(FieldList& field) {
  ChannelManagerBase::Fields(field);
  field("uICollectionContent", uICollectionContent);
  field("collectionButton", collectionButton);
  field("uISacredTreasureContent", uISacredTreasureContent);
  field("sacredTreasureButton", sacredTreasureButton);
  field("uIStatusContent", uIStatusContent);
  field("statusButton", statusButton);
}

}  // namespace Vessil::MainGame::UI
