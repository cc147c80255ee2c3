/*
 * Seeds new gacha machines and turns rows of the mixed gacha list to JSON and back.
 */
#include "data/save/records/GachaSaveData.h"

#include "data/save/ClockSeed.h"

namespace Vessil::Data {

// The second argument lies 1000 apart from type to type: type 2 passes 2000.
GachaSaveData::GachaSaveData(enum GachaType gachaType)
    : GachaType(gachaType), Seed(ClockSeed(100000, static_cast<int>(gachaType) * 1000)) {}

// Returns a reference into `row`, valid only while the row keeps its present record.
const GachaSaveData& CommonPart(const AnyGachaSaveData& row) {
  return std::visit([](const GachaSaveData& common) -> const GachaSaveData& { return common; }, row);
}

}  // namespace Vessil::Data

namespace Engine {

using Vessil::Data::AnyGachaSaveData;
using Vessil::Data::GuardianGachaSaveData;
using Vessil::Data::NormalGachaSaveData;

Json JsonCodec<AnyGachaSaveData>::Write(const AnyGachaSaveData& row) {
  Json json = std::visit([](const auto& record) { return ToJson(record); }, row);
  // The two records use "d", "e" and "g" for different members, so reading needs this name.
  json.Set("record", std::holds_alternative<GuardianGachaSaveData>(row) ? "Guardian" : "Normal");
  return json;
}

void JsonCodec<AnyGachaSaveData>::Read(const Json& json, AnyGachaSaveData& row) {
  if (json.At("record").AsString() == "Guardian") {
    row = FromJson<GuardianGachaSaveData>(json);
  } else {
    // Any name other than "Guardian" is read as a normal machine.
    row = FromJson<NormalGachaSaveData>(json);
  }
}

}  // namespace Engine
