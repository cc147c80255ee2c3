/*
 * Declares the game's implementation of the host interface, which lets the request layer reach
 * dialogs and user state without knowing the director.
 */
#pragma once

#include "engine/base/Handle.h"
#include "network/ApiHost.h"

namespace Vessil::Network {

/// Serves the request layer with the director's dialogs and user state.
class DirectorApiHost : public ApiHost {
 public:
  std::string UserId() const override;
  std::int64_t NowTime() const override;
  void SetLoading(bool isShown) override;
  void HoldLoading(bool isHeld) override;
  bool IsLoadingShown() const override;
  bool IsLoadingHeld() const override;
  void AskRetry(Action<bool> answer) override;
  void OpenReturnTopDialog(const std::string& title, const std::string& text) override;
  void OpenDeveloperDialog(const std::string& title, const std::string& text, Action<> onAnswer) override;
  void OpenSignInPage(const std::string& url, const std::map<std::string, std::string>& headers) override;
  void TrackLogin() override { OnTrackLogin(); }

  // Set from outside. The game login fires it once a reply has been read, even if that reply then
  // proves unusable.
  Action<> OnTrackLogin;

 private:
  // Not reset by this class, so whether another dialog may open rests on the handle's own test.
  Handle<Object> returnTopDialog;
};

}  // namespace Vessil::Network
