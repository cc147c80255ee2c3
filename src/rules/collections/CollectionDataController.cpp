/*
 * Builds one collection for each master row out of its saved state and the items it names, then
 * registers the whole set with the skill manager as one equipped parent. Events from the
 * collections flow back here: a level-up marks the data dirty and refreshes the skills, and a
 * possible level-up is passed on to outside listeners. Saving writes only after a level-up.
 */
#include "rules/collections/CollectionDataController.h"

#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/families/LevelUpItemStatusController.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {

void CollectionDataController::Initialize(SkillManager& skillManager, const LevelUpItemStatusController& weapons,
                                          const LevelUpItemStatusController& armors,
                                          const LevelUpItemStatusController& specialMoves,
                                          const LevelUpItemStatusController& tactics) {
  // Items are looked up here by kind with at(), so a collection may list only ids of these four
  // kinds; another kind throws.
  const std::map<ItemKind, const LevelUpItemStatusController*> families{{ItemKind::Weapon, &weapons},
                                                                        {ItemKind::Armor, &armors},
                                                                        {ItemKind::SpecialMove, &specialMoves},
                                                                        {ItemKind::Tactics, &tactics}};
  const auto saved = DataStore::Collection::LoadCollectionDataList();
  for (const CollectionMasterData& row : Director::I().MasterData().CollectionMasterDataList()) {
    std::vector<LevelUpItemStatusData*> members;
    for (const int id : row.CollectionIdList)
      members.push_back(families.at(Define::GetItemKind(id))->GetDataLevelUpData(id));

    const CollectionSaveData save = SavedRowOr(saved, CollectionSaveData{.Id = row.Id});
    const auto& collection = collections.emplace_back(std::make_unique<CollectionData>(row, save, std::move(members)));
    collection->OnPossibleLevelUp.Subscribe(this, [this] { OnPossibleLevelUp.Raise(); });
    // The handler keeps a reference to the skill manager, which must therefore outlive these
    // subscriptions.
    collection->OnLevelUp.Subscribe(this, [this, &skillManager] {
      isDirty = true;
      skillManager.SkillUpdate();
    });
  }
  // Registered after the loop, because SkillDataList() covers just the collections present when it
  // is called.
  skillManager.SetSkillData(*this);
  skillManager.AddSkillEquip(Id());
}

void CollectionDataController::SaveCollectionData() {
  if (!std::exchange(isDirty, false)) return;
  DataStore::Collection::SaveCollectionDataList(SaveRowsOf(collections));
}

}  // namespace Vessil::MainGame::Data
