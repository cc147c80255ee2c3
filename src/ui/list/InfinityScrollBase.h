#pragma once

#include <functional>
#include <map>
#include <span>
#include <vector>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// What a recycling list does whatever its cells are; screens use `CommonInfinityScroll`. Cells stand in lines across
/// the scroll axis, and only those that fill the viewport exist: a line that leaves at one end comes back at the other,
/// bound to new items. An "offset" is how far the content has scrolled from its start.
class InfinityScrollBase : public Component {
 public:
  /// Cells of the owner's that stand at fixed indices in place of regular ones.
  using IrregularItems = std::map<int, Component*>;

  static constexpr float AnimationMoveTime = 0.5f;

  /// Another count returns the list to its start. Every cell is bound again either way.
  virtual void ResetCount(int maxCount);
  /// Binds every cell again.
  virtual void ResetInfo();
  /// The same, and puts the cells back in drawing order.
  void UpdateItemInfo();
  /// Recycles cells after the content has moved.
  virtual void OnScrollMove();
  void SetIrregular(IrregularItems items);

  /// Of the item's top left corner, from the content's.
  Vec2 GetItemPosition(int index) const;
  /// The content's position.
  Vec2 GetPosition() const;
  void SetPosition(Vec2 position);
  /// Brings the item's line to the leading edge.
  void SetPosition(int index);
  void SetCenter(int index);
  // A move that is still running lands first. Dragging is off meanwhile, and `complete` is given the index.
  void SetPositionAnimation(int index, Action<int> complete = {}, float time = AnimationMoveTime);
  void SetCenterAnimation(int index, Action<int> complete = {}, float time = AnimationMoveTime);
  /// Scrolls just enough to show the item whole. If it shows already, nothing happens and `complete` is not called.
  void SetInsideAnimation(int index, Action<int> complete = {}, float time = AnimationMoveTime);
  float ClampXPosition(float x) const { return -ClampOffset(0, -x); }
  float ClampYPosition(float y) const { return ClampOffset(1, y); }

  /// The one on the list's own node, unless another is set.
  ScrollView& Scroll() const;
  bool IsInitialize() const { return isInitialize; }
  bool IsAnimationScroll() const { return isAnimationScroll; }
  Vec2 CellSize() const { return cellSize; }
  Vec2 Spacing() const { return spacing; }
  int FirstIndex() const { return firstIndex; }
  int LastIndex() const { return firstIndex + static_cast<int>(cells.size()) - 1; }
  int MaxItemCount() const { return maxItemCount; }
  float ItemWidth() const { return Pitch(0); }
  float ItemHeight() const { return Pitch(1); }
  int WidthItemCount() const { return itemCounts[0]; }
  int HeightItemCount() const { return itemCounts[1]; }
  const IrregularItems& IrregularItemList() const { return irregularItemList; }

  void Fields(FieldList& field) override;
  void Disabled() override;

 protected:
  virtual Component& MakeCell(Node& content) = 0;
  virtual void CellsCreated(std::span<Component* const> created) = 0;
  virtual void BindCell(Component& cell, int index) = 0;

  /// Builds the list the first time; later only changes the count and the irregular cells.
  void Build(int maxCount, IrregularItems irregularItems);
  /// The cell at `k` shows the item `FirstIndex() + k`.
  const std::vector<Component*>& Cells() const { return cells; }
  bool IsAnyInside(const std::function<bool(Component&)>& term, bool isWhole) const;

  /// 0 for a horizontal list, 1 for a vertical one.
  int Axis() const;
  float Pitch(int axis) const { return cellSize[axis] + spacing[axis]; }
  float ViewSize(int axis) const;
  float Offset(int axis) const;
  void SetOffset(float offset) const;
  float CenterOffset(int index) const;
  /// How far from the content's start a cell begins.
  static float CellOffset(const Component& cell, int axis);

  Vec2 leading, trailing;  ///< The paddings: left and top, right and bottom.

 private:
  struct Move {
    float target = 0;
    int index = 0;
    Action<int> complete;
  };

  int PerLine() const { return itemCounts[1 - Axis()]; }
  float LineOffset(int index) const;
  float LeadingOffset(int index) const;
  float ClampOffset(int axis, float offset) const;

  /// Answers how many cells fill the viewport.
  int SetContentSize();
  void SetCount(int maxCount);
  void SetIrregularItem(IrregularItems items);
  void Adopt(Node& node) const;
  void Stack(Node& node, bool isLast) const;
  void SetItemPos(Component& cell, int index) const;
  void SetItemInfo(Component& cell, int index);
  void ScrollTopOut();
  void ScrollBottomOut();

  void JumpTo(float offset);
  void StopMove();
  void StartMove(Move next, float time, bool isLinear);
  Task<> MoveAnimation(float time, bool isLinear);
  void EndMove();

  ScrollView* scroll = nullptr;
  Vec2 cellSize{1, 1}, spacing;
  int plusLimitRow = 0;        ///< Lines beyond those that fill the viewport.
  bool isSortInverse = false;  ///< Earlier items draw in front.
  IrregularItems irregularItemList;
  std::vector<Component*> cells;
  std::array<int, 2> itemCounts{1, 1};
  int firstIndex = 0, maxItemCount = 0;
  bool isInitialize = false, isAnimationScroll = false;
  Move move;
  TaskHandle moveAnimation;
};

}  // namespace Vessil
