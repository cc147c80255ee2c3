#pragma once

#include <memory>
#include <string>
#include <string_view>

struct UCollator;

namespace Engine {

/// Orders texts as readers of a language expect.
class Collator {
 public:
  enum class Strength {
    Letters,  ///< Ignores case, accents, kana type and full or half width.
    Exact,
  };

  /// `locale` is a language tag such as "ja"; empty means the device's.
  explicit Collator(Strength strength, const std::string& locale = {});

  /// Negative, zero or positive as `left` sorts before, with or after `right`.
  int Compare(std::string_view left, std::string_view right) const;

 private:
  std::unique_ptr<UCollator, void (*)(UCollator*)> collator;
};

}  // namespace Engine
