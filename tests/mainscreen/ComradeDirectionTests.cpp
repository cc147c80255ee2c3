/*
 * Plays the scenes in which a comrade joins or evolves, from the opening through the resting state
 * to the closing tap. Both tests share two helpers: one taps during the opening and waits for
 * Stay, the other taps to close and checks that the state is None. The callbacks append words to a
 * string, so a missing, repeated or misplaced call shows in the text. The figure's skeleton data
 * is compared with the comrade's to tell which form is on screen.
 */
#include "data/assets/ResourceManager.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/summon/comrades/ComradeEvolutionAnimation.h"
#include "mainscreen/summon/comrades/GetComradeAnimation.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

using State = ComradeDirection::AnimationType;

/// The parameter tells whether the player has reincarnated, and so may skip.
class ComradeDirectionTest : public Testing::PlayerFixture, public testing::WithParamInterface<bool> {
 protected:
  // The skeleton has to be requested before StartLoad, and the wait gives it time to arrive,
  // because the tests read SkeletonEntry() straight away.
  ComradeDirectionTest() {
    Boot();
    comrade = player->ComradeStatusController().GetComrade(GetParam() ? ComradeType::Comrade12 : ComradeType::Comrade2);
    comrade->Open();
    comrade->LoadSkeletonIconData();
    Director::I().Resource().StartLoad();
    engine.Wait(0.5);
  }

  // The tap comes 0.3 seconds into the opening. With the parameter true it jumps straight to Stay;
  // otherwise the opening must run on as Start. The ASSERT leaves only this helper when it fails,
  // so the calling test carries on.
  void TapThroughOpening(const ComradeDirection& direction, const std::string& shot) {
    engine.Wait(0.3);
    Tap("button");
    EXPECT_EQ(direction.State(), GetParam() ? State::Stay : State::Start);
    engine.Wait(0.9);
    if (!GetParam()) Shot(shot + "-opening");
    ASSERT_TRUE(engine.WaitUntil([&] { return direction.State() == State::Stay; }));
    Shot(shot + (GetParam() ? "-skipped" : ""));
  }
  // The second tap hits the button while the scene is already closing. It must not close the scene
  // twice, which the tests see from the number of words in calls.
  void TapToClose(const ComradeDirection& direction) {
    Tap("button");
    engine.Tap(*Visible("button"));
    engine.Wait(1);
    EXPECT_EQ(direction.State(), State::None);
    EXPECT_FALSE(Visible("button"));
  }
  // Dereferences without a check, so call it only while the figure is on screen.
  static SkeletonGraphic& Figure() { return *Visible("comradeAnimation")->GetComponent<SkeletonGraphic>(); }

  ComradeStatusData* comrade = nullptr;
  std::string calls;
};

TEST_P(ComradeDirectionTest, AComradeJoins) {
  auto& direction = Place<GetComradeAnimation>("GetComradeAnimation");
  direction.Initialize(GetParam());
  // The second round runs on the same instance, so the scene has to reset itself completely after
  // closing.
  for (int times = 0; times < 2; ++times) {
    direction.StartComradeAnimation(*comrade, [this] { calls += "close "; });
    TapThroughOpening(direction, "join");
    EXPECT_TRUE(Shows(comrade->Name()) && Visible("sparkles") && Visible("lightAnimation"));
    engine.Wait(1.5);
    EXPECT_EQ(Figure().Data(), comrade->SkeletonEntry());
    EXPECT_EQ(Figure().State().Current()->Name(), "Wait");
    TapToClose(direction);
  }
  EXPECT_EQ(calls, "close close ");
}

TEST_P(ComradeDirectionTest, TheOldFormBecomesTheNew) {
  auto& direction = Place<ComradeEvolutionAnimation>("ComradeEvolutionAnimation");
  direction.Initialize(GetParam());
  // Taken before Evolution(), because SkeletonEntry() returns the new form afterwards.
  const SkeletonData* oldForm = comrade->SkeletonEntry();
  comrade->Evolution();
  Director::I().Resource().StartLoad();
  direction.StartComradeAnimation(*comrade, [this] { calls += "end "; }, [this] { calls += "close"; });
  ASSERT_TRUE(engine.WaitUntil([] { return Visible("button"); }));
  // The comrade's data has already evolved, but the scene still opens with the old form and
  // changes it by the time Stay is reached.
  EXPECT_EQ(Figure().Data(), oldForm);
  TapThroughOpening(direction, "evolution");
  EXPECT_NE(Figure().Data(), oldForm);
  EXPECT_EQ(Figure().Data(), comrade->SkeletonEntry());
  EXPECT_TRUE(Visible("sunburst") && Visible("evolutionText"));
  TapToClose(direction);
  EXPECT_EQ(calls, "end close");
}

// Bool() supplies false and true, so each of the two tests runs twice.
INSTANTIATE_TEST_SUITE_P(FirstLifeAndLater, ComradeDirectionTest, testing::Bool());

}  // namespace
}  // namespace Vessil::MainGame::UI
