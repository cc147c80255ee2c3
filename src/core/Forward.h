#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "core/Namespaces.h"
#include "platform/Forward.h"

namespace Vessil {
class FontManager;
class SchemeManager;
class TemporaryDataStorage;
class UserCommonManager;
}  // namespace Vessil

namespace Vessil::Utility {
class INumeralEx;
class IntegerEx;
class NumeralEx;
}  // namespace Vessil::Utility
