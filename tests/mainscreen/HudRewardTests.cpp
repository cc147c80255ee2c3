/*
 * Follows rewards on the main screen from the tap that claims them to the counters that show them:
 * missions, speed-up, cans, parcels, offline time and the login board. The fixture lets gems, gold
 * and matatabi share one flight of icons. Stored amounts are checked right after a claim, whereas
 * the visible counters are given time to catch up. Time is moved on either by running the engine,
 * which plays animations, or by Skip, which jumps over minutes or hours. Most tests use an ad skip
 * in place of a video, and one plays the video through.
 */
#include "core/clock/UserCommonManager.h"
#include "engine/templates/Templates.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/TaskDialogManager.h"
#include "mainscreen/hud/ads/LimitedAdSkipIcon.h"
#include "mainscreen/hud/cans/CanningDialog.h"
#include "mainscreen/hud/delivery/DeliveryItemBox.h"
#include "mainscreen/hud/delivery/DeliveryItemDialog.h"
#include "mainscreen/hud/hero/HeroLevelPanel.h"
#include "mainscreen/hud/hero/UICombatPoint.h"
#include "mainscreen/hud/login/LoginBonusDialog.h"
#include "mainscreen/hud/login/LoginBonusPresenter.h"
#include "mainscreen/hud/mission/MissionButton.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/hud/speed/SpeedUpButton.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "platform/desktop/sheets/AdCard.h"
#include "rules/PlayerControllers.h"
#include "services/ads/AdManager.h"
#include "services/ads/GdprUtility.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr int Minute = UserCommonManager::Minute;

class HudRewards : public Testing::PlayerFixture {
 protected:
  HudRewards() {
    Boot();
    Templates::I().AddSource("Flight", "<FlyingIcons/>");
    auto* flight = &Place<MoveUIIconController>("Flight");
    icons.Initialize({{Define::ItemId(ItemType::Gem), flight},
                      {Define::ItemId(ItemType::Gold), flight},
                      {Define::ItemId(ItemType::Matatabi), flight}},
                     *player);
  }

  // The consent form has to be answered before the button is tapped, or it would stand in the way
  // of the ad. The ad can be closed only after its full length, hence the wait before the last
  // tap. The button must already be on screen.
  void WatchAd(std::string_view button) {
    Director::I().Ad().Initialize();
    Director::I().Ad().SelectAdPlatform(AdPlatform::Admob);
    Start(&listener, GdprUtility::LoadAndShowConsentFormIfRequired());
    engine.Wait(0.3);
    Tap("choice1");
    Tap(button);
    engine.Wait(AdCard::Seconds + 0.5);
    Tap("choice");
    engine.Wait(0.5);
  }
  // Lasts 120 minutes, so a test that skips further than that has to call it again.
  void GiveAdSkip() { Give(static_cast<int>(SpecialStatusType::AdSkip), 120 * Minute); }
  void ExpectCountersCatchUp() {
    engine.Wait(4);
    for (const ItemType type : DeliveryItemBox::ItemTypeList) {
      // The tolerance is a millionth of the amount, because the counter's text is parsed back into
      // a number. For an amount of 0 the two must be equal.
      EXPECT_NEAR(NumeralEx(Item(type).Quantity()).GetValueD(), Count(type), Count(type) * 1e-6);
    }
  }

  ItemStatusIconControllerManager icons;
};

TEST_F(HudRewards, AMissionPaysOnlyOnceItIsComplete) {
  Place<HeroLevelPanel>("HeroLevelPanel").Initialize(player->HeroStatusController());
  Place<UICombatPoint>("UICombatPoint").Initialize(*player);
  Place<MissionButton>("MissionButton").Initialize(*player, icons);
  MissionDataController& mission = player->MissionDataController();
  const auto reward = ItemType{mission.ItemId()};
  // Worked out before the first tap, so a payment for the unfinished mission would show in the
  // final comparison as well.
  const double expected = Count(reward) + mission.ItemCount();
  Tap("claimButton");
  EXPECT_EQ(mission.MissionNumber(), 1);
  Shot("mission");

  // The update below only suits this type of mission, so the test stops here if the first mission
  // is of another.
  ASSERT_EQ(mission.MissionType(), MissionType::EnemyClash);
  const NumeralEx before = player->CombatPoint().Value();
  player->HeroStatusController().GetLevelUpData(HeroStatusType::Attack).LevelUp();
  mission.ValueUpdate(1000);
  engine.Wait(0.5);
  EXPECT_TRUE(Shows("+" + (player->CombatPoint().Value() - before).ToString()));
  Shot("mission-complete");
  Tap("claimButton");
  EXPECT_TRUE(Shows("2."));
  // Checked without waiting, because the amount is booked at the tap while the icons are still
  // flying.
  EXPECT_EQ(Count(reward), expected);
  ExpectCountersCatchUp();
}

