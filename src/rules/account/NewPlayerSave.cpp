#include "rules/account/NewPlayerSave.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Random.h"
#include "network/request/Payload.h"
#include "rules/account/SaveRepair.h"

namespace Vessil::NewPlayerSave {
namespace {

void SetEarlierPlayerAside() {
  // The id's file may be gone as well, but no player is without a weapon.
  if (DataStore::IsExistFile(SaveFileKind::UserIdBackUp) || DataStore::IsExistFile(SaveFileKind::WeaponStatus)) {
    SaveRepair::CopyAside();
  }
  // The new account takes over whatever can be read.
  for (const SaveFileInfo& file : SaveFiles) {
    if (SaveRepair::IsBroken(file.Kind)) DataStore::DeleteFile(file.Kind);
  }
  // Its password and its missions are the earlier id's.
  DataStore::DeleteFile(SaveFileKind::Cooperation);
}

/// One of the first thing in the table, at level 1.
template <class Row>
Row FirstOf(const auto& table) {
  const auto first = std::ranges::min_element(table, {}, [](const auto& row) { return row.Id; });
  return {{.Id = first == table.end() ? 0 : first->Id, .Quantity = 1, .Level = 1}};
}

}  // namespace

void StoreAccount(const UserCreateData& account) {
  SetEarlierPlayerAside();
  DataStore::UserSetting::SaveUserName(DefaultUserName);
  DataStore::UserSetting::Sync();
  // With an id stored, neither the language nor a password is ever asked for again.
  DataStore::User::SavePassWord(account.Password);
  DataStore::User::SaveUserId(account.Id);
}

void EnsureStartingState() {
  DataStore::UserIdBackUp::SaveUserId(DataStore::User::LoadUserId());
  if (DataStore::CheckAuthenticationId()) return DataStore::Sync();

  const MasterDataManager& tables = Director::I().MasterData();
  if (DataStore::Weapon::LoadWeaponStatusData().empty()) {
    const auto weapon = FirstOf<WeaponStatusSaveData>(tables.WeaponStatusMasterDataList());
    DataStore::Weapon::SaveWeaponStatusData({weapon});
    DataStore::Weapon::SaveEquipmentId(weapon.Id);
  }
  if (DataStore::Armor::LoadArmorStatusData().empty()) {
    const auto armor = FirstOf<ArmorStatusSaveData>(tables.ArmorStatusMasterDataList());
    DataStore::Armor::SaveArmorStatusData({armor});
    DataStore::Armor::SaveEquipmentId(armor.Id);
  }
  DataStore::Login::SaveNormalFirstLogin(true);
  DataStore::SaveAuthenticationId();
}

std::string ProvisionalName(const std::string& userId) {
  Random random(ParseNumber<std::int64_t>(userId).value_or(0));
  return DefaultUserName + std::to_string(random.Range(10001, 99999));
}

}  // namespace Vessil::NewPlayerSave
