/*
 * Owns the choice of detail dialog for an item and keeps those dialogs in step with the player's
 * equipment. Join registers the manager with the host and runs Initialize, which stores the player
 * data and prepares the first dialog of each family. OpenDialog later finds the item's family by
 * its class and asks GetDialog for a dialog to show it in. Dialogs made on demand go through the
 * same DialogInitialize overloads as the first ones, so they follow equipment too.
 */
#include "screens/details/ItemStatusDialogManager.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "engine/scene/FieldList.h"
#include "rules/PlayerDataManager.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/tactics/TacticsStatusController.h"
#include "screens/details/GuardianStatusDialog.h"
#include "screens/details/ItemStatusDialog.h"
#include "screens/details/SacredTreasureStatusDialog.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/details/TacticsStatusDialog.h"
#include "screens/details/WeaponArmorStatusDialog.h"

namespace Vessil::MainGame::UI {

namespace {

/// Runs `update` now, and whenever the controller's equipment changes.
void Follow(const auto& controller, const Object& owner, auto update) {
  // The controller is captured by reference and the callback by copy. The callbacks passed in
  // below hold a reference to their dialog, so both controller and dialog must outlive the
  // subscription.
  const auto run = [&controller, update] { update(controller); };
  controller.OnChangeEquipment.Subscribe(&owner, run);
  // Without this first run a dialog would know nothing of the current equipment until the next
  // change.
  run();
}

}  // namespace

void ItemStatusDialogManager::Join(const ScreenHost& host) {
  host.dialogs.AddDialog(DialogType::ItemStatus, *this);
  Initialize(host.player);
}

void ItemStatusDialogManager::Initialize(const PlayerDataManager& player) {
  // Must be set first, because the overloads called below read their controllers through this
  // pointer.
  playerDataManager = &player;
  DialogInitialize(*weaponArmorStatusDialog);
  // The static type picks the overload. This dialog and the sacred treasure one have no overload
  // of their own, so they fall to the TaskDialog version, which just adds them.
  DialogInitialize(*itemStatusDialog);
  DialogInitialize(*specialMoveStatusDialog);
  DialogInitialize(*tacticsStatusDialog);
  DialogInitialize(*guardianStatusDialog);
  DialogInitialize(*sacredTreasureStatusDialog);
}

void ItemStatusDialogManager::DialogInitialize(class WeaponArmorStatusDialog& dialog) {
  // Weapons and armour share one dialog, so it follows two controllers, and SetEquipParameter is
  // told apart by the type of data it gets.
  Follow(playerDataManager->WeaponStatusController(), dialog,
         [&dialog](const auto& weapons) { dialog.SetEquipParameter(weapons.EquipmentWeaponData()); });
  Follow(playerDataManager->ArmorStatusController(), dialog,
         [&dialog](const auto& armor) { dialog.SetEquipParameter(armor.EquipmentArmorData()); });
  Add(dialog);
}

void ItemStatusDialogManager::DialogInitialize(class SpecialMoveStatusDialog& dialog) {
  Follow(playerDataManager->SpecialMoveStatusController(), dialog,
         [&dialog](const auto& moves) { dialog.SetEquip(moves.EquipmentSpecialMoveDataList()); });
  Add(dialog);
}

void ItemStatusDialogManager::DialogInitialize(class TacticsStatusDialog& dialog) {
  Follow(playerDataManager->TacticsStatusController(), dialog,
         [&dialog](const auto& tactics) { dialog.SetEquip(tactics.EquipmentTacticsDataList()); });
  // Skill updates can come without an equipment change, so they need their own subscription to
  // redraw the dialog.
  playerDataManager->MainSkillManager().OnSkillUpdateCallback.Subscribe(&dialog, [&dialog] { dialog.StatusUpdate(); });
  Add(dialog);
}

void ItemStatusDialogManager::DialogInitialize(class GuardianStatusDialog& dialog) {
  // The result is dereferenced at once, so the player data must already hold the GuardianOrb item
  // when Initialize runs.
  dialog.Initialize(*playerDataManager->ItemStatusController().GetItemStatusData(ItemType::GuardianOrb));
  Follow(playerDataManager->GuardianStatusController(), dialog,
         [&dialog](const auto& guardians) { dialog.SetEquip(guardians.EquipmentGuardianStatusDataDictionary()); });
  Add(dialog);
}

template <class T>
T& ItemStatusDialogManager::GetDialog(const T& first) {
  // T is the concrete dialog type, so the callback picks the same overload for a copy as
  // Initialize did for the first dialog. The copy thus gets subscriptions of its own, with itself
  // as owner.
  return DialogStack::GetDialog(first, [this](T& copy) { DialogInitialize(copy); });
}

bool ItemStatusDialogManager::IsButtonEnable(int id) const { return Define::GetItemKind(id) != ItemKind::None; }

void ItemStatusDialogManager::OpenDialog(IItemStatusData& item) {
  // The first cast that succeeds decides, and the kind from Define is asked only when none does.
  // An item of kind None that belongs to no family therefore opens nothing.
  if (auto* gear = dynamic_cast<IWeaponArmorStatus*>(&item)) {
    GetDialog(*weaponArmorStatusDialog).OpenDialog(*gear);
  } else if (auto* move = dynamic_cast<SpecialMoveStatusData*>(&item)) {
    GetDialog(*specialMoveStatusDialog).OpenDialog(*move, {});
  } else if (auto* tactics = dynamic_cast<TacticsStatusData*>(&item)) {
    GetDialog(*tacticsStatusDialog).OpenDialog(*tactics, {});
  } else if (auto* guardian = dynamic_cast<GuardianStatusData*>(&item)) {
    GetDialog(*guardianStatusDialog).OpenDialog(*guardian, {});
  } else if (auto* treasure = dynamic_cast<SacredTreasureStatusData*>(&item)) {
    GetDialog(*sacredTreasureStatusDialog).OpenDialog(*treasure, {});
  } else if (IsButtonEnable(item.Id())) {
    GetDialog(*itemStatusDialog).OpenDialog(item);
  }
}

void ItemStatusDialogManager::Fields(FieldList& field) {
  field("weaponArmorStatusDialog", weaponArmorStatusDialog);
  field("itemStatusDialog", itemStatusDialog);
  field("specialMoveStatusDialog", specialMoveStatusDialog);
  field("tacticsStatusDialog", tacticsStatusDialog);
  field("guardianStatusDialog", guardianStatusDialog);
  field("sacredTreasureStatusDialog", sacredTreasureStatusDialog);
}

}  // namespace Vessil::MainGame::UI
