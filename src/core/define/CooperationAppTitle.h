#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The partner apps.
enum class CooperationAppTitle {
  None = 0,
  Fenwisp = 101,
  Corvend = 201,
  Tenhollow = 301,
  Dralmoor = 401,
};

}  // namespace Vessil
