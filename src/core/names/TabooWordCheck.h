#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "engine/text/Collator.h"

namespace Vessil {

/// Tells whether a proposed name is a word of the taboo list, whatever its case, accents, width or kind of kana. Only
/// whole names match, so that innocent ones which happen to contain such a word stay free.
class TabooWordCheck {
 public:
  void Init();
  /// False before `Init`.
  bool IsMatch(std::string_view word) const;

 private:
  std::vector<std::string> tabooList;
  Collator compareInfo{Collator::Strength::Letters};
};

}  // namespace Vessil
