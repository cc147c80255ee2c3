#include "data/master/SkillRequestMasterData.h"

namespace Vessil::Data {
namespace {

/// The values from 1 to `last` whose bits are set, the value 1 being `firstBit`.
template <class Enum>
std::vector<Enum> ValuesOf(int bits, int firstBit, Enum last) {
  std::vector<Enum> values;
  for (int value = 1; value <= static_cast<int>(last); ++value) {
    if ((bits >> (firstBit + value - 1)) & 1) values.push_back(static_cast<Enum>(value));
  }
  return values;
}

}  // namespace

std::vector<KnowledgeType> SkillRequestMasterData::KnowledgeTypeList() const {
  return ValuesOf(KnowledgeTypeBits, 0, KnowledgeType::Dark);
}

std::vector<ComradeType> SkillRequestMasterData::ComradeIdList() const {
  return ValuesOf(ComradeBits, 1, ComradeType::Comrade12);
}

}  // namespace Vessil::Data
