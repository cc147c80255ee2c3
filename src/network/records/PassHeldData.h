#pragma once

#include <cstdint>
#include <string>

#include "core/Namespaces.h"

namespace Vessil::Data::Network {

/// The running season of the pass.
struct PassHeldData {
  int Id = 0;                ///< Selects the rows of the pass table.
  std::string Token;         ///< Tells one season from the next.
  std::int64_t EndTime = 0;  ///< Unix seconds.

  void Fields(auto& field) {
    field("id", Id);
    field("token", Token);
    field("endTime", EndTime);
  }
};

}  // namespace Vessil::Data::Network
