#pragma once

#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "screens/Forward.h"
#include "screens/details/DialogStack.h"

namespace Vessil::MainGame::UI {

/// Shows any item in the dialog of its family, and makes another of those when all are open.
class ItemStatusDialogManager : public DialogStack, public IItemStatusDialogManager, public IScreen {
 public:
  static ItemStatusDialogManager& I() { return static_cast<ItemStatusDialogManager&>(IItemStatusDialogManager::I()); }

  void Join(const ScreenHost& host) override;
  void Initialize(const PlayerDataManager& player);
  bool IsButtonEnable(int id) const override;
  void OpenDialog(IItemStatusData& item) override;

  // The first dialog of each family, on which its tab opens the view with the buttons.
  class WeaponArmorStatusDialog& WeaponArmorStatusDialog() const { return *weaponArmorStatusDialog; }
  class SpecialMoveStatusDialog& SpecialMoveStatusDialog() const { return *specialMoveStatusDialog; }
  class TacticsStatusDialog& TacticsStatusDialog() const { return *tacticsStatusDialog; }
  class GuardianStatusDialog& GuardianStatusDialog() const { return *guardianStatusDialog; }
  class SacredTreasureStatusDialog& SacredTreasureStatusDialog() const { return *sacredTreasureStatusDialog; }

  void Fields(FieldList& field) override;

 private:
  template <class T>
  T& GetDialog(const T& first);
  // Each makes the dialog follow what is equipped.
  void DialogInitialize(class WeaponArmorStatusDialog& dialog);
  void DialogInitialize(class SpecialMoveStatusDialog& dialog);
  void DialogInitialize(class TacticsStatusDialog& dialog);
  void DialogInitialize(class GuardianStatusDialog& dialog);
  void DialogInitialize(TaskDialog& dialog) { Add(dialog); }

  class WeaponArmorStatusDialog* weaponArmorStatusDialog = nullptr;
  ItemStatusDialog* itemStatusDialog = nullptr;
  class SpecialMoveStatusDialog* specialMoveStatusDialog = nullptr;
  class TacticsStatusDialog* tacticsStatusDialog = nullptr;
  class GuardianStatusDialog* guardianStatusDialog = nullptr;
  class SacredTreasureStatusDialog* sacredTreasureStatusDialog = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
