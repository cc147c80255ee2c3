#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"
#include "mainscreen/rewards/icons/GuardianStatusIcon.h"

namespace Vessil::MainGame::UI {

/// A guardian's slot. It is open, or locked until the main guardian's limit break and a tap open it, or inactive
/// because the main guardian has no such slot. A guardian left in one that is not open shows grey.
class SelectEquipGuardianItemIcon : public SelectEquipItemIcon {
 public:
  void Initialize(const Data::ItemStatusData& guardianOrbData) { orbs = &guardianOrbData; }
  void SetData(GuardianStatusData* statusData, bool isLocked, int openLimitBreak, bool canOpen, int subIndex);
  void SetDataInactive(GuardianStatusData* statusData);
  void StartOpenAnimation() override;

  bool IsOpen() const override { return isOpen; }
  bool IsPossibleOpen() const { return isPossibleOpen; }
  /// Among the main guardian's sub slots.
  int SlotIndex() const { return slotIndex; }

  void Fields(FieldList& field) override;
  void Enabled() override;

 private:
  using SelectEquipItemIcon::SetData;

  void Paint(GuardianStatusData* guardian);

  GuardianMarks* marks = nullptr;
  TextEx* openLimitBreakText = nullptr;
  Node *possibleOpenObject = nullptr, *blackCover = nullptr;
  SkeletonGraphic* openEffect = nullptr;

  const Data::ItemStatusData* orbs = nullptr;
  bool isOpen = false, isPossibleOpen = false;
  int slotIndex = 0;
};

}  // namespace Vessil::MainGame::UI
