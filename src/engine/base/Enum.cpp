/*
 * Splits the compiler's signature text into items and pairs each with its value by position,
 * keeping only those with a name.
 */
#include "engine/base/Enum.h"

namespace Engine::Detail {

void ParseEnumerators(std::string_view signature, EnumRun run, std::vector<Enumerator>& enumerators) {
  // The signature ends in "[Values = <(Colour)-1, Colour::Red, ...>]".
  std::string_view rest = signature.substr(signature.find("= <") + 3);
  rest.remove_suffix(2);
  for (int value = run.first; !rest.empty(); value += run.step) {
    const std::string_view item = rest.substr(0, rest.find(", "));
    rest.remove_prefix(std::min(rest.size(), item.size() + 2));
    const std::string_view name = item.substr(item.find_last_of(":)") + 1);
    // A cast such as "(Colour)-1" leaves "-1", which starts below the letters.
    if (name.front() > '9') enumerators.push_back({value, name});
  }
}

}  // namespace Engine::Detail
