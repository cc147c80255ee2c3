/*
 * Sets up and poses the two gym characters. Initialize gives the comrade its status data and
 * forces the hero's skeleton. After that ShowHero and ShowComrade turn the state asked for into
 * clips and visible nodes, and keep no state of their own.
 */
#include "screens/training/TrainingCats.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "rules/comrades/ComradeStatusController.h"

namespace Vessil::MainGame::UI {

const ComradeStatusData& TrainingCats::Coach(const PlayerDataManager& player) {
  // Callers get a reference, so the player data must hold Comrade5 before this is called.
  return *player.ComradeStatusController().GetComrade(ComradeType::Comrade5);
}

void TrainingCats::Initialize(const PlayerDataManager& player) {
  comradeAnimation->SetComradeStatusData(&Coach(player));
  heroAnimation->SetForceHeroSkeleton();
}

void TrainingCats::ShowHero(bool hasDumbbell, bool isLifting) {
  dumbbelImage->SetActive(hasDumbbell);
  for (Node* sweat : sweatList) sweat->SetActive(isLifting);
  // The gym's forms of attacking and waiting, which leave the weapon at the door.
  const char* const clip = isLifting ? "Lift" : "Rest";
  const TrackEntry* playing = heroAnimation->AnimationState().Current();
  // The gym calls this whenever the clock changes. Comparing the names lets a running loop go on,
  // where a new Play would restart it.
  if (playing && playing->Name() != clip) heroAnimation->SkeletonGraphic().Play(clip, true);
}

void TrainingCats::ShowComrade(AnimationType type, bool isShown) {
  comradeAnimation->GetNode().SetActive(isShown);
  comradeAnimation->SetAnimation(type);
}

void TrainingCats::Fields(FieldList& field) {
  field("heroAnimation", heroAnimation);
  field("comradeAnimation", comradeAnimation);
  field("dumbbelImage", dumbbelImage);
  field("sweatList", sweatList);
}

}  // namespace Vessil::MainGame::UI
