#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/device/Device.h"
#include "engine/draw/Picture.h"

namespace Engine {

/// A device with no display, whose every answer its owner can set and whose every request it records.
class VirtualDevice final : public Device {
 public:
  VirtualDevice();
  ~VirtualDevice() override;

  Vec2 ScreenSize() const override { return screenSize; }
  Rect SafeArea() const override { return safeArea.value_or(Device::SafeArea()); }
  std::string Locale() const override { return locale; }
  std::optional<float> BatteryLevel() const override { return batteryLevel; }
  bool IsCharging() const override { return isCharging; }
  std::string Clipboard() const override { return clipboard; }
  void SetClipboard(const std::string& text) override { clipboard = text; }
  void OpenUrl(const std::string& url) override;
  void SetSleepAllowed(bool isAllowed) override { isSleepAllowed = isAllowed; }
  bool HasFocus() const override { return hasFocus; }
  bool IsHidden() const override { return isHidden; }

  /// Renders for real, at `scale` pixels to a canvas unit. The first call creates an offscreen graphics context.
  Picture Capture(const DrawList& list, float scale = 1);

  Vec2 screenSize = DesktopScreen;
  std::optional<Rect> safeArea;
  std::string locale = "en";
  std::optional<float> batteryLevel = 0.8f;
  bool isCharging = false;
  std::string clipboard;
  bool hasBrowser = true;
  std::vector<std::string> openedUrls;
  bool isSleepAllowed = true, hasFocus = true, isHidden = false;

 private:
  std::unique_ptr<GlWindow> offscreen;
};

}  // namespace Engine
