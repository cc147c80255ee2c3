#pragma once

#include "data/master/ComradeStatusMasterData.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// One of a comrade's element skills, whose value follows the comrade's level. Innocence works as soon as it is open;
/// the other elements work only while they are selected.
class KnowledgeStatusData : public SkillData {
 public:
  /// `level` is the comrade's, read afresh each time.
  KnowledgeStatusData(const KnowledgeStatusMasterData& masterData, const int& level);

  Vessil::KnowledgeType KnowledgeType() const { return master.Knowledge; }
  float Value() const override;
  bool IsValidity() const override { return isOpen && (isSelect || KnowledgeType() == KnowledgeType::Innocence); }

  bool IsOepn() const { return isOpen; }
  void SetOpen(bool value) { isOpen = value; }
  bool IsSelect() const { return isSelect; }
  void SetSelect(bool value) { isSelect = value; }

 private:
  const KnowledgeStatusMasterData& master;
  const int& level;
  bool isOpen = false;
  bool isSelect = false;
};

}  // namespace Vessil::MainGame::Data
