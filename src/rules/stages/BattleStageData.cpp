/*
 * Answers lookups into a battle's waves, so that the cursor methods and the boss check share one
 * bounds rule.
 */
#include "rules/stages/BattleStageData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

BattleStageData::BattleStageData(std::vector<EnemyGroupData> groupList, std::string backgroundFileName,
                                 std::string stageName, int stage, const BattleStageStatusData& status)
    : groupList(std::move(groupList)),
      backgroundFileName(std::move(backgroundFileName)),
      stageName(std::move(stageName)),
      stage(stage),
      status(status) {}

const EnemyGroupData* BattleStageData::GetEnemyGroup(int groupIndex) const {
  // An index below 0 or at the size gives null: with 3 waves, 0 to 2 find one and 3 does not.
  return groupIndex >= 0 && groupIndex < std::ssize(groupList) ? &groupList[groupIndex] : nullptr;
}

bool BattleStageData::IsBoss() const {
  // GetNow reaches the virtual GetEnemyGroup, so a subclass's own index rule applies here too;
  // with no current wave the answer is false.
  const EnemyGroupData* group = GetNow();
  return group && group->IsBoss();
}

std::vector<int> BattleStageData::GetEnemyIdList() const {
  std::vector<int> ids;
  for (const EnemyGroupData& group : groupList) {
    for (const EnemyAppearanceMasterData& enemy : group.EnemyAppearanceDataList()) {
      if (std::ranges::find(ids, enemy.EnemyId) == ids.end()) ids.push_back(enemy.EnemyId);
    }
  }
  return ids;
}

}  // namespace Vessil::MainGame::Data
