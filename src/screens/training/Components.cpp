/*
 * Registers the component types of the training screens with the registry it is given, in two
 * calls that differ only in their types.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/training/UIOtherManager.h"

namespace Vessil::MainGame::UI {

void RegisterTrainingComponents(ComponentRegistry& registry) {
  registry.Add<UIOtherManager, UITrainingContent, TrainingPanel, TrainingCats, TrainingStartAnimation>();
  registry.Add<TrainingNowDialog, TrainingGauge, ProteinRain, TrainingCompleteDialog>();
}

}  // namespace Vessil::MainGame::UI
