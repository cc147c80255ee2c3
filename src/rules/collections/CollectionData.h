#pragma once

#include <vector>

#include "data/master/CollectionMasterData.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// A set of levelled items that gives a passive skill. It rises for free, a level at a time, as far as its lowest
/// member has.
class CollectionData : public SkillData {
 public:
  CollectionData(const CollectionMasterData& masterData, CollectionSaveData saveData,
                 std::vector<LevelUpItemStatusData*> memberList);

  const CollectionMasterData& MasterData() const { return master; }
  const CollectionSaveData& SaveData() const { return save; }
  int Id() const { return master.Id; }
  Vessil::CollectionType CollectionType() const { return master.CollectionType; }
  std::string Name() const { return master.Name(); }
  /// The members, by rarity and then by id.
  const std::vector<LevelUpItemStatusData*>& LevelUpItemStatusDataList() const { return members; }

  int Level() const { return save.Level; }
  bool IsMaxLevel() const;
  bool IsPossibleLevelUp() const;
  void LevelUp();

  bool IsValidity() const override { return true; }
  float Value() const override { return ValueAt(save.Level); }
  /// The value at the level of the lowest member.
  float GetLevelUpValue() const;

  Event<> OnPossibleLevelUp;
  Event<> OnLevelUp;

 private:
  void CheckPossibleLevelUp() const;
  float ValueAt(int level) const;

  const CollectionMasterData& master;
  CollectionSaveData save;
  std::vector<LevelUpItemStatusData*> members;
};

}  // namespace Vessil::MainGame::Data
