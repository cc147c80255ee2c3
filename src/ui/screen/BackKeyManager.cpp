#include "ui/screen/BackKeyManager.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"

namespace Vessil {

void BackKeyManager::Initialize() {
  defaultBackkeyData = {Life(), [this] { ConfirmQuit(); }};
  Input::I().OnBack.Subscribe(this, &BackKeyManager::OnBackKey);
}

void BackKeyManager::AddBackKeyCallback(const Object* keyObject, Action<> callback) {
  if (std::ranges::find(backkeyDataList, keyObject->Life(), &BackkeyData::KeyObject) != backkeyDataList.end()) return;
  backkeyDataList.push_back({keyObject->Life(), std::move(callback)});
  OnAddEntry.Raise();
}

void BackKeyManager::AddLowestBackKeyCallback(const Object* keyObject, Action<> callback) {
  RemoveBackKeyCallback(keyObject);
  backkeyDataList.insert(backkeyDataList.begin(), {keyObject->Life(), std::move(callback)});
  OnAddEntry.Raise();
}

void BackKeyManager::RemoveBackKeyCallback(const Object* keyObject) {
  std::erase_if(backkeyDataList, [&](const BackkeyData& data) { return data.KeyObject == keyObject->Life(); });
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
  const BackkeyData& data = backkeyDataList.empty() || isDefaultBackkey ? defaultBackkeyData : backkeyDataList.back();
  if (data.KeyObject->isAlive) data.Callback();
}

void BackKeyManager::ConfirmQuit() {
  using Localization::GetText;
  BaseDialog& question = Director::I().Dialog().OpenDialog("", GetText("Common/EndToApplication"), GetText("Common/No"),
                                                           GetText("Common/Yes"), true, false, [](bool isYes) {
                                                             if (isYes) World::I().RequestQuit();
                                                           });
  // The key now answers the question instead of asking it again, whatever happens to the default flag meanwhile. A
  // scene that has only just begun empties the stack, even under a question that came up during its loading.
  Input::I().CaptureBack(&question, Guard(this, [this, &question] {
    if (isEnabled) backkeyDataList.empty() ? question.CloseDialog() : Action<>(backkeyDataList.back().Callback)();
  }));
}

}  // namespace Vessil
