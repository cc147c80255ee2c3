/*
 * Exercises skeletal animation: event timing, changes made by listeners during an advance, the
 * life of track entries, bone poses, data checks and attachments. Most tests play a two-bone
 * skeleton written out below, whose poses can be worked out by hand. The view runs on a manual
 * clock, so its time moves only when a test calls Advance. Listeners add events and completions to
 * one string, and a test can hang an action on the "Hit" event to interfere at that very moment.
 */
#include <gtest/gtest.h>

#include "engine/base/Handle.h"
#include "engine/data/Json.h"
#include "engine/draw/DrawList.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "support/HeadlessEngine.h"
#include "support/HeroSkeleton.h"

namespace Engine {
namespace {

// The arm stands at 0 1 and the tip lies 2 along it. Swing turns the arm from 0 to 90 degrees in
// one second, so the tip travels from 2 1 to 0 3.
constexpr std::string_view Lever = R"({"pictureScale": 0.01, "mix": 0.2,
  "bones": [{"name": "arm", "parent": -1, "x": 0, "y": 1, "rotation": 0},
            {"name": "tip", "parent": 0, "x": 2, "y": 0, "rotation": 0}],
  "slots": [{"name": "Collision", "bone": 1, "box": [0, 0, 1, 0.5]}],
  "clips": [{"name": "Swing", "duration": 1, "events": [[0, "Begin"], [0.5, "Hit"]], "slots": [],
             "bones": [{"index": 0, "rotation": [[0, 0, "linear"], [1, 90, "linear"]]}]},
            {"name": "Rest", "duration": 1, "events": [], "slots": [], "bones": []}]})";

struct SkeletonTest : testing::Test {
  SkeletonTest() {
    view.SetClock(SkeletonView::Clock::Manual);
    view.SetData(&data);
    view.State().OnEvent.Subscribe(&engine, [this](TrackEntry&, const SkeletonEvent& event) { Hear(event.name); });
    view.State().OnComplete.Subscribe(&engine, [this] { Hear("Done"); });
  }
  void Hear(const std::string& what) {
    heard += what + " ";
    // The action is taken out before it is called, so a nested "Hit" cannot run it again. Tests
    // that set none call an empty Action here, which must do nothing.
    if (what == "Hit") std::exchange(onHit, {})();
  }
  std::string Heard() { return std::exchange(heard, {}); }

  // Declared before the engine and so destroyed after it, because the view is given a pointer to
  // this data.
  const SkeletonData data = SkeletonData::FromJson(*Json::Parse(Lever));
  Testing::HeadlessEngine engine;
  SkeletonGraphic& view = engine.Scene().CreateChild().AddComponent<SkeletonGraphic>();
  std::string heard;
  Action<> onHit;
};

TEST_F(SkeletonTest, RaisesEachCueOnceInTheAdvanceThatReachesIt) {
  view.Play("Swing", true);
  view.Advance(0);
  // A second advance by zero stands on the same moment and must not raise "Begin" again.
  view.Advance(0);
  EXPECT_EQ(Heard(), "Begin ");
  // These 24 steps reach 0.48, just short of the event at 0.5; the next one reaches it.
  for (int step = 0; step < 24; ++step) view.Advance(0.02f);
  EXPECT_EQ(Heard(), "");
  view.Advance(0.02f);
  EXPECT_EQ(Heard(), "Hit ");
  view.SetTimeScale(2);
  view.Advance(0.8f);
  // At double speed 0.8 seconds count as 1.6, which takes the track from 0.5 to 2.1. It passes the
  // ends at 1 and 2 and the "Hit" at 1.5, and each end is reported before the next pass begins.
  EXPECT_EQ(Heard(), "Done Begin Hit Done Begin ");

  TrackEntry* once = view.Play("Swing", false);
  view.Advance(2);
  // A step that is not a number must be ignored, since adding it would spoil the track time for
  // good. The time stays at 4, well past the clip's length of 1.
  view.Advance(std::nanf(""));
  EXPECT_EQ(Heard(), "Begin Hit Done ");
  EXPECT_FLOAT_EQ(once->TrackTime(), 4);
}

TEST_F(SkeletonTest, AListenerMayPullTheClipFromUnderAnAdvance) {
  // Left alone, an advance of 1.75 gives "Begin Hit Done Begin Hit". An action that replaces or
  // removes the entry, or switches the node off, must cut off the rest, while a nested advance by
  // zero must leave it complete.
  const std::pair<Action<>, std::string> cases[] = {
      {[&] { view.Play("Rest", false); }, "Begin Hit "},
      {[&] { view.Play("Swing", true), view.Advance(0); }, "Begin Hit Begin "},
      {[&] { view.State().ClearTracks(); }, "Begin Hit "},
      {[&] { view.SetData(&data); }, "Begin Hit "},
      {[&] { view.Advance(0); }, "Begin Hit Done Begin Hit "},
      {[&] { view.GetNode().SetActive(false); }, "Begin Hit "},
  };
  // The case that deactivates the node has to stay last, because nothing in the loop switches it
  // on again.
  for (const auto& [action, expected] : cases) {
    onHit = action;
    view.Play("Swing", true);
    view.Advance(1.75f);
    EXPECT_EQ(Heard(), expected);
  }
  // Out of its pool again, it owes nothing from before.
  view.GetNode().SetActive(true);
  view.Advance(0.1f);
  EXPECT_EQ(Heard(), "");
}

