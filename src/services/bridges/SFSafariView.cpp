/*
 * Opens a page in the browser and routes its cancel signal through one listener on the persistent
 * root, which is made on first use and then reused, so a later page's callback replaces the
 * earlier one.
 */
#include "services/bridges/SFSafariView.h"

#include "engine/scene/World.h"
#include "platform/browser/CustomTabs.h"

namespace Vessil::SFSafariView {

void OpenURL(const std::string& url, Action<> onCanceled) {
  Node& root = World::I().PersistentRoot();
  auto* listener = root.GetComponent<SFSafariViewCanceledListener>();
  if (!listener) listener = &root.AddComponent<SFSafariViewCanceledListener>();
  listener->AddListener(std::move(onCanceled));
  CustomTabs::I().OpenURL(url, {}, Guard(listener, [listener] { listener->OnCanceled(); }));
}

void Dismiss() { CustomTabs::I().Dismiss(); }

}  // namespace Vessil::SFSafariView
