#include "engine/text/ShiftJis.h"

#include <unicode/ucnv.h>
#include <unicode/unistr.h>

#include <stdexcept>

namespace Engine {

int ShiftJisByteCount(std::string_view text) {
  UErrorCode status = U_ZERO_ERROR;
  const icu::LocalUConverterPointer converter(ucnv_open("Shift_JIS", &status));
  ucnv_setSubstChars(converter.getAlias(), "?", 1, &status);
  if (U_FAILURE(status)) throw std::runtime_error(std::string("No Shift_JIS tables: ") + u_errorName(status));
  // With no room to write to, the conversion only measures.
  return icu::UnicodeString::fromUTF8(text).extract(nullptr, 0, converter.getAlias(), status);
}

}  // namespace Engine
