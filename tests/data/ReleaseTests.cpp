/*
 * Checks how unlock rules are derived from the mission chain and how stages and unlock conditions
 * are put into words. The fixture edits the master tables and adds terms directly, so a test sets
 * up its rows or texts first and then asks for the result.
 */
#include <fmt/format.h>

#include "MasterFixture.h"
#include "core/localization/TermStore.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"

namespace Vessil {
namespace {

using enum ReleaseRequestType;

class Release : public MasterFixture {
 protected:
  /// Ten areas of a hundred stages.
  Release() {
    // Two rows are enough for the hundred stages, so labels cannot rely on a row per stage.
    masterData.EditTables().StageContent = {{.Stage = 100}, {.Stage = 1}};
    for (int cycle : {-1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}) {
      StageStatusMasterData& area = masterData.EditTables().StageStatus.emplace_back();
      area.Cycle = cycle;
      area.ColorCode = "#00FF00";
      terms.Add(fmt::format("Stage/StageName_{}", cycle), cycle < 0 ? "Endless" : fmt::format("Area{}", cycle));
      terms.Add(fmt::format("Stage/StageAddName_{}", cycle), fmt::format("+{}", cycle));
    }
  }

  TermStore terms;
};

TEST_F(Release, RulesFollowTheMissionChain) {
  masterData.EditTables().MissionData = {
      {.Id = 3, .MissionType = MissionType::StageProgress, .MissionValue = 10},
      {.Id = 5, .MissionType = MissionType::WeaponArmorSummon},
      {.Id = 7, .MissionType = MissionType::StageProgress, .MissionValue = 20, .IsLoop = true},
      {.Id = 8, .MissionType = MissionType::StageProgress, .MissionValue = 20},
      {.Id = 9, .MissionType = MissionType::WeaponArmorSummon},
  };
  // The rule asks for the number before the mission: id 5 minus 1, although no row has id 4.
  EXPECT_EQ(ReleaseContentDefine::GachaContentList().at(GachaType::WeaponArmor), (ReleaseRule{MissionProgress, 4}));
  EXPECT_EQ(ReleaseContentDefine::AppCooperationContent(), (ReleaseRule{MissionProgress, 8}));
  // This is above the largest 32-bit int, so no mission id can reach it.
  EXPECT_GT(ReleaseContentDefine::TacticsContent().Value, 3e9f) << "no mission asks for tactics";
}

TEST_F(Release, StageLabelsRunThroughAreasLoopsAndTheEndlessArea) {
  // A hundred stages are five letters of twenty, so 21 is B-1, and 1001 begins the first loop. The
  // endless area starts at 5001: 53801 lies 488 areas further on, which makes it number 489, and
  // the numeral stops at 999.
  const std::pair<int, const char*> cases[] = {
      {0, "Area1 A-1"},
      {20, "Area1 A-20"},
      {21, "Area1 B-1"},
      {101, "Area2 A-1"},
      {1000, "Area10 E-20"},
      {1001, "Area1+1 A-1"},
      {5000, "Area10+4 E-20"},
      {5001, "Endless I A-1"},
      {53801, "Endless CDLXXXIX A-1"},
      {9000001, "Endless CMXCIX A-1"},
  };
  for (const auto& [stage, label] : cases) EXPECT_EQ(MainGameDefine::GetStageNameAndNumber(stage, false), label);
  // Colour tags are on by default: the area takes its ColorCode and the number is white.
  EXPECT_EQ(MainGameDefine::GetStageNameAndNumber(7), "<color=#00FF00>Area1</color> A-<color=#FFFFFFFF>7</color>");
}

TEST_F(Release, TextsNameTheCondition) {
  const std::pair<const char*, const char*> texts[] = {
      {"Common/Lv", "Lv"},
      {"Common/SuperCriticalAttack", "Super"},
      {"Common/CriticalRate", "Taux crit."},
      {"Common/CriticalAttack", "会心率"},
      {"Comrade/Comrade_12", "Nova"},
      {"Dungeon/Dungeon_4", "Rush"},
      {"Dungeon/Dungeon_5", "Dojo"},
      {"Common/FloorNumber", " {0}F"},
      {"Common/ScoreMore", " {0}+"},
      {"Common/ReleaseRequest", "Needs {0}!"},
      {"Common/ReleaseClearRequest", "Clear {0}"},
  };
  for (const auto& [term, text] : texts) terms.Add(term, text);

  using MainGameDefine::GetReleaseText;
  EXPECT_EQ(GetReleaseText(SuperCriticalAttackRateLevel, 1.5f), "Needs Super Lv1.5!");
  // A Latin name gets a space before Lv, even after a full stop; a Japanese one does not.
  EXPECT_EQ(GetReleaseText(CriticalRateLevel, 10), "Needs Taux crit. Lv10!");
  EXPECT_EQ(GetReleaseText(CriticalAttackRateLevel, 10), "Needs 会心率Lv10!");
  EXPECT_EQ(GetReleaseText(BossRushDungeonClear, 3), "Clear Rush 3F");
  // The third argument drops the surrounding sentence, and 1.5e6 is shown as a lettered number.
  EXPECT_EQ(GetReleaseText(ChallengeDungeonDamage, 1.5e6f, false), "Dojo 1.50B+");
  // The fourth argument breaks the line after the condition, inside the sentence; without a
  // sentence it adds nothing, as the next case shows.
  EXPECT_EQ(GetReleaseText(Comrade12Level, 30, true, true), "Needs Nova Lv30\n!");
  EXPECT_EQ(GetReleaseText(HeroLevel, 75, false, true, Color::Black()), "<color=#000000FF><sprite=0>Lv75</color>");
  EXPECT_EQ(GetReleaseText(None, 0, true, true, Color::Black()), "");
}

}  // namespace
}  // namespace Vessil
