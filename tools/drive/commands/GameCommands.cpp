/*
 * Gives scripts shortcuts into the running game: granting items, moving progress, entering
 * battles, shaping the fight and harming saves. The handlers take their words from Arguments in
 * order, act on the current scene's controllers and throw Failure when a request cannot be met.
 * Those that enter a battle then call WaitForBattle, so the next command finds the fight under
 * way. Party and Veteran build on SetStage, which also restarts the battle. AddGameCommands
 * registers the handlers, together with readings that let the same state be printed or compared.
 */
#include <fmt/format.h>

#include "battle/BattleManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/specialmoves/BattleSpecialMoveManager.h"
#include "battle/specialmoves/controllers/SkillRandomSpecialMoveActionController.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/SaveStore.h"
#include "drive/CommandTable.h"
#include "drive/GameScene.h"
#include "drive/Playtest.h"
#include "drive/Veteran.h"
#include "engine/base/Enum.h"
#include "engine/task/Waits.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "rules/stages/BattleStageData.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

// Fetched through the scene on every call, so no handler holds on to a player from before a
// restart.
PlayerDataManager& Player() { return Scene().Player(); }

// A number beyond the range of int is clamped to its limit instead of overflowing in the
// conversion.
int TakeInt(Arguments& arguments) { return SaturatingCast<int>(arguments.TakeNumber()); }

/// By number, or by name with or without "Dungeon".
DungeonData& TakeDungeon(Arguments& arguments) {
  const std::string word = arguments.TakeText();
  for (const auto& dungeon : Player().DungeonDataController().DungeonStatusDataList()) {
    const DungeonType type = dungeon->DungeonType();
    // For the Gold dungeon, its number, "Gold" and "GoldDungeon" all match. A word that parses to
    // nothing equals no type, so the search simply moves on.
    if (word == std::to_string(static_cast<int>(type)) || ParseEnum<DungeonType>(word) == type ||
        ParseEnum<DungeonType>(word + "Dungeon") == type) {
      return *dungeon;
    }
  }
  throw Failure("no such dungeon");
}

ComradeStatusData& TakeComrade(Arguments& arguments) {
  ComradeStatusData* comrade = Player().ComradeStatusController().GetComrade(TakeInt(arguments));
  if (!comrade) throw Failure("no such comrade");
  return *comrade;
}

// Fixed notation without decimals keeps large counts free of an exponent, and rounds: 2.6 prints
// as 3.
std::string Plain(const INumeralEx& count) { return fmt::format("{:.0f}", NumeralEx(count).GetValueD()); }

ItemStatusData& PlainItem(int id) {
  ItemStatusData* item = Player().ItemStatusController().GetItemStatusData(id);
  if (!item) throw Failure("no such item");
  return *item;
}

/// Of gear and the like, only whether it is owned.
std::string ItemCount(Playtest&, Arguments& arguments) {
  const int id = TakeInt(arguments);
  const IItemStatusData* item = Player().GetItemStatusData(id);
  // The general lookup also finds things that are not ItemStatusData and have no quantity to
  // print, so they answer 1 or 0. An unknown id falls through to PlainItem, which throws.
  if (item && !dynamic_cast<const ItemStatusData*>(item)) return item->Has() ? "1" : "0";
  return Plain(PlainItem(id).RealQuantity());
}

void Give(Playtest&, Arguments& arguments) {
  const int id = TakeInt(arguments);
  // The count is passed on as a double, not through TakeInt, so it is not limited to the range of
  // int.
  if (!Player().AddItem(AddItemData(id, arguments.TakeNumber()), PaymentType::Free)) throw Failure("no such item");
}

void Slot(Playtest&, Arguments& arguments) {
  // Declarators are evaluated left to right, so the id is taken before the slot.
  const int id = TakeInt(arguments), slot = TakeInt(arguments);
  if (!Player().AddItem(AddItemData(id, 1), PaymentType::Free)) throw Failure("no such move");
  // Automatic use is switched off so that the move waits to be fired by hand. This affects the
  // whole controller, not just this slot.
  Player().SpecialMoveStatusController().SetAuto(false);
  Player().SpecialMoveStatusController().AddEquipmentId(id, slot);
}

