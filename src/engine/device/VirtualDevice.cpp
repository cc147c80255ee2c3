/*
 * Records opened addresses and renders draw lists offscreen.
 */
#include "engine/device/VirtualDevice.h"

#include "engine/device/backend/GlWindow.h"

namespace Engine {

VirtualDevice::VirtualDevice() = default;
// Defined where `GlWindow` is complete, as deleting `offscreen` requires.
VirtualDevice::~VirtualDevice() = default;

void VirtualDevice::OpenUrl(const std::string& url) {
  openedUrls.push_back(url);
  if (!hasBrowser) OnUnopened.Raise(url);
}

Picture VirtualDevice::Capture(const DrawList& list, float scale) {
  // Later changes to `screenSize` do not recreate this window.
  if (!offscreen) offscreen = std::make_unique<GlWindow>(GlWindow::Kind::Offscreen, "", screenSize);
  return offscreen->Renderer().Capture(list, scale);
}

}  // namespace Engine
