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

int DrawingOrder(const Node* node) {
  while (node && !node->SortingOrder()) node = node->Parent();
  return node ? *node->SortingOrder() : std::numeric_limits<int>::min();
}

}  // namespace

void BackKeyManager::Initialize() { Input::I().OnBack.Subscribe(this, &BackKeyManager::OnBackKey); }

void BackKeyManager::AddBackKeyCallback(const Node* node, Action<> callback) {
  if (std::ranges::any_of(backkeyDataList, [&](const BackkeyData& data) { return data.place == node; })) return;
  backkeyDataList.push_back({node, std::move(callback)});
  OnAddEntry.Raise();
}

void BackKeyManager::RemoveBackKeyCallback(const Node* node) {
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
  int frontOrder = isDefaultBackkey ? SceneLimit : std::numeric_limits<int>::min();
  const BackkeyData* front = nullptr;
  for (const BackkeyData& data : backkeyDataList) {
    if (!data.place || DrawingOrder(data.place) < frontOrder) continue;
    front = &data;
    frontOrder = DrawingOrder(data.place);
  }
  // A copy, since it may remove its entry.
  front ? Action<>(front->callback)() : ConfirmQuit();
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
