/*
 * Passes the adventure tab's two animations on to their scene objects, adding the player data they
 * need. The caller's close action is moved along to whichever scene plays.
 */
#include "screens/adventure/AdventureAnimation.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "rules/adventures/AdventureMembers.h"

namespace Vessil::MainGame::UI {

void AdventureAnimation::StartAdventureAnimation(const std::vector<const AdventureData*>& areas, Action<> onClose) {
  std::vector<const ComradeStatusData*> comrades;
  // Members of all the areas are joined into one list, in area order, so several departures play
  // as a single scene.
  for (const AdventureData* area : areas) {
    std::ranges::copy(MembersOf(*area, *playerDataManager), std::back_inserter(comrades));
  }
  startAdventureObject->Play(comrades, std::move(onClose));
}

void AdventureAnimation::StartAdventureNewEreaAnimation(const AdventureData& area, Action<> onClose) {
  newEreaObject->Play(area, *playerDataManager->GetItemStatusData(area.GetItemId()), std::move(onClose));
}

void AdventureAnimation::Cancel() {
  startAdventureObject->Cancel();
  newEreaObject->Cancel();
}

void AdventureAnimation::Fields(FieldList& field) {
  field("startAdventureObject", startAdventureObject);
  field("newEreaObject", newEreaObject);
}

}  // namespace Vessil::MainGame::UI
