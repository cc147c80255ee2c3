/*
 * Runs a special move from `StartAction` through the derived `Action` to `EndAction`, which tells
 * the controller. `SetUnit` must come first, since ranges, damage and routines all use the hero.
 * Along the way the launches report their progress, from which the remaining share of the run is
 * worked out. The run number goes up at each end, which silences callbacks left over from earlier
 * runs.
 */
#include "battle/specialmoves/SpecialMoveInvocationBase.h"

#include <numeric>

#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "rules/PlayerDataManager.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::Battle {

namespace {

// The unused parameter does the work: it lives in the coroutine's frame and so holds the
// invocation until the routine is finished or destroyed.
Task<> RunHolding(std::shared_ptr<SpecialMoveInvocationBase> invocation, Task<> routine) { co_await routine; }

}  // namespace

SpecialMoveInvocationBase::SpecialMoveInvocationBase(SpecialMoveActionControllerBase& controller)
    : specialMoveActionController(&controller), knobs(controller.Knobs()), context(controller.Context()) {}

void SpecialMoveInvocationBase::SetUnit(class HeroUnit& hero, ISoldierUnitManager& opponents) {
  heroUnit = &hero;
  opponentUnitManager = &opponents;
}

void SpecialMoveInvocationBase::StartAction(Engine::Action<> onEnd) {
  // `Action` may end the run at once, and the controller may then drop its pointer, so this one
  // keeps the invocation alive until the call returns.
  const auto self = shared_from_this();
  attackAmount = 1;
  isAction = true;
  onEndAction = std::move(onEnd);
  Action();
}

void SpecialMoveInvocationBase::EndAction() {
  // Goes up before the list is cleared, so that a late report cannot write to a slot that is gone.
  ++runNumber;
  rateList.clear();
  launchCount = 0;
  attackAmount = 0;
  isAction = false;
  onEndAction();
}

void SpecialMoveInvocationBase::Reset() {
  EndAction();
  StopAttackRoutine();
}

void SpecialMoveInvocationBase::StartAttackRoutine(Task<> routine) {
  StopAttackRoutine();
  attackRoutine = Start(heroUnit, RunHolding(shared_from_this(), std::move(routine)));
}

float SpecialMoveInvocationBase::AttackRange() const {
  return heroUnit->SoldierParameter().AttackRange() + AssistAttackRange();
}

NumeralEx SpecialMoveInvocationBase::GetAttack() const {
  return Attack() * heroUnit->BuffManager().GetRate(SpecialMoveCategoryList());
}

AttackParameter SpecialMoveInvocationBase::MakeAttackParameter() const {
  AttackParameter parameter;
  parameter.Initialize(heroUnit->SoldierParameter());
  parameter.SetAttackRate(GetAttack());
  return parameter;
}

bool SpecialMoveInvocationBase::IsEquipped(Vessil::SpecialMoveType type) const {
  return Player().SpecialMoveStatusController().GetEquipIndex(static_cast<int>(type)) >= 0;
}

Vec3 SpecialMoveInvocationBase::LeaderCenter() const {
  const SoldierUnitBase* leader = GetLeaderUnit();
  return leader ? leader->Center() : heroUnit->Center() + Vec3{AttackRange(), 0, 0};
}

Engine::Action<float> SpecialMoveInvocationBase::AddRateList(AttackObjectBase& object) {
  const std::size_t launch = launchCount++;
  // Slots set up by `ExpectLaunches` are used first. After 4 expected launches, the fifth adds a
  // slot of its own.
  if (launch == rateList.size()) rateList.push_back(0);
  RateUpdate(launch, 0);
  const Engine::Action<float> report = ForThisRun([this, launch](float rate) { RateUpdate(launch, rate); });
  object.OnDestroyCallback.Subscribe(this, [report] { report(1); });
  return report;
}

void SpecialMoveInvocationBase::RateUpdate(std::size_t launch, float rate) {
  rateList[launch] = Clamp01(rate);
  // With 4 launches expected and rates of 1, 0.5, 0 and 0, the share left is 1 - 1.5 / 4 = 0.625.
  // The list is not empty here, since `AddRateList` has made the slot.
  attackAmount = 1 - std::accumulate(rateList.begin(), rateList.end(), 0.f) / static_cast<float>(rateList.size());
}

void SpecialMoveInvocationBase::AddCoolTime(float seconds) {
  // The cast gives null for other kinds of controller, and the call then does nothing.
  if (auto* equip = dynamic_cast<EquipSpecialMoveActionController*>(specialMoveActionController.Get())) {
    equip->AddCoolTime(seconds);
  }
}

void SpecialMoveInvocationBase::AddCoolTimeAmount(float amount) {
  if (auto* equip = dynamic_cast<EquipSpecialMoveActionController*>(specialMoveActionController.Get())) {
    equip->AddCoolTimeAmount(amount);
  }
}

}  // namespace Vessil::MainGame::Battle
