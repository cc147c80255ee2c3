/*
 * Follows the director through scene changes, fades and the input cover. Callbacks append to one
 * string, so a single comparison shows which of them ran and in what order. Scenes come from a
 * factory that makes an empty node for whatever name is asked for, so the changes need no scene
 * content.
 */
#include "core/clock/Timer.h"
#include "engine/input/HitTest.h"
#include "engine/widgets/Image.h"
#include "support/GameFixture.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {
namespace {

class SceneChangeTest : public Testing::GameFixture {
 protected:
  SceneChangeTest() {
    World::I().SetSceneFactory([](const std::string& name) { return std::make_unique<Node>(name); });
  }

  const Director& director = Director::I();
  std::string story;
};

TEST_F(SceneChangeTest, NothingOfTheOldSceneSurvivesAndASecondRequestIsDropped) {
  Time::SetScale(3);
  director.Dialog().OpenDialog1("", "Old news", "OK");
  director.Dialog().ShowLoadingDialogManual();
  // The half second below is ample for this timer, so its absence from the story shows that the
  // change cancelled it.
  Timer::WaitTime(0.1f, [this] { story += "timer"; });
  // Reading the scene name inside the callback proves that the new scene is already current when
  // it runs.
  director.Scene().LoadScene(SceneName::Prologue, [this] { story += World::I().SceneName(); });
  director.Scene().LoadScene(SceneName::Splash, [this] { story += "second"; });
  engine.Wait(0.5);
  EXPECT_EQ(story, "Prologue");
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_FALSE(Shows("Old news") || director.Dialog().IsActiveLoadingDialog());
  Back();
  EXPECT_TRUE(Shows("Quit the game?"));
}

TEST_F(SceneChangeTest, HeldSceneWaitsToBeAllowed) {
  const SceneLoadOperation load = director.Scene().AsyncLoadScene(SceneName::GameScene);
  load.SetAllowSceneActivation(false);
  engine.Step(5);
  EXPECT_FALSE(load.IsDone() || director.Scene().CheckScene(SceneName::GameScene));
  load.SetAllowSceneActivation(true);
  engine.Step();
  EXPECT_TRUE(load.IsDone() && director.Scene().CheckScene(SceneName::GameScene));
  // A request made during a change is dropped, so this one succeeds only if the held load has
  // fully ended.
  director.Scene().LoadScene(SceneName::Splash);
  engine.Step();
  EXPECT_TRUE(director.Scene().CheckScene(SceneName::Splash)) << "the change is over";
}

TEST_F(SceneChangeTest, FadesRunInRealTimeAndBothOfAnOverlappingPairCallBack) {
  Time::SetScale(0);
  director.Fade().FadeOut([this] { story += "out "; }, 0.2f, true);
  engine.Wait(0.3);
  EXPECT_EQ(Visible("fadeImage")->GetComponent<Image>()->GetColor().a, 1);
  EXPECT_TRUE(Visible("loadingIcon"));
  // The fade in starts three steps later, before this fade has had time to finish, yet both
  // callbacks run, in the order of the requests.
  director.Fade().FadeOut([this] { story += "again "; });
  engine.Step(3);
  director.Fade().FadeIn([this] { story += "in"; });
  engine.Wait(0.3);
  EXPECT_EQ(story, "out again in");
  EXPECT_FALSE(Visible("fadeImage"));
}

TEST_F(SceneChangeTest, CoverBlocksUntilEveryOwnerHasLetGo) {
  OverlayManager& overlay = director.Overlay();
  const auto isBlocked = [] { return HitTest({300, 300}) != nullptr; };
  overlay.SetEnableCover(this);
  // Asking twice does not count twice: one reset releases this owner. What still blocks after the
  // first step is the one-frame request, held under a different owner.
  overlay.SetEnableCover(this);
  overlay.SetEnableCoverOneFrame(&engine);
  overlay.ResetEnableCover(this);
  engine.Step();
  EXPECT_TRUE(isBlocked());
  engine.Step();
  EXPECT_FALSE(isBlocked());

  // The optional lets the owner die while it still holds the cover, which must then open without a
  // reset.
  std::optional<Object> doomed(std::in_place);
  overlay.SetEnableCover(&*doomed);
  doomed.reset();
  engine.Step();
  EXPECT_FALSE(isBlocked());
}

}  // namespace
}  // namespace Vessil
