/*
 * Declares a list row that puts its own price check and purchase behind the tap and hold handling
 * of `LevelUpRow`.
 */
#pragma once

#include "mainscreen/Forward.h"
#include "screens/home/LevelUpRow.h"

namespace Vessil::MainGame::UI {

/// The home list's row that raises the brilliance attack for boiled mackerel.
class BrillianceAttackStatusPanel : public LevelUpRow {
 public:
  void Initialize(HeroStatusController& hero, ItemStatusData& mackerel, Reference<bool> isHighSpeedLevelUp);

  void Fields(FieldList& field) override;

  // `Connect` keeps a reference to this event, so it must live as long as the hold that raises it.
  Event<> OnMackerelLacking;

 private:
  bool LevelUp(int attempts) override;
  bool CanAfford() const;
  void Reflesh();
  void CheckMackerel();

  TextEx* mackerelText = nullptr;
  SelectStatusButton* button = nullptr;
  Node* levelMaxObject = nullptr;
  HeroStatusController* heroStatusController = nullptr;
  ItemStatusData* mackerelStatusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
