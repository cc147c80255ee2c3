/*
 * Fills the celebration from a training that has already risen, then lets the animation clip
 * reveal the new level. Initialize must run before OpenDialog, which takes the skill's icon from
 * the stored manager. OpenDialog writes both values and the old level, and the clip's SetNowLevel
 * event later calls SetLevel with the current one.
 */
#include "screens/training/TrainingCompleteDialog.h"

#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void TrainingCompleteDialog::Initialize(const ComradeStatusData& comrade, const MainSkillManager& skills) {
  mainSkillManager = &skills;
  heroAnimation->SetForceHeroSkeleton();
  comradeAnimation->SetComradeStatusData(&comrade, CharacterSkeletonGraphic::AnimationType::Attack);
}

void TrainingCompleteDialog::OpenDialog(const TrainingData& training, Action<> onCloseAction) {
  // Stored before SetLevel, which reads it, and read again when the clip fires, so the training
  // must outlive the celebration.
  trainingData = &training;
  skillIcon->SetSprite(mainSkillManager->GetSkillIcon(training.SkillId()));
  skillNameText->SetRichText(TrainingName(training));
  skillValueText->SetText(training.ToReadableString(training.GetLastValue()));
  skillNextValueText->SetText(training.ToReadableString(training.Value()));
  // A training that has just reached level 5 opens with a white 4, and the clip then turns it into
  // a yellow 5.
  SetLevel(training.Level() - 1);
  Begin(std::move(onCloseAction), SeDefine::CompleteTraining);
}

void TrainingCompleteDialog::SetLevel(int level) {
  const Color color = level == trainingData->Level() ? ColorDefine::Yellow2 : Color::White();
  const std::string cap = Define::ColorHtmlText(TrainingLevelCap(*trainingData), "BDDBED");
  skillLevel->SetRichText(Define::ColorHtmlText(std::to_string(level), color) + Define::SizeHtmlText(cap, 21));
}

void TrainingCompleteDialog::ClipMethods(ClipMethodList& method) {
  method("SetNowLevel", [this] { SetNowLevel(); });
}

void TrainingCompleteDialog::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("heroAnimation", heroAnimation);
  field("comradeAnimation", comradeAnimation);
  field("skillIcon", skillIcon);
  field("skillNameText", skillNameText);
  field("skillValueText", skillValueText);
  field("skillNextValueText", skillNextValueText);
  field("skillLevel", skillLevel);
}

}  // namespace Vessil::MainGame::UI
