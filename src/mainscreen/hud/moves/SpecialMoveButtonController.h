#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// The row of special-move buttons under the field. It is filled afresh whenever the equipment changes or a slot opens.
class SpecialMoveButtonController : public Component {
 public:
  void Initialize(const SpecialMoveStatusController& moves, const BattleSpecialMoveManager& battleMoves);

  void Fields(FieldList& field) override;

 private:
  void SetSpecialMoveButton();
  void ExplainLock(int slot) const;

  std::vector<SpecialMoveButton*> specialMoveButtonList;
  const SpecialMoveStatusController* specialMoveStatusController = nullptr;
  const BattleSpecialMoveManager* battleSpecialMoveManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
