#pragma once

#include <string>

#include "engine/base/Service.h"
#include "engine/data/Json.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// Collects named events about play. Failures stay inside it.
class Analytics : public Service<Analytics> {
 public:
  static constexpr auto EventLogin = "login", EventLevelUp = "level_up", ParameterLevel = "level";

  virtual ~Analytics() = default;

  virtual void LogEvent(const std::string& name, Json::Members parameters) = 0;
  virtual void SetUserId(const std::string& userId) = 0;
};

}  // namespace com::tolvek
