#pragma once

#include "core/Namespaces.h"
#include "engine/task/CompletionSource.h"
#include "platform/ads/ConsentService.h"

namespace Vessil {

/// The player's consent to ads: the forms, and the wait until ads may be requested. Errors are only logged. The
/// instance, which the ad manager owns, holds the one wait.
class GdprUtility : public Service<GdprUtility>, public Object {
 public:
  /// Answers whether ads may be requested afterwards.
  static Task<bool> LoadAndShowConsentFormIfRequired();
  /// Without stored consent, ends only after a form that gives it.
  static Task<> WaitCanRequestAds();
  static Task<PrivacyOptionsRequirement> GetStatusAsync();
  static void ShowPrivacyOptionsForm();
  /// After every form: ends the wait if ads may be requested now, and answers whether they may.
  static bool ReleaseIfAllowed();
  static void Reset() { ConsentService::I().Reset(); }

 private:
  CompletionSource<> waitRequiredCompleted;
};

}  // namespace Vessil
