/*
 * Turns the player's data into lines of a log, each written through `Note` with the seconds
 * played. `Observe` compares a fresh snapshot with the one kept in `last` and notes what has risen
 * between them, so what it can tell apart depends on how often it is called. `Summarize` compares
 * nothing and writes out the whole standing at once. `First` keeps its own set of words already
 * noted, apart from the snapshots.
 */
#include "drive/autoplay/Journal.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <ostream>

#include "engine/base/Enum.h"

namespace Drive::Autoplay {
namespace {

// Passing from level 24 to 51 between two looks notes levels 25 and 50.
constexpr int HeroLevelStep = 25;

/// All that the player has found, learnt and opened, and how far each has come where further steps are news as well.
std::vector<std::string> Discoveries(const PlayerDataManager& player) {
  std::vector<std::string> entries;
  // `stepsOf` may answer a bool or a count, as both become an int: true is written as 1, while
  // false or 0 leaves the entry out. An owned weapon with Id 7 gives "weapon-7=1".
  const auto collect = [&](std::string_view kind, const auto& list, auto stepsOf) {
    for (const auto& each : list) {
      if (const int steps = stepsOf(*each)) entries.push_back(fmt::format("{}-{}={}", kind, each->Id(), steps));
    }
  };
  const auto isOwned = [](const auto& item) { return item.Has(); };
  const auto isOpen = [](const auto& subject) { return subject.IsOpen(); };
  // Their copies outlast the life, and make them stronger for good.
  const auto copiesOf = [](const auto& item) { return item.Quantity(); };
  collect("weapon", player.WeaponStatusController().LevelUpItemStatusDataList(), isOwned);
  collect("armor", player.ArmorStatusController().LevelUpItemStatusDataList(), isOwned);
  // The 1 stands for having the move at all, so that one still at level 0 is not dropped as a
  // zero. Level 3 is written as 4. Comrades and their evolutions are counted the same way.
  collect("move", player.ResearchDataController().ResearchDataList(),
          [](const ResearchData& move) { return move.Has() ? 1 + move.Level() : 0; });
  collect("tactic", player.TacticsStatusController().LevelUpItemStatusDataList(), isOwned);
  collect("guardian", player.GuardianStatusController().GuardianStatusDataList(), copiesOf);
  collect("sacred", player.SacredTreasureStatusController().SacredTreasureStatusDataList(), copiesOf);
  collect("hidden", player.HiddenTreasureStatusController().HiddenTreasureStatusDataList(), isOpen);
  collect("comrade", player.ComradeStatusController().ComradeStatusDataList(),
          [](const ComradeStatusData& comrade) { return comrade.IsOpen() ? 1 + comrade.EvolutionCount() : 0; });
  collect("training", player.TrainingDataController().TrainingDataList(),
          [](const TrainingData& training) { return training.Level() > 0; });
  collect("area", player.AdventureDataController().AdventureDataList(), isOpen);
  // Unlike the entries above, this one is added even when its value is 0.
  entries.push_back(fmt::format("league={}", static_cast<int>(player.RankingBattleDataController().NowRankingClass())));
  return entries;
}

}  // namespace

// Flushed line by line, so that what was noted is already out if the command ends abruptly.
void Journal::Note(const std::string& words) { out << fmt::format("{:.0f}\t{}\n", Seconds(), words) << std::flush; }

void Journal::First(const std::string& words) {
  if (firsts.insert(words).second) Note(words);
}

void Journal::Observe(const PlayerDataManager& player) {
  const MissionDataController& mission = player.MissionDataController();
  Standing now{player.ReincarnationController().ReincarnationCount(), player.StageDataController().MaxStageId(),
               player.HeroStatusController().HeroLevel(), mission.MissionNumber()};
  static const auto lessons = EnumValues<TutorialType>();
  // The index into `lessons` is also the bit, here and in the comparison below. The bitset has 64
  // places and its operator[] checks no bounds, so the enum must not outgrow it.
  for (std::size_t i = 0; i < lessons.size(); ++i)
    now.lessons[i] = player.TutorialDataController().IsTutorialComplete(lessons[i]);
  // The new snapshot is stored before the early return, so the next look has something to compare
  // with. The return covers the first look, as `life` starts at -1, and the first look after a
  // reincarnation, when a comparison across two lives would mean nothing.
  const Standing before = std::exchange(last, now);
  if (before.life != now.life) return;

  // Going from stage 12 to 15 between two looks gives three lines, all with the strength of this
  // moment.
  for (int stage = before.stage + 1; stage <= now.stage; ++stage) {
    Note(fmt::format("stage {} combat={:.1e} hitPoints={:.1e}", stage, player.CombatPoint().Value().GetValueD(),
                     player.HeartPoint().Value().GetValueD()));
  }
  for (int level = before.heroLevel + 1; level <= now.heroLevel; ++level) {
    if (level % HeroLevelStep == 0) Note(fmt::format("hero level {}", level));
  }
  for (std::size_t i = 0; i < lessons.size(); ++i) {
    if (now.lessons[i] && !before.lessons[i]) Note(fmt::format("lesson {}", EnumName(lessons[i])));
  }
  // Only the current mission is noted, even if several were passed since the last look.
  if (before.mission != now.mission) {
    Note(fmt::format("mission {} {} {} from {}", now.mission, EnumName(mission.MissionType()),
                     mission.RequestMissionValue(), mission.MissionValue()));
  }
}

// Lives are printed from 1, so a count of 0 reincarnations is life 1. `Reincarnate` calls this
// before it taps its answer, while the figures are still those of the ending life.
void Journal::Summarize(const PlayerDataManager& player) {
  int draws = 0;
  for (const GachaData* machine : player.GachaDataController().GachaDataList()) draws += machine->TotalCount();
  Note(fmt::format(
      "summary life={} stage={} heroLevel={} mission={} draws={} assault={} heart={} smash={} strategy={} collector={} "
      "spirit={} research={} class={} combat={:.1e}",
      player.ReincarnationController().ReincarnationCount() + 1, player.StageDataController().MaxStageId(),
      player.HeroStatusController().HeroLevel(), player.MissionDataController().MissionNumber(), draws,
      player.WeaponStatusController().ItemPointLevel(), player.ArmorStatusController().ItemPointLevel(),
      player.SpecialMoveStatusController().ItemPointLevel(), player.TacticsStatusController().ItemPointLevel(),
      player.HiddenTreasureStatusController().CollectorLevel(), player.GuardianStatusController().SpiritLevel(),
      player.ResearchDataController().ResearchLevel(),
      static_cast<int>(player.RankingBattleDataController().NowRankingClass()),
      player.CombatPoint().Value().GetValueD()));
  Note(fmt::format("has {}", fmt::join(Discoveries(player), " ")));
}

}  // namespace Drive::Autoplay
