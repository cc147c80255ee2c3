#pragma once

#include <optional>
#include <string>

#include "engine/base/Service.h"
#include "platform/Namespaces.h"
#include "platform/ads/AdRevenue.h"

namespace com::tolvek {

/// Tells the marketing service which milestones and revenue an install has led to. Failures stay inside it.
class Attribution : public Service<Attribution> {
 public:
  struct Revenue {
    double amount = 0;
    std::string currency;
  };

  virtual ~Attribution() = default;

  virtual void StartUp(const std::string& appToken) = 0;
  virtual void TrackEvent(const std::string& token, const std::optional<Revenue>& revenue) = 0;
  virtual void TrackAdRevenue(const std::string& source, const AdRevenue& revenue) = 0;
};

}  // namespace com::tolvek
