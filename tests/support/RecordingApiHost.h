/*
 * Implements the request layer's host with plain fields. A test sets the user id and the time that
 * callers read, and afterwards inspects the loading state, the dialogs, the sign-in page and the
 * login count. Retry questions are kept until the test answers them, while a developer dialog is
 * answered on the spot.
 */
#pragma once

#include <string>
#include <vector>

#include "network/ApiHost.h"

namespace Testing {

/// An `ApiHost` with no screen: it keeps what would have been shown, for a test to look at and answer.
struct RecordingApiHost : Vessil::ApiHost {
  std::string UserId() const override { return userId; }
  std::int64_t NowTime() const override { return nowTime; }

  void SetLoading(bool isShown) override {
    // A hold outranks this call: after HoldLoading(true), SetLoading(false) leaves the indicator
    // shown, and HoldLoading(false) is what hides it.
    if (!isLoadingHeld) isLoadingShown = isShown;
  }
  void HoldLoading(bool isHeld) override { isLoadingShown = isLoadingHeld = isHeld; }
  bool IsLoadingShown() const override { return isLoadingShown; }
  bool IsLoadingHeld() const override { return isLoadingHeld; }

  void AskRetry(Engine::Action<bool> answer) override { retryQuestions.push_back(answer); }
  void OpenReturnTopDialog(const std::string&, const std::string& text) override { dialogs.push_back(text); }
  void OpenDeveloperDialog(const std::string& title, const std::string& text, Engine::Action<> onAnswer) override {
    dialogs.push_back(title + ": " + text);
    onAnswer();
  }
  void OpenSignInPage(const std::string& url, const std::map<std::string, std::string>&) override { signInPage = url; }
  void TrackLogin() override { ++trackedLogins; }

  std::string userId;
  std::int64_t nowTime = 0;
  bool isLoadingShown = false, isLoadingHeld = false;
  std::vector<Engine::Action<bool>> retryQuestions;
  std::vector<std::string> dialogs;
  std::string signInPage;
  int trackedLogins = 0;
};

}  // namespace Testing
