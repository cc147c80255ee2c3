#pragma once

#include "mainscreen/Forward.h"
#include "rules/account/RewardPresenters.h"

namespace Vessil::MainGame::UI {

/// Queues the login bonus board, which must be registered, behind the main screen's other pop-ups.
class LoginBonusPresenter : public ILoginBonusPresenter {
 public:
  explicit LoginBonusPresenter(TaskDialogManager& taskDialogManager) : taskDialogManager(taskDialogManager) {}

  bool IsLoginBonusQueued() const override;
  void QueueLoginBonus(Action<> onTurn, Action<> onClose) override;

 private:
  TaskDialogManager& taskDialogManager;
};

}  // namespace Vessil::MainGame::UI
