#include "mainscreen/frame/TaskDialogManager.h"

#include <algorithm>
#include "engine/scene/Node.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "player/tutorial/TutorialDataController.h"

namespace Vessil::MainGame::UI {

void TaskDialogManager::Initialize(const ChannelButtonManager& channels, const TutorialDataController& tutorial,
                                   Node& parent, Reference<bool> isPossible) {
  channelButtonManager = &channels;
  tutorialDataController = &tutorial;
  dialogParent = &parent;
  isPossibleOpenDialog = std::move(isPossible);
  channels.OnChangeChannel.Subscribe(this, &TaskDialogManager::OpenDialogCheck);
  tutorial.OnTutorialEnd.Subscribe(this, &TaskDialogManager::OpenDialogCheck);
}

void TaskDialogManager::AddDialog(DialogType type, ITaskDialog& dialog) {
  assert(!dialogList.contains(type));
  dialogList[type] = &dialog;
  dialog.SetTaskDialogOpenAction(Guard(this, [this, type] { OpenDialog(type); }));
  dialog.SetTaskDialogCloseAction(Guard(this, [this, type] { OnCloseDialog(type); }));
}

void TaskDialogManager::AddDialog(std::initializer_list<std::pair<DialogType, ITaskDialog*>> dialogs) {
  for (const auto& [type, dialog] : dialogs) AddDialog(type, *dialog);
}

void TaskDialogManager::AddCopy(DialogType type) {
  AddDialog(type, Instantiate(*dialogTemplateList.at(type), *dialogParent));
}

void TaskDialogManager::OpenDialogCheck() {
  if (IsOpenDialog() || dialogDataList.empty()) return;
  // A scene that is going away hides its dialogs too, and that must release nothing.
  if (!channelButtonManager || !tutorialDataController || !dialogParent->IsActiveInHierarchy()) return;
  if (tutorialDataController->IsTutorial()) return;
  if (channelButtonManager->ChannelType() != ChannelType::LevelUpStatus || !isPossibleOpenDialog) return;

  const Action<> open = std::move(dialogDataList.front().OpenDialog);
  dialogDataList.pop_front();
  open();
}

bool TaskDialogManager::IsTask(DialogType type) const {
  return std::ranges::find(dialogDataList, type, &DialogData::DialogType) != dialogDataList.end();
}

void TaskDialogManager::OpenDialog(DialogType type) {
  openDialogTypeList.insert(type);
  Announce();
}

void TaskDialogManager::OnCloseDialog(DialogType type) {
  openDialogTypeList.erase(type);
  OpenDialogCheck();
  Announce();
}

void TaskDialogManager::Announce() {
  if (std::exchange(wasOpen, IsOpenDialog()) != IsOpenDialog()) OnChangeDialogActive.Raise();
}

}  // namespace Vessil::MainGame::UI
