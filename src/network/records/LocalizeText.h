#pragma once

#include <string>

#include "core/localization/PerLanguage.h"

namespace Vessil::Data::Network {

/// A text that the server words in every language.
struct LocalizeText : PerLanguage<std::string> {
  /// In the player's language, or else in English.
  const std::string& Text() const;
};

}  // namespace Vessil::Data::Network
