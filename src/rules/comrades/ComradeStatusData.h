#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "core/utility/NumeralEx.h"
#include "data/master/ComradeStatusMasterData.h"
#include "data/master/LevelUpStatusMasterData.h"
#include "data/save/records/ComradeSaveData.h"
#include "engine/Forward.h"
#include "engine/base/Event.h"
#include "rules/comrades/KnowledgeStatusData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// One comrade: locked, then for sale, then joined. It levels freely inside a band of levels and passes the band's
/// limit only once the band's rule is met. Its attack is what the hero would have after spending as much gold on one
/// level as the comrade's next level costs in matatabi. Callers pay the prices.
class ComradeStatusData : public Object, public ISkillParent {
 public:
  static constexpr int MaxSelectCount = 2;
  static constexpr int NoneSelect = -1;
  static constexpr int MaxLevel = std::numeric_limits<int>::max();

  ComradeStatusData(const ComradeStatusMasterData& masterData, ComradeStatusSaveData saveData);

  const ComradeStatusMasterData& MasterData() const { return master; }
  const ComradeStatusSaveData& SaveData() const { return save; }
  int Id() const override { return static_cast<int>(master.Type); }
  ComradeType Type() const { return master.Type; }
  std::string Name() const { return master.Name(); }
  int ForteAdventureId() const { return master.ForteAdventureId; }
  int WeakAdventureId() const { return master.WeakAdventureId; }

  // Joining.
  Vessil::ReleaseRequestType ReleaseRequestType() const { return master.ReleaseRequestType; }
  float ReleaseValue() const { return master.ReleaseValue; }
  float ReleaseUseGold() const { return master.ReleaseUseGold; }
  bool IsLock() const { return isLock; }
  void Lock() { isLock = true; }
  void Unlock();
  bool IsOpen() const { return save.IsOpen; }
  void Open();

  // Levels.
  int Level() const { return save.Level; }
  bool IsLevelMax() const { return save.Level == MaxLevel; }
  const std::vector<ComradeLevelMasterData>& LevelDataList() const { return master.LevelDataList; }
  const ComradeLevelMasterData& NowLevelData() const { return nowLevelData; }
  bool IsClearLevelLimitRequest() const { return isClearLevelLimitRequest; }
  void SetClearLevelLimitRequest(bool isClear) { isClearLevelLimitRequest = isClear; }
  bool IsPossibleLevelUp() const;
  /// The price of the next level.
  const NumeralEx& Matatabi() const { return matatabi; }
  void SetMatatabiRate(float rate);
  void LevelUp();

  // Evolution.
  const std::vector<ComradeEvolutionMasterData>& EvolutionDataList() const { return master.EvolutionDataList; }
  int EvolutionCount() const { return save.EvolutionCount; }
  bool IsEvolutionMax() const { return save.EvolutionCount >= std::ssize(master.EvolutionDataList); }
  bool IsPossibleEvolution() const;
  void Evolution();

  // Strength. "Next" is after one more evolution; the speeds for the screens count every attack of a swing.
  const NumeralEx& Attack() const { return attack; }
  const NumeralEx& NextAttack() const { return nextAttack; }
  float AttackSpeed() const { return AttackSpeedAt(save.EvolutionCount); }
  float UIAttackSpeed() const { return AttackSpeed() * static_cast<float>(master.AttackCount); }
  float UINextAttackSpeed() const {
    return AttackSpeedAt(save.EvolutionCount + 1) * static_cast<float>(master.AttackCount);
  }
  void SetAttackRate(NumeralEx rate);
  void SetAttackSpeedRate(float rate);

  // Knowledges. An index is a position in `KnowledgeStatusDataList`.
  const std::vector<std::unique_ptr<KnowledgeStatusData>>& KnowledgeStatusDataList() const { return knowledges; }
  const std::vector<KnowledgeStatusData*>& SelectKnowledgeStatusDataList() const { return selectedKnowledges; }
  /// Those that work.
  const std::vector<KnowledgeStatusData*>& EquipKnowledgeStatusDataList() const { return workingKnowledges; }
  const std::vector<int>& EquipKnowledgeIndexList() const { return save.EquipKnowledgeIndexList; }
  /// A newly opened knowledge waits to be selected.
  bool IsKnowledgeNoticeFlag() const { return save.IsKnowledgeNoticeFlag; }
  /// The slots are full, or nothing is left to select.
  bool IsMaxSelect() const;
  bool AddKnowledgeIndex(int index);
  void RemoveKnowledgeIndex(int index);
  /// Replaces the selection, skipping what cannot be selected.
  void SetKnowledgeIndex(std::vector<int> indexList);
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(knowledges); }

  // The look of the present evolution stage; null while it is not loaded.
  const SkeletonData* SkeletonEntry() const { return skeletonEntry.get(); }
  const Sprite* IconSprite() const { return iconSprite; }
  /// Queues it for the resource manager's next batch, or announces it at once if it is held.
  void LoadSkeletonIconData();

  Event<> OnUnlockCallback;
  Event<> OnOpenCallback;
  Event<> OnLevelUpCallback;
  Event<> OnChangeLevelLimitCallback;
  Event<> OnChangeMatatabi;
  Event<> OnEvolutionCallback;
  Event<const NumeralEx&> OnChangeAttackCallback;
  Event<float> OnChangeAttackSpeedCallback;
  Event<> OnChangeKnowledgeCallback;
  Event<> OnLoadSkeletonEntryCallback;
  Event<> OnLoadIconDataCallback;

 private:
  static constexpr int NoFileNumber = -100;

  void UpdateLevelData();
  void RefleshValue();
  void AdvancePrices();
  float AttackSpeedAt(int evolutionCount) const;
  /// Derives every knowledge's state from the save row.
  void SetKnowledgeList();
  int FileNumber() const { return save.EvolutionCount + 1; }

  const ComradeStatusMasterData& master;
  const LevelUpStatusMasterData& attackStatusData;  ///< The hero's attack row.
  ComradeStatusSaveData save;
  bool isLock = false;

  ComradeLevelMasterData nowLevelData;
  bool isClearLevelLimitRequest = false;
  int adjustLevel = 0;  ///< What the bands passed add to the level, for the price.

  // Both price curves round at every step, so they are walked forwards and never computed afresh.
  int priceLevel = 1;
  NumeralEx baseMatatabi;
  int statusLevel = 1;  ///< The hero's attack level of the same price.
  NumeralEx statusGold;
  float matatabiRate = 1;
  NumeralEx matatabi;

  NumeralEx valueRate = 1;
  NumeralEx attackRate, nextAttackRate;  ///< Before `valueRate`.
  NumeralEx attack, nextAttack;
  float attackSpeedRate = 1;

  std::vector<std::unique_ptr<KnowledgeStatusData>> knowledges;
  std::vector<KnowledgeStatusData*> selectedKnowledges, workingKnowledges;

  int loadFileNumber = NoFileNumber;
  std::shared_ptr<const SkeletonData> skeletonEntry;  ///< A private copy once the look has changed.
  const Sprite* iconSprite = nullptr;
};

}  // namespace Vessil::MainGame::Data
