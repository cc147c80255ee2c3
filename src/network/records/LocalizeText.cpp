/*
 * Picks the text in the current language, or the English one where that is empty.
 */
#include "network/records/LocalizeText.h"

#include "core/localization/Localization.h"

namespace Vessil::Data::Network {

const std::string& LocalizeText::Text() const {
  const std::string& text = In(Localization::Language());
  return text.empty() ? English : text;
}

}  // namespace Vessil::Data::Network
