#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// One slot of the special-move row: locked, empty, or a move that fills up as it recharges and starts at a tap.
class SpecialMoveButton : public Component {
 public:
  enum class SpecialMoveCondition { CoolTime, Wait, Action };

  void SetData(EquipSpecialMoveActionController& actionController);
  void NoneData(bool isLock, Action<> onClickLockButton);

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  SpecialMoveCondition Condition() const;
  void SetAction();
  void ShowGauges();

  Animator* animator = nullptr;
  CommonButton* button = nullptr;
  ItemIcon* backItemIcon = nullptr;
  ItemIcon* forntItemIcon = nullptr;
  std::vector<Image*> coolTimeGaugeImage;
  Image* attackGaugeImage = nullptr;
  CommonButton* lockButton = nullptr;
  SpecialMoveCondition specialMoveCondition = SpecialMoveCondition::CoolTime;  ///< As last shown.
  Handle<EquipSpecialMoveActionController> controller;
};

}  // namespace Vessil::MainGame::UI
