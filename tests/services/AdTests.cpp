/*
 * Plays rewarded videos and the offerwall on the desktop platform as a user would, by tapping,
 * waiting and going back. Faults set on the ad network, the offerwall or the file system decide
 * how a flow ends. The tests then look at the dialog, the sound, the tracking file and the
 * rewards. Two counters keep the manager's completion event apart from the button's own reward,
 * since one can happen without the other.
 */
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "engine/audio/Audio.h"
#include "engine/files/Preferences.h"
#include "platform/desktop/DesktopPlatform.h"
#include "platform/desktop/sheets/AdCard.h"
#include "services/ads/AdButton.h"
#include "services/ads/AdManager.h"
#include "services/ads/RewardedAdController.h"
#include "support/GameFixture.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil {
namespace {

class Ads : public Testing::GameFixture {
 protected:
  Ads() {
    Ad().OnCompletedAdVideo.Subscribe(&owner, [this] { ++completions; });
    Show(R"(<AdButton name="watch" text="Watch"/>)");
    Get<AdButton>("watch").SetClickReward(AdVideo::SpeedUp, [this] { ++rewards; });
  }

  static AdManager& Ad() { return Director::I().Ad(); }
  static DesktopPlatform& Platform() { return DesktopPlatform::I(); }

  // The platform is chosen before the form is run, and the short wait lets the form appear before
  // its first choice is tapped.
  void Consent(AdPlatform platform = AdPlatform::Admob) {
    Ad().SelectAdPlatform(platform);
    Start(&owner, GdprUtility::LoadAndShowConsentFormIfRequired());
    engine.Wait(0.3);
    Tap("choice1");
  }
  void ExpectEverythingRestored() {
    EXPECT_FALSE(Ad().IsPlayingVideo());
    EXPECT_FALSE(Director::I().Dialog().IsActiveLoadingDialog());
    EXPECT_FALSE(Audio::I().IsSilent());
  }
  // The game must be back to normal while the dialog is still up, not just after it has been
  // closed.
  void ExpectDialog(std::string_view text) {
    EXPECT_TRUE(Shows(text));
    ExpectEverythingRestored();
    Back();
    EXPECT_FALSE(Shows(text));
  }
  // The half second goes past the end of the card, so the tap that closes it counts as watching to
  // the end.
  void WatchToTheEnd() {
    Tap("watch");
    engine.Wait(AdCard::Seconds + 0.5);
    Tap("choice");
  }
  bool Tracked(std::string_view text) {
    // Searches the whole file, so an event from earlier in the same test is found too.
    return engine.files.Read(DesktopTracking::File)->find(text) != std::string::npos;
  }
  static constexpr int Day = UserCommonManager::Day;
  void ConnectOfferwall() {
    Ad().Initialize();
    engine.Step(2);
  }
  /// Does the offer for 25 gems, if it is open, and leaves the wall up.
  void DoOffer() {
    Start(&owner, Ad().RequestOfferwall());
    engine.Wait(0.5);
    // An offer already done shows a mark, and tapping at the work again would be wrong; the method
    // can thus be called whether or not an earlier attempt went through.
    if (!Visible("doneMark")) {
      for (int i = 0; i < 8; ++i) Tap("workButton");
    }
    engine.Wait(0.5);
  }
  /// Answers the sum. Each reward becomes a message, as in the game.
  int Pay() {
    int paid = 0;
    // The sum is read as soon as Start returns, so just the rewards handed over by then are
    // counted.
    Start(&owner, Ad().PayOfferwallReward([&](int reward) {
      paid += reward;
      // The stored list outlives a restart, unlike the sum, and so serves as the lasting tally of
      // payments.
      auto messages = Vessil::Data::DataStore::Message::LoadMessageList();
      messages.emplace_back();
      Vessil::Data::DataStore::Message::SaveMessageList(messages);
    }));
    return paid;
  }

