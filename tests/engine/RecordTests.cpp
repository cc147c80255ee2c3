/*
 * Checks that records survive the way to JSON text and back, and that unsuitable text is refused.
 */
#include <gtest/gtest.h>

#include "engine/data/Record.h"

namespace Engine {
namespace {

struct Sample {
  std::int64_t Big = 0;
  float Rate = 0;
  int Count = 5;
  std::string Name;
  std::vector<Sample> Children;

  void Fields(auto& field) {
    field("a", Big, Required{});
    field("b", Rate);
    field("c", Count);
    field("d", Name);
    field("e", Children);
  }
  bool operator==(const Sample&) const = default;
};

TEST(Record, ComesBackExactlyThroughText) {
  // These values would expose a detour through double: the large integer needs all its digits, and
  // 1e-40 is below the normal float range.
  const Sample sample{INT64_MAX - 1, 0.1f, -3, "猫 \"q\"\\\n", {{INT64_MIN, 3e38f}, {1, 1e-40f}}};
  const std::string text = ToJson(sample).Dump();
  EXPECT_TRUE(text.starts_with(R"({"a":9223372036854775806,"b":0.1,)")) << text;
  EXPECT_EQ(FromJson<Sample>(*Json::Parse(text)), sample);
}

TEST(Record, KeepsDefaultsForMissingMembersAndRefusesWrongOnes) {
  EXPECT_EQ(FromJson<Sample>(*Json::Parse(R"({"a":1,"d":null,"unknown":[]})")), Sample{1});
  // In turn: a required member missing, no object, text for a number, 2 to the 32nd for an int,
  // and a number for a record.
  for (const char* text : {"{}", "[]", R"({"a":"1"})", R"({"a":1,"c":4294967296})", R"({"a":1,"e":[3]})"}) {
    EXPECT_THROW(FromJson<Sample>(*Json::Parse(text)), JsonError) << text;
  }
}

TEST(Json, RefusesBrokenAndBottomlessText) {
  EXPECT_FALSE(Json::Parse(R"({"a":)"));
  // Well-formed, but nested so deeply that unlimited recursion could exhaust the stack.
  EXPECT_FALSE(Json::Parse(std::string(100000, '[') + std::string(100000, ']')));
}

}  // namespace
}  // namespace Engine
