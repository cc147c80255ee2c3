/*
 * Tells a lesson step by step with a text box, a dark cover, raised nodes and a finger. Steps are
 * coroutines, and what they change on screen is mostly held by Finally objects, which put it back
 * when they go out of scope. The cover has no switch of its own: callers change the dialog flag,
 * the lifted list or the cutout, and then call SetBackblack, which derives it from the three.
 * LateUpdate meanwhile keeps the open box clear of what is lifted or pointed at.
 */
#include "tutorial/TutorialGuide.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/task/CompletionSource.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::Tutorial {

namespace {

// Between those of the layout: the cover is 600, the glow 620 and the box 650.
constexpr int FrontOrder = 610, PointedOrder = 630, CatcherOrder = 640;

// A node without a CommonButton never counts as refusing.
bool RefusesTaps(const Node& node) {
  const auto* button = node.GetComponent<CommonButton>();
  return button && !button->IsEnable();
}

}  // namespace

void TutorialGuide::OpenDialog(const std::string& key, float positionY, bool isNextCursol) {
  // Lets taps arrive at OnTap. The close action set in Created turns it off again.
  screenButton->GetNode().SetActive(true);
  tutorialDialog->SetDialog(Localization::GetText("Tutorial/" + key), positionY, isNextCursol);
  SetBackblack();
}

Task<> TutorialGuide::OpenDialogAsync(std::string key, float positionY, bool isClose) {
  // Has to be set before OpenDialog, which ends by working out the cover. It stays set when the
  // box is left open, so the cover does not drop between two texts.
  isDialogBackblack = true;
  OpenDialog(key, positionY, !isClose);
  const Finally catcher = CatchTaps();
  const CompletionSource<> read;
  onTextRead = [read] { read.TrySetResult(); };
  co_await read;
  if (isClose) co_await CloseDialogAsync();
}

void TutorialGuide::OnTap() {
  if (tutorialDialog->IsSpeak()) return SpeakSkip();
  // The callback is emptied before it runs, so one tap ends one wait and a new callback stored
  // meanwhile is not lost.
  std::exchange(onTextRead, {})();
}

void TutorialGuide::CloseDialog() {
  isDialogBackblack = false;
  SetBackblack();
  tutorialDialog->CloseDialog();
}

Task<> TutorialGuide::CloseDialogAsync() {
  CloseDialog();
  // CloseDialog may only begin the closing, so this waits until the box is no longer active.
  co_await WaitWhile([this] { return tutorialDialog->IsActiveAndEnabled(); });
}

void TutorialGuide::HideDialog() {
  tutorialDialog->HideAtOnce();
  CloseDialog();
}

Finally TutorialGuide::CatchTaps() {
  // At 640 the catcher lies over nodes lifted to 630 but under the box at 650, so a tap meant for
  // the text cannot press a lifted button.
  screenButton->GetNode().SetSortingOrder(CatcherOrder);
  return {this, [this] { screenButton->GetNode().SetSortingOrder(std::nullopt); }};
}

Finally TutorialGuide::SetFrontObject(Node& target, bool isUsable) {
  return Lift(target, isUsable ? PointedOrder : FrontOrder);
}

Finally TutorialGuide::Lift(Node& target, int sortingOrder) {
  // Remembering the order lets lifts of one node nest: raised to 610 and then to 630, it goes back
  // to 610 and at last to its own order.
  const std::optional<int> before = target.SortingOrder();
  target.SetSortingOrder(sortingOrder);
  liftedList.emplace_back(&target);
  SetBackblack();
  // Scopes nest, so the last lifted is the first put back.
  return {this, [this, before] {
            // The node may be gone by now, but its entry must still be popped, or the cover would
            // stay up.
            if (Node* lifted = liftedList.back()) lifted->SetSortingOrder(before);
            liftedList.pop_back();
            SetBackblack();
          }};
}

Finally TutorialGuide::CutOut(Node& target) {
  backBlackCutout->FitTo(&target);
  SetBackblack();
  return {this, [this] {
            backBlackCutout->FitTo(nullptr);
            SetBackblack();
          }};
}

Finally TutorialGuide::Freeze(ScrollView* scroll) {
  // A list that is already off is left alone, so an inner freeze does not switch on what an outer
  // one still holds off.
  if (!scroll || !scroll->IsEnabled()) return {this, {}};
  scroll->StopMovement();
  scroll->SetEnabled(false);
  return {scroll, [scroll] { scroll->SetEnabled(true); }};
}

