/*
 * Presents the doping effect with the texts and icon of an item, taking its length and strength
 * from the constants of RankingBattleDataController, so a change there also changes the
 * description.
 */
#include "rules/ranking/DopingItemStatusData.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/assets/ResourceManager.h"
#include "engine/text/Format.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::Data {

std::string DopingItemStatusData::Name() const { return Localization::GetText("Ranking/DopingName"); }

std::string DopingItemStatusData::Description() const {
  // The localized text is given the minutes first, 30, and the attack rate of 1.1 second.
  return Format(Localization::GetText("Ranking/DopingEffectDescription"), RankingBattleDataController::DopingMinute,
                NumberUnit::ToRateString(RankingBattleDataController::DopingAttackRate));
}

const Sprite* DopingItemStatusData::IconSprite() const {
  return Director::I().Resource().GetExceptionIconItem(ResourceManager::RankingBattleDopingFileName);
}

std::string DopingItemStatusData::CountText(const INumeralEx& count) const {
  // The count is in seconds, so it is shown as a time rather than as a quantity.
  return UserCommonManager::GetTimeFormat(IntegerEx(count).Value());
}

}  // namespace Vessil::MainGame::Data
