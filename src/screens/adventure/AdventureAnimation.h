/*
 * Holds the departure scene and the new-area scene behind one component, so that its owner can
 * start either, ask whether one is showing, or cancel both together.
 */
#pragma once

#include "screens/adventure/AdventureDepartureScene.h"
#include "screens/adventure/AdventureNewAreaScene.h"

namespace Vessil::MainGame::UI {

/// The two scenes of the adventure tab.
class AdventureAnimation : public Component {
 public:
  // Must come before either start method, as both dereference the pointer kept here.
  void Initialize(PlayerDataManager& player) { playerDataManager = &player; }
  void StartAdventureAnimation(const std::vector<const AdventureData*>& areas, Action<> onClose);
  void StartAdventureNewEreaAnimation(const AdventureData& area, Action<> onClose);
  bool IsShown() const { return startAdventureObject->IsShown() || newEreaObject->IsShown(); }
  /// Never calls back.
  void Cancel();

  void Fields(FieldList& field) override;

 private:
  AdventureDepartureScene* startAdventureObject = nullptr;
  AdventureNewAreaScene* newEreaObject = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
