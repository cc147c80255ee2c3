/*
 * Sends each kind of reward icon to its place on the hub and picks the box picture for sacred
 * treasures. The channel buttons are set as flight targets first; then a table from item id to
 * flight controller is filled and handed to uiIconManager with the player data. Single items are
 * routed before the broad master tables, because the order of the calls decides who wins an id.
 */
#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "core/define/SpecialStatusType.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Enum.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil::MainGame::UI {

void UIManager::InitializeFlyingIcons() {
  for (const RarityType rarity : EnumValues<RarityType>()) {
    // The tests run from the top down: a rarity from Epic to just below Ultimate gets epicBox, and
    // whatever is lower gets normalBox.
    const Sprite* box = rarity >= RarityType::Ultimate ? ultimateBox : rarity >= RarityType::Epic ? epicBox : normalBox;
    sacredBoxIconController->AddSprite(std::string(EnumName(rarity)), box);
  }
  sacredBoxIconController->SetSe(SeDefine::GetSacredTreasure);

  uiHeroIconController->SetTargetPosition(&channelButtonManager->GetButton(ChannelType::HeroStatus));
  uiComradeIconController->SetTargetPosition(&channelButtonManager->GetButton(ChannelType::ComradeStatus));
  uiDungeonIconController->SetTargetPosition(&channelButtonManager->GetButton(ChannelType::Dungeon));
  uiOtherIconController->SetTargetPosition(&channelButtonManager->GetButton(ChannelType::Other));

  // An id keeps the first target that it is given, so the hero's gets whatever has no other.
  ItemStatusIconControllerManager::Controllers targets;
  // Each id is cast to int, so values of different enums and the row ids of the tables share one
  // key space. Two ids with the same number are one entry.
  const auto send = [&](MoveUIIconController* target, auto... ids) {
    (targets.emplace(static_cast<int>(ids), target), ...);
  };
  const auto sendRows = [&](MoveUIIconController* target, const auto& rows) {
    for (const auto& row : rows) send(target, row.Id);
  };
  using enum ItemType;
  const MasterTables& tables = *Director::I().MasterData().Tables();

  send(uiGemIconController, Gem);
  send(uiGoldIconController, Gold, LargeGold, GoldSeconds);
  send(uiMatatabiIconController, Matatabi, LargeMatatabi, MatatabiSeconds);
  // The three special statuses must be claimed before the SpecialStatus rows are sent. If that
  // table also holds Comrade10Release, its later emplace does nothing and the icon still flies to
  // the comrade button.
  send(uiComradeIconController, GuardianOrb, SpecialStatusType::Comrade10Release, SpecialStatusType::Comrade11Release,
       SpecialStatusType::Comrade12Release);
  sendRows(uiComradeIconController, tables.GuardianStatus);
  send(uiRankingIconController, RankingBattleTicket, ItemKind::RankingBattleDoping);
  send(uiDungeonIconController, GoldDungeonTicket, MatatabiDungeonTicket, BossRushDungeonTicket, TreasureDungeonTicket,
       ChallengeDungeonTicket, DungeonTicket5);
  send(uiOtherIconController, Protein, CleanShell, ShiningOre, BurningMagma, GiantTreeBranch, MermaidTear, MoonSand,
       LabItem3, RareLabItem3);
  send(uiPassIconController, ItemKind::SeasonPoint);

  sendRows(uiHeroIconController, tables.WeaponStatus);
  sendRows(uiHeroIconController, tables.ArmorStatus);
  sendRows(uiHeroIconController, tables.ItemStatus);
  sendRows(uiHeroIconController, tables.TacticsStatus);
  sendRows(uiHeroIconController, tables.SpecialStatus);
  // Moves without IsItem add no route of their own.
  for (const SpecialMoveStatusMasterData& move : tables.SpecialMoveStatus) {
    if (move.IsItem) send(uiHeroIconController, move.Id);
  }

  // The table is moved out here, so a send after this line would be lost.
  uiIconManager.Initialize(std::move(targets), *playerDataManager);
  uiIconManager.SetSe(SeDefine::GetItem);
}

}  // namespace Vessil::MainGame::UI
