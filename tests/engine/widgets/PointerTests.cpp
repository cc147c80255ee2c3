/*
 * Feeds taps, drags, keys and text to a headless engine and checks which components react, and in
 * what order. Spy components raise an event for each callback, and the fixture joins these into
 * one log, which tests compare as a string and empty between steps. Other tests ask the hit test
 * directly what lies under a point, or read the state of a scroll view, slider or text input. Most
 * changes show only after frames have passed, so the waits and steps between actions are part of
 * each test.
 */
#include <gmock/gmock.h>

#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/CutoutMask.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextInput.h"
#include "support/LayoutFixture.h"

namespace Engine {
namespace {

struct PressSpy : Component, PressHandler, HoverHandler {
  void Note(std::string_view event) { OnEvent.Raise(GetNode().Name() + ":" + std::string(event) + " "); }
  void PointerDown(const PointerEvent&) override { Note("down"); }
  void PointerUp(const PointerEvent&) override { Note("up"); }
  void PointerClick(const PointerEvent&) override { Note("click"); }
  void PointerEnter(const PointerEvent&) override { Note("enter"); }
  void PointerExit(const PointerEvent&) override { Note("exit"); }
  Event<std::string> OnEvent;
};

// Also notes from its frame update when it sees the release by polling, so the log shows callbacks
// and polling in their real order.
struct DragSpy : PressSpy, DragHandler, DropHandler {
  void DragBegan(const PointerEvent&) override { Note("begin"); }
  void DragEnded(const PointerEvent&) override { Note("end"); }
  void Dropped(const PointerEvent&) override { Note("drop"); }
  void FrameUpdate() override {
    if (Input::WasPointerReleased()) Note("polled");
  }
};

class PointerTest : public Testing::LayoutFixture {
 protected:
  void Spy(const std::string& elements) {
    ComponentRegistry::I().Add<PressSpy, DragSpy>();
    Show(elements);
    // Finds drag spies too, as they derive from PressSpy. Nodes created after this call are not
    // logged.
    for (PressSpy* spy : canvas->GetComponentsInChildren<PressSpy>()) {
      spy->OnEvent.Subscribe(this, [this](const std::string& event) { log += event; });
    }
  }
  void Drag(Vec2 from, Vec2 to, int frames = 5) {
    engine.Press(from);
    engine.MoveTo(to, frames);
    engine.Release();
  }
  // Empties the log as it returns it, so each expectation sees only what happened since the last
  // call.
  std::string TakeLog() { return std::exchange(log, {}); }
  std::string Reached(Vec2 point) const {
    const Node* node = TapTargetAt(point);
    return node ? node->Name() : "nothing";
  }

