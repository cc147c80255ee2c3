/*
 * Checks the small building blocks beneath the game: link parsing, awaiting callbacks, object
 * pooling, singletons and tasks tied to an owner. The tests that need a scene make a World of
 * their own and pass time by hand; Tick(0) is enough to carry out pending destruction. Most cases
 * concern what happens the second time: a second report, a second return to the pool, a second
 * singleton.
 */
#include <gtest/gtest.h>

#include "core/SchemeManager.h"
#include "core/SingletonBehaviour.h"
#include "core/TaskExtension.h"
#include "core/TaskResult.h"
#include "core/utility/ObjectManager.h"
#include "engine/base/Handle.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace Vessil {
namespace {

TEST(DeepLinks, AreSplitOrDroppedAndTheirValuesStayOutOfTheLog) {
  Log log;
  Log::SetEnabled(false);
  SchemeManager scheme;
  // "secret" is the code's value in the first and last links, so a log line that quoted a link's
  // values would fail here.
  log.OnLine.Subscribe(&scheme, [](Log::Level, std::string_view line) { EXPECT_EQ(line.find("secret"), line.npos); });
  std::string heard;
  scheme.OnDeepLinkEvent.Subscribe(&scheme, [&](HostType host, const SchemeManager::QueryMap& queries) {
    heard = EnumName(host);
    for (const auto& [key, value] : queries) heard += " " + key + ":" + value;
  });
  // Of the first link's escapes, %20 and %41 are decoded while %26 stays as written, and the
  // fragment is dropped. In the second, an unknown host becomes None, parts without exactly one
  // equals sign are left out, and the broken escape %4 is kept. An empty expectation means that no
  // event is raised, as for a repeated key or text that is no link.
  for (const auto& [link, expected] : std::initializer_list<std::pair<const char*, const char*>>{
           {"quillo://oauth2?code=secret&state=a%20b%26%41#x=1", "OAuth2 code:secret state:a b%26A"},
           {"quillo://other/path?a=1&b&c=d=e&&f=%4", "None a:1 f:%4"},
           {"quillo://oauth2", "OAuth2"},
           {"quillo://oauth2?a=1&a=2", ""},
           {"no link?code=secret", ""}}) {
    heard.clear();
    scheme.OnDeepLinkActivated(link);
    EXPECT_EQ(heard, expected) << link;
  }
}

TEST(CallbackAwait, TakesTheFirstReport) {
  World world;
  Object owner;
  std::vector<TaskResult<int>> results;
  // The vector comes in as a parameter because a coroutine keeps its parameters in its own frame,
  // whereas captures would live in the lambda object.
  const auto run = [](std::vector<TaskResult<int>>* results) -> Task<> {
    results->push_back(co_await CallbackAwait<int>([](int n, Action<int> ok, Action<int> fail) { ok(n), fail(1); }, 7));
    // Failing with code 0 must still count as a failure, and the later success must not overturn
    // it.
    results->push_back(co_await CallbackAwait<int>([](Action<int> ok, Action<int> fail) { fail(0), ok(1); }));
    co_await CallbackAwait<>([](Action<> ok, Action<int>) { ok(); });
  };
  // The callbacks report at once, so the whole coroutine finishes inside Start() and no tick is
  // needed.
  Start(&owner, run(&results));
  ASSERT_EQ(results.size(), 2u);
  EXPECT_TRUE(results[0].IsSuccess && results[0].ResultData == 7 && results[0].ErrorCode == 0);
  EXPECT_TRUE(!results[1].IsSuccess && results[1].ResultData == 0);
}

struct Pooled : Component, IPoolObject {
  // Copies take over the fields listed here, which is how an object from the pool gets the dress
  // of its original.
  void Fields(FieldList& field) override { field("dress", dress); }
  // The callback is taken out before it is called, so a return made from inside it can't run it a
  // second time.
  void ClearContent() override { std::exchange(onClear, {})(); }

  int dress = 0;
  Action<> onClear;
};

TEST(ObjectPool, RecyclesCopiesOfADressedOriginalAndExpiresTheirHandles) {
  World world;
  auto& pool = world.SceneRoot().CreateChild().AddComponent<ObjectManager<Pooled, int>>();
  pool.OnCreateOriginal.Subscribe(&pool, [](Pooled& original, int key) { original.dress = key * 10; });
  Pooled& first = pool.GetObject(3);
  Pooled& second = pool.GetObject(3);
  EXPECT_EQ(second.dress, 30);
  const Handle<Pooled> handle = &first;
  // Moved out from under the pool's node, so that the parent check below shows the return bringing
  // it back.
  first.GetNode().SetParent(world.SceneRoot());
  // Makes the object return itself while AllReturn() is already returning it. With the explicit
  // call further down, that is three returns of one object.
  first.onClear = [&] { pool.ReturnObject(first, 3); };

  pool.AllReturn();
  pool.ReturnObject(first, 3);

  EXPECT_FALSE(handle);
  EXPECT_EQ(first.GetNode().Parent(), &pool.GetNode());
  // Had the repeated returns listed the object more than once, the next two requests would both
  // get it.
  EXPECT_EQ(&pool.GetObject(3), &first);
  EXPECT_EQ(&pool.GetObject(3), &second);

  // With the original gone and the pool emptied, the next request has to build and dress a new
  // original, so 30 proves the callback ran again.
  pool.DestryOriginal([](Pooled&) { return true; });
  world.Tick(0);
  EXPECT_EQ(pool.GetNode().ChildCount(), 0);
  EXPECT_EQ(pool.GetObject(3).dress, 30);
}

struct Lone : SingletonBehaviour<Lone> {};

TEST(SingletonBehaviour, KeepsTheFirstOfASceneAndReportsThatThereIsNone) {
  World world;
  Log log;
  std::vector<std::string> lines;
  log.OnLine.Subscribe(&world.SceneRoot(), [&](Log::Level, std::string_view line) { lines.emplace_back(line); });
  Node& node = world.SceneRoot().CreateChild();
  const Lone* first = &node.AddComponent<Lone>();
  node.AddComponent<Lone>();
  // The surplus second component is removed by this tick, and without a log line.
  world.Tick(0);
  EXPECT_EQ(Lone::I(), first);
  EXPECT_EQ(node.Components().size(), 1u);
  EXPECT_TRUE(lines.empty());

  node.Destroy();
  world.Tick(0);
  EXPECT_EQ(Lone::I(), nullptr);
  // The single line comes from asking for the instance when there is none; destroying the node
  // logs nothing.
  ASSERT_EQ(lines.size(), 1u);
  EXPECT_TRUE(lines.front().ends_with("Loneをアタッチしているオブジェクトが存在しません"));
}

TEST(CompletionTask, IsCancelledWithItsOwnerUnlessItHasCompleted) {
  World world;
  Node& owner = world.SceneRoot().CreateChild();
  const auto open = TaskExtension::CreateCompletionTask(&owner);
  const auto answered = TaskExtension::CreateCompletionTask<int>(&owner);
  // Answered before the owner goes, so the destruction below can cancel only the open task.
  answered.TrySetResult(7);
  world.Tick(0);
  EXPECT_FALSE(open.IsCompleted());

  owner.Destroy();
  world.Tick(0);
  // Cancellation counts as completion too, while the answered task still yields its 7.
  EXPECT_TRUE(open.IsCompleted());
  int result = 0;
  const auto read = [](CompletionSource<int> source, int* out) -> Task<> { *out = co_await source; };
  Start(&world.SceneRoot(), read(answered, &result));
  EXPECT_EQ(result, 7);
}

}  // namespace
}  // namespace Vessil
