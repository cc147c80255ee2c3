/*
 * Stores the text as the key; a non-empty term goes to `RejectField` if a present source lacks it.
 */
#include "engine/text/TermKey.h"

#include "engine/scene/FieldList.h"
#include "engine/text/TermSource.h"

namespace Engine {

void ParseField(TermKey& value, std::string_view text) {
  if (!text.empty() && !TermSource::IsNull() && !TermSource::I().HasTerm(text)) RejectField(text, "a known term");
  value.key = text;
}

}  // namespace Engine
