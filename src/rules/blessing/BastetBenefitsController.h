#pragma once

#include <array>

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// A tier of the ad benefits.
struct BenefitsData {
  int Count = 0;  ///< The ads that it takes.
  float HpRate = 1;
  float AttackRate = 1;
};

/// Counts every rewarded ad for good, and turns the count into a bonus on the hero's attack and hit points. Like the
/// cans, the bonus waits for the stage at which they appear.
class BastetBenefitsController : public Object {
 public:
  static const std::array<BenefitsData, 16> BenefitsDataList;
  static constexpr int MaxCount = 9999;

  void Initialize(const StageDataController& stageDataController);

  int AdCount() const { return adCount; }
  void AddAdCount();
  /// The tier, from 0.
  int Level() const { return level; }

  float HpRate() const { return InForce().HpRate; }
  float AttackRate() const { return InForce().AttackRate; }
  /// The nearest tier to `tier`, with the passive skills' bonus added to its rates.
  BenefitsData GetBuffValue(int tier) const;
  void SetBuffRate(float buffRate) { addBuffValue = buffRate; }

  void Dirty() { isDirty = true; }
  void SaveBastetBenefitsData();

  Event<> OnChangeBuffRate;  ///< The tier rose.
  Event<> OnChangeCount;

 private:
  BenefitsData InForce() const;

  bool isDirty = false;
  const StageDataController* stages = nullptr;
  int adCount = 0;
  int level = 0;
  float addBuffValue = 0;
};

}  // namespace Vessil::MainGame::Data