void Landed(Playtest& game, Arguments& arguments) {
  const auto& items = Player().ItemStatusController().ItemStatusDataList();
  // Only a shown quantity below the real one counts as lagging; one above it passes.
  const auto isLagging = [](const auto& item) { return item->Quantity() < item->RealQuantity(); };
  const double seconds = arguments.IsEmpty() ? 10 : arguments.TakeSeconds();
  // The condition covers every item, so a single one that lags holds up the command until the time
  // runs out, after 10 seconds by default.
  if (game.WaitUntil([&] { return std::ranges::none_of(items, isLagging); }, seconds)) return;
  // The battle's coins may lag too, so name them all.
  std::string faults;
  for (const auto& item : items) {
    if (!isLagging(item)) continue;
    faults += fmt::format("item {} shows {} of {}; ", item->Id(), NumeralEx(item->Quantity()).GetValueD(),
                          NumeralEx(item->RealQuantity()).GetValueD());
  }
  throw Failure(faults);
}

void WaitForBattle(Playtest& game, StageType type, double seconds) {
  // Both tests are needed: while a Normal battle is still being fought, the state alone would
  // already satisfy a wait for a Dungeon.
  const auto isFighting = [type] {
    return Scene().State() == MainGameManager::BattleType::Battle && Scene().Stage()->Type() == type;
  };
  if (!game.WaitUntil(isFighting, seconds)) {
    throw Failure(
        fmt::format("the battle is {} in state {}", EnumName(Scene().Stage()->Type()), EnumName(Scene().State())));
  }
}

// The limit for the commands that enter a battle themselves. UntilBattle, which starts nothing and
// only lets the game run, allows 60 seconds by default.
constexpr double EntranceSeconds = 15;

void UntilBattle(Playtest& game, Arguments& arguments) {
  const auto type = ParseEnum<StageType>(arguments.TakeText());
  if (!type) throw Failure("no such kind of battle");
  WaitForBattle(game, *type, arguments.IsEmpty() ? 60 : arguments.TakeSeconds());
}

/// Clears, or loses, stage after stage, so that everything opens as it would in play.
void SetStage(Playtest& game, int stageId) {
  // Stage 0 or below is refused before anything changes.
  if (stageId < 1) throw Failure("stages count from 1");
  // Going down comes first, because a lost stage may drop the player past the goal; the second
  // loop then climbs back up to it. If the goal is the current stage, neither loop runs.
  StageDataController& stages = Player().StageDataController();
  while (stages.StageId() > stageId) stages.StageLoop(true);
  while (stages.StageId() < stageId) stages.NextStage();
  // The fight in progress still belongs to the old stage, so it is cancelled before the wait for a
  // Normal battle. This happens even when the stage number did not change, which Party relies on.
  Scene().CancelBattle();
  WaitForBattle(game, StageType::Normal, EntranceSeconds);
}

void RaiseLevels(int level) {
  for (const auto& status : Player().HeroStatusController().LevelUpStatusDataList()) {
    // The request is capped for each status by its own maximum: a level of 500 becomes 300 where
    // the maximum is 300.
    const int target = std::min(level, status->MasterData().MaxLevel());
    // Levels are raised but not lowered, and a status already at its target gets no level-up.
    if (status->Level() >= target) continue;
    // Only a real level-up tells the rest of the game.
    status->SetLevel(target - 1);
    // This supplies the final level: from 40 with a target of 100, the level is set to 99 and the
    // call makes it 100.
    status->LevelUp();
  }
}

void SetGathered(AdventureDataController& adventures, int total) {
  // The controller takes an increment, so the difference is passed: for a total of 500 with 120
  // gathered, 380 is added. A smaller total gives a negative increment.
  adventures.AddItemCount(total - adventures.TotalItemCount());
}

void Set(Playtest& game, Arguments& arguments) {
  const std::string what = arguments.TakeText();
  if (what == "stage") return SetStage(game, TakeInt(arguments));
  if (what == "levels") return RaiseLevels(TakeInt(arguments));
  if (what == "mission") return SetMission(Player().MissionDataController(), TakeInt(arguments));
  if (what == "gathered") return SetGathered(Player().AdventureDataController(), TakeInt(arguments));
  throw Failure("only stage, levels, mission and gathered can be set");
}

void Veteran(Playtest& game, Arguments&) {
  // The goal is one stage past Pass, so that Pass itself gets cleared. A player whose highest
  // stage has already reached Pass keeps the present stage.
  if (Player().StageDataController().MaxStageId() < ReleaseContentDefine::Pass)
    SetStage(game, ReleaseContentDefine::Pass + 1);
  MakeVeteran(Player());
}

