/*
 * Wraps the dialogs and save operations that the developer screens share. The usual path is
 * Confirm, then OverWrite with the data received, then ReloadPlayer and a Notice once it has
 * succeeded.
 */
#include "startup/developer/DeveloperTools.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "services/notifications/NotificationManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"

namespace Vessil::DeveloperTools {

// Answering no closes the matter without a callback, so a caller learns only of a yes.
void Confirm(std::string question, Action<> onYes) {
  const auto onAnswer = [onYes](bool isYes) {
    if (isYes) onYes();
  };
  Director::I().Dialog().OpenDialog({}, {}, "いいえ", "はい", true, true, onAnswer).SetContent(question, false);
}

void Notice(std::string text, Action<> onClosed) {
  Director::I().Dialog().OpenDialog0({}, std::move(text)).SetCloseAction(std::move(onClosed));
}

// Both an exception and a plain false end in the general error line, but an exception has its own
// text logged first. Only std::runtime_error and its subclasses are caught.
bool OverWrite(std::string_view saveData, std::string_view md5) {
  try {
    if (DataStore::OverWrite(saveData, md5)) return true;
  } catch (const std::runtime_error& error) {
    Log::Error(error.what());
  }
  Log::Error("セーブデータの上書きに失敗しました。");
  return false;
}

void ReloadPlayer() {
  Director::I().UserCommon().StatusUpdate();
  Director::I().Notification().DeleteAllNotification();
}

}  // namespace Vessil::DeveloperTools
