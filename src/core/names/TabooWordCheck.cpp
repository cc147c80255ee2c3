/*
 * Loads the taboo list once and compares a name with its entries until one is equal.
 */
#include "core/names/TabooWordCheck.h"

#include <algorithm>

#include "core/names/WordList.h"
#include "engine/base/Log.h"

namespace Vessil {

void TabooWordCheck::Init() { tabooList = LoadWordList("tabooList"); }

bool TabooWordCheck::IsMatch(std::string_view word) const {
  // This only logs; the search below then finds nothing.
  if (tabooList.empty()) Log::Error("初期化が完了していません。");
  return std::ranges::any_of(tabooList,
                             [&](const std::string& taboo) { return compareInfo.Compare(taboo, word) == 0; });
}

}  // namespace Vessil
