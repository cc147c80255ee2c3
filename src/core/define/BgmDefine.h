#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The music tracks.
enum class BgmDefine {
  None = 0,
  Bgm1 = 1,
  Bgm2 = 2,
  Bgm3 = 3,
};

}  // namespace Vessil
