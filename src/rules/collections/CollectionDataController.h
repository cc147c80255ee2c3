/*
 * Owns the collections and presents them to the skill system as a single parent, with a dirty flag
 * that spares needless saves.
 */
#pragma once

#include <memory>
#include <vector>

#include "rules/Forward.h"
#include "rules/collections/CollectionData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The collections, in table order. All of them are always in force as passive skills.
class CollectionDataController : public Object, public ISkillParent {
 public:
  void Initialize(SkillManager& skillManager, const LevelUpItemStatusController& weapons,
                  const LevelUpItemStatusController& armors, const LevelUpItemStatusController& specialMoves,
                  const LevelUpItemStatusController& tactics);

  const std::vector<std::unique_ptr<CollectionData>>& CollectionDataList() const { return collections; }

  // The whole set is one parent, so a fixed id is enough; Initialize equips it under this id.
  int Id() const override { return 0; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(collections); }

  void SaveCollectionData();

  Event<> OnPossibleLevelUp;

 private:
  bool isDirty = false;
  // Held by pointer, so a collection keeps its address while the list grows.
  std::vector<std::unique_ptr<CollectionData>> collections;
};

}  // namespace Vessil::MainGame::Data
