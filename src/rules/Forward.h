/*
 * Lets headers of this layer hold pointers and references to its classes without including their
 * definitions, which keeps the includes between them few and free of cycles. Code that calls a
 * method, derives from a class or stores one by value still needs the full header.
 */
#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "services/Forward.h"

namespace Vessil::MainGame::Data {
// The names are in ASCII order, which puts IWeaponArmorStatusController before
// ItemStatusController.
class ArmorStatusController;
class BastetBenefitsController;
class BattleRates;
class BattleStageData;
class CanningController;
class CanningData;
class CombatPointCalculator;
class ComradeEvolutionBattleStageData;
class ComradeStatusController;
class ComradeStatusData;
class DungeonBattleStageData;
class DungeonData;
class DungeonDataController;
class EnemyGroupData;
class GachaDataController;
class GuardianGachaData;
class GuardianStatusController;
class GuardianStatusData;
class HeroLevelUpStatusData;
class HeroNormalStatusData;
class HeroStatusController;
class HiddenTreasureStatusData;
class IAllySide;
class IEnemySide;
class ILoginBonusPresenter;
class IRewardPresenter;
class ISummonedEnemy;
class IWeaponArmorStatusController;
class ItemStatusController;
class ItemStatusData;
class LevelUpItemStatusController;
class LevelUpItemStatusData;
class MainSkillManager;
class MissionDataController;
class NormalBattleStageData;
class NormalGachaData;
class OfflineRewardController;
class PackItemStatusData;
class PlayerDataManager;
class QuestDataController;
class RankingBattleDataController;
class RankingBattleStageData;
class ReincarnationController;
class ResearchDataController;
class SacredTreasureStatusController;
class SkillContent;
class SkillData;
class SkillManager;
class SlottedItemController;
class SpecialMoveStatusController;
class SpecialMoveStatusData;
class SpecialStatusData;
class StageDataController;
// The keyword should agree with the definition: a mismatch is legal, but compilers may warn, and
// MSVC makes it part of the linked name.
struct StageStatusData;
class TacticsStatusController;
class TutorialDataController;
class UserStatusManager;
class WeaponStatusController;
}  // namespace Vessil::MainGame::Data
