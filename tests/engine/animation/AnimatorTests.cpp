/*
 * Exercises the animator, from parsing key lists to playing whole state machines. Build wraps a
 * piece of markup in a template, creates a puppet with a child named "window" from it, and returns
 * the animator found on the puppet. Tests then drive it either directly with Update, for exact
 * times, or through engine frames, as in a running program. Results are read from the puppet's
 * fields, the window's properties and the sequence of states seen.
 */
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/animation/ClipListener.h"
#include "engine/animation/KeyList.h"
#include "engine/assets/Assets.h"
#include "engine/base/ContentError.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/templates/Templates.h"
#include "engine/widgets/CanvasGroup.h"
#include "support/HeadlessEngine.h"

namespace Engine {
namespace {

// Offers one field of each kind that a track can drive, and a method that clip events can call.
// The method records its value before it runs the test's reaction, so an event that changes the
// state is still counted.
struct Puppet : Component, ClipListener {
  void Fields(FieldList& field) override {
    field("color", color);
    field("count", count);
    field("isLit", isLit);
    field("word", word);
  }
  void FieldsChanged() override { ++writes; }
  void ClipMethods(ClipMethodList& method) override {
    method("Note", [this](int value) {
      notes.push_back(value);
      onNote();
    });
  }

  Color color;
  int count = 0, writes = 0;
  bool isLit = false;
  std::string word;
  std::vector<int> notes;
  Action<> onNote;
};

struct AnimatorTest : testing::Test {
  // The templates use Puppet as an element name, so it has to be registered before the first
  // Build.
  AnimatorTest() { ComponentRegistry::I().Add<Puppet>(); }

  Animator& Build(const std::string& animator) {
    // A fresh key for each call lets one test build several animators without reusing an earlier
    // template.
    const std::string key = "Animated" + std::to_string(++built);
    Templates::I().AddSource(key, "<Puppet><CanvasGroup name='window' at='10 20'/>\n" + animator + "</Puppet>");
    puppet = &Templates::I().Instantiate<Puppet>(key, engine.Scene());
    window = puppet->GetNode().Find("window");
    return *puppet->GetNode().GetComponent<Animator>();
  }
  /// The states that code looking once a frame would see.
  std::string Watch(Animator& animator, int frames) {
    std::string seen, last;
    // Looks before it steps, so the state at the time of the call is listed first. Repeats are
    // dropped, and a state that came and went within one frame would be missing from the result.
    for (int i = 0; i < frames; ++i, engine.Step()) {
      const std::string name(animator.CurrentState().name);
      if (std::exchange(last, name) != name) seen += name + " ";
    }
    return seen;
  }

