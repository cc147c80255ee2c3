#pragma once

#include <map>

#include "core/define/DungeonType.h"
#include "core/define/GachaType.h"
#include "core/define/ReleaseRule.h"

/// When each feature of the game opens.
namespace Vessil::Data::ReleaseContentDefine {

// The stages to clear for the side features.
inline constexpr int DeliveryItem = 9;
inline constexpr int SpeedUp = 9;
inline constexpr int Canning = 11;
inline constexpr int LoginBonus = 13;
inline constexpr int OfflineReward = 15;
inline constexpr int Message = 15;
inline constexpr int OptionNotice = 15;
inline constexpr int Quest = 17;
inline constexpr int BeginnerQuest = 19;
inline constexpr int Pass = 25;

constexpr ReleaseRule MissionContent() { return {ReleaseRequestType::StageProgress, 10}; }
constexpr ReleaseRule CollectionContent() { return {ReleaseRequestType::HeroLevel, 50}; }
constexpr ReleaseRule KizunaContent() { return {ReleaseRequestType::HeroLevel, 65}; }
constexpr ReleaseRule HiddenTreasureContent() { return {ReleaseRequestType::HeroLevel, 75}; }
constexpr ReleaseRule AdventureContent() { return {ReleaseRequestType::HeroLevel, 200}; }
constexpr ReleaseRule GuardianContent() { return {ReleaseRequestType::GuardianCount, 1}; }
constexpr ReleaseRule SacredTreasureContent() { return {ReleaseRequestType::GetSacredTreasure, 1}; }
constexpr ReleaseRule TrainingContent() { return {ReleaseRequestType::OpenTraining, 0}; }
constexpr ReleaseRule LabContent() { return {ReleaseRequestType::OpenLag, 0}; }
constexpr ReleaseRule RankingBattleContent() { return {ReleaseRequestType::OpenRankingBattle, 0}; }

// These open when the first mission that needs them comes up, and never if the loaded table has no such mission.
ReleaseRule WeaponContent();
ReleaseRule ArmorContent();
ReleaseRule SpecialMoveContent();
ReleaseRule TacticsContent();
ReleaseRule ComradeContent();
ReleaseRule DungeonContent();
ReleaseRule MatatabiDungeonContent();
ReleaseRule BossRushDungeonContent();
/// Opens once the first mission that asks for stage 20 or beyond has been cleared.
ReleaseRule AppCooperationContent();

std::map<DungeonType, ReleaseRule> DungeonContentList();
std::map<GachaType, ReleaseRule> GachaContentList();

}  // namespace Vessil::Data::ReleaseContentDefine
