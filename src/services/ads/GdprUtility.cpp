/*
 * Keeps consent checks, forms and waiters in step. Both forms end in `ReleaseIfAllowed`, which
 * wakes whoever is suspended in `WaitCanRequestAds`; the waiter then refreshes consent and checks
 * again before it goes on.
 */
#include "services/ads/GdprUtility.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/text/Format.h"

namespace Vessil {

namespace {

Task<bool> UpdateConsent() {
  const std::string error = co_await ConsentService::I().Update(false);
  if (!error.empty()) Log::Error(error);
  co_return error.empty();
}

Task<> RunPrivacyOptionsForm() {
  const std::string error = co_await ConsentService::I().ShowPrivacyOptionsForm();
  if (!error.empty()) Log::Error("Error showing privacy options form with error: " + error);
  GdprUtility::ReleaseIfAllowed();
}

}  // namespace

Task<bool> GdprUtility::LoadAndShowConsentFormIfRequired() {
  // A failed refresh answers false at once: no form is shown and no waiter is released.
  if (!co_await UpdateConsent()) co_return false;
  const std::string error = co_await ConsentService::I().ShowFormIfRequired();
  if (!error.empty()) Log::Error(error);
  co_return ReleaseIfAllowed();
}

bool GdprUtility::ReleaseIfAllowed() {
  if (!ConsentService::I().CanRequestAds()) return false;
  // A fresh source takes the old one's place before the old one completes, so code that wakes and
  // has to wait again suspends on the new one instead of running straight through.
  std::exchange(I().waitRequiredCompleted, {}).TrySetResult();
  return true;
}

Task<> GdprUtility::WaitCanRequestAds() {
  while (true) {
    co_await GetStatusAsync();
    if (ConsentService::I().CanRequestAds()) co_return;
    co_await I().waitRequiredCompleted;
  }
}

Task<PrivacyOptionsRequirement> GdprUtility::GetStatusAsync() {
  if (!co_await UpdateConsent()) co_return PrivacyOptionsRequirement::Unknown;
  const PrivacyOptionsRequirement requirement = ConsentService::I().Requirement();
  Log::Info(Format("requirementStatus: {0}", EnumName(requirement)));
  co_return requirement;
}

void GdprUtility::ShowPrivacyOptionsForm() { Start(&I(), RunPrivacyOptionsForm()); }

}  // namespace Vessil