  static constexpr Vec2 Middle{320, 568};
  std::string log;
};

TEST_F(PointerTest, AReleaseGoesToWhatWasPressedAndClicksOnlyThere) {
  // The image has no handler of its own, so a press on it goes to its parent "a".
  Spy(R"(<PressSpy name="a" size="100"><Image size="20"/></PressSpy><PressSpy name="b" size="100" at="200 0"/>)");
  engine.Tap(Middle);
  EXPECT_EQ(TakeLog(), "a:enter a:down a:up a:click a:exit ");
  Drag(Middle, CenterOf("b"));
  // Released over "b", the press still ends with an up on "a", but nothing is clicked.
  EXPECT_EQ(TakeLog(), "a:enter a:down a:exit b:enter a:up b:exit ");

  engine.Press(Middle);
  At("a").Destroy();
  engine.Step();
  engine.Release();
  // A destroyed node gets no up, click or exit, and the release must cope with its absence.
  EXPECT_EQ(TakeLog(), "a:enter a:down ");
}

TEST_F(PointerTest, ADoubleTapOnAButtonThatVanishesPressesNothingBeneath) {
  Spy(R"(<PressSpy name="beneath" size="300"/><PressSpy name="ok" size="200"/>)");
  // After the button vanishes, a second tap close by is swallowed at 0.3 seconds but counts again
  // at 0.5. The offset of 90 is still inside "beneath", so only the distance from the first tap
  // lets that one through.
  const struct {
    bool vanishes;
    double gap;
    Vec2 offset;
    bool isPressed;
  } Cases[] = {
      {true, 0.1, {}, false}, {true, 0.3, {20, -20}, false},
      {true, 0.5, {}, true},  {true, 0.1, {90, 0}, true},  // Not the same spot.
      {false, 0.1, {}, true},                              // A button that stays may be hammered.
  };
  for (const auto& c : Cases) {
    At("ok").SetActive(true);
    engine.Tap(Middle);
    At("ok").SetActive(!c.vanishes);
    engine.Wait(c.gap);
    // Drops the events of the first tap, so that a click found below comes from the second.
    TakeLog();
    engine.Tap(Middle + c.offset);
    EXPECT_EQ(TakeLog().find("click") != std::string::npos, c.isPressed) << c.gap;
    // Lets the time for a double tap run out, so this case can't swallow the first tap of the
    // next.
    engine.Wait(1);
  }
}

TEST_F(PointerTest, ADropArrivesBeforeTheDragEndsAndBeforePolling) {
  Spy(R"(<DragSpy name="a" size="100"/><DragSpy name="b" size="100" at="200 0"/>)");
  Drag(Middle, CenterOf("b"));
  EXPECT_EQ(TakeLog(), "a:enter a:down a:begin a:exit b:enter a:up b:drop a:end b:exit a:polled b:polled ");
}

TEST_F(PointerTest, InputFedAtOnceIsSpreadOverFrames) {
  Input& input = Input::I();
  const Object listener;
  int backs = 0;
  input.OnBack.Subscribe(&listener, [&] { ++backs; });
  // All three inputs arrive before a single frame. Each gets a frame of its own, in order, so a
  // quick tap isn't lost between two updates.
  input.PressPointer();
  input.ReleasePointer();
  input.PressBack();
  engine.Step();
  EXPECT_TRUE(Input::WasPointerPressed() && Input::IsPointerHeld());
  engine.Step();
  EXPECT_TRUE(Input::WasPointerReleased() && backs == 0);
  engine.Step();
  EXPECT_EQ(backs, 1);
}

TEST_F(PointerTest, CoversMasksGroupsHolesAndLiftingDecideWhatIsReached) {
  // The button is 300 wide but its mask only 100, so 40 from the middle is inside the mask and 100
  // from it is on the clipped part. The cover has order 5 and lies over everything. Its alpha
  // gives it the CanvasGroup used at the end.
  Show(R"(<Mask name="mask" size="100"><Node class="Button" name="button" size="300"/>
            <Node class="Button" name="later" at="-40 0" size="20"/></Mask>
          <Canvas name="cover" class="CutoutMask" sortingOrder="5" alpha="1"><Image class="Button" name="shade"/></Canvas>
          <Node name="hole" size="20"/>)");
  const Vec2 inMask = Middle + Vec2{40, 0}, outsideMask = Middle + Vec2{100, 0};
  EXPECT_EQ(Reached(Middle), "shade");
  EXPECT_FALSE(FindTapPoint(At("button")));

  Get<CutoutMask>("cover").FitTo(&At("hole"));
  EXPECT_EQ(Reached(Middle), "button");
  EXPECT_EQ(Reached(inMask), "shade");

  // An order of its own lifts the button above the cover and also out of the clipping of its mask.
  At("button").SetSortingOrder(6);
  EXPECT_EQ(Reached(outsideMask), "button");
  // Inside something lifted, a lower order puts nothing beneath the cover, nor beneath what follows it.
  At("button").SetSortingOrder(1);
  At("mask").SetSortingOrder(6);
  EXPECT_EQ(Reached(outsideMask), "button");
  // The node "later" is at this spot and follows the button, yet the button's own order keeps it
  // in front.
  EXPECT_EQ(Reached(Middle - Vec2{40, 0}), "button");
  At("mask").SetSortingOrder(std::nullopt);
  At("button").SetSortingOrder(std::nullopt);

  Get<CanvasGroup>("cover").SetBlocksRaycasts(false);
  EXPECT_EQ(Reached(inMask), "button");
  // With its own order gone, the button is clipped by the mask again.
  EXPECT_EQ(Reached(outsideMask), "nothing");
}

constexpr const char* List = R"(
  <ScrollView name="view" size="400">
    <Column name="content" anchor="top" size="fill auto"><PressSpy name="row" size="fill 2400"/></Column>
  </ScrollView>)";

TEST_F(PointerTest, ADragTakesThePressOverThenGlidesToRest) {
  Spy(List);
  int moves = 0;
  Get<ScrollView>("view").OnValueChanged.Subscribe(this, [&] { ++moves; });
  Drag(Middle, Middle + Vec2{30, 100}, 8);
  // Once the drag is taken over, the row gets its exit and up early and no click follows.
  EXPECT_THAT(log, testing::StartsWith("row:enter row:down row:exit row:up "));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("click")));
  // The tolerance leaves room for the distance that passes before the press becomes a drag.
  EXPECT_NEAR(At("content").Position().y, 100, 15);

  engine.Wait(5);
  EXPECT_GT(At("content").Position().y, 250);
  // The pointer also moved 30 sideways, but this view scrolls only vertically.
  EXPECT_EQ(At("content").Position().x, 0);
  moves = 0;
  engine.Wait(1);
  EXPECT_EQ(moves, 0);
}