/// They hold the treasure that is named, or else each in turn.
void GiveBoxes(Playtest&, Arguments& arguments) {
  SacredTreasureStatusController& sacred = Player().SacredTreasureStatusController();
  const auto& treasures = sacred.SacredTreasureStatusDataList();
  const int count = TakeInt(arguments);
  const SacredTreasureStatusData* named = nullptr;
  // The lookup sits inside the condition, so it runs only when an id was given; without one, named
  // stays null and the treasures take turns.
  if (!arguments.IsEmpty() && !(named = sacred.GetData(TakeInt(arguments)))) throw Failure("no such sacred treasure");
  std::vector<int> contents;
  // With three treasures and five boxes the indices run 0, 1, 2, 0, 1.
  for (int box = 0; box < count; ++box) contents.push_back((named ? *named : *treasures[box % treasures.size()]).Id());
  sacred.AddSacredBox(contents);
}

void Dungeon(Playtest& game, Arguments& arguments) {
  DungeonData& dungeon = TakeDungeon(arguments);
  // This dungeon depends on an earlier life, so it is refused here with a clear reason before the
  // scene is asked to start it.
  if (dungeon.DungeonType() == DungeonType::PreviousLifeDungeon &&
      !Player().ReincarnationController().IsPossibleMemoryOfPreviousLifeDungeon()) {
    throw Failure("there is no previous life to fight");
  }
  // Without a level, the dungeon's present selection stands.
  if (!arguments.IsEmpty()) dungeon.SetSelection(TakeInt(arguments));
  Scene().StartDungeon(dungeon);
  WaitForBattle(game, StageType::Dungeon, EntranceSeconds);
}

void Ranking(Playtest& game, Arguments&) {
  // The first stage in the master list is used, so repeated runs meet the same one. The command
  // itself checks for no ticket and asks no server.
  Scene().StartRankingBattle(Director::I().MasterData().RankingStageContentMasterDataList().front().Id);
  WaitForBattle(game, StageType::Ranking, EntranceSeconds);
}

void Evolve(Playtest& game, Arguments& arguments) {
  Scene().StartComradeEvolution(TakeComrade(arguments));
  WaitForBattle(game, StageType::ComradeEvolution, EntranceSeconds);
}

void Die(Playtest&, Arguments&) { Scene().Field().AllyUnitManager().HeroUnit()->Defeat(); }

void Party(Playtest& game, Arguments& arguments) {
  // A look counts from 1, the unevolved one, so leaving it out asks for no evolution.
  const int count = TakeInt(arguments), look = arguments.IsEmpty() ? 1 : TakeInt(arguments);
  for (const auto& comrade : Player().ComradeStatusController().ComradeStatusDataList()) {
    // Membership goes by id, not by place in the list. Comrades beyond the count are left as they
    // are, so a smaller number does not shrink the party.
    if (comrade->Id() > count) continue;
    // Opening comes before evolving. For a look of 3 the loop below runs until the evolution count
    // is 2, or stops early at the comrade's maximum.
    if (!comrade->IsOpen()) comrade->Open();
    while (comrade->EvolutionCount() + 1 < look && !comrade->IsEvolutionMax()) comrade->Evolution();
  }
  // The stage is set to itself for the sake of the restart, so the battle begins anew with the
  // changed party.
  SetStage(game, Player().StageDataController().StageId());
}

void Guardian(Playtest&, Arguments& arguments) {
  // Guardian ids start from the base of their item kind, so the argument is an offset from it and
  // not a full item id.
  const int id = static_cast<int>(ItemKind::Guardian) + TakeInt(arguments);
  if (!Player().AddItem(AddItemData(id, 1), PaymentType::Free)) throw Failure("no such guardian");
  Player().GuardianStatusController().AddEquipmentId(id, GuardianStatusController::MainGuardianIndex);
}

void Shield(Playtest&, Arguments&) {
  // The condition is constantly true, so the protection does not run out by itself.
  Scene().Field().AllyUnitManager().HeroUnit()->SetHeroInvincible(Reference<bool>([] { return true; }));
}

// The enemies are gathered into a copy first, because a blow that fells one can change the live
// list while the loop is still walking it.
void Strike(Playtest&, Arguments& arguments) {
  const double share = arguments.TakeNumber();
  const auto effect = arguments.IsEmpty() ? BuffType::Reinforce : ParseEnum<BuffType>(arguments.TakeText());
  if (!effect) throw Failure("no such status effect");
  // The last to fall brings on the next wave.
  for (auto* enemy : std::vector(Scene().Field().EnemyUnitManager().EnemyUnitList())) {
    // The share is of the maximum, not of what is left: 0.25 against a maximum of 800 is a blow of
    // 200, however hurt the enemy already is.
    Battle::AttackParameter blow(enemy->EnemyParameter().MaxHitPoint() * NumeralEx(share));
    blow.AddBuff(*effect);
    enemy->ReceaveAttack(Battle::AttackRelay(blow));
  }
}

