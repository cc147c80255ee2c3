/*
 * Supplies the list of `ItemType` enumerators from two runs of a hundred ids, since the values lie
 * far from 0 and far apart.
 */
#include "core/define/ItemType.h"

namespace Engine::Detail {

namespace {

// Instantiates `Signature` with a hundred consecutive values, named or not; the enum's fixed
// underlying type makes each cast valid.
template <int First>
std::vector<Enumerator> HundredFrom() {
  return []<int... I>(std::integer_sequence<int, I...>) {
    return ParseEnumerators(Signature<static_cast<Vessil::ItemType>(First + I)...>(), First);
  }(std::make_integer_sequence<int, 100>{});
}

}  // namespace

template <>
const std::vector<Enumerator>& Enumerators<Vessil::ItemType>() {
  // Built at the first call and kept, so the returned reference stays valid.
  static const std::vector<Enumerator> list = [] {
    std::vector<Enumerator> items = HundredFrom<300000>();
    const std::vector<Enumerator> packs = HundredFrom<310000>();
    items.insert(items.end(), packs.begin(), packs.end());
    return items;
  }();
  return list;
}

}  // namespace Engine::Detail
