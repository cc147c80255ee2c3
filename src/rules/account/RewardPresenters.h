#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "data/item/AddItemData.h"
#include "engine/base/Action.h"
#include "engine/task/Task.h"

namespace Vessil::MainGame::Data {

/// The main screen's queue of dialogs, as far as the login bonus needs it.
class ILoginBonusPresenter {
 public:
  virtual ~ILoginBonusPresenter() = default;

  virtual bool IsLoginBonusQueued() const = 0;
  /// When its turn comes: calls `onTurn`, opens the board with its animation, and calls `onClose` once that has closed.
  virtual void QueueLoginBonus(Action<> onTurn, Action<> onClose) = 0;
};

/// Shows rewards whose real quantities have been raised already.
class IRewardPresenter {
 public:
  virtual ~IRewardPresenter() = default;

  /// Opens the reward dialog. When it closes, the icons fly to their counters, which raises the shown quantities, and
  /// `onClose` runs; at once if there is nothing to show.
  virtual void ShowRewardList(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose) = 0;
  /// Ends when `onClose` would run. The icons fly even if the awaiting task has been stopped by then.
  Task<> Show(std::string title, std::vector<AddItemData> items);
};

}  // namespace Vessil::MainGame::Data
