/*
 * Measures and places equal cells row by row. The number of columns follows from the node's width
 * unless it is set, so the height can only be measured once the width is settled.
 */
#include "engine/widgets/layout/Grid.h"

#include "engine/scene/FieldList.h"

namespace Engine {

void Grid::SetSpacing(Vec2 value) {
  spacing = value;
  FieldsChanged();
}

LayoutSizes Grid::Measure(int axis) {
  const int count = static_cast<int>(Members().size());
  // The width cannot depend on how many fit into it, so without a column count it asks for one row.
  const int across = axis == 0 && columns <= 0 ? count : std::min(count, ColumnsFor(count));
  // Rounds up: 7 members in 3 columns take (7 + 2) / 3 = 3 rows. Without members `across` is 0 and
  // must not divide.
  const int cells = axis == 0 || count == 0 ? across : (count + across - 1) / across;
  return {.preferred = Extent(axis, cells) + Padding().Total(axis)};
}

void Grid::Arrange(int axis) {
  const std::vector<Node*> members = Members();
  const int count = static_cast<int>(members.size()), across = ColumnsFor(count);
  const float start = AlignedStart(axis, Extent(axis, axis == 0 ? across : (count + across - 1) / across));
  for (int i = 0; i < count; ++i) {
    const int cell = axis == 0 ? i % across : i / across;
    members[i]->Drive(axis, start + cell * (cellSize[axis] + spacing[axis]), cellSize[axis]);
  }
}

void Grid::Fields(FieldList& field) {
  LayoutGroup::Fields(field);
  field("cellSize", cellSize);
  field("spacing", spacing);
  field("columns", columns);
}

int Grid::ColumnsFor(int memberCount) const {
  constexpr float Tolerance = 0.01f;
  // The last cell needs no gap, so one is added to the room: 320 wide with cells of 100 and gaps
  // of 10 gives 330 / 110 = 3. The tolerance saves a column that fits exactly from rounding
  // errors.
  const int wanted = columns > 0 ? columns : FloorToInt((Room(0) + spacing.x + Tolerance) / (cellSize.x + spacing.x));
  return std::max(1, std::min(wanted, memberCount));
}

float Grid::Extent(int axis, int cells) const {
  return cells > 0 ? cells * (cellSize[axis] + spacing[axis]) - spacing[axis] : 0;
}

}  // namespace Engine
