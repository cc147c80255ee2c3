/*
 * Shows the card of a training that is being started, with a sound, and passes on the caller's
 * action for the close. Initialize must run before StartAnimation, which fills the card afresh
 * each time.
 */
#include "screens/training/TrainingStartAnimation.h"

#include "engine/scene/FieldList.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::UI {

void TrainingStartAnimation::Initialize(const PlayerDataManager& player) {
  const ItemStatusData& protein = *player.ItemStatusController().GetItemStatusData(ItemType::Protein);
  trainingButton->Initialize(protein, player.MainSkillManager(), {});
  // The card is for show here, hence the empty click callback as well.
  trainingButton->SetIsEnable(false);
}

void TrainingStartAnimation::StartAnimation(TrainingData& training, Action<> onCloseAction) {
  constexpr float WhistleDelay = 0.3f;
  trainingButton->SetData(training);
  Begin(std::move(onCloseAction), SeDefine::StartTraining, WhistleDelay);
}

void TrainingStartAnimation::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("trainingButton", trainingButton);
}

}  // namespace Vessil::MainGame::UI
