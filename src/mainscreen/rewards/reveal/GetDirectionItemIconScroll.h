#pragma once

#include <vector>

#include "mainscreen/Forward.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIcon.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The result of a draw or a dungeon run, as a grid of cells that turn over one by one; written `<RevealGrid>`.
class GetDirectionItemIconScroll : public CommonInfinityScroll<GetDirectionItemIcon> {
 public:
  using ItemIconData = UI::ItemIconData;

  /// The manager flies the items that surplus copies became.
  void Initialize(ItemStatusIconControllerManager& manager) { itemStatusIconControllerManager = &manager; }

  /// Lays the entries out face down. With `isScroll`, a grid that fits is held still.
  void SetData(std::vector<ItemIconData> entries, bool showsCounts, bool isScroll);
  /// `span` is the seconds between cells. `onEnd` runs when all are face up, and `onEndComplete` when all are still.
  void StartAnimation(float span, Action<> onStartVibration, Action<> onEnd, Action<> onEndComplete);
  void SkipAnimation();

  bool IsAnimation() const { return isAnimation; }
  bool IsAdjunstPositionCenter() const { return isAdjunstPositionCenter; }
  void SetIsAdjunstPositionCenter(bool value) { isAdjunstPositionCenter = value; }

 private:
  using CommonInfinityScroll::Initialize;

  void Bind(GetDirectionItemIcon& cell, int index) const;
  void PlaceContent(bool isScroll);
  Task<> RevealRoutine(float span, Action<> onStartVibration);
  Task<> PlayOptions();
  void FlyChangedItems() const;

  ItemStatusIconControllerManager* itemStatusIconControllerManager = nullptr;
  bool isCountText = true, isAnimation = false, isAdjunstPositionCenter = true;
  int revealedCount = 0;
  TaskHandle animationRoutine;
  std::vector<ItemIconData> itemIconDataList;
  Action<> endCallback, endCompleteCallback;
};

}  // namespace Vessil::MainGame::UI
