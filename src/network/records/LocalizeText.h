#pragma once

#include <string>

#include "core/localization/PerLanguage.h"

namespace Vessil::Data::Network {

/// A text that the server words in every language.
struct LocalizeText : PerLanguage<std::string> {};

}  // namespace Vessil::Data::Network
