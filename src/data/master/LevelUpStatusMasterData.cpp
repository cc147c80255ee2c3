/*
 * Maps a hero status type to its localized display name through a fixed text key, without needing
 * a row of the table.
 */
#include "data/master/LevelUpStatusMasterData.h"

#include "core/localization/Localization.h"

namespace Vessil::Data {

std::string LevelUpStatusMasterData::GetName(HeroStatusType type) {
  using Localization::GetText;
  switch (type) {
    case HeroStatusType::HitPoint: return GetText("Common/HP");
    case HeroStatusType::HitPointRecovery: return GetText("Common/HPRecovery");
    case HeroStatusType::AttackSpeed: return GetText("Common/AttackSpeed");
    case HeroStatusType::CriticalRate: return GetText("Common/CriticalRate");
    case HeroStatusType::CriticalAttack: return GetText("Common/CriticalAttack");
    case HeroStatusType::SuperCriticalRate: return GetText("Common/SuperCriticalRate");
    case HeroStatusType::SuperCriticalAttack: return GetText("Common/SuperCriticalAttack");
    case HeroStatusType::GuardianAttack: return GetText("Common/GuardianAttack");
    // Takes the attack status and any type without a case above, so a new status type shows the
    // attack name until it gets its own case.
    default: return GetText("Common/Attack");
  }
}

}  // namespace Vessil::Data
