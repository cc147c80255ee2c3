/*
 * Checks a tap-through scene, a countdown label and a tab row on a booted player, with each widget
 * built from a small markup string. Make registers the string as the template "Sample" and places
 * it, and the test then moves time, taps or presses Back. Callbacks write into local counters and
 * lists, so one comparison covers both how often and in what order they ran.
 */
#include <gmock/gmock.h>

#include "core/clock/UserCommonManager.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipListener.h"
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/kit/TabRow.h"
#include "support/PlayerFixture.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/TapThroughScene.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;

class Fireworks : public TapThroughScene, public ClipListener {
 public:
  using TapThroughScene::Begin;
  void ClipMethods(ClipMethodList& method) override {
    method("Burst", [this](int number) { bursts.push_back(number); });
  }

  std::vector<int> bursts;
};

class KitTest : public Testing::PlayerFixture {
 protected:
  KitTest() {
    Boot();
    Director::I().Backkey().ResetDisabled(&listener);
  }

  template <class T>
  T& Make(std::string source) {
    Templates::I().AddSource("Sample", std::move(source));
    return Place<T>("Sample");
  }
};

TEST_F(KitTest, ASkippedSceneStillMakesEveryCallAndClosesOnce) {
  using enum TapThroughScene::AnimationType;
  ComponentRegistry::I().AddAs<Fireworks>("Fireworks");
  auto& scene = Make<Fireworks>(R"(<Fireworks active="false">
      <Animator name="animator">
        <State name="Start" length="2" next="More"><Event at="0.1" call="Burst" value="1"/><Event at="1.9" call="Burst" value="2"/></State>
        <State name="More" length="2" next="Stay"><Event at="1" call="Burst" value="3"/></State>
        <State name="Stay" length="1" loop="true"/>
        <State name="End" length="0.5"/>
      </Animator>
      <Image name="button" class="Button"/>
    </Fireworks>)");
  int closed = 0;
  scene.Begin([&] { ++closed; });
  engine.Wait(0.5);
  EXPECT_EQ(scene.State(), Start);
  EXPECT_THAT(scene.bursts, ElementsAre(1));
  // Back arrives 0.5 s into Start, with the events at 1.9 s and in More still ahead. Skipping to
  // Stay has to deliver both, in order, or whatever they trigger would be lost.
  Back();
  EXPECT_EQ(scene.State(), Stay);
  EXPECT_THAT(scene.bursts, ElementsAre(1, 2, 3));

  // The tap and the Advance both ask to close; End lasts 0.5 s, so the one-second wait covers it
  // and the callback may run only once.
  Tap("button");
  scene.Advance();
  engine.Wait(1);
  EXPECT_EQ(scene.State(), None);
  EXPECT_EQ(closed, 1);

  scene.Begin([&] { ++closed; });
  // Hiding the screen drops the open scene without its callback, so closed stays at 1 and Back
  // gets through to the quit question.
  Screen().SetActive(false);
  Screen().SetActive(true);
  Back();
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(Shows("Yes")) << "the back key should be free to ask whether to quit";
}

TEST_F(KitTest, ACountdownCatchesUpWhenShownAndEndsOnce) {
  auto& label = Make<CountdownText>("<CountdownText/>");
  int ended = 0;
  // 7300 s reads the same as 7200 s, and 3700 s the same as 3600 s: the odd 100 s do not show.
  label.CountDownTo(Director::I().UserCommon().NowTimeValue() + 7300, {}, [&] { ++ended; });
  EXPECT_EQ(label.Text(), CountdownText::TimeLeft(7200));
  Skip(3600);
  EXPECT_EQ(label.Text(), CountdownText::TimeLeft(3600));

  // Only 3700 s remain, so the countdown expires during the 4000 hidden seconds, yet its callback
  // waits until the label is shown again.
  label.GetNode().SetActive(false);
  Skip(4000);
  EXPECT_EQ(ended, 0);
  label.GetNode().SetActive(true);
  Skip(5);
  EXPECT_EQ(ended, 1);
}

TEST_F(KitTest, ACountdownStoppedDuringATickStaysAsItWas) {
  auto& label = Make<CountdownText>("<CountdownText/>");
  const auto& clock = Director::I().UserCommon();
  // Stops the label from inside the clock's own change notification, in the tick that would
  // otherwise end it.
  clock.NowTime().OnChange.Subscribe(this, [&] {
    label.StopCountdown();
    label.SetText("Over");
  });
  int ended = 0;
  label.CountDownTo(clock.NowTimeValue() + 1, {}, [&] { ++ended; });
  Skip(2);
  EXPECT_EQ(label.Text(), "Over");
  EXPECT_EQ(ended, 0);
}

TEST_F(KitTest, TheChosenTabIsLitAndDoesNothing) {
  auto& row = Make<TabRow>(R"(<TabRow><Tab name="tabs$i" text="Tab" repeat="2"/></TabRow>)");
  std::vector<int> chosen;
  row.SetSelectAction([&](int index) { chosen.push_back(index); });
  // Select(0) and the first tap on tabs0 give a single 0 between them; the repeated tap on tabs1
  // adds nothing either.
  row.Select(0);
  for (const char* tab : {"tabs0", "tabs1", "tabs1", "tabs0"}) Tap(tab);
  EXPECT_THAT(chosen, ElementsAre(0, 1, 0));
  EXPECT_TRUE(row.Tab(0).IsSelect() && !row.Tab(1).IsSelect());
}

}  // namespace
}  // namespace Vessil::MainGame::UI
