#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/base/Service.h"

namespace Engine {

/// Where labels get the text of a term such as "Common/OK" in the current language.
class TermSource : public Service<TermSource> {
 public:
  virtual ~TermSource() = default;

  /// Empty when no language has the term.
  virtual std::string Translate(std::string_view term) const = 0;
  /// Unlike `Translate`, asking about an unknown term is no fault.
  virtual bool HasTerm(std::string_view term) const = 0;

  Event<> OnLanguageChanged;
};

}  // namespace Engine
