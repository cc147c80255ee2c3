#pragma once

#include <vector>

#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"
#include "ui/flight/MoveUIIconControllerManager.h"

namespace Vessil::MainGame::UI {

/// The last step of every reward. A grant raises the saved quantity at once; this flies the reward's icons to their
/// counters, and raises the shown quantity share by share as they land. Positions are on the canvas.
class ItemStatusIconControllerManager : public MoveUIIconControllerManager<int> {
 public:
  /// `targets` gives the counter of each item id.
  void Initialize(Controllers targets, PlayerDataManager& player);
  void SetSe(SeDefine se) override;
  MoveUIIconController* TryGetController(int id) override;

  /// Grants the rewards for free, and flies them.
  void AddItemGameAndReal(const std::vector<AddItemData>& items, Vec2 position);
  void AddItemGameAndReal(int id, const INumeralEx& count, Vec2 position) {
    AddItemGameAndReal({AddItemData(id, count)}, position);
  }

  /// Flies rewards that have been granted already.
  void AddItemGame(std::vector<AddItemData> items, Vec2 position, bool isPlaySe);
  void AddItemGame(const AddItemData& item, Vec2 position) { AddItemGame(std::vector{item}, position, true); }
  void AddItemGame(int id, const INumeralEx& count, Vec2 position) { AddItemGame(AddItemData(id, count), position); }

  /// Flies the icons and adds nothing.
  void AddItemDirection(std::vector<AddItemData> items, Vec2 position);

 private:
  Task<> FlyInTurn(std::vector<AddItemData> items, Action<const AddItemData&> fly);
  void FlyWithValue(const AddItemData& item, Vec2 position, bool isPlaySe);
  void FlyPlain(const AddItemData& item, Vec2 position, bool isPlaySe);

  PlayerDataManager* playerDataManager = nullptr;
  Controllers settingMoveUIIconControllerList;
};

}  // namespace Vessil::MainGame::UI
