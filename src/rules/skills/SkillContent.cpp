/*
 * Lends contents without parts one lasting empty list by reference.
 */
#include "rules/skills/SkillContent.h"

namespace Vessil::MainGame::Data {

const SkillContents& SkillContent::SubContentList() const {
  static const SkillContents none;
  return none;
}

}  // namespace Vessil::MainGame::Data
