/*
 * Turns a kind of goal into its localized wording. TermName gives the term, MissionWording puts
 * "Mission/" before it and asks the localization, and an empty term skips that lookup.
 */
#include "rules/quests/MissionWording.h"

#include "core/localization/Localization.h"
#include "engine/base/Enum.h"

namespace Vessil::MainGame::Data {

namespace {

std::string_view TermName(MissionType type) {
  switch (type) {
    case MissionType::KizunaboostReinforceCount: return "KizunaboostCount";
    case MissionType::GoldDungeonClearProgress: return "GoldDungeon_Progress";
    case MissionType::MatatabiDungeonClearProgress: return "MatatabiDungeon_Progress";
    case MissionType::TreasureDungeonClearProgress: return "TreasureDungeon_Progress";
    case MissionType::BossRushDungeonClearProgress: return "BossRushDungeon_Progress";
    case MissionType::None: return {};
    // Kinds without a case use their enumerator name as the term, so renaming such an enumerator
    // also changes the text key it looks up.
    default: return EnumName(type);
  }
}

}  // namespace

std::string MissionWording(MissionType type) {
  const std::string_view name = TermName(type);
  return name.empty() ? std::string() : Localization::GetText("Mission/" + std::string(name));
}

}  // namespace Vessil::MainGame::Data
