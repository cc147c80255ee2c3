/*
 * Decides which rows the home list shows and in what order, and keeps that up to date as the game
 * goes on. `SetSortingStatusType` builds `heroStatusPanelTypeList`, and the scroll's count, the
 * binding of cells and the places of the two special panels are all read from it. The watchers set
 * up in `Initialize` call `Reflesh` when a row may appear or change its group. The manager also
 * creates the reincarnation dialog and holds it until it closes.
 */
#include "screens/home/HeroStatusPanelManager.h"

#include <algorithm>
#include "engine/widgets/Canvas.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "screens/home/BrillianceAttackStatusPanel.h"
#include "screens/home/ReincarnationDialog.h"
#include "screens/home/ReincarnationStatusPanel.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void HeroStatusPanelManager::Initialize(PlayerDataManager& player) {
  playerDataManager = &player;
  HeroStatusController& hero = player.HeroStatusController();
  ItemStatusData& mackerel = *player.ItemStatusController().GetItemStatusData(ItemType::BoiledMackerel);
  const Reference<bool> isHighSpeed([&player] { return player.UserStatusManager().IsHighSpeedLevelUp(); });
  const auto toast = [this](NoticeDialogType type) {
    return [this, type] { NoticeDialog::For(GetNode()).OpenDialog(type); };
  };

  // Comes before the list is built. If mackerel is already held, the attack opens here without a
  // subscription, so `Reflesh` is not called on a list that does not exist yet.
  WatchMackerel(mackerel);
  brillianceAttackStatusPanel->Initialize(hero, mackerel, isHighSpeed);
  brillianceAttackStatusPanel->OnMackerelLacking.Subscribe(this, toast(NoticeDialogType::BoiledMackerelLackingLacking));
  reincarnationStatusPanel->Initialize(player.ReincarnationController(), [this] { OpenReincarnationDialog(); });

  // The cast is valid only for rows that share their number with a `HeroStatusType`. The
  // brilliance attack and reincarnation have no such number, and are handed over as irregular
  // panels instead.
  const auto bind = [this, &hero](LevelUpStatusPanel& cell, int index) {
    cell.SetData(hero.GetLevelUpData(static_cast<HeroStatusType>(heroStatusPanelTypeList[index])));
  };
  const auto setUp = [this, &player, isHighSpeed, toast](const std::vector<LevelUpStatusPanel*>& created) {
    for (LevelUpStatusPanel* cell : created) {
      cell->Initialize(player.ItemStatusController().GoldStatusData(), isHighSpeed);
      cell->OnGoldLacking.Subscribe(this, toast(NoticeDialogType::GoldLacking));
    }
  };
  // The next call takes both its count and its irregular panels from the list that this builds.
  SetSortingStatusType();
  Initialize(std::ssize(heroStatusPanelTypeList), bind, setUp, GetIrregularPanelList());
  WatchRows();
}

void HeroStatusPanelManager::WatchMackerel(const ItemStatusData& mackerel) {
  HeroStatusController& hero = playerDataManager->HeroStatusController();
  if (hero.IsBrillianceAttackOpen()) return;
  if (mackerel.Has()) return hero.OpenBrillianceAttack();
  hero.OnOpenBrillianceAttack.Subscribe(this, &HeroStatusPanelManager::Reflesh);
  // `Has` was false just above, so the first change in quantity is taken as the first mackerel
  // gained.
  mackerel.OnChangeGameQuantityCallback.Subscribe(this, [this, &hero, &mackerel] {
    mackerel.OnChangeGameQuantityCallback.Unsubscribe(this);
    hero.OpenBrillianceAttack();
  });
}

void HeroStatusPanelManager::WatchRows() {
  for (const auto& status : playerDataManager->HeroStatusController().LevelUpStatusDataList()) {
    status->OnLevelUpCallback.Subscribe(this, [this, status = status.get()] {
      // A level below the cap leaves the row in its group, so the list is sorted again only when
      // the cap is reached.
      if (status->IsLevelMax()) Reflesh();
    });
    if (!status->IsOpen()) status->OnOpenCallback.Subscribe(this, &HeroStatusPanelManager::Reflesh);
  }
  // Needed only while no guardian is owned: the first one brings in the guardian attack row.
  if (!HasGuardian()) {
    playerDataManager->GuardianStatusController().OnHas.Subscribe(this, &HeroStatusPanelManager::Reflesh);
  }
  // Below the required level, the same threshold that `HasReincarnationLevel` compares with is
  // registered as a release on the hero's level, so that the row can appear or become clickable.
  if (!HasReincarnationLevel()) {
    const auto level =
        static_cast<float>(playerDataManager->ReincarnationController().PossibleReincarnationHeroLevel());
    playerDataManager->ReleaseCallback(ReleaseRequestType::HeroLevel, level, this, [this] { Reflesh(); });
  }
}

void HeroStatusPanelManager::Reflesh() {
  // Must run first, since the two calls after it read the rebuilt list.
  SetSortingStatusType();
  SetIrregular(GetIrregularPanelList());
  ResetCount(std::ssize(heroStatusPanelTypeList));
}

