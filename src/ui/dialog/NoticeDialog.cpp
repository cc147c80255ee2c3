/*
 * Shows one toast at a time and closes it when its time runs out. `dialogType` is the shared
 * state: it names the kind showing, and `Close` means that nothing is showing or that the bar is
 * on its way out. Opening refills a timer which a single routine counts down, so repeated messages
 * extend the display without starting more routines.
 */
#include "ui/dialog/NoticeDialog.h"

#include <stdexcept>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto OpenFlagName = "isOpen", OpenAnimationName = "Open", CloseAnimationName = "Close";
constexpr float ShowSeconds = 3;
/// Of its middle above that of the screen: just over the mission button.
constexpr float Height = 81;
constexpr float Gap = 14;

std::string FixedText(NoticeDialogType type) {
  using enum NoticeDialogType;
  static constexpr std::pair<NoticeDialogType, const char*> Terms[]{
      {GoldLacking, "Common/GoldLacking"},
      {MatatabiLacking, "Common/MatatabiLacking"},
      {HiddenTreasureFragmentLacking, "Common/HiddenTreasureFragmentLacking"},
      {KizunaPointLacking, "Common/KizunaPointLacking"},
      {GuardianOrbLacking, "Common/GuardianOrbLacking"},
      {BoiledMackerelLackingLacking, "Common/BoiledMackerelLacking"},
      {SpecialMoveCantRemove, "Common/SpecialMoveCantRemove"},
      {AdventureComradeLimit, "Common/AdventureComradeLimit"},
      {CopyToUserId, "Common/CopyToUserId"},
      {SelectExchangeSpecialMove, "Common/SelectExchangeSpecialMove"},
      {SelectExchangeTactics, "Common/SelectExchangeTactics"},
      {AddTraining, "Common/AddTraining"},
      {SelectExchangeGuardian, "Common/SelectExchangeGuardian"},
  };
  // Kinds missing from the table, such as `LockContent`, get an empty string, so they need the
  // overload that takes a message.
  for (const auto& [kind, term] : Terms) {
    if (kind == type) return Localization::GetText(term);
  }
  return {};
}

}  // namespace

// Searches the node's own subtree first, then that of each ancestor in turn, so the first hit is
// the closest one.
NoticeDialog& NoticeDialog::For(const Node& node) {
  for (const Node* around = &node; around; around = around->Parent()) {
    if (auto* toast = around->GetComponentInChildren<NoticeDialog>()) return *toast;
  }
  throw std::logic_error("the scene of " + node.Path() + " has no NoticeDialog");
}

void NoticeDialog::OpenDialog(NoticeDialogType type, std::string message) {
  GetNode().SetActive(true);
  dialogType = type;
  text->SetRichText(std::move(message));
  animator->SetBool(OpenFlagName, true);
  // Playing from the start repeats the slide even when the bar is already open with another
  // message.
  animator->Play(OpenAnimationName, Animator::AnyLayer, 0);
  // Undoes the height that an earlier `OpenAbove` may have left.
  GetNode().SetPosition({GetNode().Position().x, Height});
  closeDialogTimer = ShowSeconds;
  // A routine still running reads the refilled timer by itself.
  if (!closeRoutine.IsRunning()) closeRoutine = StartRoutine(CloseRoutine());
}

void NoticeDialog::OpenDialog(NoticeDialogType type) {
  if (type != dialogType) return OpenDialog(type, FixedText(type));
  closeDialogTimer = ShowSeconds;
}

void NoticeDialog::OpenAbove(const Node& subject, NoticeDialogType type) {
  OpenDialog(type);
  const float height = text->GetNode().Parent()->Size().y;
  // Must follow `OpenDialog`, which resets the height. With the subject's top at 200 and a bar 60
  // high, the middle goes to 200 + 14 + 30 = 244.
  GetNode().SetWorldPosition({GetNode().WorldPosition().x, subject.WorldRect().Max().y + Gap + height / 2});
}

// `subject` is read again in later frames, so it must outlive the task. When `isOver` turns true
// the toast is not closed at once but runs out its remaining seconds.
Task<> NoticeDialog::HoldAbove(const Node* subject, NoticeDialogType type, std::function<bool()> isOver) {
  OpenAbove(*subject, type);
  for (; !isOver(); co_await NextFrame()) {
    // For the same kind this refills the timer and follows the subject; after `Close` it opens the
    // toast anew. Another kind is left alone until it has closed.
    if (dialogType == type || dialogType == NoticeDialogType::Close) OpenAbove(*subject, type);
  }
}

void NoticeDialog::CloseDialog(NoticeDialogType type) {
  if (type != dialogType) return;
  CloseDialog();
  closeRoutine.Stop();
}

void NoticeDialog::CloseDialog() {
  // Closing twice does nothing, so a routine that runs out after an earlier close is harmless.
  if (std::exchange(dialogType, NoticeDialogType::Close) == NoticeDialogType::Close) return;
  animator->SetBool(OpenFlagName, false);
  PlayCallback(*animator, CloseAnimationName, [this] {
    // The toast may have been opened again during the closing animation, and must then stay
    // active.
    if (dialogType == NoticeDialogType::Close) GetNode().SetActive(false);
  });
}

Task<> NoticeDialog::CloseRoutine() {
  while (closeDialogTimer > 0) {
    co_await NextFrame();
    closeDialogTimer -= Time::Delta();
  }
  CloseDialog();
}

void NoticeDialog::Enabled() {
  Director::I().Backkey().OnAddEntry.Subscribe(this, [this] { CloseDialog(); });
}

void NoticeDialog::Disabled() {
  // Without this, reopening the same kind after the node was switched off would only refill the
  // timer and show nothing.
  dialogType = NoticeDialogType::Close;
  if (!Director::IsNull()) Director::I().Backkey().OnAddEntry.Unsubscribe(this);
}

void NoticeDialog::Fields(FieldList& field) {
  field("animator", animator);
  field("text", text);
}

}  // namespace Vessil::MainGame::UI
