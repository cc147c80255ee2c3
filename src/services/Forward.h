#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "ui/Forward.h"

namespace Vessil {
class AdButton;
class FirebaseInit;
}  // namespace Vessil