void Equip(Playtest&, Arguments& arguments) {
  // The slot -1 leaves the choice of a free one to the controller, whereas Slot names its own.
  // Nothing is granted here, so the move must already be owned.
  if (!Player().SpecialMoveStatusController().AddEquipmentId(TakeInt(arguments), -1)) {
    throw Failure("the move is not owned, or no slot is free");
  }
}

void Spar(Playtest& game, Arguments& arguments) {
  auto& enemies = Scene().Field().EnemyUnitManager();
  // The new enemies copy the kinds of the present wave, so there has to be one.
  if (!game.WaitUntil([&] { return enemies.IsExistUnit(); }, EntranceSeconds)) throw Failure("no wave came");
  std::vector<int> kinds;
  // The kinds are noted before Reflesh clears the wave, since afterwards there would be no units
  // to read them from.
  for (const auto* enemy : enemies.EnemyUnitList()) kinds.push_back(enemy->EnemyParameter().Id());
  enemies.Reflesh();
  const Vec3 hero = Scene().Field().AllyUnitManager().HeroUnit()->Position();
  for (int i = 0, count = TakeInt(arguments); i < count; ++i) {
    // Each enemy stands 5 further along x than the last, and z cycles through three rows: the
    // first three get x 35, 40, 45 and z 0, 16, -16 relative to the hero.
    const Vec3 place = hero + Vec3{static_cast<float>(35 + i * 5), 0, static_cast<float>((i + 1) % 3 - 1) * 16};
    enemies.SummonEnemy(kinds[i % kinds.size()], EnemyGrade::Normal, EnemyType::Normal, place.x, place.z, 1e100, 0);
  }
  // Their movement is stopped so that this spacing lasts.
  enemies.SetMoveSpeedRate(0);
}

/// It lasts as long as the battle, since what the move leaves on the field reads its numbers.
Task<> RunMove(const SpecialMoveStatusMasterData* row, int researchLevel, float transformRate) {
  // The save is made up on the spot, which is why the move need not be owned and the player's own
  // level for it plays no part. It lives in the coroutine's frame along with the status and the
  // controller.
  SpecialMoveStatusSaveData save;
  save.Id = row->Id;
  save.Level = 1;
  save.ResearchLevel = researchLevel;
  const SpecialMoveStatusData status(*row, save, nullptr);
  MainGame::Battle::SkillRandomSpecialMoveActionController controller(status);
  controller.Initialize(Scene().Field().SpecialMoveManager().Context());
  // The knobs are set between Initialize and StartAction, so the action starts with them in place.
  // A rate of zero or less means no transformation.
  controller.Knobs()->IsTransform = transformRate > 0;
  controller.Knobs()->TransValueRate = transformRate;
  controller.StartAction();
  // The loop has no exit: the frame, and with it the controller, lasts until the field drops the
  // routine.
  for (;;) {
    co_await NextFixedStep();
    controller.Update();
  }
}

void Cast(Playtest&, Arguments& arguments) {
  const auto& rows = Director::I().MasterData().SpecialMoveStatusMasterDataList();
  const auto row = std::ranges::find(rows, TakeInt(arguments), &SpecialMoveStatusMasterData::Id);
  if (row == rows.end()) throw Failure("no such move");
  const int researchLevel = arguments.IsEmpty() ? 0 : TakeInt(arguments);
  const auto transformRate = static_cast<float>(arguments.IsEmpty() ? 0 : arguments.TakeNumber());
  // The row is passed as a pointer into the master data list, so that list must outlive the
  // routine. Cast returns without waiting for the move to finish.
  Scene().Field().StartRoutine(RunMove(&*row, researchLevel, transformRate));
}

void Reincarnate(Playtest& game, Arguments&) {
  Player().ReincarnationController().StartReincarnation(false);
  game.Restart(1);
}

void Mishap(Playtest& game, Arguments& arguments) {
  const std::string kind = arguments.TakeText();
  if (kind == "unsaved") return Player().OnSaveFailed.Raise();
  // The kind is checked before the file name is taken, so a misspelt kind is reported as such.
  if (kind != "damage" && kind != "lose") throw Failure("expected unsaved, damage or lose");
  const auto file = std::ranges::find(SaveFiles, arguments.TakeText(), &SaveFileInfo::Name);
  if (file == SaveFiles.end()) throw Failure("no such save file");
  // Losing a file stores nothing in its place, while damaging it stores text that is no save. The
  // restart that follows makes the game load what is now there.
  SaveStore::I().ReplaceStored(file->Kind, kind == "lose" ? std::nullopt : std::optional<std::string>("scribble"));
  game.Restart(1);
}

}  // namespace