Task<> TutorialGuide::SetFrontAndFingerArrow(Node* target, Terms terms, Aim aim, bool isCutout) {
  const Handle<Node> node = target;
  const auto isOver = [&] { return terms() || !node || !node->IsActiveInHierarchy(); };
  // Also ends the step for a null target, so the target must not be used above this line.
  if (isOver()) co_return;

  fingerArrow->Point(*target, aim);
  if (aim.isActiveSunburst && !isCutout) sunburst->Show(*target);
  overlap->GetNode().SetActive(!isCutout);
  const Finally pointing(this, [this] {
    fingerArrow->Hide();
    sunburst->Hide();
    overlap->GetNode().SetActive(false);
  });
  // Declared after `pointing`, so it goes first: scrolling returns, then the node's order or the
  // hole, and the finger and glow go last.
  const Finally front = isCutout ? CutOut(*target) : Lift(*target, PointedOrder);
  const Finally frozen = Freeze(target->GetComponentInParent<ScrollView>());

  double refused = 0;
  co_await WaitUntil([&] {
    // Must come first, because the next line uses the target, which may have gone since the last
    // frame.
    if (isOver()) return true;
    // Counts unbroken refusal: after 3 seconds, a single frame in which the button accepts taps
    // sets it back to 0.
    refused = RefusesTaps(*target) ? refused + Time::Delta() : 0;
    return refused > Patience;
  });
}

Task<> TutorialGuide::Showcase(Node* target, std::string key, float positionY) {
  // The order is that of a usable node, but the catcher set below lies above it and takes the
  // taps.
  const Finally front = Lift(*target, PointedOrder);
  sunburst->Show(*target);
  const Finally glow(this, [this] { sunburst->Hide(); });
  OpenDialog(key, positionY);
  const Finally catcher = CatchTaps();
  // A touch that begins during the typing only skips that.
  co_await WaitUntil([this] { return Input::WasPointerPressed() && !tutorialDialog->IsSpeak(); });
  co_await CloseDialogAsync();
}

Task<> TutorialGuide::Watch(Terms terms) {
  OverlayManager& overlay = Director::I().Overlay();
  overlay.SetEnableCover(this);
  const Finally covered(this, [this, &overlay] { overlay.ResetEnableCover(this); });
  co_await Engine::WaitUntil(terms);
}

bool TutorialGuide::IsInUse() const { return tutorialDialog->IsActiveAndEnabled() || backBlack->IsActiveSelf(); }

void TutorialGuide::SetBackblack() {
  // With the three reasons joined, the end of one step leaves the cover up while another still
  // needs it.
  backBlack->SetActive(isDialogBackblack || !liftedList.empty() || backBlackCutout->Target());
}

// Every frame, since the subject may still be sliding in. A box that is closing stays where it was.
void TutorialGuide::LateUpdate() {
  if (tutorialDialog->IsOpen()) tutorialDialog->KeepClearOf(Subject());
}

std::optional<Rect> TutorialGuide::Subject() const {
  std::optional<Rect> subject;
  const auto add = [&subject](const Rect& rect) {
    const Rect rest = subject.value_or(rect);
    // Heights alone matter, so both corners have x = 0. Spans of 100 to 200 and 300 to 400 join to
    // 100 to 400, including the gap.
    subject = Rect::FromCorners({0, std::min(rest.y, rect.y)}, {0, std::max(rest.Max().y, rect.Max().y)});
  };
  for (const Node* node : liftedList) {
    if (!node) continue;
    // A dialog's own node fills the screen.
    const Node* window = node->GetComponent<BaseDialog>() ? node->FindDescendant("window") : nullptr;
    if (window) node = window;
    add(node->WorldRect());
    // Its title stands out above it.
    if (const Node* ribbon = node->Find("ribbon")) add(ribbon->WorldRect());
  }
  if (fingerArrow->Target()) add(fingerArrow->GetNode().WorldRect());
  return subject;
}

void TutorialGuide::Created() {
  // Both buttons share one handler, so a tap beside the pointed node skips the typing too.
  for (Engine::Button* button : {screenButton, overlap}) button->OnClick.Subscribe(this, &TutorialGuide::OnTap);
  tutorialDialog->SetCloseAction([this] { screenButton->GetNode().SetActive(false); });
}

void TutorialGuide::Fields(FieldList& field) {
  field("backBlackCutout", backBlackCutout);
  field("backBlack", backBlack);
  field("screenButton", screenButton);
  field("overlap", overlap);
  field("sunburst", sunburst);
  field("fingerArrow", fingerArrow);
  field("moveFinger", moveFinger);
  field("tutorialDialog", tutorialDialog);
}

}  // namespace Vessil::MainGame::Tutorial
