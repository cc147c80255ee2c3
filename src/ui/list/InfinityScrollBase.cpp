/*
 * Shows a long list through a few cells that are moved and bound again as the content scrolls.
 * Building sizes the content for all items, creates enough cells to cover the viewport and binds
 * them; after that, scroll moves rotate the cell vector one item at a time. Throughout, `cells[k]`
 * stands for item `firstIndex + k`, and placing, binding and visibility tests all depend on that.
 * Irregular cells stay outside the vector, and the regular cell at such an index is hidden.
 */
#include "ui/list/InfinityScrollBase.h"

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/ScrollView.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

ScrollView& InfinityScrollBase::Scroll() const { return scroll ? *scroll : *GetNode().GetComponent<ScrollView>(); }

int InfinityScrollBase::Axis() const { return Scroll().IsHorizontal() ? 0 : 1; }

float InfinityScrollBase::ViewSize(int axis) const { return Scroll().Viewport().Size()[axis]; }

void InfinityScrollBase::Build(int maxCount, IrregularItems irregularItems) {
  if (std::exchange(isInitialize, true)) {
    SetIrregular(std::move(irregularItems));
    return ResetCount(maxCount);
  }
  Scroll().OnValueChanged.Subscribe(this, [this] {
    OnScrollMove();
    Director::I().Sound().ScrollOnValueChanged(Scroll());
  });
  // The irregular cells come before the count, since placing and binding regular cells looks up
  // which indices are taken.
  SetIrregularItem(std::move(irregularItems));
  SetCount(maxCount);
  UpdateItemInfo();
}

void InfinityScrollBase::ResetCount(int maxCount) {
  if (!isInitialize) return;
  if (maxCount != maxItemCount) SetCount(maxCount);
  ResetInfo();
}

void InfinityScrollBase::SetCount(int maxCount) {
  maxItemCount = maxCount;
  firstIndex = 0;
  // There are never more cells than items, so a full set of 12 shrinks to 5 for a list of 5.
  // `maxItemCount` has to be set by now, because SetContentSize reads it.
  const auto wanted = static_cast<std::size_t>(std::max(0, std::min(SetContentSize(), maxCount)));
  for (; cells.size() > wanted; cells.pop_back()) cells.back()->GetNode().Destroy();
  const std::size_t kept = cells.size();
  while (cells.size() < wanted) Adopt(cells.emplace_back(&MakeCell(Scroll().Content()))->GetNode());

  // The number of items per line may just have changed, which moves the irregular cells too.
  for (const auto& [index, cell] : irregularItemList) cell->GetNode().SetPosition(GetItemPosition(index));
  for (int index = 0; auto* cell : cells) {
    Stack(cell->GetNode(), true);
    SetItemPos(*cell, index++);
  }
  // Only the cells added by this call are passed on, before the caller binds them; the span is
  // empty if none were needed.
  CellsCreated(std::span(cells).subspan(kept));
}

int InfinityScrollBase::SetContentSize() {
  const int axis = Axis(), across = 1 - axis;
  Node& content = Scroll().Content();
  const auto fitting = [&](int on) { return std::max(1, SaturatingCast<int>(content.Size()[on] / Pitch(on))); };
  SetOffset(0);
  itemCounts[across] = fitting(across);
  // Rounds up to whole lines: 10 items at 4 a line give 13 / 4 = 3. PerLine reads the count
  // across, so that has to be set first.
  const int lines = (std::max(0, maxItemCount) + PerLine() - 1) / PerLine();
  Vec2 size = content.Size();
  size[axis] = Pitch(axis) * static_cast<float>(lines) - spacing[axis] + leading[axis] + trailing[axis];
  content.SetSize(size);
  itemCounts[axis] = fitting(axis);
  // The extra line covers a viewport that starts partway through one: a view of 300 with a pitch
  // of 100 needs 3 lines at offset 0, but 4 at offset 50.
  return PerLine() * (plusLimitRow + CeilToInt(ViewSize(axis) / Pitch(axis)) + 1);
}

Vec2 InfinityScrollBase::GetItemPosition(int index) const {
  const int axis = Axis(), line = index / PerLine();
  Vec2 place;
  place[axis] = static_cast<float>(line);
  place[1 - axis] = static_cast<float>(index % PerLine());
  return (leading + place * (cellSize + spacing)) * Vec2{1, -1};
}

void InfinityScrollBase::SetIrregular(IrregularItems items) {
  SetIrregularItem(std::move(items));
  // Hides or shows regular cells for the new set without binding them; Build follows this with
  // ResetCount, which binds.
  for (int index = firstIndex; auto* cell : cells) SetItemPos(*cell, index++);
}

void InfinityScrollBase::SetIrregularItem(IrregularItems items) {
  irregularItemList = std::move(items);
  for (const auto& [index, cell] : irregularItemList) {
    Node& node = cell->GetNode();
    node.SetParent(Scroll().Content(), false);
    Adopt(node);
    Stack(node, true);
    node.SetPosition(GetItemPosition(index));
  }
}

