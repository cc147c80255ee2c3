#pragma once

#include <functional>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Event.h"
#include "ui/screen/OwnerSet.h"

namespace Vessil {

/// Gives the back key one meaning at a time: the topmost entry's, or else the question whether to quit. Whatever is
/// being pressed or is animating holds the key disabled, and the key is inert until the first such hold is released.
class BackKeyManager : public Object {
 public:
  void Initialize();

  /// An owner that has an entry already keeps that one. An entry whose owner has died blocks the key while on top.
  void AddBackKeyCallback(const Object* keyObject, Action<> callback);
  /// The same, below all other entries: for what lies behind every dialog, whenever it appears.
  void AddLowestBackKeyCallback(const Object* keyObject, Action<> callback);
  void RemoveBackKeyCallback(const Object* keyObject);
  /// Empties the stack, and nothing else.
  void Clear() { backkeyDataList.clear(); }

  void SetDisabled(const Object* owner);
  void ResetDisabled(const Object* owner);
  bool IsEnabled() const { return isEnabled; }

  /// Something with an entry of its own has opened.
  Event<> OnAddEntry;

  /// While set, the key asks whether to quit whatever the stack holds.
  void SetDefaultBackkeyFlag(bool value) { isDefaultBackkey = value; }
  bool IsDefaultBackkey() const { return isDefaultBackkey; }

  /// The key does nothing while this answers true.
  std::function<bool()> IsPlayingVideo;

 private:
  struct BackkeyData {
    Shared<Liveness> KeyObject;
    Action<> Callback;
  };

  void OnBackKey();
  void ConfirmQuit();

  BackkeyData defaultBackkeyData;
  std::vector<BackkeyData> backkeyDataList;
  OwnerSet disableList;
  bool isEnabled = false, isDefaultBackkey = false;
};

}  // namespace Vessil