void AddGameCommands(CommandTable& table) {
  table.commands.insert(
      table.commands.end(),
      {
          {"battle", "KIND [S]", "runs until a Normal, Dungeon, Ranking or ComradeEvolution wave is fought",
           UntilBattle},
          {"give", "ID COUNT", "cheat: grants any item", Give},
          {"set", "stage|mission|levels|gathered N",
           "cheat: clears the stages or missions before N; raises every hero status, or the adventures' haul, to N",
           Set},
          {"boxes", "N [ID]", "cheat: grants N unopened sacred boxes", GiveBoxes},
          {"veteran", "", "cheat: unlocks, owns, grows and equips everything", Veteran},
          {"dungeon", "TYPE [LEVEL]", "cheat: enters Gold, Matatabi, Treasure, BossRush, Challenge or PreviousLife",
           Dungeon},
          {"ranking", "", "cheat: enters a ranking battle", Ranking},
          {"evolve", "N", "cheat: enters that comrade's evolution quest", Evolve},
          {"die", "", "cheat: the hero falls", Die},
          {"party", "N [LOOK]", "cheat: the first N comrades join, evolved to that look", Party},
          {"guardian", "N", "cheat: that guardian takes the field", Guardian},
          {"shield", "", "cheat: nothing hurts the hero any more", Shield},
          {"strike", "SHARE [EFFECT]", "cheat: hits every enemy for that share of its hit points", Strike},
          {"equip", "ID", "cheat: puts an owned special move into the first free slot", Equip},
          {"spar", "N", "cheat: replaces the wave with N enemies that barely hurt and never fall", Spar},
          {"cast", "ID [RESEARCH [TRANSFORM]]", "cheat: fires any special move once, owned or not", Cast},
          {"reincarnate", "", "cheat: asks for the next life, and restarts", Reincarnate},
          {"mishap", "unsaved|damage FILE|lose FILE", "cheat: reports a failed save, or harms a file and restarts",
           Mishap},
          {"slot", "ID SLOT", "cheat: puts that special move in a slot, to be fired by hand", Slot},
          {"landed", "[S]", "runs until every item's shown quantity is the saved one", Landed},
      });

  using std::to_string;
  // Readings that need a word, such as item or dungeonLevel, take it from the same arguments as
  // the command that asked. The item reading gives the real quantity and shownItem the displayed
  // one, the two that Landed compares.
  table.readings.insert(
      table.readings.end(),
      {
          {"stage", [](Playtest&, Arguments&) { return to_string(Player().StageDataController().StageId()); }},
          {"maxStage", [](Playtest&, Arguments&) { return to_string(Player().StageDataController().MaxStageId()); }},
          {"mission",
           [](Playtest&, Arguments&) { return to_string(Player().MissionDataController().MissionNumber()); }},
          {"boxes",
           [](Playtest&, Arguments&) {
             return to_string(Player().SacredTreasureStatusController().SacredTreasureBoxList().size());
           }},
          {"heroLevel", [](Playtest&, Arguments&) { return to_string(Player().HeroStatusController().HeroLevel()); }},
          {"combatPower", [](Playtest&, Arguments&) { return Plain(Player().CombatPoint().Value()); }},
          {"reincarnations",
           [](Playtest&, Arguments&) { return to_string(Player().ReincarnationController().ReincarnationCount()); }},
          {"item", ItemCount},
          {"shownItem", [](Playtest&, Arguments& words) { return Plain(PlainItem(TakeInt(words)).Quantity()); }},
          {"battleState", [](Playtest&, Arguments&) { return std::string(EnumName(Scene().State())); }},
          {"dungeonLevel", [](Playtest&, Arguments& words) { return to_string(TakeDungeon(words).ClearMaxLevel()); }},
          {"evolutions", [](Playtest&, Arguments& words) { return to_string(TakeComrade(words).EvolutionCount()); }},
          {"rankingScore", [](Playtest&, Arguments&) { return Plain(Player().RankingBattleDataController().Score()); }},
          {"rankingPlays",
           [](Playtest&, Arguments&) {
             return to_string(Player().RankingBattleDataController().ConsecutivePlayBonusCount());
           }},
      });
}

}  // namespace Drive