TEST_F(SkeletonTest, AnEntryEndsWithItsListenersWhenReplaced) {
  const Handle<TrackEntry> first = view.Play("Rest", false);
  first->OnComplete.Subscribe(&engine, [this] { Hear("First"); });
  view.State().OnEnd.Subscribe(&engine, [this](TrackEntry& entry) { Hear("End" + entry.Name()); });
  view.Play("Rest", false);
  view.Advance(1);
  // The first entry ends without completing, so its own listener stays silent. "Done" comes from
  // the second entry, through the listener on the whole state.
  EXPECT_EQ(Heard(), "EndRest Done ");
  EXPECT_FALSE(first);

  // An unknown clip name is reported as a defect. This lets the test provoke one and then count
  // it.
  engine.allowsDefects = true;
  EXPECT_EQ(view.Play("Dance", true), nullptr);
  EXPECT_EQ(engine.defects.size(), 1u);
}

TEST_F(SkeletonTest, BonesBoxesAndFollowersTrackThePoseThroughAMix) {
  const int tip = view.FindBone("tip");
  view.Play("Swing", false);
  // Past its end a clip that does not loop holds its last pose, so the arm stays at 90 degrees.
  // The turned box swaps its width and height.
  view.Advance(3);
  EXPECT_NEAR((view.BonePosition(tip) - Vec2{0, 3}).Length(), 0, 1e-5);
  EXPECT_NEAR((view.Box("Collision")->Size() - Vec2{0.5f, 1}).Length(), 0, 1e-5);
  EXPECT_FALSE(view.Box("Missing"));

  view.GetNode().SetScale(2);
  Node& gauge = engine.Scene().CreateChild();
  gauge.AddComponent<BoneFollower>().Follow(&view, "tip");
  // The tip's height of 3 is divided by the picture scale of 0.01 and doubled by the node's scale,
  // which gives 600.
  EXPECT_NEAR((gauge.Position() - Vec2{0, 600}).Length(), 0, 1e-2);

  view.Play("Rest", true);
  view.Advance(0.1f);
  // The mix lasts 0.2 seconds, so after 0.1 the rotation is halfway between 90 and 0.
  EXPECT_NEAR(view.BoneTransform(tip).Rotation(), 45, 1e-3);
  view.Advance(0.1f);
  // The follower catches up during a frame and not in Advance, so one must pass before its place
  // is read.
  engine.Step();
  EXPECT_NEAR((gauge.Position() - Vec2{400, 200}).Length(), 0, 1e-2);
  view.GetNode().Destroy();
  // The follower has outlived its target here, and further frames must cope with that.
  engine.Step(2);
}

TEST_F(SkeletonTest, RejectsDataThatCouldNotBePlayed) {
  // Each pair spoils one spot of the valid text: a bone that is its own parent, a slot on a bone
  // that does not exist, a clip without length, a negative index and an unknown ease.
  const std::pair<std::string, std::string> faults[] = {{R"("parent": 0)", R"("parent": 1)"},
                                                        {R"("bone": 1)", R"("bone": 2)"},
                                                        {R"("duration": 1)", R"("duration": 0)"},
                                                        {R"("index": 0)", R"("index": -1)"},
                                                        {"linear", "wobble"}};
  for (const auto& [good, bad] : faults) {
    std::string text(Lever);
    text.replace(text.find(good), good.size(), bad);
    EXPECT_THROW(SkeletonData::FromJson(*Json::Parse(text)), JsonError) << bad;
  }
}

TEST_F(SkeletonTest, AnOverrideWinsOverTheClipsKeysUntilTakenOff) {
  view.SetData(Testing::HeroSkeleton());
  view.GetNode().SetWorldPosition({320, 500});
  view.Play("Run", true);
  const auto corners = [&] { return engine.runtime.Draw().Vertices().size(); };
  const std::size_t plain = corners();
  view.SetAttachment("swoosh", Assets::I().GetSprite("Ui/Disc"));
  // One attachment adds one quad of four vertices. No time passes between the counts, so the
  // difference comes from the override alone.
  EXPECT_EQ(corners(), plain + 4);
  view.SetAttachment("swoosh", nullptr);
  EXPECT_EQ(corners(), plain);
}

}  // namespace
}  // namespace Engine
