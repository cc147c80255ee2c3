/*
 * Exercises the node tree: hook order, changes made from inside hooks, cloning, reparenting and
 * scene loading. Probes turn each hook into a word in one shared log, and a test compares that log
 * after driving the world by Tick. A test can also register a reaction under such a word, which
 * then runs in the middle of the hook and alters the tree while it is being walked.
 */
#include <gtest/gtest.h>

#include "engine/base/Handle.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/World.h"
#include "engine/task/Waits.h"

namespace Engine {
namespace {

/// Reports each hook as "node.hook".
struct Probe : Component {
  // The callback is left out of the listed fields, which is why a clone arrives with its number
  // and node references but an empty onHook.
  void Fields(FieldList& field) override {
    field("number", number);
    field("others", others);
  }
  void Created() override { Report("create"); }
  void Enabled() override { Report("enable"); }
  void Started() override { Report("start"); }
  void FixedUpdate() override { Report("fixed"); }
  void FrameUpdate() override { Report("update"); }
  void LateUpdate() override { Report("late"); }
  void Disabled() override { Report("disable"); }
  void Destroyed() override { Report("destroy"); }
  void Report(const std::string& hook) { onHook(GetNode().Name() + "." + hook); }

  int number = 0;
  std::vector<Node*> others;
  Action<std::string> onHook;
};

class Scene : public testing::Test {
 protected:
  /// The probe is added while its node is inactive, so that it reports from its first hook.
  Node& Add(Node& parent, std::string name) {
    auto node = std::make_unique<Node>(std::move(name));
    node->AddComponent<Probe>().onHook = [this](std::string hook) {
      log += hook + " ";
      // The word is logged before the reaction runs, so hooks set off by the reaction appear after
      // their cause. The lookup comes first because operator[] would insert an empty entry for
      // each hook.
      if (reactions.contains(hook)) reactions[hook]();
    };
    return parent.Attach(std::move(node));
  }
  // Empties the log as it reads it, so the next comparison sees just what happened since.
  std::string Take() { return std::exchange(log, {}); }

  std::string log;
  std::map<std::string, Action<>> reactions;
  World world;
};

TEST_F(Scene, HooksRunInOrderThroughTheHierarchy) {
  Node& holder = world.SceneRoot().CreateChild();
  holder.SetActive(false);
  Node& a = Add(holder, "a");
  Add(a, "b");
  world.Tick(0.025);
  EXPECT_EQ(Take(), "");

  holder.SetActive(true);
  // Creation finishes for the whole subtree before anything is enabled, so an Enabled hook can
  // rely on its descendants having been created.
  EXPECT_EQ(Take(), "a.create b.create a.enable b.enable ");
  const Handle<Node> handle = &a;
  a.Destroy();
  // Repeated destruction, and destroying a child whose parent is already doomed, must not repeat
  // hooks. The nodes still get their full frame, and the handle stays valid until the tick has
  // ended.
  a.Destroy();
  a.Child(0).Destroy();
  EXPECT_TRUE(handle);
  world.Tick(0.025);
  EXPECT_EQ(Take(),
            "a.start b.start a.fixed b.fixed a.update b.update a.late b.late a.disable b.disable a.destroy b.destroy ");
  EXPECT_FALSE(handle);
}

TEST_F(Scene, HooksMayChangeTheTreeUnderThem) {
  Node& a = Add(world.SceneRoot(), "a");
  Node& b = Add(a, "b");
  Node& c = Add(world.SceneRoot(), "c");
  // Switching off a during its own update must also spare b, which is disabled without being
  // updated, while the walk still goes on to c.
  reactions["a.update"] = [&] { a.SetActive(false); };
  world.Tick(0.001);
  EXPECT_TRUE(Take().ends_with("a.update a.disable b.disable c.update c.late "));

  reactions["a.enable"] = [&] { a.SetActive(false); };
  a.SetActive(true);
  // Here a goes inactive before the walk reaches b, so b reports neither enable nor disable.
  EXPECT_EQ(Take(), "a.enable a.disable ");

  reactions["b.destroy"] = [&] { c.Destroy(); };
  // Reads b after its Destroyed hook has run. Its memory must therefore outlast the whole round of
  // destruction, including c, which joins the round from inside a hook, even though b's handles
  // were expired early.
  reactions["c.destroy"] = [&] { log += b.Name(); };
  b.Destroy();
  b.ExpireHandles();
  world.Tick(0.001);
  EXPECT_TRUE(Take().ends_with("b.destroy c.disable c.destroy b"));
}

TEST_F(Scene, AClonePointsIntoItselfAndLeavesCallbacksBehind) {
  Node& outside = world.SceneRoot().CreateChild();
  Node& original = Add(world.SceneRoot(), "a");
  auto& probe = *original.GetComponent<Probe>();
  probe.number = 4;
  // One reference leads into the cloned subtree and one out of it. The first must be redirected to
  // the copy's own "inner", the second must stay as it is.
  probe.others = {&original.CreateChild("inner"), &outside};

  const Probe& copy = Instantiate(probe, world.SceneRoot());

  EXPECT_EQ(copy.number, 4);
  EXPECT_EQ(copy.others, (std::vector{copy.GetNode().Find("inner"), &outside}));
  EXPECT_FALSE(copy.onHook);
  EXPECT_TRUE(copy.IsActiveAndEnabled());
}

TEST_F(Scene, ReparentingKeepsPlacement) {
  Node& from = world.SceneRoot().CreateChild();
  from.SetSizeDelta({200, 100});
  Node& to = world.SceneRoot().CreateChild();
  to.SetPosition({30, -40});
  to.SetScale(2);
  to.SetRotation(90);
  Node& node = from.CreateChild();
  node.SetAnchors({0, 1}, {1, 1});
  node.SetSizeDelta({-20, 10});
  node.SetScale({-1, 1});
  // A corner is compared instead of the position because it depends on size, anchors, scale and
  // rotation together, and the new parent differs in all of these.
  const Vec2 corner = node.LocalToWorld() * node.LocalRect().Max();

  node.SetParent(to);

  EXPECT_NEAR((node.LocalToWorld() * node.LocalRect().Max() - corner).Length(), 0, 1e-3);
  // One corner could still match if the mirroring were lost, so the sign of the scale is checked
  // separately.
  EXPECT_LT(node.Scale().x, 0);
}

TEST_F(Scene, AHeldSceneWaitsAndPersistentNodesStay) {
  world.SetSceneFactory([](const std::string& name) { return std::make_unique<Node>(name); });
  const Handle<Node> old = &Add(world.SceneRoot(), "old"), kept = &Add(world.PersistentRoot(), "kept");
  // The second argument holds the load back: the old scene lives through the next tick. The later
  // call without it lets the change happen in the tick that follows.
  world.LoadScene("Next", true);
  world.Tick(0.01);
  EXPECT_TRUE(old);

  world.LoadScene("Next");
  world.Tick(0.01);
  EXPECT_FALSE(old);
  EXPECT_TRUE(kept);
  EXPECT_TRUE(world.SceneRoot().Find("Next"));
}

}  // namespace
}  // namespace Engine
