#pragma once

#include <deque>
#include <initializer_list>
#include <map>
#include <set>

#include "core/utility/Reference.h"
#include "engine/base/Event.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

enum class DialogType {
  GuardianGacha,
  Canning,
  Quest,
  Delivery,
  Offline,
  OfflineAd,
  Ranking,
  Pass,
  PremiumPassPurchase,
  Message,
  Menu,
  Lot,
  LoginBonus,
  BeginnerQuest,
  ItemReward,
  Dungeon,
  HeroDead,
  SkillDetail,
  ItemStatus,
  Review,
};

/// Knows which of the main screen's large dialogs are showing, and holds pop-ups back until the player is idle on the
/// home screen. They then open one at a time, in the order they were asked for.
class TaskDialogManager : public Object {
 public:
  void Initialize(const ChannelButtonManager& channelButtonManager,
                  const TutorialDataController& tutorialDataController, Node& dialogParent,
                  Reference<bool> isPossibleOpenDialog);

  void AddDialog(DialogType type, ITaskDialog& dialog);
  void AddDialog(std::initializer_list<std::pair<DialogType, ITaskDialog*>> dialogs);
  void AddTemplateDialog(DialogType type, const TaskDialog& prototype) { dialogTemplateList[type] = &prototype; }
  /// No request of that type may be waiting.
  void RemoveDialog(DialogType type) { dialogList.erase(type); }

  /// Null if the registered dialog is of another class.
  template <class T>
  T* GetDialog(DialogType type) const {
    return dynamic_cast<T*>(dialogList.at(type));
  }
  /// Makes a copy of the template, and registers it.
  template <class T>
  T* GetTemplateDialog(DialogType type) {
    AddCopy(type);
    return GetDialog<T>(type);
  }

  /// Queues a request. When its turn comes, `callback` is given the dialog and opens it.
  template <class T = TaskDialog>
  void OpenDialog(DialogType type, std::type_identity_t<Action<T*>> callback) {
    dialogDataList.push_back({type, [this, type, callback] { callback(GetDialog<T>(type)); }});
  }
  template <class T>
  void OpenTemplateDialog(DialogType type, std::type_identity_t<Action<T*>> callback) {
    AddCopy(type);
    OpenDialog<T>(type, std::move(callback));
  }
  /// Releases the first request if nothing stands in its way. Once a frame, when all that it brings has happened: half
  /// way through a change, the screen may look idle.
  void Update();

  bool IsOpenDialog() const { return !openDialogTypeList.empty(); }
  /// Whether a request of that type is waiting.
  bool IsTask(DialogType type) const;

  /// The first dialog has appeared, or the last has gone, since the frame before.
  Event<> OnChangeDialogActive;

 private:
  struct DialogData {
    UI::DialogType DialogType;
    Action<> OpenDialog;
  };

  void AddCopy(DialogType type);
  bool IsFree() const;

  Node* dialogParent = nullptr;
  std::map<DialogType, const TaskDialog*> dialogTemplateList;
  std::map<DialogType, ITaskDialog*> dialogList;
  std::deque<DialogData> dialogDataList;
  std::set<DialogType> openDialogTypeList;
  bool wasOpen = false;
  const ChannelButtonManager* channelButtonManager = nullptr;
  const TutorialDataController* tutorialDataController = nullptr;
  Reference<bool> isPossibleOpenDialog;
};

}  // namespace Vessil::MainGame::UI
