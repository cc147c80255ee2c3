/*
 * Derives the opening rules that depend on the mission table, and gathers the rules of dungeons
 * and gachas into maps. Each mission rule searches the table anew, so the table must be loaded
 * first, and a change to the missions moves the openings without a change here.
 */
#include "data/release/ReleaseContentDefine.h"

#include <algorithm>
#include <limits>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"

namespace Vessil::Data::ReleaseContentDefine {
namespace {

/// The rule that holds once the current mission is beyond the first matching one's id plus `offset`.
ReleaseRule AfterMission(auto matches, int offset) {
  const auto& missions = Director::I().MasterData().MissionMasterDataList();
  // The first match goes by the order of the rows, not by the lowest id.
  const auto mission = std::ranges::find_if(missions, matches);
  // No mission can exceed the largest float, so a missing mission keeps the feature shut.
  return {ReleaseRequestType::MissionProgress,
          mission != missions.end() ? static_cast<float>(mission->Id + offset) : std::numeric_limits<float>::max()};
}

// The offset of -1 opens the feature while its mission is the current one: for mission 12 the
// rule's value is 11, and 12 is beyond it.
ReleaseRule AtFirstMission(MissionType type) {
  return AfterMission([type](const MissionMasterData& row) { return row.MissionType == type; }, -1);
}

}  // namespace

ReleaseRule WeaponContent() { return AtFirstMission(MissionType::WeaponArmorSummon); }
ReleaseRule ArmorContent() { return WeaponContent(); }
ReleaseRule SpecialMoveContent() { return AtFirstMission(MissionType::SpecialMoveSummon); }
ReleaseRule TacticsContent() { return AtFirstMission(MissionType::TacticsSummon); }
ReleaseRule ComradeContent() { return AtFirstMission(MissionType::Comrade1Level); }
ReleaseRule DungeonContent() { return AtFirstMission(MissionType::GoldDungeonClearProgress); }
ReleaseRule MatatabiDungeonContent() { return AtFirstMission(MissionType::MatatabiDungeonClearProgress); }
ReleaseRule BossRushDungeonContent() { return AtFirstMission(MissionType::BossRushDungeonClearProgress); }

ReleaseRule AppCooperationContent() {
  // Looping missions are passed over even when they ask for stage 20 or more.
  const auto asksForStage20 = [](const MissionMasterData& row) {
    return row.MissionType == MissionType::StageProgress && row.MissionValue >= 20 && !row.IsLoop;
  };
  // With offset 0, a match at mission 12 makes the rule hold from mission 13 on.
  return AfterMission(asksForStage20, 0);
}

// The gold dungeon shares the rule of the dungeon feature itself, so both open together.
std::map<DungeonType, ReleaseRule> DungeonContentList() {
  return {
      {DungeonType::GoldDungeon, DungeonContent()},
      {DungeonType::MatatabiDungeon, MatatabiDungeonContent()},
      {DungeonType::TreasureDungeon, HiddenTreasureContent()},
      {DungeonType::BossRushDungeon, BossRushDungeonContent()},
      {DungeonType::ChallengeDungeon, {ReleaseRequestType::HeroLevel, 140}},
      {DungeonType::PreviousLifeDungeon, {}},
  };
}

std::map<GachaType, ReleaseRule> GachaContentList() {
  return {
      {GachaType::WeaponArmor, WeaponContent()},
      {GachaType::SpecialMove, SpecialMoveContent()},
      {GachaType::Tactics, TacticsContent()},
      {GachaType::Guardian, GuardianContent()},
  };
}

}  // namespace Vessil::Data::ReleaseContentDefine
