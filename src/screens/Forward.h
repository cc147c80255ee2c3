/*
 * Declares the dialogs, panels and managers of the screens by name alone, so that headers can hold
 * pointers or references to them without including their definitions. Code that calls their
 * members, derives from them or needs their size must include the full header.
 */
#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "mainscreen/Forward.h"

namespace Vessil {
// The namespace has to match that of the definition; the same name in `MainGame::UI` would be a
// different type.
class AccountDataDialog;
class DataTransferController;
class IdInputField;
class IdInputFieldGroup;
class UserDataDeleteDialog;
}  // namespace Vessil

namespace Vessil::MainGame::UI {
class BrillianceAttackStatusPanel;
class ChallengeDungeonRewardDialog;
class DetailDialog;
class DungeonDialog;
class DungeonJumpDialog;
class DungeonLevelSelectPanel;
class DungeonSkipAnimation;
class DungeonSkipCountDialog;
class GachaPanel;
class GuardianStatusDialog;
class HeroStatusPanelManager;
class ItemStatusDialog;
class KnowledgeCounts;
class LevelUpItemStatusDialog;
class NormalDungeonRewardDialog;
class PreviousLifeDungeonReward;
class ProfileDialog;
class ReincarnationDialog;
class ReincarnationPerformance;
class ReincarnationStatusPanel;
class SacredTreasureStatusDialog;
class SkillDetailDialog;
class SpecialMoveStatusDialog;
class TacticsStatusDialog;
class UIComradeStatusManager;
class UIDungeonManager;
class UIGachaContent;
class UIHeroStatusManager;
class UIHeroSubStatusManager;
class UILevelUpItemContent;
class UIOtherManager;
class UIShopContent;
class UIShopManager;
class UISpecialContent;
class WeaponArmorStatusDialog;
}  // namespace Vessil::MainGame::UI
