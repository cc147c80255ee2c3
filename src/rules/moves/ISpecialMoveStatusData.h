#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "core/define/SpecialMoveCategory.h"

namespace Vessil::MainGame::Data {

/// What the battle asks of a special move, be it collected or granted by a skill.
class ISpecialMoveStatusData {
 public:
  virtual ~ISpecialMoveStatusData() = default;

  /// From 0 to 3: how many of the move's reinforcements are active.
  virtual int ResearchLevel() const = 0;
  virtual float AttackRate() const = 0;
  virtual float AssistAttackRange() const = 0;
  // Each move has its own use for these two.
  virtual float Common1() const = 0;
  virtual float Common2() const = 0;
  virtual const std::vector<SpecialMoveCategory>& CategoryList() const = 0;

 protected:
  /// The description of move `id`, filled with the present values.
  std::string Describe(int id) const;
};

}  // namespace Vessil::MainGame::Data