TEST_F(HudRewards, OneVideoBuysAPeriodOfFreeSwitching) {
  UserStatusManager& user = player->UserStatusManager();
  Place<SpeedUpButton>("SpeedUpButton").Initialize(user);
  Place<LimitedAdSkipIcon>("LimitedAdSkipIcon").SetData(*user.GetData(SpecialStatusType::AdSkip));
  WatchAd("speedButton");
  Shot("speed-up");
  EXPECT_TRUE(user.IsSpeedUp() && Visible("remainingTimeText") && Shows("Faster for 20 Min!"));
  // Switching off and on again must keep the end time: the period runs on while the boost is off,
  // and no second video is asked for.
  const auto end = user.SpeedUpEndTime();
  Tap("speedButton");
  EXPECT_TRUE(Shows("OFF"));
  Tap("speedButton");
  EXPECT_TRUE(user.IsSpeedUp());
  EXPECT_EQ(user.SpeedUpEndTime(), end);

  Skip(20 * Minute);
  engine.Wait(2);
  EXPECT_TRUE(Shows("OFF") && Visible("adObject"));
  Shot("speed-off");
  // With the ad skip, the button turns the boost on directly, with no video and no message about
  // 20 minutes.
  GiveAdSkip();
  Tap("speedButton");
  EXPECT_TRUE(Shows("ON") && Visible("timeText"));
  EXPECT_FALSE(Shows("Faster for 20 Min!"));
  // One minute more than the 120 of the ad skip, so its remaining time disappears.
  Skip(121 * Minute);
  EXPECT_FALSE(Visible("timeText"));
}

TEST_F(HudRewards, ACanRunsCountsDownAndRenewsWithTheBoost) {
  auto& dialog = Place<CanningDialog>("CanningDialog");
  dialog.Initialize(player->CanningController(), player->BastetBenefitsController(), player->UserStatusManager());
  const CanningData& can = player->CanningController().GetCanningData(CanningType::GoldMatatabiUp);
  dialog.OpenDialog();
  // A free use must be left, as the tap below is expected to start the can without a video.
  ASSERT_GT(can.FreeCount(), 0);
  Tap("adButton");
  EXPECT_TRUE(can.IsValidity() && Visible("nowBuffTimeText"));
  engine.Wait(0.25);
  Shot("cans");

  // A can lasts 20 minutes, so this goes just past its end.
  Skip(20 * Minute + 1);
  engine.Wait(1);
  EXPECT_FALSE(Visible("nowBuffTimeText"));

  Give(static_cast<int>(SpecialStatusType::CanningAutoUpdate), 120 * Minute);
  // Again goes past the length of one can, but this time with the boost active, so a can must be
  // running and the ad button must be gone.
  Skip(20 * Minute + 1);
  engine.Wait(1);
  EXPECT_TRUE(Visible("autoUpdateObject") && Visible("nowBuffTimeText"));
  EXPECT_FALSE(Visible("adButton"));
  EXPECT_TRUE(Shows("110%")) << "the second can reaches the next level";
}

TEST_F(HudRewards, AParcelFallsOnUntilItIsClaimedAndPaysOnce) {
  auto& box = Place<DeliveryItemBox>("DeliveryItemBox");
  auto& dialog = Place<DeliveryItemDialog>("DeliveryItemDialog");
  ItemType kind{};
  double before = 0, amount = 0;
  bool isBattle = true;
  box.Initialize(player->StageDataController(), Reference<bool>([&] { return isBattle; }),
                 [&](ItemType type, NumeralEx count) {
                   // The stock is noted when the parcel is tapped, before anything is paid. The
                   // second tap notes it again.
                   kind = type, before = Count(type), amount = count.GetValueD();
                   dialog.OpenDialog(type, count);
                 });
  // A claim resets the box through this callback, which is what makes the parcel disappear.
  dialog.Initialize(icons, player->ItemStatusController(), [&] { box.ResetTime(); });
  engine.Wait(59);
  EXPECT_FALSE(Visible("parcel"));
  // No parcel may come in the first 59 seconds, and one has to come within the next 22, so by 81
  // seconds at the latest.
  ASSERT_TRUE(engine.WaitUntil([] { return Visible("parcel") != nullptr; }, 22));
  engine.Wait(12);
  Shot("parcel");
  // A minute outside battle must not use up the parcel, which is tapped after the battle resumes.
  isBattle = false;
  engine.Wait(60);
  isBattle = true;

  Tap("parcel");
  engine.Wait(1.2);
  Shot("delivery");
  Tap("closeButton");
  Settle();
  // Closing without a claim pays nothing and leaves the parcel in place for another tap.
  EXPECT_EQ(Count(kind), before);

  GiveAdSkip();
  Tap("parcel");
  engine.Wait(1.2);
  // With the ad skip, leaving by the back key pays out. The direct CloseDialog() after it must not
  // pay a second time.
  Back();
  dialog.CloseDialog();
  EXPECT_GT(amount, 0);
  EXPECT_NEAR(Count(kind), before + amount, amount * 1e-6);
  EXPECT_FALSE(Visible("parcel"));
  ExpectCountersCatchUp();
}

