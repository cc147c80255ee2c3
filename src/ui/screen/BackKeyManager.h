#pragma once

#include <functional>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/base/Event.h"
#include "engine/base/Handle.h"
#include "ui/screen/OwnerSet.h"

namespace Vessil {

/// Gives the back key one meaning at a time: that of the frontmost entry on the screen, or else the question whether to
/// quit. Whatever is being pressed or is animating holds the key disabled, and the key is inert until the first such
/// hold is released.
class BackKeyManager : public Object {
 public:
  void Initialize();

  /// For as long as `node` is drawn in front of all others that have an entry. A node that has one already keeps it.
  void AddBackKeyCallback(const Node* node, Action<> callback);
  void RemoveBackKeyCallback(const Node* node);
  /// Empties the stack, and nothing else.
  void Clear() { backkeyDataList.clear(); }

  void SetDisabled(const Object* owner);
  void ResetDisabled(const Object* owner);
  bool IsEnabled() const { return isEnabled; }

  /// Something with an entry of its own has opened.
  Event<> OnAddEntry;

  /// While set, the key asks whether to quit whatever the scene has open.
  void SetDefaultBackkeyFlag(bool value) { isDefaultBackkey = value; }
  bool IsDefaultBackkey() const { return isDefaultBackkey; }

  /// The key does nothing while this answers true.
  std::function<bool()> IsPlayingVideo;

 private:
  struct BackkeyData {
    Handle<const Node> place;
    Action<> callback;
  };

  struct Front {
    int order;
    const BackkeyData* entry = nullptr;
  };

  void OnBackKey();
  /// Goes through the tree in drawing order, so that of two on one layer the later is in front.
  void Search(const Node& node, int order, Front& front) const;
  void ConfirmQuit();

  std::vector<BackkeyData> backkeyDataList;
  OwnerSet disableList;
  bool isEnabled = false, isDefaultBackkey = false;
};

}  // namespace Vessil