void HeroStatusPanelManager::SetSortingStatusType() {
  // The order of these names is the order on screen, because the pairs sort by group first and by
  // row type second. With attack at its cap and hit point and attack speed still buyable, the list
  // begins with hit point and attack speed, and attack comes after them.
  enum Group { Buyable, Brilliance, Locked, NextLife, Capped, CappedAndLocked };
  const HeroStatusController& hero = playerDataManager->HeroStatusController();
  std::vector<std::pair<Group, HeroStatusPanelType>> rows;
  for (const auto& status : hero.LevelUpStatusDataList()) {
    // Without a guardian this row is left out altogether, rather than shown as locked.
    if (status->StatusType() == HeroStatusType::GuardianAttack && !HasGuardian()) continue;
    const Group group =
        status->IsLevelMax() ? (status->IsOpen() ? Capped : CappedAndLocked) : (status->IsOpen() ? Buyable : Locked);
    rows.emplace_back(group, static_cast<HeroStatusPanelType>(status->StatusType()));
  }
  if (hero.IsBrillianceAttackOpen()) rows.emplace_back(Brilliance, HeroStatusPanelType::BrillianceAttack);
  // After a reincarnation the row stays in the list even below the required level.
  // `GetIrregularPanelList` then makes it unclickable.
  if (HasReincarnationLevel() || playerDataManager->ReincarnationController().IsReincarnation()) {
    rows.emplace_back(NextLife, HeroStatusPanelType::Reincarnation);
  }
  std::ranges::sort(rows);
  heroStatusPanelTypeList.clear();
  for (const auto& [group, type] : rows) heroStatusPanelTypeList.push_back(type);
}

HeroStatusPanelManager::IrregularItems HeroStatusPanelManager::GetIrregularPanelList() {
  IrregularItems items;
  const auto place = [&](HeroStatusPanelType type, Component* panel) {
    const std::optional<int> index = IndexOf(type);
    // These two panels exist once each and are not cells bound by index, so one without a place in
    // the list has to be hidden here.
    panel->GetNode().SetActive(index.has_value());
    if (index) items[*index] = panel;
  };
  place(HeroStatusPanelType::BrillianceAttack, brillianceAttackStatusPanel);
  place(HeroStatusPanelType::Reincarnation, reincarnationStatusPanel);
  reincarnationStatusPanel->SetClickPossible(HasReincarnationLevel());
  return items;
}

std::optional<int> HeroStatusPanelManager::IndexOf(HeroStatusPanelType type) const {
  const auto found = std::ranges::find(heroStatusPanelTypeList, type);
  if (found == heroStatusPanelTypeList.end()) return {};
  return found - heroStatusPanelTypeList.begin();
}

bool HeroStatusPanelManager::HasGuardian() const {
  return std::ranges::any_of(playerDataManager->GuardianStatusController().GuardianStatusDataList(),
                             [](const auto& guardian) { return guardian->Has(); });
}

bool HeroStatusPanelManager::HasReincarnationLevel() const {
  return playerDataManager->HeroStatusController().HeroLevel() >=
         playerDataManager->ReincarnationController().PossibleReincarnationHeroLevel();
}

void HeroStatusPanelManager::SetPosition(HeroStatusPanelType type, bool isAnimation, Action<> complete) {
  const std::optional<int> index = IndexOf(type);
  if (!index) return;
  if (isAnimation) return SetPositionAnimation(*index, [complete](int) { complete(); });
  SetPosition(*index);
  complete();
}

void HeroStatusPanelManager::OpenReincarnationDialog() {
  // The handle stays set until the close action clears it, so a second click cannot open a second
  // dialog.
  if (reincarnationDialog) return;
  Node& parent = animationParent ? *animationParent : GetNode().GetComponentInParent<Canvas>()->GetNode();
  reincarnationDialog = &Instantiate(*reincarnationDialogTemplate, parent);
  reincarnationDialog->Initialize(*playerDataManager);
  // The handle is emptied before the node is destroyed. `IsOpenDialog` is then already false, and
  // a repeated close finds null and does nothing.
  reincarnationDialog->SetCloseAction(Guard(this, [this] {
    if (ReincarnationDialog* closed = std::exchange(reincarnationDialog, nullptr)) closed->GetNode().Destroy();
  }));
  reincarnationDialog->OpenDialog();
}

void HeroStatusPanelManager::Open(int) {
  GetNode().SetActive(true);
  // Has no effect once the dialog has stored its request, because `CloseDialog` then returns
  // early.
  if (reincarnationDialog) reincarnationDialog->CloseDialog();
}

bool HeroStatusPanelManager::IsOpenDialog() const { return reincarnationDialog != nullptr; }

void HeroStatusPanelManager::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("brillianceAttackStatusPanel", brillianceAttackStatusPanel);
  field("reincarnationStatusPanel", reincarnationStatusPanel);
  field("animationParent", animationParent, Optional{});
  field("reincarnationDialogTemplate", reincarnationDialogTemplate);
}

}  // namespace Vessil::MainGame::UI