void InfinityScrollBase::Adopt(Node& node) const {
  constexpr Vec2 TopLeft{0, 1};
  node.SetScale(1);
  // With pivot and anchors in the top left corner, a node's position is its corner measured from
  // the content's, as GetItemPosition and CellOffset assume.
  node.SetPivot(TopLeft);
  node.SetAnchors(TopLeft, TopLeft);
  node.SetSizeDelta(cellSize);
}

void InfinityScrollBase::Stack(Node& node, bool isLast) const {
  isLast != isSortInverse ? node.SetAsLastSibling() : node.SetAsFirstSibling();
}

void InfinityScrollBase::SetItemPos(Component& cell, int index) const {
  const bool isRegular = !irregularItemList.contains(index);
  cell.GetNode().SetPosition(GetItemPosition(isRegular ? index : -1));
  cell.GetNode().SetActive(isRegular);
}

void InfinityScrollBase::SetItemInfo(Component& cell, int index) {
  if (irregularItemList.contains(index)) return;
  cell.GetNode().SetName(std::to_string(index));
  BindCell(cell, index);
}

void InfinityScrollBase::ResetInfo() {
  for (int k = 0; k < std::ssize(cells); ++k) SetItemInfo(*cells[k], firstIndex + k);
}

void InfinityScrollBase::UpdateItemInfo() {
  // The qualified call skips overrides, so a carousel does not look for its central cell here; its
  // Initialize does that after building.
  InfinityScrollBase::ResetInfo();
  for (Component* cell : cells) Stack(cell->GetNode(), true);
}

void InfinityScrollBase::OnScrollMove() {
  if (cells.empty()) return;
  const int axis = Axis(), perLine = PerLine(), spare = (plusLimitRow + 1) / 2, count = static_cast<int>(cells.size());
  const float offset = Offset(axis), pitch = Pitch(axis);
  const auto startOf = [&](int line) { return leading[axis] + pitch * static_cast<float>(line); };
  // Half of the spare lines, rounded up, are kept ahead of the viewport. With one item a line, a
  // pitch of 100 and no padding or spare lines, offset 250 moves `first` from 0 to 2. After a jump
  // to 50 with 8 cells, `firstIndex` resumes at 42, and eight rotations bind items 50 to 57.
  int first = firstIndex;
  while (offset > startOf(first / perLine + 1 - spare) && first + count < maxItemCount) ++first;
  while (offset < startOf((first + perLine - 1) / perLine + spare) && first > 0) --first;

  // However far the list has jumped, no cell is bound more than once.
  firstIndex = std::clamp(firstIndex, first - count, first + count);
  while (firstIndex < first) ScrollTopOut();
  while (firstIndex > first) ScrollBottomOut();
}

void InfinityScrollBase::ScrollTopOut() {
  std::ranges::rotate(cells, cells.begin() + 1);
  // The index changes together with the rotation, before LastIndex is read, so that the recycled
  // cell gets the item after the former last one.
  ++firstIndex;
  SetItemPos(*cells.back(), LastIndex());
  Stack(cells.back()->GetNode(), true);
  SetItemInfo(*cells.back(), LastIndex());
}

void InfinityScrollBase::ScrollBottomOut() {
  std::ranges::rotate(cells, cells.end() - 1);
  --firstIndex;
  SetItemPos(*cells.front(), firstIndex);
  Stack(cells.front()->GetNode(), false);
  SetItemInfo(*cells.front(), firstIndex);
}

float InfinityScrollBase::CellOffset(const Component& cell, int axis) {
  // Undoes the sign from GetItemPosition, so that offsets grow in the direction of scrolling on
  // both axes.
  return (cell.GetNode().Position() * Vec2{1, -1})[axis];
}

bool InfinityScrollBase::IsAnyInside(const std::function<bool(Component&)>& term, bool isWhole) const {
  const auto showsOn = [&](const Component& cell, int axis) {
    // With paddings of 10, cells of 100 and a view of 300 at offset 0, a cell placed at 230 has
    // start 220 and end 320: it shows in part, as 220 + 10 fits, but not whole.
    const float start = CellOffset(cell, axis) - leading[axis] - Offset(axis), end = start + cellSize[axis];
    return (isWhole ? start : end) >= 0 && (isWhole ? end : start) + trailing[axis] <= ViewSize(axis);
  };
  for (int k = 0; k < std::ssize(cells); ++k) {
    Component& cell = *cells[k];
    if ((isWhole && irregularItemList.contains(firstIndex + k)) || !term(cell)) continue;
    if ((!Scroll().IsHorizontal() || showsOn(cell, 0)) && (!Scroll().IsVertical() || showsOn(cell, 1))) return true;
  }
  return false;
}

void InfinityScrollBase::Fields(FieldList& field) {
  field("scroll", scroll, Optional{});
  // In a carousel, SettinePadding overwrites the two paddings along the scroll axis.
  field("left", leading.x);
  field("top", leading.y);
  field("right", trailing.x);
  field("bottom", trailing.y);
  field("cellSize", cellSize);
  field("spacing", spacing);
  field("plusLimitRow", plusLimitRow);
  field("isSortInverse", isSortInverse);
}

}  // namespace Vessil
