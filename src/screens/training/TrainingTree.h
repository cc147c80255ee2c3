#pragma once

#include <deque>
#include <map>
#include <vector>

#include "rules/training/TrainingDataController.h"

namespace Vessil::MainGame::UI {

/// A training and its place on the board.
struct TrainingPanelData {
  Data::TrainingData* TrainingData;
  Vec2 Position;
  std::vector<const TrainingPanelData*> ConnectList;  ///< Its children, from left to right.
};

/// Lays the trainings out in rows by depth, downwards from the hero. The board's origin is its top left corner.
class TrainingTree {
 public:
  static constexpr float PositionXInterval = 300, PositionYInterval = -143;
  /// The first root's place. No row begins further left.
  static constexpr Vec2 Offset{300, -214};

  struct Line {
    Vec2 from, to;
  };

  explicit TrainingTree(const TrainingDataController& controller);
  TrainingTree(const TrainingTree&) = delete;

  /// Children come before their parent.
  const std::deque<TrainingPanelData>& Nodes() const { return trainingPanelDataList; }
  const std::vector<const TrainingPanelData*>& Roots() const { return positionList.at(0); }
  Vec2 HeroPosition() const;
  Rect Bounds() const;

  /// The connectors from a place down to its children: one straight line, or a fork.
  static std::vector<Line> Branch(Vec2 from, const std::vector<const TrainingPanelData*>& children);

 private:
  const TrainingPanelData& SetPanelData(TrainingData& trainingData, int index, Vec2 selfPosition);

  std::vector<TrainingData*> sortDataList;
  std::map<int, std::vector<const TrainingPanelData*>> positionList{{0, {}}};  ///< By depth, from left to right.
  std::deque<TrainingPanelData> trainingPanelDataList;
};

}  // namespace Vessil::MainGame::UI
