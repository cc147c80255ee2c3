#pragma once

#include <string>

#include "engine/base/Service.h"
#include "engine/task/Task.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// Whether the law asks for a way to change one's privacy choices.
enum class PrivacyOptionsRequirement { Unknown = 0, NotRequired = 1, Required = 2 };

/// Asks for, and remembers, the player's consent to ads. The tasks answer an error message, empty for none.
class ConsentService : public Service<ConsentService> {
 public:
  virtual ~ConsentService() = default;

  virtual Task<std::string> Update(bool isUnderAgeOfConsent) = 0;
  virtual Task<std::string> ShowFormIfRequired() = 0;
  virtual Task<std::string> ShowPrivacyOptionsForm() = 0;
  virtual bool CanRequestAds() const = 0;
  virtual PrivacyOptionsRequirement Requirement() const = 0;
  virtual void Reset() = 0;
};

}  // namespace com::tolvek