TEST_F(HudRewards, AMissedParcelIsFollowedByOthersEachWorthItsOwnYield) {
  const OfflineRewardData yield = player->StageDataController().GetOfflineRewardData();
  // With equal yields, a mix-up of the two items would go unnoticed.
  ASSERT_NE(yield.Gold, yield.Matatabi);
  std::map<ItemType, double> worth;
  Place<DeliveryItemBox>("DeliveryItemBox")
      .Initialize(player->StageDataController(), Reference<bool>([] { return true; }),
                  [&](ItemType type, const NumeralEx& count) { worth[type] = count.GetValueD(); });
  // The kind of each parcel is not known beforehand, so this goes on until all three kinds have
  // come, with 20 parcels as the limit. A kind that never came would be read as 0 below.
  for (int parcels = 0; parcels < 20 && worth.size() < 3; ++parcels) {
    ASSERT_TRUE(engine.WaitUntil([] { return Visible("parcel") != nullptr; }, 90));
    engine.Wait(12);
    Tap("parcel");
    // This callback opens no dialog and resets nothing, so the tapped parcel has to leave the
    // screen by itself before the next one can come.
    ASSERT_TRUE(engine.WaitUntil([] { return !Visible("parcel"); }, 60));
  }
  // A parcel is worth 180 minutes of the offline yield of its own item.
  EXPECT_NEAR(worth[ItemType::Gold], (yield.Gold * 180).GetValueD(), worth[ItemType::Gold] * 1e-6);
  EXPECT_NEAR(worth[ItemType::Matatabi], (yield.Matatabi * 180).GetValueD(), worth[ItemType::Matatabi] * 1e-6);
}

