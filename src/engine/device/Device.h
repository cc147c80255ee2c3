#pragma once

#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"

namespace Engine {

/// The machine that the game runs on: a desktop with a window, or a virtual one for tests and play-testing.
class Device : public Service<Device> {
 public:
  static constexpr Vec2 DesktopScreen{640, 1136};
  static constexpr int FullFrameRate = 60;

  virtual ~Device() = default;

  /// In canvas units. A window of any size shows this same screen, scaled.
  virtual Vec2 ScreenSize() const { return DesktopScreen; }
  /// The part of the screen that no notch or rounded corner hides.
  virtual Rect SafeArea() const { return Rect::FromCorners({}, ScreenSize()); }

  /// The player's language and perhaps region, such as "en" or "zh-TW".
  virtual std::string Locale() const = 0;
  /// From 0 to 1, or nothing if there is no battery.
  virtual std::optional<float> BatteryLevel() const = 0;
  virtual bool IsCharging() const = 0;

  virtual std::string Clipboard() const = 0;
  virtual void SetClipboard(const std::string& text) = 0;
  /// Hands the address, or the path of a page, to the system browser. `OnUnopened` tells if there is none, now or a
  /// little later.
  virtual void OpenUrl(const std::string& url) = 0;
  /// Whether the screen may go dark while the player is idle.
  virtual void SetSleepAllowed(bool isAllowed) = 0;

  virtual bool HasFocus() const = 0;
  /// Minimised, or sent to the background.
  virtual bool IsHidden() const = 0;
  /// Passes on what has happened since the last frame.
  virtual void PumpEvents() {}

  /// The frames a second that the game needs. It runs as fast at any rate, and input is still answered at once.
  int frameRate = FullFrameRate;
  /// The link that the program was opened with, if any.
  std::string launchLink;
  /// A link to this program was opened while it ran.
  Event<const std::string&> OnLink;
  Event<const std::string&> OnUnopened;
};

}  // namespace Engine
