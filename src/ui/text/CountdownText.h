#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "ui/text/TextEx.h"

namespace Vessil {

/// A label that counts down to a moment of the game clock. It follows the clock only while it is showing.
class CountdownText : public TextEx {
 public:
  /// Rich text for the seconds that are left, which are never below 0.
  using Wording = std::function<std::string(std::int64_t)>;

  /// "3 days left", the number in font size `numberSize` if that is given.
  static std::string TimeLeft(std::int64_t seconds, int numberSize = 0);

  /// `endTime` is in Unix seconds, and the wording `TimeLeft` unless one is given. `onEnd` runs once, when the label is
  /// first showing with no time left.
  void CountDownTo(std::int64_t endTime, Wording wording = {}, Action<> onEnd = {});
  /// The text stays as it is.
  void StopCountdown();

  void Enabled() override;
  void Disabled() override;

 private:
  struct Countdown {
    std::int64_t endTime;
    Wording wording;
    Action<> onEnd;
  };

  void Follow();
  void Unfollow();
  void Tick(std::int64_t now);

  std::optional<Countdown> countdown;
};

}  // namespace Vessil