TEST_F(HudRewards, TheOfflineRewardPaysForTheTimeAwayAndLeadsToTheAdOffer) {
  auto& dialog = *Templates::I().Instantiate("OfflineReward", Screen()).GetComponentInChildren<OfflineRewardDialog>();
  dialog.Initialize(*player, icons);
  player->MissionDataController().SetMissionNumber(100);
  player->OfflineRewardController().GetOfflineReward(1);
  const double perMinute = player->StageDataController().GetOfflineRewardData().Gold.GetValueD();
  const double before = Count(ItemType::Gold);
  // Four minutes away are too few for a reward, so the dialog stays closed.
  Skip(4 * Minute);
  dialog.OpenDialog();
  EXPECT_FALSE(dialog.IsActive());

  // Adds up the copies of all weapons and armour, as the draw decides which of them a reward lands
  // on.
  const auto copies = [this] {
    int count = 0;
    for (const LevelUpItemStatusController* family : std::initializer_list<LevelUpItemStatusController*>{
             &player->WeaponStatusController(), &player->ArmorStatusController()}) {
      for (const auto* item : family->LevelUpItemStatusDataList()) count += item->TotalQuantity();
    }
    return count;
  };
  const int held = copies();
  player->OfflineRewardController().SetRewardRate(1, 1, 5);
  // Twelve hours are 720 minutes, but the reward stops at 600. The items follow the same limit,
  // plus the 5 set just above.
  Skip(12 * 60 * Minute);
  dialog.OpenDialog();
  Settle();
  Shot("offline");
  Tap("getRewardButton");
  EXPECT_EQ(copies(), held + player->StageDataController().GetOfflineRewardData().ItemCount * 600 + 5);
  EXPECT_NEAR(Count(ItemType::Gold), before + perMinute * 600, 0.01);
  EXPECT_NE(player->OfflineRewardController().OfflineRewardSeed(), 1) << "the next draw is another";
  Settle();
  Shot("offline-ad");
  GiveAdSkip();
  const int adSeed = player->OfflineRewardController().AdOfflineRewardSeed();
  // Closing the ad offer with the ad skip active pays another 300 minutes, which brings the total
  // to 900.
  Tap("closeButton");
  Settle();
  EXPECT_NEAR(Count(ItemType::Gold), before + perMinute * 900, 0.01);
  EXPECT_NE(player->OfflineRewardController().AdOfflineRewardSeed(), adSeed);
  EXPECT_FALSE(dialog.IsActive());
  ExpectCountersCatchUp();

  // Claimed from the open dialog, the ad reward starts its countdown there and then.
  Skip(61 * Minute);
  dialog.OpenDialog();
  Tap("adRewardDialogButton");
  Tap("adGetRewardButton");
  // The countdown lasts an hour. A little over 10 minutes have gone, so 49 and some remain.
  Skip(10 * Minute + 30);
  EXPECT_TRUE(Shows("49:"));
  engine.Wait(4);
  Shot("offline-waiting");

  // An open dialog goes on counting, up to the same limit.
  for (const int minutes : {71 + 180, 600}) {
    const double held = Count(ItemType::Gold);
    Skip((minutes == 600 ? 11 * 60 : 180) * Minute);
    EXPECT_TRUE(Shows(std::to_string(minutes)));
    Tap("getRewardButton");
    EXPECT_NEAR(Count(ItemType::Gold), held + perMinute * minutes, 0.01);
    Tap("closeButton");
    Skip(10 * Minute);
    // Opened again at the end of each round, so the dialog is also open for the claims that follow
    // the loop.
    dialog.OpenDialog();
  }

  // A video reward that falls due in the open dialog is another than the last.
  std::set<int> seeds;
  for (int claim = 0; claim < 2; ++claim) {
    // Eleven hours outlast both the countdown and the earlier ad skip, so the skip is given anew
    // in each round.
    Skip(11 * 60 * Minute);
    GiveAdSkip();
    Tap("adRewardDialogButton");
    Tap("adGetRewardButton");
    seeds.insert(player->OfflineRewardController().AdOfflineRewardSeed());
  }
  EXPECT_EQ(seeds.size(), 2);
}

TEST_F(HudRewards, TheLoginBoardStampsTodayBeforeItCanBeClosed) {
  UserStatusManager& user = player->UserStatusManager();
  auto& board = Place<LoginBonusDialog>("LoginBonusDialog");
  auto& rewards = Place<ItemRewardDialog>("ItemRewardDialog");
  rewards.Initialize(*player);
  board.Initialize(*player, rewards);
  auto& bar = Place<ChannelButtonManager>("ChannelBar");
  // The queue opens dialogs only on the home channel, so the type is set directly; the bar is not
  // otherwise initialized.
  bar.SetChannelType(ChannelType::LevelUpStatus);
  TaskDialogManager queue;
  queue.Initialize(bar, player->TutorialDataController(), Screen(), Reference<bool>([] { return true; }));
  queue.AddDialog(DialogType::LoginBonus, board);
  LoginBonusPresenter presenter(queue);

  const double gems = Count(ItemType::Gem);
  user.PossibleReceaveLoginBonus();
  const TaskHandle check = Start(&listener, user.CheckLoginBonus(player.get(), &presenter));
  // Nothing subscribes this queue to the frames, so it is updated by hand once the check has asked
  // for the board.
  queue.Update();
  // The gems are booked before the stamp is shown, so they do not depend on the animation.
  EXPECT_GT(Count(ItemType::Gem), gems);
  engine.Wait(0.5);
  EXPECT_FALSE(Visible("closeButton") || Visible("stamp"));
  engine.Wait(2.5);
  EXPECT_TRUE(Visible("stamp") && rewards.GetNode().IsActiveSelf());
  // The back key closes the reward dialog in front. The check goes on running until the board
  // itself is closed.
  Back();
  Settle();
  Shot("login");
  EXPECT_TRUE(check.IsRunning());
  Tap("closeButton");
  Settle();
  EXPECT_FALSE(check.IsRunning());

  // Opened with false, the board shows today's stamp and the close button without the stamping
  // scene.
  board.OpenDialog(false, {});
  Settle();
  EXPECT_TRUE(Visible("stamp") && Visible("closeButton"));
  Back();

  board.OpenDialog(true, {});
  engine.Wait(0.6);
  // The back key during the stamping jumps to its end instead of closing the board.
  Back();
  EXPECT_TRUE(Visible("stamp") && rewards.GetNode().IsActiveSelf()) << "who is in a hurry sees what they won, too";
}

}  // namespace
}  // namespace Vessil::MainGame::UI
