#pragma once

#include <string_view>

#include "core/TaskResult.h"
#include "engine/base/Action.h"
#include "engine/task/Task.h"
#include "ui/Forward.h"
#include "ui/screen/SceneName.h"

/// Small steps that the account screens share with the options and the title.
namespace Vessil::AccountScreens {

DialogManager& Dialogs();
/// A dialog of two terms (the title may be empty) that a tap closes; `onClosed` runs once it has gone.
void Tell(std::string_view titleTerm, std::string_view bodyTerm, Action<> onClosed = {});
/// If the call failed, opens its error dialog, which also takes the loading indicator down.
bool Succeeded(const TaskResult<>& result, Action<> onErrorClosed = {});
/// Disabled buttons are grey.
void ButtonEnabled(CommonButton& button, bool isEnabled);
/// Closes the dialog, and goes on with `next` in place of whatever its closing led to.
void CloseThen(BaseDialog& dialog, Action<> next);
void FadeTo(SceneName scene);
/// Goes through `flow`. If a save file cannot be written, says so, and a tap starts again from the splash.
Task<> OrCannotSave(Task<> flow);

}  // namespace Vessil::AccountScreens
