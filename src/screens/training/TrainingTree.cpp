/*
 * Turns the flat list of trainings into places on a board, one row per depth. The constructor
 * starts a recursion at each training without a source; every call places the children before
 * their parent, so that the parent can still move right to stay over them. The rows point into a
 * deque, whose elements stay put as it grows.
 */
#include "screens/training/TrainingTree.h"

#include <algorithm>

namespace Vessil::MainGame::UI {

TrainingTree::TrainingTree(const TrainingDataController& controller) {
  for (const auto& training : controller.TrainingDataList()) sortDataList.push_back(training.get());
  // Equal orders keep the controller's sequence, which also decides who stands further left among
  // siblings.
  std::ranges::stable_sort(sortDataList, {}, &TrainingData::Order);
  for (TrainingData* training : sortDataList) {
    if (!training->SourceData()) SetPanelData(*training, 0, Offset);
  }
}

const TrainingPanelData& TrainingTree::SetPanelData(TrainingData& trainingData, int index, Vec2 selfPosition) {
  auto& row = positionList[index];
  float& x = selfPosition.x;
  // Keeps the interval to the row's last training: after one at 600, x is at least 900.
  if (!row.empty()) x = std::max(x, row.back()->Position.x + PositionXInterval);

  std::vector children = sortDataList;
  std::erase_if(children, [&](const TrainingData* other) { return other->ConnectId() != trainingData.Id(); });
  const float rate = trainingData.ChildPositionRate();
  const float span = PositionXInterval * static_cast<float>(std::ssize(children) - 1);
  // With x at 900, three children and a rate of 0.5, the span is 600 and the first child aims for
  // 600.
  Vec2 next{std::max(Offset.x, x - rate * span), selfPosition.y + PositionYInterval};

  std::vector<const TrainingPanelData*> placed;
  for (TrainingData* child : children) {
    placed.push_back(&SetPanelData(*child, index + 1, next));
    next.x = placed.back()->Position.x + PositionXInterval;
  }
  // If the children were pushed to 900 and 1500, a rate of 0.5 takes the parent to 1200. It moves
  // only right, so the gap in its own row holds.
  if (!placed.empty()) x = std::max(x, Lerp(placed.front()->Position.x, placed.back()->Position.x, rate));

  trainingPanelDataList.push_back({&trainingData, selfPosition, std::move(placed)});
  return *row.emplace_back(&trainingPanelDataList.back());
}

Vec2 TrainingTree::HeroPosition() const {
  constexpr float Height = -59;
  float sum = 0;
  for (const TrainingPanelData* root : Roots()) sum += root->Position.x;
  return {Roots().empty() ? Offset.x : sum / static_cast<float>(Roots().size()), Height};
}

Rect TrainingTree::Bounds() const {
  constexpr float Footer = 150;
  Vec2 corner = Offset;
  for (const TrainingPanelData& node : trainingPanelDataList) {
    corner = {std::max(corner.x, node.Position.x), std::min(corner.y, node.Position.y)};
  }
  // Places below the origin have a negative y. A lone root gives the corners (0, -578) and (600,
  // 0).
  return Rect::FromCorners({0, corner.y + Offset.y - Footer}, {corner.x + Offset.x, 0});
}

std::vector<TrainingTree::Line> TrainingTree::Branch(Vec2 from, const std::vector<const TrainingPanelData*>& children) {
  if (children.empty()) return {};
  const Vec2 first = children.front()->Position, last = children.back()->Position;
  if (children.size() == 1) return {{from, first}};

  const float mid = (from.y + first.y) / 2;
  std::vector<Line> lines{{from, {from.x, mid}}, {{first.x, mid}, {last.x, mid}}};
  for (const TrainingPanelData* child : children) lines.push_back({{child->Position.x, mid}, child->Position});
  return lines;
}

}  // namespace Vessil::MainGame::UI
