/*
 * Checks shared widgets that keep state over time or take it from one another: notice badges, the
 * toast and the character view. Each test builds its nodes from markup, changes them through their
 * own methods and lets engine time pass before looking at the result.
 */
#include <fmt/format.h>

#include "core/clock/UserCommonManager.h"
#include "data/assets/ResourceManager.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "support/PlayerFixture.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {
namespace {

using WidgetTest = Testing::PlayerFixture;

TEST_F(WidgetTest, ABadgeShowsTheStrongestReasonBelowIt) {
  Show(R"(<NoticeIcon name="top"/><NoticeIcon name="plain" connectIconList="top"/>
          <NoticeIcon name="video" isMovie="true" connectIconList="top"/>)");
  NoticeIcon& top = Get<NoticeIcon>("top");
  const auto picture = [&] { return At("top").GetComponentInChildren<Image>()->GetSprite(); };
  // A lock hides the badge but does not forget its reasons: unlocking shows it again though
  // neither lower badge is set anew.
  top.SetLock(true);
  Get<NoticeIcon>("plain").SetActive(true);
  Get<NoticeIcon>("video").SetActive(true);
  EXPECT_FALSE(Visible("top"));
  top.SetLock(false);
  EXPECT_TRUE(Visible("top"));
  const Sprite* plain = picture();

  Get<NoticeIcon>("plain").SetActive(false);
  engine.Step();
  EXPECT_NE(picture(), plain);
  // With ads skipped a video badge counts as a plain one, so the picture changes back while only
  // the video badge is lit.
  Director::I().UserCommon().SetAdSkip(true);
  EXPECT_EQ(picture(), plain);
  Get<NoticeIcon>("video").SetLock(true);
  EXPECT_FALSE(Visible("top"));

  Get<NoticeIcon>("plain").SetActive(true);
  Get<NoticeIcon>("plain").RemoveConnectIcon(top);
  EXPECT_FALSE(Visible("top")) << "no badge that lights it reports to it any more";
}

TEST_F(WidgetTest, TheToastLeavesThreeSecondsAfterItsLastCall) {
  Boot();
  NoticeDialog& toast = NoticeDialog::For(Screen());
  toast.OpenDialog(NoticeDialogType::GoldLacking);
  engine.Wait(2);
  toast.OpenDialog(NoticeDialogType::GoldLacking);
  // Names another type than the one on show, so it must not close the toast. At 4.8 seconds the
  // toast is still up, because the second call at 2 seconds started its three seconds again.
  toast.CloseDialog(NoticeDialogType::LockContent);
  engine.Wait(2.8);
  EXPECT_TRUE(Shows("Not enough gold"));
  engine.Wait(0.25);

  // It is on its way out.
  toast.OpenDialog("Again");
  engine.Wait(2.8);
  EXPECT_TRUE(Shows("Again"));
  engine.Wait(0.6);
  EXPECT_FALSE(toast.GetNode().IsActiveSelf());
}

TEST_F(WidgetTest, AHintStandsClearOfWhatItSpeaksOf) {
  Boot();
  Show(R"(<Image name="slots" at="0 60" size="600 100"/>)");
  NoticeDialog& toast = NoticeDialog::For(Screen());
  toast.OpenAbove(Get<Image>("slots").GetNode(), NoticeDialogType::AddTraining);
  engine.Wait(0.5);
  EXPECT_FALSE(toast.GetNode().FindDescendant("bar")->WorldRect().Overlaps(Get<Image>("slots").GetNode().WorldRect()));
}

TEST_F(WidgetTest, EveryCatStandsOnItsShadowOnceItsOffsetIsAdded) {
  using enum CharacterSkeletonGraphic::AnimationType;
  Boot();
  Show(R"(<Image color="#BEDBEF"/><Character name="cat$n" repeat="13" at="-240 -540" step="0 80" scale="0.45"/>)");
  // The thirteenth view is given no comrade and so keeps the hero's skeleton.
  EXPECT_EQ(Get<CharacterSkeletonGraphic>("cat13").SkeletonGraphic().Data(),
            Director::I().Resource().GetHeroSkeleton());
  for (int id = 1; id <= 12; ++id) {
    auto& view = Get<CharacterSkeletonGraphic>(fmt::format("cat{}", id));
    view.SetComradeStatusData(player->ComradeStatusController().GetComrade(id), Wait);
    SkeletonGraphic& skeleton = view.SkeletonGraphic();
    // The skeleton is not there at once, and the bone lookup below needs it.
    ASSERT_TRUE(engine.WaitUntil([&] { return skeleton.Data() != nullptr; })) << id;
    const float feet = skeleton.BonePosition(skeleton.FindBone("Main")).y * skeleton.UnitSize();
    EXPECT_NEAR(feet + CharacterSkeletonGraphic::GetPositionOffset(id).y, 0, 1) << id;

    int laps = 0;
    // Replaced before it can finish, so its callback must stay silent. Had it run, laps would be
    // 10 or 11 instead of 1.
    view.SetAnimation(Wait, false, [&](TrackEntry&) { laps += 10; });
    view.SetAnimation(Attack, false, [&](TrackEntry&) { ++laps; });
    engine.Wait(2);
    EXPECT_EQ(laps, 1) << id;
  }
}

}  // namespace
}  // namespace Vessil::MainGame::UI
