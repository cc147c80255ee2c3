/*
 * Gets the skeletons of a stage's enemies into memory and makes the original enemy of each kind
 * from them. Registration queues the loads, a callback keeps a copy of each skeleton under its
 * name, and the originals come after that, since they look their skeleton up in the same map.
 * Releasing a skeleton also takes away the enemies and originals that wear it.
 */
#include "battle/sides/EnemyUnitManager.h"

#include "battle/units/attachments/PreviousLifeEnemyAttachment.h"
#include "core/Director.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "rules/PlayerDataManager.h"
#include "rules/reincarnation/ReincarnationController.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr std::size_t MostCachedSkeletons = 9;

}  // namespace

void EnemyUnitManager::RegisterEnemySkeletonData(const BattleStageData& battleStageData,
                                                 std::span<const int> enemyIdList, bool isRelease) {
  std::vector<SkeletonName> needed, toLoad;
  const auto isNeeded = [&](const SkeletonName& name) { return std::ranges::find(needed, name) != needed.end(); };
  for (const int id : enemyIdList) {
    const SkeletonName name = KindOf(id).FolderFileName();
    if (isNeeded(name)) continue;
    needed.push_back(name);
    if (!loadSkeletonDataList.contains(name)) toLoad.push_back(name);
  }

  // Counts what is cached plus what is to be loaded: 6 and 3 make 9, which is allowed, while 7 and
  // 3 make 10 and drop the cached skeletons that this stage does not need. The comrades added
  // further down are not counted.
  if (isRelease && loadSkeletonDataList.size() + toLoad.size() > MostCachedSkeletons) {
    // Walks a copy, since each release erases from the map and still reads `name` afterwards.
    for (const auto& [name, skeleton] : std::map(loadSkeletonDataList)) {
      if (!isNeeded(name)) ReleaseEnemyData(name);
    }
  }

  const auto& previousLife = playerDataManager->ReincarnationController().PreviousLifeDungeonSaveData();
  for (const EnemyGroupData& wave : battleStageData.GroupList()) {
    if (wave.EnemyType() != EnemyType::PreviousLife || !previousLife) continue;
    const std::vector<SkeletonName> comrades = PreviousLifeEnemyAttachment::GetSkeletonFileNameList(*previousLife);
    toLoad.insert(toLoad.begin(), comrades.begin(), comrades.end());
  }

  for (const SkeletonName& name : toLoad) {
    const auto keep = [this, name](const SkeletonData* skeleton) {
      // Comrades are queued even if they are cached, so a name that is already held keeps its
      // first copy, which enemies may be using.
      if (!skeleton || loadSkeletonDataList.contains(name)) return;
      loadSkeletonDataList[name] = SkeletonDataAssetInstance::Instantiate(skeleton);
    };
    Director::I().SkeletonDataAsset().RegisterEnemySkeleton(name, Guard(this, keep));
  }
}

void EnemyUnitManager::CreateOriginalEnemy(std::span<const int> enemyIdList) {
  for (const int id : enemyIdList) CreateOriginal(KindOf(id).Id);
}

void EnemyUnitManager::CreateOriginalCallback(EnemyUnit& original, const int& enemyId) {
  const EnemyStatusMasterData& kind = KindOf(enemyId);
  original.SetParameter(EnemyParameter(kind));
  original.SkeletonAnimation().SetSkeletonEntry(GetEnemySkeletonData(kind.FolderFileName()));
  original.SkeletonAnimation().GetNode().SetScale(kind.Scale);
  ObjectManager::CreateOriginalCallback(original, enemyId);
}

const SkeletonData* EnemyUnitManager::GetEnemySkeletonData(const SkeletonName& name) const {
  const auto found = loadSkeletonDataList.find(name);
  return found == loadSkeletonDataList.end() ? nullptr : found->second.get();
}

void EnemyUnitManager::ReleaseEnemyData(const SkeletonName& name) {
  SkeletonDataAssetInstance::Destroy(GetEnemySkeletonData(name));
  loadSkeletonDataList.erase(name);
  const auto wearsIt = [&](const EnemyUnit& enemy) {
    return enemy.EnemyParameter().EnemyMasterData().FolderFileName() == name;
  };
  // Another copy, since the loop erases from the list itself. An enemy leaves all three lists
  // before it is returned, so that none of them still points to it.
  for (EnemyUnit* enemy : std::vector(enemyUnitList)) {
    if (!wearsIt(*enemy)) continue;
    std::erase(enemyUnitList, enemy);
    std::erase(aliveEnemyUnitList, enemy);
    std::erase(soldierUnitList, enemy);
    ReturnObject(*enemy, enemy->EnemyParameter().Id());
  }
  DestryOriginal(wearsIt);
}

}  // namespace Vessil::MainGame::Battle
