#include <fmt/format.h>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Autoplayer.h"
#include "drive/autoplay/Dialogs.h"
#include "engine/base/Enum.h"
#include "gamescene/MainGameManager.h"
#include "growth/stages/NormalBattleStageData.h"

namespace Drive::Autoplay {
namespace {

// How much stronger the party must be before a lost battle is tried again.
constexpr float GrowthForBoss = 1.1f, GrowthForOuting = 1.5f;
/// No dungeon is tried that stands for a stage further ahead than this.
constexpr int Daring = 150;
/// A boss is tried after this long in any case.
constexpr double BossPatience = 90;
/// With this little of the sitting left, keys go on a level already won, as tomorrow only tops them up.
constexpr double LastOrders = 600;

}  // namespace

bool Autoplayer::IsWorthTrying(const std::string& battle, const PlayerDataManager& player, float growth) const {
  const auto defeat = defeats.find(battle);
  return defeat == defeats.end() || player.CombatPoint().Value() >= defeat->second.combatPoint * growth;
}

void Autoplayer::RecordDefeat(const std::string& battle, const PlayerDataManager& player) {
  defeats[battle] = {player.CombatPoint().Value(), journal.Seconds()};
}

bool Autoplayer::SeeThrough() {
  const auto isOnTheRoad = [this] { return running->Stage()->Type() == StageType::Normal; };
  WaitUntil([&] { return !running || !isOnTheRoad(); }, "a battle to begin");
  WaitUntil([&] { return !running || isOnTheRoad(); }, "a battle to end");
  return static_cast<bool>(running);
}

bool Autoplayer::ChallengeBoss(MainGameManager& scene) {
  const auto* stage = dynamic_cast<const NormalBattleStageData*>(scene.Stage());
  if (!stage || stage->DataType() != StageDataType::NormalLoop) return false;
  const PlayerDataManager& player = scene.Player();
  const int stageId = player.StageDataController().StageId();
  const std::string boss = fmt::format("boss {}", stageId);
  if (!defeats.contains(boss) && stageId > player.StageDataController().MaxStageId()) {
    journal.Note("lost to " + boss);
    RecordDefeat(boss, player);
  }
  if (!IsWorthTrying(boss, player, GrowthForBoss) && journal.Seconds() < defeats[boss].seconds + BossPatience) {
    return false;
  }
  if (!TapIfReachable(game, "challengeBossButton")) return false;
  // The button shows again only if this try is lost.
  RecordDefeat(boss, player);
  return true;
}

bool Autoplayer::VisitDungeon(MainGameManager& scene, DungeonData& dungeon) {
  const PlayerDataManager& player = scene.Player();
  const ReincarnationController& lives = player.ReincarnationController();
  const bool isPreviousLife = dungeon.DungeonType() == DungeonType::PreviousLifeDungeon;
  if (isPreviousLife ? !lives.IsReleaseMemoryOfPreviousLifeDungeon() : !dungeon.IsOpen()) return false;
  const NumeralEx keys(player.ItemStatusController().GetItemStatusData(dungeon.ConsumItemId())->RealQuantity());
  if (keys < (isPreviousLife ? lives.GetPreviousLifeDungeonChallengeUseGold() : NumeralEx(1))) return false;

  const auto nameOf = [&](int level) { return fmt::format("{} {}", EnumName(dungeon.DungeonType()), level); };
  const bool isLate = endSeconds - journal.Seconds() < LastOrders;
  const bool isChallenge = dungeon.DungeonType() == DungeonType::ChallengeDungeon;
  int level = isChallenge ? 1 : dungeon.PossibleChallengeMaxLevel();
  const bool isInReach = dungeon.GetStageId(level) <= player.StageDataController().MaxStageId() + Daring;
  if (!isInReach || !IsWorthTrying(nameOf(level), player, GrowthForOuting)) {
    level = dungeon.ClearMaxLevel();
    if (!isLate || level == 0 || !IsWorthTrying(nameOf(level), player, GrowthForOuting)) return false;
  }

  bool isWon = false;
  const Object watcher;
  dungeon.OnDungeonClear.Subscribe(&watcher, [&](int) { isWon = true; });
  dungeon.SetSelection(level);
  scene.StartDungeon(dungeon);
  if (!SeeThrough()) return true;
  if (isPreviousLife) isWon = !lives.IsPossibleMemoryOfPreviousLifeDungeon();
  if (!isWon) RecordDefeat(nameOf(level), player);
  journal.Note(fmt::format("{} {}", isWon ? "won" : "lost", nameOf(dungeon.SelectLevel())));
  return true;
}

bool Autoplayer::Evolve(MainGameManager& scene, ComradeStatusData& comrade) {
  if (!comrade.IsOpen() || !comrade.IsPossibleEvolution()) return false;
  const int before = comrade.EvolutionCount();
  const std::string quest = fmt::format("evolution {} of comrade {}", before + 1, comrade.Id());
  if (!IsWorthTrying(quest, scene.Player(), GrowthForOuting)) return false;
  scene.StartComradeEvolution(comrade);
  if (!SeeThrough()) return true;
  const bool isWon = comrade.EvolutionCount() > before;
  if (!isWon) RecordDefeat(quest, scene.Player());
  journal.Note(fmt::format("{} {}", isWon ? "won" : "lost", quest));
  return true;
}

bool Autoplayer::GoOut(MainGameManager& scene) {
  const PlayerDataManager& player = scene.Player();
  for (const auto& dungeon : player.DungeonDataController().DungeonStatusDataList()) {
    if (VisitDungeon(scene, *dungeon)) return true;
  }
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    if (Evolve(scene, *comrade)) return true;
  }
  // The score is best when the day's growth is in.
  return endSeconds - journal.Seconds() < LastOrders && Compete(scene);
}

}  // namespace Drive::Autoplay
