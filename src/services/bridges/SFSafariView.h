#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// The in-app browser, for a page that the player may cancel.
namespace SFSafariView {
void OpenURL(const std::string& url, Action<> onCanceled);
void Dismiss();
}  // namespace SFSafariView

/// Hears from the browser that the player has cancelled it.
class SFSafariViewCanceledListener : public Component {
 public:
  /// Replaces the callback, which runs once at most.
  void AddListener(Action<> callback) { onCanceledListener = std::move(callback); }
  void OnCanceled() { std::exchange(onCanceledListener, {})(); }

 private:
  Action<> onCanceledListener;
};

}  // namespace Vessil
