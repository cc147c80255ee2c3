/*
 * Plays the tutorial as a player who only does what the screen suggests, one move per call of
 * FollowLesson. Each call looks at the screen afresh and takes the first case that applies:
 * something outside the scene in front, a finger, a hermit's text, then something over the channel
 * bar. No state is kept between calls, so a caller repeats the call for as long as a lesson runs.
 */
#include "drive/Pupil.h"

#include "core/Director.h"
#include "drive/GameScene.h"
#include "drive/Gestures.h"
#include "drive/Screen.h"
#include "engine/input/HitTest.h"
#include "engine/scene/World.h"
#include "hub/UIManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/screen/OverlayManager.h"

namespace Drive {

using namespace Vessil;
using namespace Vessil::MainGame;

namespace {

constexpr double ReadingSeconds = 0.3;

void ObeyFinger(Playtest& game, const Node& tip) {
  const Vec2 spot = tip.WorldRect().Center();
  const Tutorial::GuideBox& box = Scene().Lessons().Box();
  if (box.IsOpen() && box.WorldRect().Contains(spot)) throw Failure("the hermit's box hides what the finger points at");
  // The animation state tells a slide from a tap: "SlideUp" drags from the tip to 80 units above
  // it, y growing upwards. A tip in none of these states is tapped. The tip must have an Animator
  // on itself or above it.
  const std::pair<std::string, Vec2> slides[] = {
      {"Up", {0, 80}}, {"Down", {0, -80}}, {"Right", {200, 0}}, {"Left", {-200, 0}}};
  for (const auto& [name, way] : slides) {
    if (tip.GetComponentInParent<Animator>()->IsIn("Base Layer.Slide" + name)) return Drag(game, spot, spot + way);
  }
  Tap(game, spot);
}

/// Something lies over the channel bar, which normal stages always show.
bool IsInterrupted() {
  // The shop button stands for the whole bar. While it is inactive its being out of reach means
  // nothing, so then only an open dialog counts.
  const Node& button = Scene().Hub().ChannelButtonManager().GetButton(ChannelType::Shop);
  return Scene().Hub().IsOpenDialog() || (button.IsActiveInHierarchy() && !IsInReach(button));
}

/// By its way out if it has one; celebrations take a tap anywhere.
void Dismiss(Playtest& game) {
  for (const char* name : {"closeButton", "okButton"}) {
    for (const Node* button : Screen::Find({name})) {
      if (const auto point = FindTapPoint(*button)) return Tap(game, *point);
    }
  }
  Tap(game, {8, game.Device().ScreenSize().y / 2});
}

}  // namespace

TutorialType RunningLesson() {
  return FindScene() ? Scene().Player().TutorialDataController().NowTutorialType() : TutorialType::None;
}

bool IsBattleHeld() { return FindScene() && Scene().Lessons().IsStopBattle(); }

bool IsBeingTaught() { return FindScene() && Scene().Lessons().IsInUse(); }

std::string LessonStep() {
  // Needs the game scene, unlike the questions above. A closed box and a missing target each add
  // an empty string.
  const Tutorial::TutorialGuide& guide = Scene().Lessons();
  const Node* target = guide.FingerArrow().Target();
  return (guide.Box().IsOpen() ? guide.Box().Line() : "") + (target ? target->Path() : "");
}

void FollowLesson(Playtest& game) {
  const std::vector<Node*> tips = Screen::Find({"fingerTip"});
  // The missing scene must be caught here, because IsInterrupted further down uses the scene
  // unchecked.
  if (const Node* front = HitTest(game.Device().ScreenSize() / 2);
      !FindScene() || (front && !front->IsWithin(World::I().SceneRoot()))) {
    // The input cover passes by itself.
    if (!Director::I().Overlay().IsCovering()) Dismiss(game);
  } else if (!tips.empty()) {
    ObeyFinger(game, *tips.back());
  } else if (IsBeingTaught()) {
    Tap(game, game.Device().ScreenSize() / 2);
  } else if (IsInterrupted()) {
    Dismiss(game);
  }
  // Runs after every branch, so a caller that loops always moves game time on, even when there was
  // nothing to do.
  game.Wait(ReadingSeconds);
}

}  // namespace Drive
