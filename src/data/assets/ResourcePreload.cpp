/*
 * Fills the batch queue with the icons, skeletons and weapon picture that the game scene needs,
 * taken from the master tables, the saved progress and a few fixed names. It then releases cached
 * assets that are not in the queue. The master data must be loaded beforehand. Nothing loads here:
 * that begins with `StartLoad`, which the caller has to call afterwards.
 */
#include <algorithm>

#include "core/Director.h"
#include "core/define/SkillIconFileNameDefine.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"

namespace Vessil::Data {
namespace {

// Rows may share a file name: a repeated key joins the running load or is answered from the cache.
void RegisterRowIcons(ResourceManager& resource, const MasterDataManager& master) {
  for (const auto& row : master.WeaponStatusMasterDataList()) resource.RegisterIconWeapon(row.FileName);
  for (const auto& row : master.ArmorStatusMasterDataList()) resource.RegisterIconGuard(row.FileName);
  for (const auto& row : master.ItemStatusMasterDataList()) resource.RegisterIconItem(row.FileName);
  for (const auto& row : master.SpecialMoveStatusMasterDataList()) resource.RegisterIconSpecialMove(row.FileName);
  for (const auto& row : master.TacticsStatusMasterDataList()) resource.RegisterIconTactics(row.FileName);
  for (const auto& row : master.GuardianStatusMasterDataList()) resource.RegisterIconGuardian(row.FileName);
  for (const auto& row : master.SacredTreasureStatusMasterDataList()) resource.RegisterIconSacred(row.FileName);
  for (const auto& row : master.SpecialStatusMasterDataList()) {
    // Icons of the skipped rows are not queued, so the final sweep releases them unless another
    // request names them.
    if (!row.IsInfinityItem) resource.RegisterIconSpecial(row.FileName);
  }
  for (const auto& row : master.HiddenTreasureStatusMasterDataList()) resource.RegisterIconTreasure(row.FileName);
  // These tables find their icon through the skill's id instead of a file name in the row.
  const auto registerSkills = [&](const auto& rows) {
    for (const auto& row : rows) resource.RegisterIconSkill(SkillIconFileNameDefine::FileName(row.SkillId));
  };
  registerSkills(master.CollectionMasterDataList());
  registerSkills(master.KizunaBoostMasterDataList());
  registerSkills(master.TrainingMasterDataList());
}

/// Each comrade as it looks after its saved evolutions.
void RegisterComrades(ResourceManager& resource, const MasterDataManager& master) {
  const auto statuses = DataStore::Comrade::LoadComradeStatusData();
  for (const auto& row : master.ComradeStatusMasterDataList()) {
    const auto status = std::ranges::find(statuses, row.Type, &ComradeStatusSaveData::Type);
    // A comrade with 2 evolutions gets number 3; one without saved status gets 1, the same as with
    // no evolutions.
    const int number = status != statuses.end() ? status->EvolutionCount + 1 : 1;
    Director::I().SkeletonDataAsset().RegisterCharacterSkeleton(row.SkeletonFileName, number, 0);
    resource.RegisterIconComrade(row.IconFileName, number, 0);
  }
}

void RegisterEquippedWeapon(ResourceManager& resource, const MasterDataManager& master) {
  const auto& rows = master.WeaponStatusMasterDataList();
  auto row = std::ranges::find(rows, DataStore::Weapon::LoadEquipmentId(), &WeaponStatusMasterData::Id);
  // If no row has the saved id, the weapon with the lowest id takes its place. An empty table
  // still gives the end, and nothing is queued.
  if (row == rows.end()) row = std::ranges::min_element(rows, {}, &WeaponStatusMasterData::Id);
  if (row != rows.end()) resource.RegisterBattleWeapon(row->BattleFileName);
}

}  // namespace

void ResourceManager::GameNecessaryResourceRegister() {
  const MasterDataManager& master = Director::I().MasterData();
  // This has to come before the registrations. A skeleton still listed there would be answered at
  // once and not queued, and the sweep below would then release it.
  Director::I().SkeletonDataAsset().ClearList();

  RegisterRowIcons(*this, master);
  RegisterComrades(*this, master);
  RegisterHeroSkeleton();
  RegisterIconComrade(HeroIconFileName, 1, 0);
  RegisterExceptionIconItem(RankingBattleDopingFileName);
  RegisterExceptionIconItem(SeasonPointFileName);
  for (const std::string& name : SkillIconFileNameDefine::SkillIconFileNameList()) RegisterIconSkill(name);
  RegisterEquippedWeapon(*this, master);

  // This has to come last, since the queue decides what stays. Assets that are both cached and
  // queued are kept, and the batch then answers them without a new load.
  ReleaseNoneRegistrationData();
}

}  // namespace Vessil::Data
