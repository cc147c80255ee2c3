#pragma once

#include <string>
#include <vector>

#include "core/define/ComradeType.h"
#include "core/define/KnowledgeType.h"
#include "core/define/ReleaseRequestType.h"
#include "core/define/ReleaseRule.h"
#include "core/localization/Localization.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// The skill that a comrade gains from one kind of knowledge.
struct KnowledgeStatusMasterData : SkillMasterData {
  KnowledgeType Knowledge{};
  float BaseValue = 0;
  float RisingValue = 0;
  float ValueLimit = 0;

  void Fields(auto& field) {
    field("a", Knowledge);
    field("b", SkillId);
    field("c", BaseValue);
    field("d", RisingValue);
    field("e", ValueLimit);
  }
};

struct ComradeEvolutionMasterData {
  int RequestLevel = 0;
  int EvolutionQuestId = 0;

  std::string QuestName() const {
    return Localization::GetText(LocalizeSheet::Comrade, "ComradeEvolution", EvolutionQuestId);
  }

  void Fields(auto& field) {
    field("a", RequestLevel);
    field("b", EvolutionQuestId);
  }
};

/// A band of a comrade's levels, and what it takes to pass it.
struct ComradeLevelMasterData {
  int LevelLimit = 0;   ///< The highest level of the band.
  int AdjustLevel = 0;  ///< Added to the effective level once the band is passed.
  int RequestEvolutionCount = 0;
  ReleaseRequestType RequestType{};
  int RequestValue = 0;

  ReleaseRule Release() const { return {RequestType, static_cast<float>(RequestValue)}; }

  void Fields(auto& field) {
    field("a", LevelLimit);
    field("b", AdjustLevel);
    field("c", RequestEvolutionCount);
    field("d", RequestType);
    field("e", RequestValue);
  }
};

/// A factor on a comrade's attack from a level on.
struct ComradeLevelAttackMasterData {
  int RequestLevel = 0;
  float AttackRate = 0;

  void Fields(auto& field) {
    field("a", RequestLevel);
    field("b", AttackRate);
  }
};

struct ComradeStatusMasterData {
  ComradeType Type{};
  std::vector<float> AttackRateList;  ///< By the number of evolutions.
  std::vector<KnowledgeStatusMasterData> KnowledgeDataList;
  float BaseAttackSpeed = 0;
  std::vector<ComradeEvolutionMasterData> EvolutionDataList;
  int ForteAdventureId = 0;
  int WeakAdventureId = 0;
  std::string SkeletonFileName;
  std::string IconFileName;
  Vessil::ReleaseRequestType ReleaseRequestType{};
  float ReleaseValue = 0;
  float RisingAttackSpeed = 0;
  int AttackCount = 0;
  float ReleaseUseGold = 0;                           ///< The price of joining.
  std::vector<ComradeLevelMasterData> LevelDataList;  ///< The last is no band but the step beyond the others.
  float BaseMatatabi = 0;
  float RisingMatatabiRate = 0;  ///< The factor on the cost per level.
  std::vector<ComradeLevelAttackMasterData> ComradeLevelAttackDataList;

  ReleaseRule Release() const { return {ReleaseRequestType, ReleaseValue}; }
  std::string Name() const { return Localization::GetText(LocalizeSheet::Comrade, static_cast<int>(Type)); }

  void Fields(auto& field) {
    field("a", Type);
    field("b", AttackRateList);
    field("f", KnowledgeDataList);
    field("g", BaseAttackSpeed);
    field("h", EvolutionDataList);
    field("i", ForteAdventureId);
    field("j", WeakAdventureId);
    field("k", SkeletonFileName);
    field("l", IconFileName);
    field("m", ReleaseRequestType);
    field("n", ReleaseValue);
    field("o", RisingAttackSpeed);
    field("p", AttackCount);
    field("q", ReleaseUseGold);
    field("r", LevelDataList);
    field("s", BaseMatatabi);
    field("t", RisingMatatabiRate);
    field("u", ComradeLevelAttackDataList);
  }
};

}  // namespace Vessil::Data
