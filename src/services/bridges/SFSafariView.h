#pragma once

#include <string>
#include <utility>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// The bridge to a browser view that the player can cancel. Only some phones have one; elsewhere it does nothing.
namespace SFSafariView {
inline void OpenURL(const std::string& url, Action<> onCanceled) {}
inline void Dismiss() {}
}  // namespace SFSafariView

/// Receives that view's notice that the player cancelled it.
class SFSafariViewCanceledListener : public Component {
 public:
  /// Replaces the callback, which runs at most once.
  void AddListener(Action<> callback) { onCanceledListener = std::move(callback); }
  void OnCanceled() { std::exchange(onCanceledListener, {})(); }

 private:
  Action<> onCanceledListener;
};

}  // namespace Vessil
