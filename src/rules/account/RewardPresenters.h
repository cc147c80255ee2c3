#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "data/item/AddItemData.h"
#include "engine/base/Action.h"

namespace Vessil::MainGame::Data {

/// The main screen's queue of dialogs, as far as the login bonus needs it.
class ILoginBonusPresenter {
 public:
  virtual ~ILoginBonusPresenter() = default;

  virtual bool IsLoginBonusQueued() const = 0;
  /// When its turn comes: calls `onTurn`, opens the board with its animation, and calls `onClose` once that has closed.
  virtual void QueueLoginBonus(Action<> onTurn, Action<> onClose) = 0;
};

/// Shows rewards whose real quantities have been raised already. Both forms open the reward dialog with its sound;
/// when it closes they fly the icons to their counters, which raises the shown quantities, and call `onClose`.
class IRewardPresenter {
 public:
  virtual ~IRewardPresenter() = default;

  virtual void ShowReward(const std::string& title, const AddItemData& item, Action<> onClose) = 0;
  /// Here the flight has a sound too.
  virtual void ShowRewardList(const std::string& title, const std::vector<AddItemData>& items, Action<> onClose) = 0;
};

}  // namespace Vessil::MainGame::Data
