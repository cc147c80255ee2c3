#pragma once

#include <algorithm>
#include <vector>

namespace Vessil {

/// How many of `count` things go in each row. Rows are full, except that a last one of fewer than `least` borrows from
/// the row above, as long as that does not become the shorter.
inline std::vector<int> BalancedRows(int count, int most, int least) {
  std::vector<int> sizes(count / most, most);
  if (const int rest = count % most; rest > 0) {
    const int borrowed = sizes.empty() ? 0 : std::clamp(least - rest, 0, (most - rest) / 2);
    if (borrowed > 0) sizes.back() -= borrowed;
    sizes.push_back(rest + borrowed);
  }
  return sizes;
}

}  // namespace Vessil
