/*
 * Calls the tracking manager and reads back the file in which the desktop tracking writes one JSON
 * event per line. Sent turns those lines into a short string and removes the file, so each
 * expectation covers only what came after the previous one.
 */
#include "platform/desktop/DesktopTracking.h"
#include "services/tracking/TrackingManager.h"
#include "support/GameFixture.h"

namespace Vessil {
namespace {

class Tracking : public Testing::GameFixture {
 protected:
  /// The tokens and event names sent since the last call.
  std::string Sent() {
    // A missing file counts as nothing sent and gives an empty string.
    std::istringstream lines(engine.files.Read(DesktopTracking::File).value_or(""));
    engine.files.Remove(DesktopTracking::File);
    std::string sent;
    for (std::string line; std::getline(lines, line);) {
      const Json event = *Json::Parse(line);
      // Key order fixes word order within an event. In "shop01 USD bought" the event name follows
      // the currency, so it comes from a later line than the token.
      for (const char* key : {"token", "event", "currency", "userId"}) {
        if (const Json* value = event.Find(key)) sent += (sent.empty() ? "" : " ") + value->AsString();
      }
    }
    return sent;
  }

  TrackingManager& tracking = Director::I().Tracking();
};

TEST_F(Tracking, APurchaseSendsTheTokenOfItsEntryOrSale) {
  EXPECT_EQ(Sent(), "launch");
  using enum ShopItemType;
  // The sale number picks the letter: 0 gives sal27a and 2 gives sal29c. It does not matter to
  // ShopGem600, while 3 and -1 leave LegendPack without any event.
  const std::tuple<ShopItemType, int, const char*> cases[] = {{ShopGem600, 5, "shop01 USD bought"},
                                                              {GachaLevelBoostPack, 0, "shop36 USD bought"},
                                                              {UltimatePack, 0, "sal27a USD bought"},
                                                              {SpecialMovePack, 2, "sal29c USD bought"},
                                                              {LegendPack, 3, ""},
                                                              {LegendPack, -1, ""},
                                                              {None, 0, ""}};
  for (const auto& [type, sale, expected] : cases) {
    tracking.TrackEventShopItemType(type, sale, {"$2.99", 2.99, "USD"});
    EXPECT_EQ(Sent(), expected);
  }
}

TEST_F(Tracking, OnlyMilestonesHaveTokensAndDebugSilencesOnlyAnalytics) {
  // Drops the launch event, which would otherwise lead the next string.
  Sent();
  // Level 12 has no token and sends only level_up; 10 and 2000 add hero01 and hero31.
  for (const int level : {12, 10, 2000}) tracking.TrackEventHeroLevel(level);
  EXPECT_EQ(Sent(), "level_up hero01 level_up hero31 level_up");
  // Ranks 0 and 25 lie just outside the range that has tokens, 1 and 24 just inside.
  for (const int rank : {0, 1, 24, 25}) tracking.TrackEventRankingClass(rank);
  tracking.TrackEventAdVideo(AdVideo::None);
  tracking.SetFirebaseUserId();
  tracking.TrackEventReincarnation(3);
  EXPECT_EQ(Sent(), "rank01 rank24 reborn reincarnation");

  // From here the tokens hero02 and reborn still go out, but level_up and reincarnation do not.
  tracking.SetIsDebug(true);
  tracking.TrackEventLogin();
  tracking.TrackEventHeroLevel(20);
  tracking.TrackEventReincarnation(4);
  EXPECT_EQ(Sent(), "hero02 reborn");
}

}  // namespace
}  // namespace Vessil
