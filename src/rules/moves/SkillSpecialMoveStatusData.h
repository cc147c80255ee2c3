/*
 * Presents a row of the move table as a move with fixed values, both to the battle and to code
 * that handles items in general. The getters pass on the row's numbers unchanged, where a
 * collected move would add a rise for each level.
 */
#pragma once

#include "data/master/SpecialMoveStatusMasterData.h"
#include "rules/items/IItemStatusData.h"
#include "rules/moves/ISpecialMoveStatusData.h"

namespace Vessil::MainGame::Data {

/// A special move that only passive skills invoke. It is never owned, levelled or researched.
class SkillSpecialMoveStatusData : public ISpecialMoveStatusData, public IItemStatusData {
 public:
  // Keeps a reference to the row and a bare pointer to the icon, so both must outlive this object.
  SkillSpecialMoveStatusData(const SpecialMoveStatusMasterData& masterData, const Sprite* iconSprite)
      : master(masterData), iconSprite(iconSprite) {}

  const SpecialMoveStatusMasterData& MasterData() const { return master; }

  // Zero reinforcements, so effects tied to a research level stay off.
  int ResearchLevel() const override { return 0; }
  float AttackRate() const override { return master.AttackRate; }
  float AssistAttackRange() const override { return master.AssistAttackRange; }
  float Common1() const override { return master.Common1; }
  float Common2() const override { return master.Common2; }
  const std::vector<SpecialMoveCategory>& CategoryList() const override { return master.CategoryList; }

  int Id() const override { return master.Id; }
  std::string Name() const override { return master.Name(); }
  std::string Description() const override { return Describe(Id()); }
  RarityType Rarity() const override { return master.Rarity; }
  const Sprite* IconSprite() const override { return iconSprite; }
  // Stays false even while a skill is invoking the move, so it cannot tell whether the move is in
  // use.
  bool Has() const override { return false; }
  bool OverCheck(const INumeralEx&) const override { return true; }

 private:
  const SpecialMoveStatusMasterData& master;
  const Sprite* iconSprite;
};

}  // namespace Vessil::MainGame::Data
