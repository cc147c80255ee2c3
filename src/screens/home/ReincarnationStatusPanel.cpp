/*
 * Sets up a row from the reincarnation rules: what it takes to unlock it, what the next life
 * brings and, from the second life on, up to which stage. Initialize reads the rules once and
 * keeps no reference to them, so the texts stay as they are until it is called again. The lock is
 * separate and follows SetClickPossible. Fields has to bind the widgets before either call,
 * because the pointers start as null.
 */
#include "screens/home/ReincarnationStatusPanel.h"

#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ReincarnationStatusPanel::Initialize(const ReincarnationController& reincarnation, Action<> onClickCallback) {
  button->SetUp(std::move(onClickCallback));
  const auto level = static_cast<float>(reincarnation.PossibleReincarnationHeroLevel());
  lockText->SetRichText(MainGameDefine::GetReleaseText(ReleaseRequestType::HeroLevel, level));

  // From the second life on, the text makes room for the stage beside it.
  const bool isLaterLife = reincarnation.IsReincarnation();
  statusText->SetFontSize(isLaterLife ? 16 : 18);
  // The width alone changes, from 337 to 150; the height is read back and passed on unchanged.
  statusText->GetNode().SetSize({isLaterLife ? 150.f : 337.f, statusText->GetNode().Size().y});
  statusText->SetRichText(Localization::GetText(isLaterLife ? "Common/GetGuardianGachaSacredTreasure"
                                                            : "Common/ChanceGettingSacredTreasure"));
  stageText->GetNode().SetActive(isLaterLife);
  // In the first life the stage text is hidden, so it is left unfilled.
  if (!isLaterLife) return;
  const int lastStage = reincarnation.SacredTreasureAndGuardianGachaMaxStageId();
  stageText->SetRichText(
      Format(Localization::GetText("Common/UpTo"), MainGameDefine::GetStageNameAndNumber(lastStage)));
}

void ReincarnationStatusPanel::SetClickPossible(bool value) {
  lockCover->SetActive(!value);
  button->SetPossible(value);
}

void ReincarnationStatusPanel::Fields(FieldList& field) {
  field("button", button);
  field("lockText", lockText);
  field("lockCover", lockCover);
  field("statusText", statusText);
  field("stageText", stageText);
}

}  // namespace Vessil::MainGame::UI
