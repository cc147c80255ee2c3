/*
 * Exercises coroutine tasks: when they start, what stops them, and how results, cancellation and
 * exceptions travel to the awaiter. Small coroutines append letters to a shared log, so its text
 * shows which task ran in which frame. Start runs a task at once up to its first wait, and each
 * Tick of the world carries the waiting ones on. The order of letters is therefore part of what is
 * checked.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"

namespace Engine {
namespace {

class Tasks : public testing::Test {
 protected:
  // The default step is one sixtieth of a second; tests about timing pass their own.
  void Run(int frames, double seconds = 1.0 / 60) {
    while (frames-- > 0) world.Tick(seconds);
  }

  /// Logs a letter each frame, after doing `step`.
  Task<> Ticker(char letter, Action<> step = {}) {
    for (;;) {
      step();
      log += letter;
      co_await NextFrame();
    }
  }

  // The exclamation mark appears only if the inner task completes, so its absence shows that
  // stopping ended the outer task too.
  Task<> Around(Task<> inner) {
    co_await std::move(inner);
    log += '!';
  }

  Task<> Note(CompletionSource<int> source) { log += std::to_string(co_await source); }

  World world;
  Object owner;
  std::string log;
};

TEST_F(Tasks, RunAtOnceAndStopWithWhatTheyAwait) {
  TaskHandle task = Start(&owner, Around(Ticker('a')));
  EXPECT_EQ(log, "a");
  Run(2);
  task.Stop();
  Run(2);
  EXPECT_EQ(log, "aaa");
  EXPECT_EQ(Scheduler::I().TaskCount(), 0u);
}

TEST_F(Tasks, MayStopThemselvesOrDeleteTheirOwnerMidStep) {
  TaskHandle task;
  // During the first step the handle is still empty, so Stop has no effect until the next frame.
  // Even then the running step finishes and logs its letter, which gives the second "a". Deleting
  // the owner, by contrast, takes effect from the first step, so "b" appears once.
  task = Start(&owner, Around(Ticker('a', [&] { task.Stop(); })));
  auto mortal = std::make_unique<Object>();
  Start(mortal.get(), Around(Ticker('b', [&] { mortal.reset(); })));
  Run(3);
  EXPECT_EQ(log, "aba");
}

TEST_F(Tasks, OnlyRoutinesStopWithTheirNode) {
  Node& node = world.SceneRoot().CreateChild();
  auto& component = node.AddComponent<Component>();
  Start(&component, Ticker('t'));
  component.StartRoutine(Ticker('r'));
  component.StartRoutine(Ticker('x', [&] { node.SetActive(false); }));
  // The node was switched off by the previous routine, so a new one is refused and "n" is not
  // logged. Reactivating the node does not revive "r" or "x".
  EXPECT_FALSE(component.StartRoutine(Ticker('n')).IsRunning());
  node.SetActive(true);
  Run(1);
  // Destruction waits for the end of the tick, so the plain task gets one more turn and logs the
  // final "t".
  node.Destroy();
  Run(3);
  EXPECT_EQ(log, "trxtt");
}

TEST_F(Tasks, TheFirstCompletionWinsBeforeOrAfterTheAwait) {
  CompletionSource<int> source, canceled;
  Start(&owner, Note(source));
  const TaskHandle doomed = Start(&owner, Note(canceled));
  EXPECT_TRUE(source.TrySetResult(1));
  EXPECT_FALSE(source.TrySetResult(2));
  // Awaiting a source that is already complete goes straight through and yields the first result
  // again, hence "11".
  Start(&owner, Note(source));
  canceled.TrySetCanceled();
  canceled.TrySetResult(3);
  EXPECT_EQ(log, "11");
  EXPECT_FALSE(doomed.IsRunning());
}

TEST_F(Tasks, WhenAllEndsWithTheLastAndStopsThemAll) {
  CompletionSource<int> first, second;
  Start(&owner, Around(WhenAll(Note(first), Note(second))));
  second.TrySetResult(2);
  first.TrySetResult(1);
  // Results are logged in order of completion, not of listing, and the outer task goes on after
  // the last one.
  EXPECT_EQ(std::exchange(log, {}), "21!");

  TaskHandle all;
  all = Start(&owner, Around(WhenAll(Ticker('a', [&] { all.Stop(); }), Ticker('b'))));
  Run(3);
  EXPECT_EQ(log, "aba");
}

TEST_F(Tasks, AnExceptionReachesTheAwaiter) {
  const auto catcher = [](Task<> inner, std::string* log) -> Task<> {
    try {
      co_await std::move(inner);
    } catch (const std::runtime_error& error) {
      *log = error.what();
    }
  };
  // The exception from the first delay ends the group at once; the nine-second delay must be
  // stopped with it, or the task count would not reach zero.
  Start(&owner, catcher(WhenAll(Delay(0, [] { throw std::runtime_error("lost"); }), Delay(9, {})), &log));
  Run(1);
  EXPECT_EQ(log, "lost");
  EXPECT_EQ(Scheduler::I().TaskCount(), 0u);
}

TEST_F(Tasks, AConditionThatThrowsEndsOnlyItsOwnTask) {
  const TaskHandle faulty = Start(&owner, []() -> Task<> {
    // Answers false the first time and throws the next, so the exception arises while the
    // scheduler polls and not inside the task's own code.
    co_await WaitUntil([asked = 0]() mutable { return asked++ > 0 ? throw std::runtime_error("bad row") : false; });
    ADD_FAILURE();
  }());
  Start(&owner, Delay(0, [&] { log += "ran"; }));
  Run(1);
  EXPECT_FALSE(faulty.IsRunning());
  EXPECT_EQ(log, "ran");
}

TEST_F(Tasks, OnlyRealTimeRunsAtTimeScaleZero) {
  Start(&owner, Interval(1, [&] { log += 's'; }));
  // The log is passed as a parameter because the coroutine keeps its parameters, while captures
  // would die with the temporary lambda at the end of this statement.
  Start(&owner, [](std::string* log) -> Task<> {
    for (;; *log += 'r') co_await WaitRealSeconds(1);
  }(&log));
  Time::SetScale(0);
  // Two real seconds pass, giving "rr", while scaled time stands still. The next real second at
  // normal scale adds one "s" and one "r".
  Run(8, 0.25);
  Time::SetScale(1);
  Run(4, 0.25);
  EXPECT_EQ(log, "rrsr");
}

}  // namespace
}  // namespace Engine
