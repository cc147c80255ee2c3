/*
 * Covers the small building blocks under the engine: events, actions, handles, reactive values,
 * random numbers, casts and enum names. The event and handle tests centre on lifetime, namely what
 * may still be called once an owner, a subscription or the event itself is gone. The others check
 * edge values.
 */
#include <gtest/gtest.h>

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/base/ReactiveValue.h"

namespace Engine {
namespace {

TEST(Event, ARaiseReachesThoseSubscribedWhenItBeganUnlessTheirOwnerDied) {
  Object owner;
  auto mortal = std::make_unique<Object>();
  auto event = std::make_unique<Event<int>>();
  std::string calls;
  // The first subscriber does everything that could upset a running raise, up to destroying the
  // event. The raise must still reach "last", skip the dead owner and ignore the late subscriber.
  event->Subscribe(&owner, [&](int value) {
    calls += "first" + std::to_string(value);
    event->Subscribe(&owner, [&] { calls += " late"; });
    event->Clear();
    mortal.reset();
    event.reset();
  });
  event->Subscribe(mortal.get(), [&] { calls += " dead"; });
  event->Subscribe(&owner, [&] { calls += " last"; });

  event->Raise(7);

  EXPECT_EQ(calls, "first7 last");
}

TEST(Event, UnsubscribesByIdOrOwnerAndForgetsDeadOwners) {
  const int before = SubscriptionCount::total;
  Object a, b;
  Event<> event;
  std::string calls;
  const SubscriptionId id = event.Subscribe(&a, [&] { calls += '1'; });
  event.Subscribe(&a, [&] { calls += '2'; });
  event.Subscribe(&b, [&] { calls += '3'; });
  for (int i = 0; i < 100; ++i) {
    // Each of these owners dies at the end of its round, and its subscription must not be counted
    // for good.
    Object passing;
    event.Subscribe(&passing, [] {});
  }
  event.Unsubscribe(id);
  event.Raise();
  event.Unsubscribe(&a);
  event.Raise();

  // The first raise calls 2 and 3, the second only 3. Just the subscription of b is left in the
  // count.
  EXPECT_EQ(calls, "233");
  EXPECT_EQ(SubscriptionCount::total, before + 1);
}

TEST(Action, MayReplaceItselfWhileRunning) {
  std::string seen;
  Action<> action;
  action();
  // Assigning null inside the call must not destroy the captured word before it is read. A hundred
  // characters are too many for a string's inline buffer, so a premature release would touch freed
  // memory.
  action = [&, word = std::string(100, 'x')] {
    action = nullptr;
    seen = word;
  };
  action();
  EXPECT_EQ(seen.size(), 100u);
  EXPECT_FALSE(action);
}

TEST(Handle, EmptiesOnPoolingAndOnDeathButSubscriptionsSurvivePooling) {
  auto object = std::make_unique<Object>();
  int calls = 0;
  const Action<> guarded = Guard(object.get(), [&] { ++calls; });
  const Handle<Object> firstUse = object.get();
  // Expiring empties the handles taken so far, yet the object lives on: a new handle works and the
  // guarded action still runs. Only the object's death stops it.
  object->ExpireHandles();
  const Handle<Object> secondUse = object.get();
  guarded();
  EXPECT_FALSE(firstUse);
  EXPECT_EQ(secondUse.Get(), object.get());

  object.reset();
  guarded();
  EXPECT_FALSE(secondUse);
  EXPECT_EQ(calls, 1);
}

TEST(ReactiveValue, GivesTheCurrentValueAndThenOnlyChanges) {
  Object owner;
  ReactiveValue<int> value(1);
  std::vector<int> seen;
  value.Subscribe(&owner, [&](int now) { seen.push_back(now); });
  // Subscribing already delivered 1, so setting 1 again and repeating 2 add nothing.
  for (const int next : {1, 2, 2, 3}) value.Set(next);
  EXPECT_EQ(seen, (std::vector{1, 2, 3}));
}

TEST(Random, RepeatsFromACopiedStateAndKeepsToItsRanges) {
  Random random(42);
  Random copy = random;
  std::set<int> seen;
  for (int i = 0; i < 1000; ++i) {
    // The upper bound is excluded, so 3 is never drawn. An empty range such as 5 to 5 gives its
    // lower bound.
    const int drawn = random.Range(-2, 3);
    EXPECT_EQ(drawn, copy.Range(-2, 3));
    seen.insert(drawn);
  }
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
  EXPECT_EQ(random.Range(5, 5), 5);
  EXPECT_NE(Random(1).Range(INT32_MIN, INT32_MAX), Random(2).Range(INT32_MIN, INT32_MAX));
}

TEST(Math, SaturatingCastNeverOverflows) {
  // This float is one more than the largest int, so a plain cast would be undefined. Not-a-number
  // becomes 0, and fractions are cut towards zero.
  EXPECT_EQ(SaturatingCast<int>(2147483648.f), INT32_MAX);
  EXPECT_EQ(SaturatingCast<std::int64_t>(-1e300), INT64_MIN);
  EXPECT_EQ(SaturatingCast<int>(std::nanf("")), 0);
  EXPECT_EQ(SaturatingCast<int>(-1.9f), -1);
}

TEST(Enum, NamesGoBothWays) {
  // The values are negative, sparse and above 127, so names can't come from a dense table starting
  // at zero.
  enum class Fruit { None = -1, Apple = 1, Pear2 = 200 };
  EXPECT_EQ(EnumName(Fruit::Pear2), "Pear2");
  EXPECT_EQ(EnumName(Fruit{7}), "");
  EXPECT_EQ(ParseEnum<Fruit>("apple"), Fruit::Apple);
  EXPECT_EQ(EnumValues<Fruit>(), (std::vector{Fruit::None, Fruit::Apple, Fruit::Pear2}));
}

}  // namespace
}  // namespace Engine
