#pragma once

#include <memory>
#include <vector>

#include "core/utility/Reference.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The strip above the battle that shows what one kind of stage is about, and that keeps its time limit.
class BaseBattleStatus : public Component {
 public:
  /// The flag holds while the battle runs.
  void Initialize(const Reference<bool>& isEnabled) { isBattleEnabled = isEnabled; }
  void SetTimeUpCallback(Action<> callback) { timeUpCallback = std::move(callback); }

  bool IsActive() const { return isActive; }
  /// The stage must be of the bar's kind.
  virtual void SetStatus(std::shared_ptr<const BattleStageData> battleStageData) = 0;
  virtual void TimerUpdate() = 0;
  virtual void ClosePanel() { SetPanel(false); }

  void Fields(FieldList& field) override;

 protected:
  void SetPanel(bool isShown);

  Reference<bool> isBattleEnabled;
  Action<> timeUpCallback;

 private:
  std::vector<Node*> battleStatusPanelList;
  bool isActive = false;
};

}  // namespace Vessil::MainGame::UI