  Testing::HeadlessEngine engine;
  Puppet* puppet = nullptr;
  Node* window = nullptr;
  int built = 0;
};

TEST(KeyListTest, SpreadsUntimedKeysAndEasesIntoEach) {
  // Keys without a time are spread between their neighbours over the length of 4: the times become
  // 0, 1, 2 and 4. An ease belongs to the key it leads into, so 10 holds until just before 2
  // because of "step", and "back" overshoots 30 before settling there.
  const Curve curve = ParseKeyList("0, 10 linear, 2: 20 step, 30 back", 4).curves.at(0);
  EXPECT_FLOAT_EQ(curve.At(0.25f), 2.5f);
  EXPECT_FLOAT_EQ(curve.At(1.99f), 10);
  EXPECT_FLOAT_EQ(curve.At(2), 20);
  EXPECT_GT(curve.At(3.2f), 30);
  EXPECT_FLOAT_EQ(curve.At(9), 30);
  for (const Ease ease : EnumValues<Ease>()) {
    // Each ease must begin at 0 and end at 1, or a curve would jump at its keys.
    EXPECT_NEAR(Eased(ease, 0), 0, 1e-5) << EnumName(ease);
    EXPECT_NEAR(Eased(ease, 1), 1, 1e-5) << EnumName(ease);
  }
}

TEST_F(AnimatorTest, DrivesEveryKindOfPropertyAndPutsThemBack) {
  Animator& animator = Build(R"(<Animator><State name="Rest"/><State name="Go" length="2">
      <Track node="window" move="0 0, 8 4 linear" alpha="1, 0 linear" active="true, 1.5: false"/>
      <Track alpha="1, 0.5 linear" count="0, 10 linear" isLit="true" word="a, 1: b"/></State></Animator>)");
  // Halfway through a length of 2 is second 1. The move has reached 4 2, which is added to the
  // window's own 10 20 and gives 14 22; the count is 5, and the alpha of the colour is 0.75.
  animator.Play("Base Layer.Go", 0, 0.5f);
  // An update of zero seconds applies the pose without moving the time on.
  animator.Update(0);
  EXPECT_EQ(window->Position(), (Vec2{14, 22}));
  EXPECT_EQ(window->GetComponent<CanvasGroup>()->Alpha(), 0.5f);
  EXPECT_EQ(puppet->color, (Color{1, 1, 1, 0.75f}));
  EXPECT_EQ(puppet->count, 5);
  EXPECT_TRUE(puppet->isLit);
  EXPECT_EQ(puppet->word, "b");
  animator.Update(100);
  EXPECT_FALSE(window->IsActiveSelf());

  // A copy made in mid-motion must not take the moved place for its own.
  EXPECT_EQ(Instantiate(puppet->GetNode(), engine.Scene()).Find("window")->Position(), (Vec2{10, 20}));

  // Rest has no tracks, so whatever Go changed must return to the values from before it played.
  animator.Play("Rest");
  engine.Step();
  EXPECT_EQ(window->Position(), (Vec2{10, 20}));
  EXPECT_TRUE(window->IsActiveSelf());
  EXPECT_FALSE(puppet->isLit);
}

TEST_F(AnimatorTest, EveryStateLastsAFrameAndAFinishedOneStopsWriting) {
  Animator& animator = Build(R"(<Animator><State name="A" next="B"/><State name="B" length="0.001" next="C"/>
      <State name="C" length="0.05"><Track count="0, 9"/></State></Animator>)");
  // State A has no length and B is shorter than a frame, yet each must be visible for one look.
  EXPECT_EQ(Watch(animator, 10), "A B C ");
  EXPECT_EQ(puppet->count, 9);
  // The state has reached its end and its last key is written. A value set by other code
  // afterwards must stay, or nothing else could use the field while the state remains current.
  puppet->count = 3;
  engine.Step(3);
  EXPECT_EQ(puppet->count, 3);
  EXPECT_GE(animator.CurrentState().normalizedTime, 1);
}

TEST_F(AnimatorTest, TheThemesDialogOpensClosesAndReopensWhileTimeStandsStill) {
  Time::SetScale(0);
  Animator& animator = Build("<Animator use='Dialog'/>");
  animator.SetBool("isOpen", true);
  // With the time scale at zero, these transitions can finish only if the dialog runs on unscaled
  // time.
  EXPECT_EQ(Watch(animator, 30), "None Open Stay ");
  EXPECT_EQ(window->Scale(), (Vec2{1, 1}));
  EXPECT_EQ(puppet->color.a, 1);
  animator.SetBool("isOpen", false);
  EXPECT_EQ(Watch(animator, 30), "Stay Close None ");

  animator.SetBool("isOpen", true);
  engine.Step(4);
  // Switched off in the middle of opening. On its return it must be in None, with its scale
  // restored and isOpen forgotten, or it would open again by itself.
  puppet->GetNode().SetActive(false);
  puppet->GetNode().SetActive(true);
  EXPECT_EQ(Watch(animator, 30), "None ");
  EXPECT_EQ(window->Scale(), (Vec2{1, 1}));
}

TEST_F(AnimatorTest, OnlyTheFirstFadeAwaitsPicturesAndNeverForLong) {
  Animator& animator = Build("<Animator use='Dialog'/>");
  Atlas& atlas = Assets::I().SpriteAtlas();
  // Switching the puppet off and on resets the animator, so each round starts afresh. The atlas is
  // marked as not fetched before the state plays, and 0.3 seconds then pass.
  const auto open = [&](const char* state) {
    puppet->GetNode().SetActive(false);
    puppet->GetNode().SetActive(true);
    atlas.SetFetched(false);
    animator.SetBool("isOpen", true);
    animator.Play(state);
    engine.Wait(0.3);
  };
  open("Open");
  EXPECT_LT(puppet->color.a, 0.05f);
  atlas.SetFetched(true);
  engine.Wait(0.3);
  EXPECT_TRUE(animator.IsIn("Stay"));

  open("Open");
  // Together with the wait inside open this makes 0.7 seconds, by which time the dialog must have
  // opened without its pictures.
  engine.Wait(0.4);
  EXPECT_TRUE(animator.IsIn("Stay")) << "a picture that never comes must not keep it closed";

  for (const char* state : {"Open", "Stay"}) {
    open(state);
    animator.SetBool("isOpen", false);
    engine.Wait(0.06);
    EXPECT_LT(puppet->color.a, 0.9f) << "what closes must not wait, after " << state;
  }
}

TEST_F(AnimatorTest, TheThemesButtonAlwaysClicksBackToRest) {
  Animator& animator = Build("<Animator use='Button'/>");
  // With 0 frames the press and the click arrive before the animator has seen either; with 20 the
  // press has had time to play out. All must lead through Click to Stay, with the scale back at 1.
  for (const int heldFrames : {0, 1, 20}) {
    animator.SetBool("isDown", true);
    engine.Step(heldFrames);
    animator.SetTrigger("trgClick");
    ASSERT_TRUE(engine.WaitUntil([&] { return animator.IsIn("Base Layer.Click"); }, 0.05));
    animator.SetBool("isDown", false);
    EXPECT_EQ(Watch(animator, 20), "Click Stay ");
    EXPECT_EQ(puppet->GetNode().Scale(), (Vec2{1, 1}));
  }
}

TEST_F(AnimatorTest, EventsFireOncePerPassAndStopWhenOneChangesTheState) {
  Animator& animator = Build(R"(<Animator><State name="Rest"/><State name="Loop" length="1" loop="true">
      <Event at="0.5" call="Note" value="2" node="window"/><Event call="Note" value="1"/></State>
      <Layer name="Glow"><State name="Lit"><Track isLit="true"/></State></Layer></Animator>)");
  animator.Play("Loop");
  animator.Update(2);
  // Two seconds cover the moments 0, 0.5, 1, 1.5 and 2. An event without a time fires at the start
  // of each pass, so the exact end already counts as the start of a third.
  EXPECT_EQ(puppet->notes, (std::vector{1, 2, 1, 2, 1}));
  // The second layer plays alongside the first and is addressed by its index, 1.
  EXPECT_TRUE(animator.IsIn("Glow.Lit", 1) && puppet->isLit);

  puppet->notes.clear();
  animator.Play("Loop", 0, 0.75f);
  // Starting from 0.75, the first event due is the one at the next pass. It deactivates the node,
  // so the rest of the five seconds must not raise any more.
  puppet->onNote = [&] { puppet->GetNode().SetActive(false); };
  animator.Update(5);
  EXPECT_EQ(puppet->notes, std::vector{1});
}

TEST_F(AnimatorTest, FaultsNameTheirLine) {
  for (const std::string fault :
       {"<Track node='nobody' x='0'/>", "<Track glow='1'/>", "<Track x='1 2'/>", "<Track x='left'/>",
        "<Track x='0, 2: 1'/>", "<Track x='0,, 1'/>", "<Track x='0, 1 wobble'/>", "<Event call='Nothing'/>",
        "<Event at='3' call='Note'/>", "<Go to='Nowhere'/>", "<Go to='A' when='x'/>", "<Key/>"}) {
    try {
      Build("<Animator><State name='A' length='1'>\n" + fault + "</State></Animator>");
      ADD_FAILURE() << fault;
    } catch (const ContentError& error) {
      EXPECT_NE(std::string(error.what()).find(":3:"), std::string::npos) << error.what();
    }
  }
}

}  // namespace
}  // namespace Engine
