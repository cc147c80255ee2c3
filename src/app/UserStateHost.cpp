/*
 * Carries out what the user state asks of the rest of the game, by passing each call to the saved
 * data, the REST client or a manager of `Director`. The calls for font and volumes need the
 * managers in place, so `Game` builds the director before it connects this host.
 */
#include "app/UserStateHost.h"

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/define/SpecialStatusType.h"
#include "core/localization/FontManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "network/AppRestClient.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

namespace Settings = DataStore::UserSetting;

void UserStateHost::GetServerTime(Action<std::int64_t> onTime) {
  AppRestClient::GetServerTime(std::move(onTime), {}, true);
}

LocalizeType UserStateHost::LoadLocalizeType() {
  // The load must come first, because reading the file is what can show it to be broken. What was
  // read from a broken file is dropped for the system's language.
  const LocalizeType stored = Settings::LoadLocalizeType();
  return SaveStore::I().IsBroken(SaveFileKind::UserSetting) ? Define::GetSystemLocalizeType() : stored;
}

void UserStateHost::SaveLocalizeType(LocalizeType localizeType) { Settings::SaveLocalizeType(localizeType); }

void UserStateHost::SetFont(LocalizeType localizeType) { Director::I().Font().SetFont(localizeType); }

// The first entry for `AdSkip` decides, and later ones are not looked at. The limit itself no
// longer counts: with a `LimitTime` of 100, time 99 gives true and 100 gives false, unless the
// entry is unlimited. Without an entry the result is false.
bool UserStateHost::HasAdSkipAt(std::int64_t time) {
  for (const SpecialStatusSaveData& status : DataStore::SpecialStatus::LoadSpecialStatusData()) {
    if (status.Id == static_cast<int>(SpecialStatusType::AdSkip)) return status.IsUnlimited || time < status.LimitTime;
  }
  return false;
}

std::string UserStateHost::LoadUserId() { return DataStore::User::LoadUserId(); }

void UserStateHost::ApplyStoredVolumes() {
  SoundManager& sound = Director::I().Sound();
  sound.SetBgmVolume(Settings::LoadBgmVolume());
  sound.SetBattleSeVolume(Settings::LoadBattleSeVolume());
  sound.SetUISeVolume(Settings::LoadUISeVolume());
}

bool UserStateHost::LoadActiveNotice() { return Settings::LoadActiveNotice(); }

void UserStateHost::SaveActiveNotice(bool isActive) { Settings::SaveActiveNotice(isActive); }

void UserStateHost::SyncUserSetting() { Settings::Sync(); }

}  // namespace Vessil
