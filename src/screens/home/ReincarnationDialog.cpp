/*
 * Leads the player through the pages, asks one last question and then stores the reincarnation
 * request. `SetPage` draws every page change, `Execute` runs from the question to the start of the
 * performance, and `OnClickScreenButton` takes the taps after that. `page` and `isRequested` tie
 * these together: the first shows whether the dialog is still open, the second blocks closing it.
 */
#include "screens/home/ReincarnationDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "rules/PlayerDataManager.h"
#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/tactics/TacticsStatusController.h"
#include "screens/home/ReincarnationPerformance.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

using Localization::GetText;

constexpr int MaxPage = 3;
constexpr float TypingStep = 0.03f;

}  // namespace

void ReincarnationDialog::Initialize(PlayerDataManager& player) {
  playerDataManager = &player;
  // Read once, before any request, so that `OnClickScreenButton` still knows which life this was
  // after `StartReincarnation` has run.
  isReincarnation = player.ReincarnationController().IsReincarnation();
  bottuon->SetClick([this] { Start(this, Execute()); });
  nextButton->SetClick([this] { SetPage(page + 1); });
  backButton->SetClick([this] { page == 1 ? CloseDialog() : SetPage(page - 1); });
  // Setting the current page again ends its typing: `animationPage` already equals `page`, so the
  // whole text is set at once.
  skipButton->OnClick.Subscribe(this, [this] { SetPage(page); });
  screenButton->OnClick.Subscribe(this, &ReincarnationDialog::OnClickScreenButton);
  previousLifeDungeonInfoButton->SetClick(
      [] { Director::I().Dialog().OpenWebView(UrlDefine::ReincarnationHelpPage()); });
}

void ReincarnationDialog::OpenDialog() {
  BaseDialog::OpenDialog();
  SetPage(page);
}

void ReincarnationDialog::CloseDialog() {
  if (isRequested) return;
  BaseDialog::CloseDialog();
  // Tells `Execute`, which may still be waiting for its question, that this dialog is gone.
  page = 0;
}

void ReincarnationDialog::SetPage(int nextPage) {
  // The clamp also turns the 0 left by `CloseDialog` into page 1 when the dialog is opened again.
  page = std::clamp(nextPage, 1, MaxPage);
  // In a later life page 1 has its own text and page 2 gets a second one after the usual text.
  // Page 3 is the same in both cases.
  const std::string first = isReincarnation && page == 1
                                ? GetText("Reincarnation/Reincarnation_2_1")
                                : GetText(LocalizeSheet::Reincarnation, "Reincarnation_1", page);
  const std::string second = isReincarnation && page == 2 ? GetText("Reincarnation/Reincarnation_2_2") : "";
  // Run after the last text of a page, so the button that starts it all appears only once page 3
  // is fully shown.
  const auto finish = [this] { bottuon->GetNode().SetActive(page == MaxPage); };
  previousLifeDungeonInfoButton->GetNode().SetActive(page == MaxPage);
  nextButton->SetPossible(page < MaxPage);

  // After page 3 has been typed, going back to page 2 shows it whole, since 2 is not above 3.
  if (page <= animationPage) {
    text1->SetRichText(first);
    text2->SetRichText(second);
    text2->GetNode().SetActive(!second.empty());
    return finish();
  }
  // Stored when the typing starts, not when it ends. That is what lets a skip midway take the
  // branch above.
  animationPage = page;
  text2->GetNode().SetActive(false);
  bottuon->GetNode().SetActive(false);
  text1->Animation(first, TypingStep, SeDefine::Talk, [this, second, finish] {
    if (second.empty()) return finish();
    text2->GetNode().SetActive(true);
    text2->Animation(second, TypingStep, SeDefine::Talk, finish);
  });
}

Task<> ReincarnationDialog::Execute() {
  // Empty means no answer, which is different from a No. Ownership is shared with the callback, so
  // the value stays valid whichever of the two ends first.
  const auto isResetTutorial = std::make_shared<std::optional<bool>>();
  StandardCommonDialog& question = Director::I().Dialog().OpenDialog2(
      "", GetText("Reincarnation/ReincarnationTutorial"), GetText("Common/No"), GetText("Common/Yes"), true, true,
      [isResetTutorial](bool isYes) { *isResetTutorial = isYes; });
  // Both answers begin the new life, so the close button and the back key give neither.
  question.SetAndroidBackKey([&question] { question.CloseDialog(); });
  // The handle also covers a question that has been destroyed: the wait ends then, just as when it
  // is hidden.
  co_await WaitWhile([open = Handle<BaseDialog>(&question)] { return open && open->GetNode().IsActiveSelf(); });
  // The game may have closed this dialog behind the question.
  if (!*isResetTutorial || page == 0) co_return;

  // From here `CloseDialog` does nothing, so the dialog stays open through the changes and the
  // save below.
  isRequested = true;
  PlayerDataManager& player = *playerDataManager;
  player.ReincarnationController().StartReincarnation(**isResetTutorial);
  player.WeaponStatusController().AllLevelUp();
  player.ArmorStatusController().AllLevelUp();
  player.SpecialMoveStatusController().AllLevelUp();
  player.TacticsStatusController().AllLevelUp();
  // Comes after the request and the four level-ups, so that one save holds them all.
  player.SaveData(SaveDataUpload::Force);

  screenButton->GetNode().SetActive(true);
  performance->Play();
}

void ReincarnationDialog::OnClickScreenButton() {
  // While the performance runs, a tap skips it in a later life and is ignored in a first one. A
  // skip clears `IsAnimation`, so the next tap goes on to the loading scene.
  if (performance->IsAnimation()) {
    if (isReincarnation) performance->Skip();
    return;
  }
  // Hidden before the fade, so that another tap cannot start a second one.
  screenButton->GetNode().SetActive(false);
  Director::I().Fade().FadeOut([] { Director::I().Scene().LoadScene(SceneName::GameLoading); });
}

void ReincarnationDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("bottuon", bottuon);
  field("nextButton", nextButton);
  field("backButton", backButton);
  field("previousLifeDungeonInfoButton", previousLifeDungeonInfoButton);
  field("text1", text1);
  field("text2", text2);
  field("skipButton", skipButton);
  field("screenButton", screenButton);
  field("performance", performance);
}

}  // namespace Vessil::MainGame::UI
