/*
 * Ties each special move type to the code that carries it out, in one constant table that two
 * functions read. When a controller needs an invocation, MakeInvocation finds the row of its type
 * and calls that row's factory. At registration, RegisterSpecialMoveComponents walks the same rows
 * and adds their attack objects to the registry. A new move needs its include and one row here to
 * be both made and registered.
 */
#include "battle/specialmoves/SpecialMoveTable.h"

#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/moves/BirdStrike.h"
#include "battle/specialmoves/moves/Bomb.h"
#include "battle/specialmoves/moves/CatPunch.h"
#include "battle/specialmoves/moves/DestroyMelody.h"
#include "battle/specialmoves/moves/DragonBreath.h"
#include "battle/specialmoves/moves/FlySwatter.h"
#include "battle/specialmoves/moves/GlitteringStars.h"
#include "battle/specialmoves/moves/Grudge.h"
#include "battle/specialmoves/moves/HotWind.h"
#include "battle/specialmoves/moves/Koban.h"
#include "battle/specialmoves/moves/LaserBeam.h"
#include "battle/specialmoves/moves/Lion.h"
#include "battle/specialmoves/moves/Meteor.h"
#include "battle/specialmoves/moves/QuilloAttack.h"
#include "battle/specialmoves/moves/QuilloBurst.h"
#include "battle/specialmoves/moves/RatsLikeTigers.h"
#include "battle/specialmoves/moves/SpunYarn.h"
#include "battle/specialmoves/moves/SummonGenie.h"
#include "battle/specialmoves/moves/SummonSludge.h"
#include "battle/specialmoves/moves/Supernova.h"
#include "battle/specialmoves/moves/Thunder.h"
#include "battle/specialmoves/moves/Tornado.h"
#include "battle/specialmoves/moves/UFO.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::Battle {

namespace {

// Plain function pointers let a row be a compile-time constant. The lambdas in Row convert to them
// because they capture nothing.
struct Move {
  SpecialMoveType type;
  std::shared_ptr<SpecialMoveInvocationBase> (*make)(SpecialMoveActionControllerBase&);
  void (*registerObjects)(ComponentRegistry&);
};

// Builds a row from types alone: the first is the invocation, the rest, if any, are its attack
// objects. Thunder names two objects, so its row registers both; HotWind names none, so its row
// calls Add with an empty pack, which must stay legal.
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
    Row<FlySwatterInvocation, FlySwatterObject>(SpecialMoveType::FlySwatter),
    Row<LaserBeamInvocation, LaserBeamObject>(SpecialMoveType::LaserBeam),
    Row<ThunderInvocation, ThunderObject, SwordflashObject>(SpecialMoveType::Thunder),
    Row<KobanInvocation, KobanObject>(SpecialMoveType::Koban),
    Row<BirdStrikeInvocation, BirdObject>(SpecialMoveType::BirdStrike),
    Row<HotWindInvocation>(SpecialMoveType::HotWind),
    Row<UFOInvocation, UFOObject>(SpecialMoveType::UFO),
    Row<SummonSludgeInvocation, GasObject>(SpecialMoveType::SummonSludge),
    Row<SpunYarnInvocation, SpunYarnObject>(SpecialMoveType::SpunYarn),
    Row<DragonBreathInvocation, DragonBreathObject>(SpecialMoveType::DragonBreath),
    Row<MeteorInvocation, MeteorObject>(SpecialMoveType::Meteor),
    Row<RatsLikeTigersInvocation, RatObject>(SpecialMoveType::RatsLikeTigers),
    Row<GrudgeInvocation, GhostObject>(SpecialMoveType::Grudge),
    Row<LionInvocation>(SpecialMoveType::Lion),
    Row<TornadoInvocation, TornadoObject>(SpecialMoveType::Tornado),
    Row<SupernovaInvocation, SupernovaObject>(SpecialMoveType::Supernova),
    Row<DestroyMelodyInvocation, DestroyMelodyObject, MusicNote>(SpecialMoveType::DestroyMelody),
    Row<SummonGenieInvocation, SummonGenie>(SpecialMoveType::SummonGenie),
    Row<QuilloBurstInvocation, QuilloBurstObject>(SpecialMoveType::QuilloBurst),
    Row<GlitteringStarsInvocation, GlitteringStarsObject, Star>(SpecialMoveType::GlitteringStars),
};

}  // namespace

// The type comes from the controller's knobs, and the new invocation is handed the controller
// itself.
std::shared_ptr<SpecialMoveInvocationBase> MakeInvocation(SpecialMoveActionControllerBase& controller) {
  const SpecialMoveType type = controller.SpecialMoveType();
  // Yields a pointer to the first row whose type matches, or the end of the array, which must not
  // be dereferenced.
  const Move* move = std::ranges::find(Moves, type, &Move::type);
  if (move == std::end(Moves)) {
    Log::Defect(fmt::format("no special move {}: Cat Punch stands in", static_cast<int>(type)));
    // The array decays to a pointer to its first row, so CatPunch has to stay at the top of the
    // table. The controller's knobs keep the unknown type; just the invocation is replaced.
    move = Moves;
  }
  return move->make(controller);
}

void RegisterSpecialMoveComponents(ComponentRegistry& registry) {
  // These belong to no single move, so no row lists them.
  registry.Add<BattleSpecialMoveManager, SpecialMoveSummonUnitManager, SpecialMoveSummonUnit, SpecialMoveEffect>();
  for (const Move& move : Moves) move.registerObjects(registry);
}

}  // namespace Vessil::MainGame::Battle
