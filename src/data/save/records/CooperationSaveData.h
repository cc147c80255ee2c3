#pragma once

#include <cstdint>

#include "core/define/CooperationAppTitle.h"

namespace Vessil::Data {

/// The latest claim sent for a partner's mission. The server answers a repeat as it did the first, so only this tells
/// a reward whose reply was lost from one that has been paid.
struct CooperationClaimSaveData {
  CooperationAppTitle Title{};
  int Id = 0;
  std::int64_t Deadline = 0;  ///< Tells the periods of a repeating mission apart.
  bool IsPaid = false;
  int Arrears = 0;  ///< Earlier periods that were claimed, but ended before a reply came.

  void Fields(auto& field) {
    field("a", Title);
    field("b", Id);
    field("c", Deadline);
    field("d", IsPaid);
    field("e", Arrears);
  }
};

}  // namespace Vessil::Data
