/*
 * Fills the description text of a move with its attack rate and first common value, both coloured,
 * read through the virtual getters so that each kind of move shows its own present numbers.
 */
#include "rules/moves/ISpecialMoveStatusData.h"

#include "core/utility/NumberUnit.h"
#include "data/master/SpecialMoveStatusMasterData.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

std::string ISpecialMoveStatusData::Describe(int id) const {
  const auto inRed = [](const std::string& text) {
    return Format(SkillData::ValueColorFormat, SkillData::ValueColor, text);
  };
  // The rate is a factor: 1.5 goes in as 150 with a percent sign.
  return Format(SpecialMoveStatusMasterData::GetDescription(id),
                inRed(NumberUnit::ToReadableString(AttackRate() * 100) + "%"),
                inRed(Format(SpecialMoveStatusMasterData::GetUnitName(id), Common1())));
}

}  // namespace Vessil::MainGame::Data
