#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/localization/LocalizeType.h"

namespace Vessil {

/// Suggests a name for a new player, in the display language where that has a list of its own and else in English.
class ChooseRandomName {
 public:
  void Init();
  /// Empty before `Init`.
  std::string GetRandomName() const;

 private:
  std::map<LocalizeType, std::vector<std::string>> nameLists;
};

}  // namespace Vessil
