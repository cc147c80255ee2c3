#pragma once

#include "core/Namespaces.h"
#include "core/define/ComradeType.h"
#include "core/define/KnowledgeType.h"
#include "core/define/SpecialMoveCategory.h"
#include "engine/base/Service.h"

namespace Vessil::MainGame::UI {

/// The dialogs that list what a link in a skill text names. The game scene has one.
class ISkillDetailDialogManager : public Service<ISkillDetailDialogManager> {
 public:
  virtual ~ISkillDetailDialogManager() = default;

  /// Opens nothing for an id that no item has.
  virtual void OpenDialog(int itemId) = 0;
  virtual void OpenDialog(ComradeType comradeType) = 0;
  virtual void OpenDialog(KnowledgeType knowledgeType) = 0;
  virtual void OpenDialog(SpecialMoveCategory specialMoveCategory) = 0;
  /// The special moves that skills fire.
  virtual void OpenDialogSkillSpecialMove() = 0;
};

}  // namespace Vessil::MainGame::UI
