/*
 * Holds the row of a special move and looks up its texts. `Fields` hands each stored value,
 * inherited ones included, to a visitor under a short key. The text methods pass `Id` to static
 * versions, which use nothing of the row and so serve callers that have just an id.
 */
#pragma once

#include <string>
#include <vector>

#include "core/define/SpecialMoveCategory.h"
#include "core/localization/Localization.h"
#include "data/master/ILevelUpItemMasterData.h"

namespace Vessil::Data {

/// A special move. Its `Id` is its `SpecialMoveType`, and each move has its own use for the two common parameters.
struct SpecialMoveStatusMasterData : ILevelUpItemMasterData {
  // Each `Rising` value is stored beside the base it belongs to, and the key pairs `ca`/`cb`,
  // `da`/`db` and `ma`/`mb` keep that link in the data.
  float Common1 = 0;
  float Common1Rising = 0;
  float Common2 = 0;
  float Common2Rising = 0;
  float CoolTime = 0;  ///< Seconds.
  std::vector<SpecialMoveCategory> CategoryList;
  float AttackRate = 0;
  float AttackRateRising = 0;
  float AssistAttackRange = 0;
  bool IsItem = false;  ///< False for a move that only skills invoke.

  std::string Name() const override { return GetName(Id); }
  std::string Description() const { return GetDescription(Id); }
  std::string UnitName() const { return GetUnitName(Id); }
  std::string ActionName() const { return GetActionName(Id); }
  std::string ResearchReinforceDescription1() const { return GetReinforceDescription1(Id); }
  std::string ResearchReinforceDescription2() const { return GetReinforceDescription2(Id); }
  std::string ResearchReinforceDescription3() const { return GetReinforceDescription3(Id); }

  // The name is found by sheet and id alone; the other texts also need a key, as one id has
  // several of them on the same sheet.
  static std::string GetName(int id) { return Localization::GetText(LocalizeSheet::SpecialMove, id); }
  static std::string GetDescription(int id) { return Text("SpecialMoveDescription", id); }
  static std::string GetUnitName(int id) { return Text("SpecialMoveUnit", id); }
  static std::string GetActionName(int id) { return Text("SpecialMoveAction", id); }
  static std::string GetReinforceDescription1(int id) { return Text("SpecialMoveReinforce1", id); }
  static std::string GetReinforceDescription2(int id) { return Text("SpecialMoveReinforce2", id); }
  static std::string GetReinforceDescription3(int id) { return Text("SpecialMoveReinforce3", id); }
  // This text and the transform name have no member version, so a caller must pass the id.
  static std::string GetReinforceDescription4(int id) { return Text("SpecialMoveReinforce4", id); }
  static std::string GetTransformName(int id) { return Text("SpecialMoveTransform", id); }

  // The keys are the link to the stored data: a member can be renamed freely, but a changed key no
  // longer matches its value.
  void Fields(auto& field) {
    field("a", Id);
    field("b", Rarity);
    field("ca", Common1);
    field("cb", Common1Rising);
    field("da", Common2);
    field("db", Common2Rising);
    field("e", CoolTime);
    field("f", MaxLevel);
    field("g", ExchangeQuantity);
    field("h", GetItemPoint);
    field("i", LevelUpItemPoint);
    field("j", LevelMaxBonusItemPoint);
    field("k", FileName);
    field("l", CategoryList);
    field("ma", AttackRate);
    field("mb", AttackRateRising);
    field("n", AssistAttackRange);
    field("z", IsItem);
  }

 private:
  static std::string Text(std::string_view key, int id) {
    return Localization::GetText(LocalizeSheet::SpecialMove, key, id);
  }
};

}  // namespace Vessil::Data
