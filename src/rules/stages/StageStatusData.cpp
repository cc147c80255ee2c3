/*
 * Names a stage from its id alone, as StageDataController does for the present one.
 */
#include "rules/stages/StageStatusData.h"

#include "data/release/MainGameDefine.h"

namespace Vessil::MainGame::Data {

std::string StageStatusData::Name() const { return MainGameDefine::GetStageNameAndNumber(StageId); }

}  // namespace Vessil::MainGame::Data
