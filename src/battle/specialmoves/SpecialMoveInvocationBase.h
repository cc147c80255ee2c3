#pragma once

#include <memory>
#include <vector>

#include "battle/BattleUtility.h"
#include "battle/Forward.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/hits/AttackObjectBase.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/specialmoves/MoveTools.h"
#include "battle/specialmoves/SpecialMoveKnobs.h"
#include "battle/units/HeroUnit.h"
#include "engine/base/Handle.h"

namespace Vessil::MainGame::Battle {

/// Carries out one special move. Its controller starts a run, and the move says when the run is over; what it has
/// launched by then flies on. Controllers that make an invocation for each firing drop it at that moment, so a callback
/// that is handed to anything on the field goes through `Keep` or `ForThisRun`.
class SpecialMoveInvocationBase : public Object, public std::enable_shared_from_this<SpecialMoveInvocationBase> {
 public:
  explicit SpecialMoveInvocationBase(SpecialMoveActionControllerBase& controller);

  void SetUnit(class HeroUnit& hero, ISoldierUnitManager& opponents);
  void StartAction(Engine::Action<> onEnd);
  /// Once a battle step while it runs.
  virtual void SpecialMoveUpdate() {}
  /// Cuts the run short. An override also lets go of whatever the move holds.
  virtual void Reset();

  bool IsAction() const { return isAction; }
  /// The share of the run that is still to come.
  float AttackAmount() const { return attackAmount; }
  /// Field units from the hero.
  virtual float AttackRange() const;
  /// Whether it fires by itself even with no enemy in range.
  virtual bool IsForceAction() const { return false; }

  /// The move's multiple of the hero's attack.
  NumeralEx Attack() const { return DamageRate() * AttackRate(); }
  /// The same, with the reinforcements that the move's categories enjoy at this moment.
  NumeralEx GetAttack() const;

 protected:
  /// The start of a run, which may also end in here.
  virtual void Action() = 0;
  void EndAction();
  void SetAttackAmount(float value) { attackAmount = value; }
  /// Replaces the routine before it. The invocation lives at least as long as its routine.
  void StartAttackRoutine(Task<> routine);
  void StopAttackRoutine() { attackRoutine.Stop(); }

  Vessil::SpecialMoveType SpecialMoveType() const { return knobs->Type; }
  const std::vector<SpecialMoveCategory>& SpecialMoveCategoryList() const { return knobs->Status.CategoryList(); }
  float AttackRate() const { return knobs->Status.AttackRate(); }
  float AssistAttackRange() const { return knobs->Status.AssistAttackRange(); }
  float Common1() const { return knobs->Status.Common1(); }
  float Common2() const { return knobs->Status.Common2(); }
  bool IsReinforce1() const { return knobs->Status.ResearchLevel() > 0; }
  bool IsReinforce2() const { return knobs->Status.ResearchLevel() > 1; }
  bool IsReinforce3() const { return knobs->Status.ResearchLevel() > 2; }
  bool IsReinforce4() const { return knobs->IsReinforce4; }
  float Reinforce4Value() const { return knobs->Reinforce4Value; }
  const NumeralEx& DamageRate() const { return knobs->DamageRate; }
  float ValueAddition() const { return knobs->ValueAddition; }
  bool IsTransform() const { return knobs->IsTransform; }
  float TransValueRate() const { return knobs->TransValueRate; }
  /// How much of itself a move does, before its own rules: in seconds, or in shots.
  float Duration() const { return Common1() + ValueAddition(); }
  int ShotCount() const { return SaturatingCast<int>(Duration()); }

  class HeroUnit& HeroUnit() const { return *heroUnit; }
  ISoldierUnitManager& OpponentUnitManager() const { return *opponentUnitManager; }
  PlayerDataManager& Player() const { return *context.playerDataManager; }
  SpecialMoveSummonUnitManager& Summons() const { return *context.specialMoveSummonUnitManager; }
  const EquipControllerList& EquipControllers() const { return *context.equipSpecialMoveActionControllerList; }
  bool IsEquipped(Vessil::SpecialMoveType type) const;

  /// The nearest enemy in range, or null.
  SoldierUnitBase* GetLeaderUnit() const { return opponentUnitManager->GetLeaderUnit(*heroUnit, AttackRange()); }
  UnitList GetAttackRangeUnitList() const { return opponentUnitManager->GetRangeUnits(*heroUnit, AttackRange()); }
  /// The middle of the nearest enemy in range; with none, the far end of the range.
  Vec3 LeaderCenter() const;

  /// A live object from the battle's pool, which hits for `damageRate` times the move's attack.
  template <std::derived_from<AttackObjectBase> T>
  T& GetAttackObject(float damageRate = 1) const {
    T& object =
        BattleUtility::I()->BattleObject().GetAttackObject<T>(heroUnit->SoldierParameter(), *opponentUnitManager);
    object.DamageRate(damageRate * GetAttack());
    return object;
  }
  /// The numbers for a move that hits without an object.
  AttackParameter MakeAttackParameter() const;

  /// Counts one launch of the object towards `AttackAmount`, and gives the callback through which it reports its
  /// progress from 0 to 1. Its return to the pool counts as 1, and reports after the end of the run change nothing.
  Engine::Action<float> AddRateList(AttackObjectBase& object);
  /// Counts that many launches from the start of the run, those not yet made as 0.
  void ExpectLaunches(int count) { rateList.assign(std::max(count, 0), 0); }

  // These fill the move's own gauge, if it is an equipped move's.
  void AddCoolTime(float seconds);
  void AddCoolTimeAmount(float amount);

  /// Wraps a callback so that the invocation is there for as long as the callback is.
  auto Keep(auto function) {
    return [self = shared_from_this(), function](auto&&... args)
      requires std::invocable<decltype(function), decltype(args)...>
    { function(args...); };
  }
  /// The same, for a callback that is to do nothing once the present run has ended.
  auto ForThisRun(auto function) {
    return [self = shared_from_this(), run = runNumber, function](auto&&... args)
      requires std::invocable<decltype(function), decltype(args)...>
    {
      if (self->runNumber == run) function(args...);
    };
  }

 private:
  void RateUpdate(std::size_t launch, float rate);

  Handle<SpecialMoveActionControllerBase> specialMoveActionController;
  std::shared_ptr<const SpecialMoveKnobs> knobs;
  SpecialMoveContext context;
  class HeroUnit* heroUnit = nullptr;
  ISoldierUnitManager* opponentUnitManager = nullptr;

  TaskHandle attackRoutine;
  std::vector<float> rateList;  ///< By launch, since a pooled object may be launched twice in one run.
  std::size_t launchCount = 0;
  Engine::Action<> onEndAction;
  std::uint32_t runNumber = 0;
  float attackAmount = 0;
  bool isAction = false;
};

}  // namespace Vessil::MainGame::Battle
