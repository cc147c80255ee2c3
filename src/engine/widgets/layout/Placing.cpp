/*
 * Reads paddings and alignment spots from their written form.
 */
#include "engine/widgets/layout/Placing.h"

#include "engine/scene/FieldList.h"

namespace Engine {

void ParseField(Insets& value, std::string_view text) {
  const std::vector<std::string_view> items = SplitFieldList(text);
  if (items.empty() || items.size() == 3 || items.size() > 4) RejectField(text, "1, 2 or 4 numbers");
  // The remainder repeats short lists: "10 20" gives left and right 10, top and bottom 20. Three
  // items would not pair up that way.
  for (std::size_t i = 0; float* edge : {&value.left, &value.top, &value.right, &value.bottom}) {
    ParseField(*edge, items[i++ % items.size()]);
  }
}

void ParseField(Spot& value, std::string_view text) {
  // In reading order.
  constexpr std::string_view Names[] = {"top-left", "top",         "top-right", "left",        "center",
                                        "right",    "bottom-left", "bottom",    "bottom-right"};
  for (int i = 0; i < 9; ++i) {
    if (text != Names[i]) continue;
    // Names run from the top, fractions from the bottom. "right" is index 5, thus column 2 and row
    // 1, which gives (1, 0.5).
    value.fraction = {i % 3 * 0.5f, 1 - i / 3 * 0.5f};
    return;
  }
  if (text.find_first_of("0123456789") == text.npos) RejectField(text, "a spot such as center, top or bottom-left");
  ParseField(value.fraction, text);
}

}  // namespace Engine
