#pragma once

#include "core/define/SpecialMoveType.h"
#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/skills/ISkillDetailDialogManager.h"
#include "screens/Forward.h"
#include "screens/details/DialogStack.h"

namespace Vessil::MainGame::UI {

/// Gives every link that is tapped a dialog of its own, and keeps the closed ones for the next.
class SkillDetailDialogManager : public DialogStack, public ISkillDetailDialogManager, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  void Initialize(const PlayerDataManager& player) { playerDataManager = &player; }

  void OpenDialog(int itemId) override;
  void OpenDialog(ComradeType comradeType) override;
  void OpenDialog(KnowledgeType knowledgeType) override;
  void OpenDialog(SpecialMoveType specialMoveType) { OpenDialog(static_cast<int>(specialMoveType)); }
  void OpenDialog(SpecialMoveCategory specialMoveCategory) override;
  void OpenDialogSkillSpecialMove() override;

  void Fields(FieldList& field) override;

 private:
  SkillDetailDialog& GetSkillDetailDialog();

  SkillDetailDialog* skillDetailDialog = nullptr;  ///< Only ever copied.
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
