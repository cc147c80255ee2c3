#pragma once

#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIcon.h"
#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "mainscreen/rewards/icons/GuardianStatusIcon.h"
#include "screens/details/SacredTreasureIcon.h"

namespace Vessil::MainGame::UI {

/// One entry of the skill dialog, drawn as its family's own list draws it. A tap tells about anything that has levels.
class SkillDetailButton : public CommonButton {
 public:
  void SetData(LevelUpItemStatusData& item, bool isEquip);
  void SetData(GuardianStatusData& guardian, bool isMain, bool isEquip);
  void SetData(SacredTreasureStatusData& treasure);
  void SetData(const ComradeStatusData& comrade);
  void SetIcon(IItemStatusData& item);
  /// What a tap opens; null for nothing.
  IItemStatusData* ItemStatusData() const { return itemStatusData; }

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  void ShowOnly(const Component& view, IItemStatusData* item);

  ReinforceLevelUpItemIcon* reinforceLevelUpItemIcon = nullptr;
  GuardianStatusIcon* guardianStatusIcon = nullptr;
  SacredTreasureIcon* sacredTreasureIcon = nullptr;
  ComradeKnowledgeIcon* comradeIcon = nullptr;
  ItemIcon* itemIcon = nullptr;
  IItemStatusData* itemStatusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
