#pragma once

#include <vector>

#include "data/item/AddItemData.h"
#include "data/master/LoginBonusMasterData.h"
#include "engine/animation/ClipListener.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// One day on the login bonus board: its items, and the stamp that marks it as received.
class LoginBonusPanel : public Component, public ClipListener {
 public:
  void Initialize(const PlayerDataManager& playerDataManager, const LoginBonusMasterData& day);

  int Day() const { return loginBonusMasterData.Day; }
  std::vector<AddItemData> Items() const;

  /// Shows the day as still to come, or else as stamped.
  void SetAnimationWait(bool isWait);
  Task<> StartStamp();

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  TextEx* daysText = nullptr;
  ItemCountIcon* itemCountIcon = nullptr;  ///< The first item's, and the pattern for the others.
  Animator* animator = nullptr;
  LoginBonusMasterData loginBonusMasterData;
};

}  // namespace Vessil::MainGame::UI
