#include "battle/specialmoves/SpecialMoveTable.h"

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/moves/Bomb.h"
#include "battle/specialmoves/moves/CatPunch.h"
#include "battle/specialmoves/moves/LaserBeam.h"
#include "battle/specialmoves/moves/QuilloAttack.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::Battle {

namespace {

struct Move {
  SpecialMoveType type;
  std::shared_ptr<SpecialMoveInvocationBase> (*make)(SpecialMoveActionControllerBase&);
  void (*registerObjects)(ComponentRegistry&);
};

template <class Invocation, class... AttackObjects>
constexpr Move Row(SpecialMoveType type) {
  return {type,
          [](SpecialMoveActionControllerBase& controller) -> std::shared_ptr<SpecialMoveInvocationBase> {
            return std::make_shared<Invocation>(controller);
          },
          [](ComponentRegistry& registry) { registry.Add<AttackObjects...>(); }};
}

/// Each move's invocation, and the attack objects whose templates are in layouts/battle/moves/AttackObjects.xml.
constexpr Move Moves[] = {
    Row<CatPunchInvocation, CatPunchObject>(SpecialMoveType::CatPunch),
    Row<QuilloAttackInvocation, QuilloObject>(SpecialMoveType::QuilloAttack),
    Row<BombInvocation, BombObject>(SpecialMoveType::Bomb),
    Row<LaserBeamInvocation, LaserBeamObject>(SpecialMoveType::LaserBeam),
};

}  // namespace

std::shared_ptr<SpecialMoveInvocationBase> MakeInvocation(SpecialMoveActionControllerBase& controller) {
  const Move* move = std::ranges::find(Moves, controller.SpecialMoveType(), &Move::type);
  return (move == std::end(Moves) ? Moves : move)->make(controller);
}

void RegisterSpecialMoveComponents(ComponentRegistry& registry) {
  registry.Add<BattleSpecialMoveManager, SpecialMoveSummonUnitManager, SpecialMoveSummonUnit, SpecialMoveEffect>();
  for (const Move& move : Moves) move.registerObjects(registry);
}

}  // namespace Vessil::MainGame::Battle
