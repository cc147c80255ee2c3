#pragma once

#include "core/clock/UserCommonManager.h"

namespace Vessil {

/// Connects the user state to the save files, the server and the director's managers.
class UserStateHost : public UserCommonManager::Host {
 public:
  void GetServerTime(Action<std::int64_t> onTime) override;
  /// The device's language if the settings cannot be read.
  LocalizeType LoadLocalizeType() override;
  void SaveLocalizeType(LocalizeType localizeType) override;
  void SetFont(LocalizeType localizeType) override;
  bool HasAdSkipAt(std::int64_t time) override;
  std::string LoadUserId() override;
  void TrackUserId(const std::string& userId) override { OnTrackUserId(userId); }
  void ApplyStoredVolumes() override;
  bool LoadActiveNotice() override;
  void SaveActiveNotice(bool isActive) override;
  void SwitchNotifications(bool isActive) override { OnSwitchNotifications(isActive); }
  void SyncUserSetting() override;

  Action<const std::string&> OnTrackUserId;
  Action<bool> OnSwitchNotifications;
};

}  // namespace Vessil
