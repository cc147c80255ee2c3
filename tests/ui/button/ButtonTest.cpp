/*
 * Presses, holds and drags buttons and checks what they report and that they give the input back.
 * A press blocks the back key until its animation is over, so tests let the game settle and then
 * ask IsInputFree, which would expose a block that was left behind. The counters are raised by
 * callbacks shared between the plain button and the row in the scroll view.
 */
#include "engine/widgets/Gauge.h"
#include "engine/widgets/ScrollView.h"
#include "support/GameFixture.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/button/SliderButton.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil {
namespace {

class ButtonTest : public Testing::GameFixture {
 protected:
  ButtonTest() {
    Show(R"(<Button name="plain" text="Go" anchor="top"/>
            <Switch name="switch" anchor="bottom"/>
            <ScrollView name="view" size="400 400">
              <Node name="content" anchor="top" size="400 2000"><ScrollButton name="row" anchor="top" at="0 -200"/></Node>
            </ScrollView>)");
    for (const char* name : {"plain", "row"}) {
      Get<CommonButton>(name).SetClick([this] { ++clicks; });
      Get<CommonButton>(name).SetUp([this] { ++ups; });
    }
    engine.Wait(0.2);
  }

  static bool IsInputFree() { return Director::I().Backkey().IsEnabled() && !Director::I().Overlay().IsCovering(); }

  void Hold(std::string_view name, double seconds) {
    engine.Press(CenterOf(name));
    engine.Wait(seconds);
    engine.Release();
    Settle();
  }

  int clicks = 0, ups = 0, presses = 0, rapidEnds = 0;
};

TEST_F(ButtonTest, ClicksOnceAfterItsAnimationHoweverFastTheTaps) {
  engine.Tap(CenterOf("plain"));
  // The click is still pending while the animation plays and the back key is blocked. The second
  // tap falls into that time and must be lost, not queued, so both counters end at 1.
  EXPECT_EQ(clicks, 0);
  EXPECT_FALSE(Director::I().Backkey().IsEnabled());
  engine.Tap(CenterOf("plain"));
  Settle();
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(ups, 1);
  EXPECT_TRUE(IsInputFree());
}

TEST_F(ButtonTest, DisabledOnlyBeeps) {
  Get<CommonButton>("plain").SetIsEnable(false);
  Tap("plain");
  EXPECT_EQ(clicks + ups, 0);
  EXPECT_TRUE(std::ranges::any_of(Director::I().Sound().SeSoundPlayers(),
                                  [](const auto& player) { return player->Se() == SeDefine::CommonButtonBeep; }));
}

TEST_F(ButtonTest, EveryWayOfCancellingFreesTheInputAndClicksNothing) {
  // The finger leaves the button, the game loses focus, the button is hidden and shown again, or
  // it is hidden after the release but before the click has come. The last case shows that even an
  // accepted tap is dropped with its button.
  const std::vector<std::function<void()>> ways{
      [&] { engine.MoveTo({5, 5}); },
      [&] { World::I().SetFocus(false); },
      [&] { At("plain").SetActive(false), At("plain").SetActive(true); },
      [&] { engine.Release(), At("plain").SetActive(false); },
  };
  for (const auto& cancel : ways) {
    engine.Press(CenterOf("plain"));
    cancel();
    engine.Release();
    engine.Wait(0.5);
    EXPECT_EQ(clicks, 0);
    EXPECT_TRUE(IsInputFree());
  }
}

TEST_F(ButtonTest, LongPressFiresOnceInPlaceOfTheClick) {
  Get<CommonButton>("plain").SetPress([this] { ++presses; });
  Hold("plain", 1);
  // The long press swallows both the click and the up callback. The 0.2 seconds of the second hold
  // are too short for it and count as an ordinary click.
  EXPECT_EQ(std::tuple(presses, clicks, ups), std::tuple(1, 0, 0));
  Hold("plain", 0.2);
  EXPECT_EQ(std::tuple(presses, clicks, ups), std::tuple(1, 1, 1));
}

TEST_F(ButtonTest, RapidRepeatFiresEveryThirdFrameAndGivesTheBackKeyBack) {
  Get<CommonButton>("plain").SetPress([this] { ++presses; }, true, [this] { ++rapidEnds; });
  Hold("plain", 1.3);
  // At one call in three frames, 21 calls take about 63 frames; the rest of the hold passes before
  // the repeat begins. Unlike a single long press, a repeat does end with the up callback.
  EXPECT_NEAR(presses, 21, 1);
  EXPECT_EQ(std::tuple(clicks, ups, rapidEnds), std::tuple(0, 1, 1));
  EXPECT_TRUE(IsInputFree());

  // As when the gold runs out.
  Get<CommonButton>("plain").SetPress([this] { Get<CommonButton>("plain").SetIsEnable(++presses < 3); }, true);
  presses = 0;
  Hold("plain", 1);
  // The third call disables the button from within its own callback. The repeat must stop right
  // there, with the finger still down, and still free the input.
  EXPECT_EQ(presses, 3);
  EXPECT_TRUE(IsInputFree());
}

TEST_F(ButtonTest, DragScrollsInsteadOfClickingUntilFocusIsLost) {
  const Vec2 start = CenterOf("row");
  engine.Press(start);
  engine.MoveTo(start + Vec2{0, 100}, 5);
  EXPECT_NEAR(At("content").Position().y, 100, 1);
  World::I().SetFocus(false);
  engine.MoveTo(start + Vec2{0, 180}, 5);
  // Losing focus ends the drag, so the further 80 units of the same finger no longer move the
  // content.
  EXPECT_NEAR(At("content").Position().y, 100, 1);
  engine.Release();
  Settle();
  EXPECT_EQ(clicks, 0);
  EXPECT_TRUE(IsInputFree());
}

TEST_F(ButtonTest, SwitchReportsOnceItsKnobHasArrived) {
  auto& toggle = Get<SliderButton>("switch");
  std::vector<bool> reports;
  toggle.SetClick([&](bool isOn) { reports.push_back(isOn); });
  Tap("switch");
  EXPECT_EQ(Get<Gauge>("switch").Value(), 1);
  toggle.SetOnSlider(true);
  Tap("switch");
  toggle.SetIsNormalButton(true);
  Tap("switch");
  // Setting the value by code reports nothing. The first two taps flip the switch on and off; as a
  // normal button it reports the third tap with its unchanged value, and the knob stays at 0.
  EXPECT_EQ(reports, (std::vector{true, false, false}));
  EXPECT_EQ(Get<Gauge>("switch").Value(), 0);
  EXPECT_TRUE(IsInputFree());
}

}  // namespace
}  // namespace Vessil
