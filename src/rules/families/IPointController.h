#pragma once

#include <cstdint>

namespace Vessil::MainGame::Data {

/// The two ends of a level gauge, as point totals.
struct RequestPoints {
  std::int64_t LastRequestPoint = 0;  ///< What the present level took.
  std::int64_t RequestPoint = 0;      ///< What the next one takes.

  bool operator==(const RequestPoints&) const = default;
};

/// A level that is reached by gathering points, as a gauge reads it.
class IPointController {
 public:
  virtual ~IPointController() = default;

  virtual int Level() const = 0;
  virtual std::int64_t TotalPoint() const = 0;
  virtual bool IsMaxLevel() const = 0;
  virtual RequestPoints RequestLevelUpTotalPoint() const = 0;
};

}  // namespace Vessil::MainGame::Data
