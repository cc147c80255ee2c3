/*
 * Forward-declares the classes so that a header can hold pointers and references to them without
 * pulling in their definitions, which also keeps headers from including each other in a circle.
 * Code that calls a member, creates an object or derives from one of these classes still needs
 * that class's own header.
 */
#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "battle/Forward.h"

namespace Vessil::MainGame::UI {
class AdGachaButton;
class BaseBattleStatus;
class BattleBossAppearanceDirection;
class BattleStatusPanel;
class CanningDialog;
class CanningPanel;
// `ChannelPanel.h` keeps only a pointer to this class in its `Page`, so the name is enough there;
// `ChannelPanel.cpp` calls its members and includes the full header.
class ChangeDialogButton;
class ChannelButton;
class ChannelButtonManager;
class CharacterFigure;
class CharacterSkeletonGraphic;
class ComradeEvolutionBattleStatus;
class DeliveryItemBox;
class DeliveryItemDialog;
class DungeonBattleStatus;
class GachaRateDialog;
class GameSpeedUpAnimation;
class GaugeAnimation;
class GetDirectionItemIconScroll;
class GuardianGachaButton;
class GuardianGachaDialog;
class HeroDeadAnimation;
class HeroLevelPanel;
class ItemCountIcon;
class ItemCountIconScroll;
class ItemIcon;
class ItemLotteryManager;
class ItemRewardDialog;
class ItemStatusIconControllerManager;
class LevelStrip;
class LevelUpAndExchangeEffect;
class LevelUpEffect;
class LevelUpGlow;
class LimitedAdSkipIcon;
class LoginBonusDialog;
class LoginBonusPanel;
class LoginBonusPresenter;
class MissionButton;
class NormalBattleStatus;
class NormalGachaButton;
class OfflineRewardDialog;
class PointLevelCard;
class PointLevelGauge;
class RankingBattleStatus;
class RewardPresenter;
class ScreenButton;
class SlotBoard;
class SpecialMoveButton;
class SpecialMoveButtonController;
class SpeedUpButton;
class StageGauge;
class StatusChange;
class TaskDialogManager;
class TopGuardianGachaButton;
class UICombatPoint;
}  // namespace Vessil::MainGame::UI
