/*
 * Turns game events into calls to two services. For the attribution service an event is first
 * mapped to a token, picked by position from a separated list in the build settings, and an event
 * without a token is dropped. The analytics service gets named events with parameters, unless
 * debugging is on or the service is absent. Every attribution event goes through one method that
 * checks for both an empty token and a missing service, so callers need no checks of their own.
 */
#include "services/tracking/TrackingManager.h"

#include <algorithm>
#include <array>

#include "core/BuildSettings.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "engine/base/Log.h"
#include "engine/text/Format.h"
#include "platform/tracking/Analytics.h"
#include "platform/tracking/Attribution.h"

namespace Vessil {

namespace {

// Paired by position with the tokens in `HeroLevelTokens`: 10 takes the first and 2000 the 31st.
// Inserting a level here shifts every later one to another token unless the list of tokens changes
// too.
constexpr std::array HeroLevelMilestones{10,  20,  30,  40,  50,  60,  70,   80,   90,  100, 120,
                                         140, 160, 180, 200, 220, 240, 260,  280,  300, 350, 400,
                                         450, 500, 600, 700, 800, 900, 1000, 1500, 2000};

/// The part of that number, from 1; empty if there is none.
std::string_view Pick(std::string_view list, char separator, int number) {
  if (number < 1) return {};
  // Cuts off one part per round. Part 2 of "a/b/c" leaves "b/c" and so gives "b"; part 4 runs out
  // of separators and gives nothing.
  for (; number > 1; --number) {
    const auto end = list.find(separator);
    if (end == std::string_view::npos) return {};
    list.remove_prefix(end + 1);
  }
  // For the last part no separator is found, and `substr` then takes all that is left.
  return list.substr(0, list.find(separator));
}

std::string_view TokenOf(std::string_view tokens, int number) { return Pick(tokens, ' ', number); }

std::string_view PurchaseToken(ShopItemType type, int saleId) {
  // The enumerator's number is the position in the list, so reordering the enum would move the
  // tokens to other offers.
  const std::string_view entry = TokenOf(BuildSettings::PurchaseTokens, static_cast<int>(type));
  const bool hasTokenPerSale = entry.find('/') != std::string_view::npos;
  // Sale indices count from 0 and parts from 1. An index past the last part gives an empty token,
  // while an entry without a slash serves every sale.
  return hasTokenPerSale ? Pick(entry, '/', saleId + 1) : entry;
}

}  // namespace

// The service is started before the first event is sent to it.
void TrackingManager::Created() {
  Initialize();
  TrackEventFirstStartup();
}

void TrackingManager::Initialize() {
  if (!Attribution::IsNull()) Attribution::I().StartUp(std::string(BuildSettings::AdjustAppToken));
}

void TrackingManager::TrackEventFirstStartup() { TrackEventAdjust(BuildSettings::StartupToken); }

void TrackingManager::TrackEventShopItemType(ShopItemType shopItemType, int saleId, const PurchaseProduct& product) {
  Log::Info(Format("{0} : {1}", product.IsoCurrencyCode, product.Price));
  const std::string_view token = PurchaseToken(shopItemType, saleId);
  // An offer without a token of its own is not counted as a purchase at all, not even by the
  // general event below.
  if (token.empty()) return;
  TrackEventAdjust(token, &product);
  // Sent without the product, so that the price is not reported as revenue twice.
  TrackEventAdjust(BuildSettings::AnyPurchaseToken);
}

// Attribution hears only of the exact milestones, analytics of each level passed in. Level 120 is
// found at index 10 and so takes token 11; level 125 has none.
void TrackingManager::TrackEventHeroLevel(int level) {
  if (const auto found = std::ranges::find(HeroLevelMilestones, level); found != HeroLevelMilestones.end()) {
    const int number = static_cast<int>(found - HeroLevelMilestones.begin()) + 1;
    TrackEventAdjust(TokenOf(BuildSettings::HeroLevelTokens, number));
  }
  TrackEventHeroLevelFirebase(level);
}

void TrackingManager::TrackEventRankingClass(int rankingClass) {
  TrackEventAdjust(TokenOf(BuildSettings::RankingClassTokens, rankingClass));
}

void TrackingManager::TrackEventAdVideo(AdVideo adVideo) {
  TrackEventAdjust(TokenOf(BuildSettings::AdVideoTokens, static_cast<int>(adVideo)));
}

void TrackingManager::TrackEventReincarnation(int count) {
  TrackEventAdjust(BuildSettings::ReincarnationToken);
  TrackEventReincarnationFirebase(count);
}

void TrackingManager::TrackEventAdjust(std::string_view token, const PurchaseProduct* product) {
  if (token.empty() || Attribution::IsNull()) return;
  std::optional<Attribution::Revenue> revenue;
  if (product) revenue = Attribution::Revenue{product->Price, product->IsoCurrencyCode};
  Attribution::I().TrackEvent(std::string(token), revenue);
}

void TrackingManager::TrackEventHeroLevelFirebase(int level) {
  if (SendsAnalytics()) Analytics::I().LogEvent(Analytics::EventLevelUp, {{Analytics::ParameterLevel, level}});
}

void TrackingManager::TrackEventReincarnationFirebase(int count) {
  if (!SendsAnalytics()) return;
  // The count goes out twice, as text under the event's own name and as a number.
  Analytics::I().LogEvent(Reincarnation, {{Reincarnation, std::to_string(count)}, {ReincarnationCount, count}});
}

void TrackingManager::TrackEventLogin() {
  if (SendsAnalytics()) Analytics::I().LogEvent(Analytics::EventLogin, {});
}

void TrackingManager::SetFirebaseUserId() {
  const std::string& userId = Director::I().UserCommon().UserId();
  // An empty id is not sent, so a call before the user is known has no effect and must be repeated
  // later.
  if (SendsAnalytics() && !userId.empty()) Analytics::I().SetUserId(userId);
}

bool TrackingManager::SendsAnalytics() const { return !isDebug && !Analytics::IsNull(); }

}  // namespace Vessil