TEST_F(PointerTest, TheEndsHoldAgainstDragsFlingsTheWheelAndShrinking) {
  Spy(List);
  ScrollView& view = Get<ScrollView>("view");
  const auto offset = [&] { return view.Content().Position().y; };
  engine.Press(Middle);
  engine.MoveTo(Middle - Vec2{0, 150}, 5);
  // Pulled 150 past the top, the content gives way by less than 100, and it springs back to 0 on
  // release.
  EXPECT_THAT(offset(), testing::AllOf(testing::Lt(-20), testing::Gt(-100)));
  engine.Release();
  engine.Wait(1);
  EXPECT_EQ(offset(), 0);

  view.SetVelocity({0, 20000});
  engine.Wait(2);
  // The content is 2400 high in a view of 400, so the far end is at 2000. At half scale it is 1200
  // - 400 = 800.
  EXPECT_NEAR(offset(), 2000, 0.1);
  EXPECT_NEAR(view.NormalizedPosition().y, 0, 0.001);

  view.Content().SetScale(0.5f);
  engine.Wait(1);
  EXPECT_NEAR(offset(), 800, 0.1);

  Input::I().Scroll(100);
  engine.Step();
  EXPECT_NEAR(offset(), 0, 0.1);

  view.SetEnabled(false);
  Drag(Middle, Middle + Vec2{0, 100});
  EXPECT_NEAR(offset(), 0, 0.1);
  // The row reaches far below the view, but is clipped there even while the view is disabled.
  EXPECT_EQ(Reached(Middle - Vec2{0, 300}), "nothing");
}

TEST_F(PointerTest, ASliderFollowsThePointerInWholeSteps) {
  Show(R"(<Slider name="slider" size="200 40" maxValue="10" wholeNumbers="true">
            <Image name="bar"/><Image name="handle" size="30"/>
          </Slider>)");
  std::vector<float> values;
  Get<Slider>("slider").OnValueChanged.Subscribe(this, [&](float value) { values.push_back(value); });
  // Just right of the middle rounds to 5, so the bar fills 100 of 200 and the handle sits exactly
  // in the middle.
  engine.Tap(Middle + Vec2{3, 0});
  EXPECT_EQ(At("bar").Size().x, 100);
  EXPECT_EQ(CenterOf("handle"), Middle);
  Drag(Middle, Middle + Vec2{300, 0}, 1);
  // Pressing at the middle again leaves the value at 5 and raises nothing. Dragging beyond the end
  // stops at 10.
  EXPECT_THAT(values, testing::ElementsAre(5, 10));
}

TEST_F(PointerTest, ATextInputFiltersAndLimitsWhatIsTypedWhileItHasTheFocus) {
  Show(
      R"(<TextInput name="input" size="300 60" characterLimit="4"><Label name="label"/><Node name="placeholder"/></TextInput>)");
  TextInput& input = Get<TextInput>("input");
  // The filter returns the character to insert, or 0 to drop it.
  input.SetFilter([](const std::string&, char32_t added) { return added == U'x' ? 0 : added; });
  input.OnEndEdit.Subscribe(this, [this](const std::string& text) { log += text; });
  Input::I().TypeText("early");
  engine.Tap(Middle);
  // The x is filtered out and the line break dropped. The limit of 4 counts characters rather than
  // bytes, so ね is taken as the fourth and d is refused.
  Input::I().TypeText("ax\nbcねd");
  engine.Step();
  engine.runtime.Draw();
  EXPECT_EQ(Get<Label>("label").Text(), "abcね");
  EXPECT_FALSE(At("placeholder").IsActiveSelf());

  Input::I().PressKey(Key::Backspace);
  // Tapping elsewhere ends the editing, so the z is ignored and the end is reported once, with the
  // final text.
  engine.Tap({5, 5});
  Input::I().TypeText("z");
  engine.Step();
  EXPECT_EQ(input.Text(), "abc");
  EXPECT_EQ(log, "abc");
}

TEST_F(PointerTest, ATextInputShowsACompositionAndTakesItWhenFinishedOrLeft) {
  Show(R"(<TextInput name="input" size="300 60" text="a" characterLimit="3"><Label name="label"/></TextInput>)");
  TextInput& input = Get<TextInput>("input");
  engine.Tap(Middle);
  Input::I().ComposeText("ねこ");
  // While a composition is open, Backspace must not delete the finished text before it.
  Input::I().PressKey(Key::Backspace);
  engine.Step();
  EXPECT_EQ(Get<Label>("label").Text(), "aねこ");
  EXPECT_EQ(input.Text(), "a");
  // Two full-width characters are each as wide as the font size.
  EXPECT_NEAR(input.CompositionRect().width, 2 * Get<Label>("label").FontSize(), 1);
  EXPECT_TRUE(input.CompositionRect().Contains(Middle));

  Input::I().TypeText("猫");
  Input::I().ComposeText("냥이");
  // Losing the focus takes over the open composition, but only up to the limit of 3, so its second
  // syllable is cut.
  engine.Tap({5, 5});
  EXPECT_EQ(input.Text(), "a猫냥");
  EXPECT_EQ(Get<Label>("label").Text(), "a猫냥");
}

}  // namespace
}  // namespace Engine
