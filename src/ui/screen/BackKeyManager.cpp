/*
 * Decides what a press of the back key does. Components register a callback for their node, and a
 * press searches the tree of active nodes for the entry drawn frontmost, runs it, or asks whether
 * to quit if there is none. Owners in disableList switch the key off, and it comes back when the
 * last of them is removed.
 */
#include "ui/screen/BackKeyManager.h"

#include <algorithm>
#include <limits>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/input/Input.h"
#include "engine/scene/Node.h"
#include "engine/scene/World.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil {
namespace {

/// Scenes draw below it, and messages above.
constexpr int SceneLimit = 900;

}  // namespace

void BackKeyManager::Initialize() { Input::I().OnBack.Subscribe(this, &BackKeyManager::OnBackKey); }

void BackKeyManager::AddBackKeyCallback(const Node* node, Action<> callback) {
  if (std::ranges::any_of(backkeyDataList, [&](const BackkeyData& data) { return data.place == node; })) return;
  backkeyDataList.push_back({node, std::move(callback)});
  OnAddEntry.Raise();
}

void BackKeyManager::RemoveBackKeyCallback(const Node* node) {
  // An empty handle no longer names a node, so such entries are cleared out along the way.
  std::erase_if(backkeyDataList, [&](const BackkeyData& data) { return !data.place || data.place == node; });
}

void BackKeyManager::SetDisabled(const Object* owner) {
  disableList.Add(owner);
  isEnabled = false;
}

void BackKeyManager::ResetDisabled(const Object* owner) {
  disableList.Remove(owner);
  isEnabled = disableList.IsEmpty();
}

void BackKeyManager::OnBackKey() {
  if (!isEnabled || (IsPlayingVideo && IsPlayingVideo())) return;
  constexpr int Lowest = std::numeric_limits<int>::min();
  // With the default flag set, an entry needs an order of at least 900 to win, so one at 10 is
  // passed over and the quit question comes up.
  Front front{isDefaultBackkey ? SceneLimit : Lowest};
  Search(World::I().Root(), Lowest, front);
  // A copy, since it may remove its entry.
  front.entry ? Action<>(front.entry->callback)() : ConfirmQuit();
}

void BackKeyManager::Search(const Node& node, int order, Front& front) const {
  // A node without an order of its own takes that of its nearest ancestor that has one.
  order = node.SortingOrder().value_or(order);
  const auto entry =
      std::ranges::find_if(backkeyDataList, [&](const BackkeyData& data) { return data.place == &node; });
  if (entry != backkeyDataList.end() && order >= front.order) front = {order, &*entry};
  for (const Node* child : node.ActiveChildren()) Search(*child, order, front);
}

void BackKeyManager::ConfirmQuit() {
  using Localization::GetText;
  constexpr bool IsInFront = true;  // A loading indicator may be up.
  Director::I().Dialog().OpenDialog(
      "", GetText("Common/EndToApplication"), GetText("Common/No"), GetText("Common/Yes"), true, false,
      [](bool isYes) {
        if (isYes) World::I().RequestQuit();
      },
      false, IsInFront);
}

}  // namespace Vessil
