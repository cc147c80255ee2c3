/*
 * Shows a tactic with its chain of skills, and lets the player step to its neighbours when it is
 * opened for equipping. SetStatus walks the chain in order and tells each TacticsSkillPanel
 * whether the chain reaches it and goes on through it.
 */
#include "screens/details/TacticsStatusDialog.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void TacticsStatusDialog::SetCallback(Action<> onLevelUp, Action<> onEquip, Action<> onGotoLeft, Action<> onGotoRight) {
  LevelUpItemStatusDialog::SetCallback(std::move(onLevelUp), std::move(onEquip));
  arrows->SetCallback(WhileShowing(std::move(onGotoLeft)), WhileShowing(std::move(onGotoRight)));
}

void TacticsStatusDialog::OpenDialog(TacticsStatusData& statusData, Action<> onCloseAction) {
  // Set again on each opening, since an earlier OpenEquipDialog may have left the arrows showing.
  arrows->Show(false, false);
  Open(statusData, false, std::move(onCloseAction));
}

void TacticsStatusDialog::OpenEquipDialog(TacticsStatusData& statusData, bool isLeftButton, bool isRightButton,
                                          Action<> onCloseAction) {
  arrows->Show(isLeftButton, isRightButton);
  Open(statusData, true, std::move(onCloseAction));
}

void TacticsStatusDialog::SetEquip(std::vector<TacticsStatusData*> equipped) {
  tacticsStatusDatas = std::move(equipped);
  StatusUpdate();
}

bool TacticsStatusDialog::IsEquipped() const { return std::ranges::count(tacticsStatusDatas, StatusData()) > 0; }

void TacticsStatusDialog::SetStatus() {
  LevelUpItemStatusDialog::SetStatus();
  const TacticsStatusData& tactics = *StatusData();
  ShowEquipButton(*equipButton, IsEquipped(), tactics.Has(), "Common/Set");

  // A tactic that is not owned counts as level 0, whatever level its data holds.
  const int level = tactics.Has() ? tactics.Level() : 0;
  bool isReached = true;
  for (int number = 0; number < TacticsStatusData::TacticsSkillCount; ++number) {
    // One failing skill breaks the rest of the chain. If IsValidity gives true, false, true, the
    // second panel is reached but not in effect, and the third is neither.
    const bool isInEffect = isReached && tactics.IsValidity(number);
    tacticsSkillPanelList.at(number)->SetData(level, tactics, number, isReached, isInEffect);
    isReached = isInEffect;
  }
}

void TacticsStatusDialog::Fields(FieldList& field) {
  LevelUpItemStatusDialog::Fields(field);
  field("tacticsSkillPanelList", tacticsSkillPanelList);
  field("arrows", arrows);
}

}  // namespace Vessil::MainGame::UI
