/*
 * Tracks visible dialogs through the open and close actions it installs in them, and releases
 * queued requests from Update. A request waits until no tracked dialog is open, no tutorial runs,
 * the home channel is showing and the caller's own condition holds.
 */
#include "mainscreen/frame/TaskDialogManager.h"

#include <algorithm>
#include <cassert>
#include "engine/scene/Node.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "rules/tutorial/TutorialDataController.h"

namespace Vessil::MainGame::UI {

void TaskDialogManager::Initialize(const ChannelButtonManager& channels, const TutorialDataController& tutorial,
                                   Node& parent, Reference<bool> isPossible) {
  channelButtonManager = &channels;
  tutorialDataController = &tutorial;
  dialogParent = &parent;
  isPossibleOpenDialog = std::move(isPossible);
}

void TaskDialogManager::AddDialog(DialogType type, ITaskDialog& dialog) {
  // A type holds one dialog at a time, so it must be removed before it is registered again, which
  // goes for template copies too.
  assert(!dialogList.contains(type));
  dialogList[type] = &dialog;
  // The set changes when the dialog next appears, so one that is visible already at registration
  // is not counted.
  dialog.SetTaskDialogOpenAction(Guard(this, [this, type] { openDialogTypeList.insert(type); }));
  dialog.SetTaskDialogCloseAction(Guard(this, [this, type] { openDialogTypeList.erase(type); }));
}

void TaskDialogManager::AddDialog(std::initializer_list<std::pair<DialogType, ITaskDialog*>> dialogs) {
  for (const auto& [type, dialog] : dialogs) AddDialog(type, *dialog);
}

void TaskDialogManager::AddCopy(DialogType type) {
  // The template must have been added before, since at throws for an unknown type.
  AddDialog(type, Instantiate(*dialogTemplateList.at(type), *dialogParent));
}

bool TaskDialogManager::IsFree() const {
  return !IsOpenDialog() && !tutorialDataController->IsTutorial() &&
         channelButtonManager->ChannelType() == ChannelType::LevelUpStatus && isPossibleOpenDialog;
}

void TaskDialogManager::Update() {
  if (!dialogDataList.empty() && IsFree()) {
    // The request is taken off the queue before it runs, so that its callback can queue another
    // without disturbing it. Once its dialog appears, IsFree turns false and the next request
    // waits.
    const Action<> open = std::move(dialogDataList.front().OpenDialog);
    dialogDataList.pop_front();
    open();
  }
  // One dialog giving way to the next is no change.
  if (std::exchange(wasOpen, IsOpenDialog()) != IsOpenDialog()) OnChangeDialogActive.Raise();
}

bool TaskDialogManager::IsTask(DialogType type) const {
  return std::ranges::find(dialogDataList, type, &DialogData::DialogType) != dialogDataList.end();
}

}  // namespace Vessil::MainGame::UI
