#include "rules/boosts/SpecialStatusData.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"

namespace Vessil::MainGame::Data {

std::int64_t SpecialStatusData::RemainingTime() const {
  return SaveData().LimitTime - Director::I().UserCommon().NowTimeValue();
}

}  // namespace Vessil::MainGame::Data
