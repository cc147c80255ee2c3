/*
 * Names the file of each master table and pairs it with its kind. The constants serve code that
 * wants one particular table, and the list serves code that goes through them all or looks one up
 * by kind. Every constant appears once in the list, in the same order, so a new table needs a
 * constant, a kind and an entry at the matching place. The strings have to match the files
 * exactly; the constants' own names are free to differ.
 */
#pragma once

#include <utility>

#include "core/define/MasterDataKind.h"

/// The file names of the master tables, without their extension.
namespace Vessil::Define::MasterData {

// Fills the master data template of the asset keys, giving
// "Assets/AssetBundle/MasterData/LevelUpStatus.json".
inline constexpr const char* LevelUpStatusFileName = "LevelUpStatus";
inline constexpr const char* WeaponStatusFileName = "WeaponStatus";
inline constexpr const char* ArmorStatusFileName = "ArmorStatus";
inline constexpr const char* ItemStatusFileName = "ItemStatus";
inline constexpr const char* SpecialMoveStatusFileName = "SpecialMoveStatus";
inline constexpr const char* TacticsStatusFileName = "TacticsStatus";
inline constexpr const char* GuardianStatusFileName = "GuardianStatus";
inline constexpr const char* SacredTreasureStatusFileName = "SacredTreasureStatus";
// The file is "SpecialStatus", without a second "Status" as the pattern of its neighbours would
// suggest.
inline constexpr const char* SpecialStatusFileName = "SpecialStatus";
inline constexpr const char* EnemyStatusFileName = "EnemyStatus";
inline constexpr const char* ComradeStatusFileName = "ComradeStatus";
inline constexpr const char* ComradeEvolutionQuestFileName = "ComradeEvolutionQuest";
// The file name is singular while its kind, `KizunaBoosts`, is plural, so neither can be derived
// from the other.
inline constexpr const char* KizunaBoostFileName = "KizunaBoost";
// The constant is shorter than the file and the kind, which both say hidden treasure.
inline constexpr const char* TreasureStatusFileName = "HiddenTreasureStatus";
// Here the constant is singular, and the file and the kind are plural.
inline constexpr const char* SkillRequestFileName = "SkillRequests";
// Singular like the file; the kind is `StageContents`.
inline constexpr const char* StageContentFileName = "StageContent";
inline constexpr const char* StageStatusFileName = "StageStatus";
inline constexpr const char* MissionDataFileName = "MissionData";
inline constexpr const char* QuestDataFileName = "QuestData";
inline constexpr const char* BeginnerQuestDataFileName = "BeginnerQuestData";
inline constexpr const char* CollectionDataFileName = "CollectionData";
// Guardians have a rate table of their own, in the next constant, so a change to one file leaves
// the other as it is.
inline constexpr const char* GachaEmissionRateFileName = "GachaEmissionRate";
inline constexpr const char* GuardianGachaEmissionRateFileName = "GuardianGachaEmissionRate";
// Dungeons are spread over three files, for status, contents and level, each with its own kind;
// the challenge dungeon's reward rates are a fourth.
inline constexpr const char* DungeonStatusFileName = "DungeonStatus";
inline constexpr const char* DungeonContentsFileName = "DungeonContents";
inline constexpr const char* DungeonLevelFileName = "DungeonLevel";
inline constexpr const char* ChallengeDungeonRewardRateFileName = "ChallengeDungeonRewardRate";
inline constexpr const char* ReincarnationDataFileName = "ReincarnationData";
// The ranking battle has four tables, and all their names begin with "Ranking", which keeps its
// stage content and shop apart from the ordinary `StageContent` and `ShopData`.
inline constexpr const char* RankingBattleDataFileName = "RankingBattleData";
inline constexpr const char* RankingStageContentFileName = "RankingStageContent";
inline constexpr const char* RankingSkillDataFileName = "RankingSkillData";
inline constexpr const char* RankingShopDataFileName = "RankingShopData";
inline constexpr const char* TrainingDataFileName = "TrainingData";
inline constexpr const char* AdventureDataFileName = "AdventureData";
inline constexpr const char* ResearchDataFileName = "ResearchData";
inline constexpr const char* LoginBonusDataFileName = "LoginBonusData";
inline constexpr const char* ShopDataFileName = "ShopData";
// The pass and its quests are separate tables, and the quests are separate from `QuestData` and
// `BeginnerQuestData` too.
inline constexpr const char* PassDataFileName = "PassData";
inline constexpr const char* PassQuestDataFileName = "PassQuestData";
// Drops and their adjustment are two files with two kinds, so loading one does not bring the
// other.
inline constexpr const char* SacredBoxDropDataFileName = "SacredBoxDropData";
inline constexpr const char* SacredBoxAdjustDataFileName = "SacredBoxAdjustData";
// Last here and last in the list, which follows the order of the kinds.
inline constexpr const char* CooperationMissionDataFileName = "CooperationMissionData";

/// In kind order.
inline constexpr std::pair<MasterDataKind, const char*> MasterDataList[] = {
    {MasterDataKind::LevelUpStatus, LevelUpStatusFileName},
    {MasterDataKind::WeaponStatus, WeaponStatusFileName},
    {MasterDataKind::ArmorStatus, ArmorStatusFileName},
    {MasterDataKind::ItemStatus, ItemStatusFileName},
    {MasterDataKind::SpecialMoveStatus, SpecialMoveStatusFileName},
    {MasterDataKind::TacticsStatus, TacticsStatusFileName},
    {MasterDataKind::GuardianStatus, GuardianStatusFileName},
    {MasterDataKind::SacredTreasureStatus, SacredTreasureStatusFileName},
    {MasterDataKind::SpecialStatus, SpecialStatusFileName},
    {MasterDataKind::EnemyStatus, EnemyStatusFileName},
    {MasterDataKind::ComradeStatus, ComradeStatusFileName},
    {MasterDataKind::ComradeEvolutionQuest, ComradeEvolutionQuestFileName},
    {MasterDataKind::KizunaBoosts, KizunaBoostFileName},
    {MasterDataKind::HiddenTreasureStatus, TreasureStatusFileName},
    {MasterDataKind::SkillRequests, SkillRequestFileName},
    {MasterDataKind::StageContents, StageContentFileName},
    {MasterDataKind::StageStatus, StageStatusFileName},
    {MasterDataKind::MissionData, MissionDataFileName},
    {MasterDataKind::QuestData, QuestDataFileName},
    {MasterDataKind::BeginnerQuestData, BeginnerQuestDataFileName},
    {MasterDataKind::CollectionData, CollectionDataFileName},
    {MasterDataKind::GachaEmissionRate, GachaEmissionRateFileName},
    {MasterDataKind::GuardianGachaEmissionRate, GuardianGachaEmissionRateFileName},
    {MasterDataKind::DungeonStatus, DungeonStatusFileName},
    {MasterDataKind::DungeonContents, DungeonContentsFileName},
    {MasterDataKind::DungeonLevel, DungeonLevelFileName},
    {MasterDataKind::ChallengeDungeonRewardRate, ChallengeDungeonRewardRateFileName},
    {MasterDataKind::ReincarnationData, ReincarnationDataFileName},
    {MasterDataKind::RankingBattleData, RankingBattleDataFileName},
    {MasterDataKind::RankingStageContent, RankingStageContentFileName},
    {MasterDataKind::RankingSkillData, RankingSkillDataFileName},
    {MasterDataKind::RankingShopData, RankingShopDataFileName},
    {MasterDataKind::TrainingData, TrainingDataFileName},
    {MasterDataKind::AdventureData, AdventureDataFileName},
    {MasterDataKind::ResearchData, ResearchDataFileName},
    {MasterDataKind::LoginBonusData, LoginBonusDataFileName},
    {MasterDataKind::ShopData, ShopDataFileName},
    {MasterDataKind::PassData, PassDataFileName},
    {MasterDataKind::PassQuestData, PassQuestDataFileName},
    {MasterDataKind::SacredBoxDropData, SacredBoxDropDataFileName},
    {MasterDataKind::SacredBoxAdjustData, SacredBoxAdjustDataFileName},
    {MasterDataKind::CooperationMissionData, CooperationMissionDataFileName},
};

}  // namespace Vessil::Define::MasterData
