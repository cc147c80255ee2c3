#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"

namespace Vessil::Network {

/// What the request layer needs from the game around it. With this between them, the rules can talk to a server where
/// there is no screen to put a dialog on.
class ApiHost {
 public:
  virtual ~ApiHost() = default;

  virtual std::string UserId() const = 0;
  /// The game clock, in Unix seconds.
  virtual std::int64_t NowTime() const = 0;

  /// Does nothing while the loading dialog is held.
  virtual void SetLoading(bool isShown) = 0;
  /// Shows the loading dialog and holds it, or releases and hides it.
  virtual void HoldLoading(bool isHeld) = 0;
  virtual bool IsLoadingShown() const = 0;
  virtual bool IsLoadingHeld() const = 0;

  /// Asks whether to send a request again, and leads whoever gives up back to the title.
  virtual void AskRetry(Action<bool> answer) = 0;
  /// Opens an error dialog whose tap leads back to the title.
  virtual void OpenReturnTopDialog(const std::string& title, const std::string& text) = 0;
  virtual void OpenDeveloperDialog(const std::string& title, const std::string& text, Action<> onAnswer) = 0;
  virtual void OpenSignInPage(const std::string& url, const std::map<std::string, std::string>& headers) = 0;

  virtual void TrackLogin() = 0;
};

}  // namespace Vessil::Network
