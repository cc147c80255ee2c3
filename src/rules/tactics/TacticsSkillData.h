#pragma once

#include "data/master/TacticsStatusMasterData.h"
#include "rules/families/IItemPointData.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// One skill of a tactic. It opens at a level of the tactic, and grows with it up to a cap of its own.
class TacticsSkillData : public SkillData {
 public:
  TacticsSkillData(const TacticsSkillMasterData& masterData, TacticsSkillRequestMasterData request,
                   const IItemPointData& tactic)
      : SkillData(masterData), master(masterData), request(request), tactic(tactic) {}

  int SkillNumber() const override { return master.SkillNumber; }
  int SkillRequestId() const override { return request.SkillRequestId; }
  int OpenLevel() const { return request.OpenLevel; }
  /// 0 while the tactic is not owned.
  int Level() const { return tactic.Has() ? std::min(tactic.Level(), master.MaxLevel) : 0; }
  float Value() const override { return ValueAt(Level()); }
  float ValueAt(int level) const { return master.BaseValue + master.AddValue * static_cast<float>(level - 1); }
  bool IsValidity() const override { return tactic.Has() && tactic.Level() >= OpenLevel(); }

 private:
  const TacticsSkillMasterData& master;
  TacticsSkillRequestMasterData request;
  const IItemPointData& tactic;
};

}  // namespace Vessil::MainGame::Data