  Object owner;
  int completions = 0, rewards = 0;
};

TEST_F(Ads, OnlyAVideoSeenToTheEndRewards) {
  Consent(AdPlatform::AppLovinMAX);
  Tap("watch");
  // One second short of the end, so going back now gives up the reward.
  engine.Wait(AdCard::Seconds - 1);
  EXPECT_TRUE(Audio::I().IsSilent());
  EXPECT_TRUE(Ad().IsPlayingVideo());
  Back();
  ExpectDialog("closed early");
  EXPECT_EQ(completions + rewards, 0);
  EXPECT_FALSE(Tracked("advt13"));

  WatchToTheEnd();
  EXPECT_EQ(completions, 1);
  EXPECT_EQ(rewards, 1);
  EXPECT_TRUE(Tracked("advt13"));
  // The mediation platform chosen at the start must show in the tracked event.
  EXPECT_TRUE(Tracked(R"("adSource":"mediation")"));
  ExpectEverythingRestored();
}

TEST_F(Ads, EveryNetworkFaultEndsInTheNotReadyDialogAndTheNextTryWorks) {
  using enum DesktopAdNetwork::Fault;
  Consent();
  for (const auto fault : {NoFill, Silent, Expired, DisplayError}) {
    Platform().directAds.fault = fault;
    Ad().SelectAdPlatform(AdPlatform::Admob);
    Tap("watch");
    // A silent network never reports back, so the manager's own patience has to run out first; the
    // other faults are reported quickly.
    engine.Wait(fault == Silent ? AdManager::LoadPatience + 1 : 0.5);
    ExpectDialog("No video is ready");
    // Reading and resetting in one step lets each round count from zero.
    EXPECT_EQ(std::exchange(rewards, 0), 0);

    Platform().directAds.fault = None;
    // No new consent and no new choice of platform: the next tap must recover by itself.
    WatchToTheEnd();
    EXPECT_EQ(std::exchange(rewards, 0), 1);
  }
}

TEST_F(Ads, ADismissedQuestionComesAgainWithTheNextVideoAndAnAnswerIsRemembered) {
  Ad().SelectAdPlatform(AdPlatform::Admob);
  Start(&owner, GdprUtility::LoadAndShowConsentFormIfRequired());
  Back();
  EXPECT_FALSE(Shows("Your privacy"));
  Tap("watch");
  // Going back is no answer, so the question returns when a video needs it, and dismissing it
  // again means no video.
  EXPECT_TRUE(Shows("Your privacy"));
  Back();
  ExpectDialog("No video is ready");

  Tap("watch");
  // The other choice lets the video play and reward just as well.
  Tap("choice2");
  engine.Wait(AdCard::Seconds + 0.5);
  Tap("choice");
  EXPECT_EQ(rewards, 1);

  // The answer must come from storage, as the restart forgets what was in memory.
  Quit();
  Launch();
  Start(&owner, GdprUtility::LoadAndShowConsentFormIfRequired());
  EXPECT_FALSE(Visible("choice1"));
}

TEST_F(Ads, AnAnswerInTheOptionsLetsVideosBegin) {
  Ad().SelectAdPlatform(AdPlatform::Admob);
  GdprUtility::ShowPrivacyOptionsForm();
  engine.Wait(0.3);
  Tap("choice1");
  WatchToTheEnd();
  EXPECT_EQ(rewards, 1);
}

TEST_F(Ads, TheFlowOutlivesItsButtonAndANewPlatformChoice) {
  Consent();
  Tap("watch");
  // The video is running when its button goes and the platform changes. The flow must belong to
  // neither, or sound and loading state would never be restored.
  At("watch").Destroy();
  Ad().SelectAdPlatform(AdPlatform::AppLovinMAX);
  engine.Wait(AdCard::Seconds + 0.5);
  Tap("choice");
  EXPECT_EQ(completions, 1);
  ExpectEverythingRestored();
}

TEST_F(Ads, WaivedVideosRewardAtOnceAndCountOnlyWithThePass) {
  struct Case {
    // A waived video shows the free label, whereas a button that is no ad shows neither label.
    bool isAd, isIgnored, hasPass, showsFree;
    // The pass makes a waived video count as completed: ignoring the ad without the pass gives 0,
    // while the pass gives 1 with or without ignoring.
    int completions;
  };
  for (const Case& each : {Case{false, false, true, false, 0}, Case{true, true, false, true, 0},
                           Case{true, true, true, true, 1}, Case{true, false, true, true, 1}}) {
    Get<AdButton>("watch").SetAd(each.isAd);
    Get<AdButton>("watch").SetAdIgnore(each.isIgnored);
    Director::I().UserCommon().SetAdSkip(each.hasPass);
    // A button that carries a click reward refuses a plain click handler, whatever the case.
    EXPECT_THROW(Get<AdButton>("watch").SetClick({}), std::logic_error);
    EXPECT_FALSE(Visible("adObject"));
    EXPECT_EQ(Visible("freeObject") != nullptr, each.showsFree);
    Tap("watch");
    EXPECT_EQ(std::exchange(rewards, 0), 1);
    EXPECT_EQ(std::exchange(completions, 0), each.completions);
  }
  // The last case left the button as an ad that isn't ignored, so without the pass the ad label
  // must return.
  Director::I().UserCommon().SetAdSkip(false);
  EXPECT_TRUE(Visible("adObject"));
  EXPECT_FALSE(Tracked("advt13"));
}

TEST_F(Ads, ARewardThatTrailsTheCloseCountsAndTheAdIsUsedUp) {
  struct LateNetwork : DesktopAdNetwork {
    LateNetwork() : DesktopAdNetwork("late") {}
    // Reports the close at once and the reward on a later frame, so a controller that decided at
    // the close would miss it.
    void Show(const std::string&, Listener listener) override {
      listener.onClosed();
      World::I().OnFrameStart.Subscribe(this, listener.onEarned);
    }
  } network;
  const AdNetworks networks(network, network);
  RewardedAdController controller(AdPlatform::Admob);
  engine.Step(2);
  std::vector<RewardedAdStatus> outcomes;
  // The lambda takes parameters instead of captures because the closure is gone once this
  // statement ends, while the coroutine keeps copies of its parameters.
  Start(&controller, [](RewardedAdController* ad, std::vector<RewardedAdStatus>* out) -> Task<> {
    co_await ad->Request("unit");
    // One request and two shows: the first uses the ad up, so the second finds nothing ready.
    for (int i = 0; i < 2; ++i) out->push_back(co_await ad->Show());
  }(&controller, &outcomes));
  engine.Step(5);
  EXPECT_EQ(outcomes, (std::vector{RewardedAdStatus::Earned, RewardedAdStatus::NotReady}));
}

TEST_F(Ads, AnOfferDoneOnAFullDiskIsToldAndCanBeDoneAgain) {
  ConnectOfferwall();
  // Fails from the very first file operation, so the finished offer can't be stored. It must then
  // not be paid, and has to stay open for a second try.
  engine.files.FailAfter(0, FaultyFileSystem::Fault::FullDisk);
  DoOffer();
  ExpectDialog("free some storage space");
  EXPECT_EQ(Pay(), 0);

  engine.files.Recover();
  DoOffer();
  Tap("dismissButton");
  EXPECT_EQ(Pay(), 25);
}

TEST_F(Ads, TheOfferwallPaysEachRewardOnceEvenIfItRefusesTheSpend) {
  ConnectOfferwall();
  Start(&owner, Ad().RequestOfferwall());
  engine.Wait(0.5);
  EXPECT_TRUE(Audio::I().IsSilent());
  EXPECT_TRUE(Ad().IsPlayingVideo()) << "the scene waits for the reward";
  Tap("dismissButton");
  ExpectEverythingRestored();

  // When the spend is refused, the reward is still paid, but once. The second round must give 25
  // and not 50, so the refused amount doesn't come back.
  for (const auto fault : {DesktopOfferwall::Fault::SpendRefused, DesktopOfferwall::Fault::None}) {
    Platform().offerwall.fault = fault;
    DoOffer();
    Tap("dismissButton");
    EXPECT_EQ(Pay(), 25);
    EXPECT_EQ(Pay(), 0);
    Time::I().SetUnixNow(Time::UnixNow() + Day);
  }
}

TEST_F(Ads, AKillAtAnyMomentLeavesAnOffersRewardPaidOnce) {
  engine.allowsDefects = true;
  // A copy, not a reference, so each round can start from the same files.
  const auto files = engine.files.Files();
  using enum FaultyFileSystem::Fault;
  for (const auto fault : {Kill, PowerCut}) {
    std::size_t messages = 0;
    // Moves the fault one file operation later each round. The loop ends with the first round that
    // finishes before the fault strikes, so each operation before that has been hit once.
    for (int operation = 0, isCut = true; isCut; ++operation) {
      SCOPED_TRACE(operation);
      Quit();
      // Put back while the game is shut down, so nothing from the last round is still in memory.
      engine.files.Files() = files;
      Launch();
      ConnectOfferwall();
      engine.files.FailAfter(operation, fault);
      DoOffer();
      // After a kill the wall may be gone, so the button is tapped only if it is there.
      if (Visible("dismissButton")) Tap("dismissButton");
      Pay();
      isCut = engine.files.HasFailed();

      // The second life has working files and must settle what the first left open, without paying
      // twice.
      Quit();
      engine.files.Recover();
      Launch();
      ConnectOfferwall();
      Pay();
      const std::size_t before = std::exchange(messages, Vessil::Data::DataStore::Message::LoadMessageList().size());
      // A fault before the offer is stored gives 0 messages and a later one gives 1. As the fault
      // moves back, the count may rise once but never fall.
      EXPECT_LE(before, messages) << "once the offer is done, it stays so";
      EXPECT_LE(messages, 1u);
    }
    EXPECT_EQ(messages, 1u);
  }
}

TEST_F(Ads, WhatAnEarlierVersionOwesIsPaid) {
  // An amount owed is kept as text under this key. It is paid without a connection to the
  // offerwall, and the second launch shows that the debt was cleared for good.
  Preferences::I().SetString("offerwall_owed_reward", "25");
  EXPECT_EQ(Pay(), 25);
  Quit();
  Launch();
  EXPECT_EQ(Pay(), 0);
}

TEST_F(Ads, AnUnconnectedOrSilentOfferwallEndsInTheErrorDialog) {
  // Never initialized, so the dialog must come at once, with no waiting.
  Start(&owner, Ad().RequestOfferwall());
  ExpectDialog("not ready yet");

  Ad().Initialize();
  engine.Step(2);
  Platform().offerwall.fault = DesktopOfferwall::Fault::Silent;
  Start(&owner, Ad().RequestOfferwall());
  // This time the wall is connected but doesn't answer, so the controller must give up by itself
  // when its patience ends.
  engine.Wait(TapjoyController::RequestPatience + 1);
  ExpectDialog("not ready yet");
}

}  // namespace
}  // namespace Vessil
