#pragma once

#include "core/define/HeroStatusType.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// A hero status without a level, whose value follows a rate from skills, equipment and boosts.
class HeroNormalStatusData : public Object {
 public:
  // At the rate 1.
  static constexpr float AttackRange = 25;
  static constexpr float MoveSpeed = 60;

  explicit HeroNormalStatusData(Vessil::HeroStatusType type) : type(type) { SetValueRate(1); }

  Vessil::HeroStatusType HeroStatusType() const { return type; }
  const NumeralEx& Value() const { return value; }
  float FloatValue() const { return static_cast<float>(value); }
  void SetValueRate(NumeralEx rate);

  Event<> OnChangeValue;

 private:
  Vessil::HeroStatusType type;
  NumeralEx value = 1;
};

}  // namespace Vessil::MainGame::Data
