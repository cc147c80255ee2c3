#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "engine/Forward.h"

namespace com::tolvek {
class InAppBrowser;
}  // namespace com::tolvek
