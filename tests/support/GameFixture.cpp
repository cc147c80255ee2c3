/*
 * Runs the whole game against a test server and plays it by taps and back presses on nodes found
 * in the live tree. `Settle` comes before and after each input, so that it lands when nothing
 * covers the screen and the next check sees its outcome.
 */
#include "support/GameFixture.h"

#include "core/clock/UserCommonManager.h"
#include "engine/http/HttpClient.h"
#include "engine/input/PointerDispatcher.h"
#include "engine/text/Label.h"
#include "ui/screen/OverlayManager.h"

namespace Testing {

using namespace Vessil;

namespace {

// Goes depth first, from the last child to the first and children before their parent, so the
// first match is the one in front.
Node* FindLast(Node& node, const std::function<bool(Node&)>& matches) {
  const std::span<Node* const> children = node.ActiveChildren();
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (Node* found = FindLast(**child, matches)) return found;
  }
  return matches(node) ? &node : nullptr;
}

}  // namespace

GameFixture::GameFixture() {
  Launch();
  Director::I().UserCommon().SetLocalize(LocalizeType::English);
}

void GameFixture::Launch() {
  game.emplace(engine.files, server.Url());
  AwaitReplies();
}

Node* GameFixture::Visible(std::string_view name) {
  return FindLast(World::I().Root(), [&](Node& node) { return node.Name() == name; });
}

bool GameFixture::Shows(std::string_view text) {
  return FindLast(World::I().Root(), [&](Node& node) {
    const Label* label = node.GetComponent<Label>();
    return label && label->PlainText().find(text) != std::string::npos;
  });
}

void GameFixture::Tap(std::string_view name) {
  Settle();
  engine.Wait(PointerDispatcher::DoubleTapSeconds);  // Or it would count as a double tap on what was there before.
  const Node* node = Visible(name);
  ASSERT_TRUE(node) << name << " is not showing";
  engine.Tap(*node);
  Settle();
}

void GameFixture::Back() {
  Settle();
  engine.PressBack();
  Settle();
}

void GameFixture::Settle() {
  const auto isFree = [] { return !Director::I().Overlay().IsCovering(); };
  // What waits for a dialog to go hears of it a frame later, and may open the next.
  do {
    // A failed assertion leaves only this function; the caller goes on.
    ASSERT_TRUE(engine.WaitUntil(isFree)) << "the input stays covered";
    engine.Step(2);
  } while (!isFree());
}

void GameFixture::AwaitReplies() {
  constexpr double Patience = 10;
  HttpClient::I().WaitForReplies(Patience);
  // Gives the game a frame to act on the replies.
  engine.Step();
}

}  // namespace Testing
