#pragma once

#include "platform/ads/ConsentService.h"
#include "platform/desktop/Stored.h"

namespace com::tolvek {

/// Asks every player once. Either answer allows ads, since the house ad is the same for all; only a form that was
/// dismissed leaves them off, and comes again.
class DesktopConsent : public ConsentService {
 public:
  Task<std::string> Update(bool isUnderAgeOfConsent) override;
  Task<std::string> ShowFormIfRequired() override;
  Task<std::string> ShowPrivacyOptionsForm() override;
  bool CanRequestAds() const override { return *choice != Choice::Unasked; }
  PrivacyOptionsRequirement Requirement() const override { return PrivacyOptionsRequirement::Required; }
  void Reset() override { Remember(Choice::Unasked); }

 private:
  enum class Choice { Unasked, Basic, Personal };

  bool Remember(Choice value);

  Stored<Choice> choice{"consent"};
};

}  // namespace com::tolvek
