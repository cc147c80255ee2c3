#pragma once

#include <sys/types.h>

#include <chrono>
#include <map>

#include "engine/Forward.h"
#include "engine/device/Device.h"
#include "engine/device/backend/GlWindow.h"

union SDL_Event;

namespace Engine {

/// A real window. The mouse is a finger, the wheel scrolls and Escape is the back key.
class DesktopDevice final : public Device {
 public:
  /// Throws `std::runtime_error`, worded for the player, when no window can be opened.
  explicit DesktopDevice(const std::string& title);

  /// Waits in a message box of the system's, which needs no device. With no display it does nothing.
  static void ShowFailure(const std::string& title, const std::string& text);

  void SetIcon(const Picture& icon) { window.SetIcon(icon); }
  /// Runs frames on real time until the game asks to quit or its window is closed.
  void Run(Runtime& runtime);
  /// The system clock, in seconds since 1970.
  static double UnixNow();

  std::string Locale() const override;
  std::optional<float> BatteryLevel() const override;
  bool IsCharging() const override { return BatteryLevel() && isCharging; }
  std::string Clipboard() const override;
  void SetClipboard(const std::string& text) override;
  void OpenUrl(const std::string& url) override;
  void SetSleepAllowed(bool isAllowed) override;
  bool HasFocus() const override { return hasFocus; }
  bool IsHidden() const override { return isHidden; }
  void PumpEvents() override;

 private:
  void SleepWhileHidden();
  void FollowTextFocus();
  void FollowBrowsers();
  void HandleWindowEvent(const SDL_Event& event);
  void HandleInputEvent(const SDL_Event& event);
  Vec2 ToCanvas(int windowX, int windowY) const;

  GlWindow window;
  const void* textFocus = nullptr;  ///< As it was at the last frame; only compared.
  bool hasFocus = true, isHidden = false;
  std::map<pid_t, std::string> browsers;  ///< Those that were asked to open an address, and have not answered.

  /// Asking the system reads several files, and a battery display asks every frame.
  mutable std::optional<float> batteryLevel;
  mutable bool isCharging = false;
  mutable std::chrono::steady_clock::time_point nextBatteryReading;
};

}  // namespace Engine
