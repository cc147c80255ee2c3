#pragma once

#include <optional>
#include <vector>

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "rules/families/IItemPointData.h"
#include "rules/families/IPointController.h"

namespace Vessil::MainGame::Data {

/// The level of a whole family, earned by the points of everything owned in it. Points are never spent: each level is
/// a threshold on their total, and the step between thresholds grows every fifty levels. The owner saves the level.
class ItemPointController : public Object, public IPointController {
 public:
  static constexpr std::int64_t DefaultMaxPoint = 10'000'000'000'000'000;

  virtual void Initialize(std::vector<const IItemPointData*> itemPointDataList, int level, int firstRequestPoint,
                          int addPoint);

  int Level() const override { return level; }
  std::int64_t TotalPoint() const override { return totalPoint; }
  virtual std::int64_t MaxPoint() const { return DefaultMaxPoint; }
  const std::vector<const IItemPointData*>& ItemPointDataList() const { return itemPointDataList; }
  bool IsMaxLevel() const override { return TotalForLevel(level) > MaxPoint(); }
  bool IsPossibleLevelUp() const { return !IsMaxLevel() && totalPoint >= RequestLevelUpTotalPoint().RequestPoint; }

  /// Totals the points again; owners call it whenever a source is gained or changes level.
  virtual void UpdateLevelUpItemPoint();
  RequestPoints RequestLevelUpTotalPoint() const override;
  /// Goes up one level if `IsPossibleLevelUp`, and gives the new thresholds.
  std::optional<RequestPoints> LevelUp();

  Event<> OnChangeItemPoint;
  Event<> OnLevelUp;

 protected:
  /// Holds the total at `MaxPoint`, and raises `OnChangeItemPoint` if it is a change.
  void SetTotalPoint(std::int64_t total);

 private:
  std::int64_t TotalForLevel(std::int64_t targetLevel) const;

  std::vector<const IItemPointData*> itemPointDataList;
  int firstRequestPoint = 0, addPoint = 0;
  int level = 0;
  std::int64_t totalPoint = 0;
};

}  // namespace Vessil::MainGame::Data
