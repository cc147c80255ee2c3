#include "engine/text/Collator.h"

#include <unicode/ucol.h>

#include <stdexcept>

namespace Engine {

Collator::Collator(Strength strength, const std::string& locale) : collator(nullptr, ucol_close) {
  // A device with no language set reports the POSIX locale, whose rules tell capitals from small letters.
  std::string name = locale.empty() ? uloc_getDefault() : locale;
  if (name == "en_US_POSIX" || name == "c") name = "root";

  UErrorCode status = U_ZERO_ERROR;
  collator.reset(ucol_open(name.c_str(), &status));
  if (U_FAILURE(status)) throw std::runtime_error("No collation rules for " + name + ": " + u_errorName(status));
  ucol_setStrength(collator.get(), strength == Strength::Letters ? UCOL_PRIMARY : UCOL_TERTIARY);
}

int Collator::Compare(std::string_view left, std::string_view right) const {
  UErrorCode status = U_ZERO_ERROR;
  return ucol_strcollUTF8(collator.get(), left.data(), static_cast<int>(left.size()), right.data(),
                          static_cast<int>(right.size()), &status);
}

}  // namespace Engine
