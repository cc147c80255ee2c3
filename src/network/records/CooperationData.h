#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/define/CooperationDefine.h"
#include "network/records/LocalizeText.h"

namespace Vessil::Data::Network {

/// `Applying`: the player has asked and the partner has not answered. `Awaiting`: the other way round.
enum class CooperationStatusType { None, Applying, Linked, Awaiting };

/// Whether one app takes part at the moment.
struct CooperationValidityData {
  int AppId = 0;
  bool IsEnabled = false;
  bool IsMaintenance = false;

  CooperationAppTitle AppTitle() const { return CooperationDefine::GetCooperationAppTitle(AppId); }

  void Fields(auto& field) {
    field("appId", AppId);
    field("enabled", IsEnabled);
    field("maintenance", IsMaintenance);
  }
};

/// The state of the cooperation service.
struct CooperationData {
  bool IsMaintenance = false;
  LocalizeText MaintenanceDescription;
  std::vector<CooperationValidityData> AppList;

  void Fields(auto& field) {
    field("maintenance", IsMaintenance);
    field("maintDesc", MaintenanceDescription);
    field("appList", AppList);
  }
};

/// The link with one player of a partner app.
struct CooperationAppData {
  int AppId = 0;
  std::string UserId;
  std::string StatusText;

  CooperationAppTitle AppTitle() const { return CooperationDefine::GetCooperationAppTitle(AppId); }
  CooperationStatusType Status() const {
    if (StatusText == "APPLYING") return CooperationStatusType::Applying;
    if (StatusText == "LINKED") return CooperationStatusType::Linked;
    if (StatusText == "AWAITING") return CooperationStatusType::Awaiting;
    return CooperationStatusType::None;
  }

  void Fields(auto& field) {
    field("appId", AppId);
    field("userId", UserId);
    field("status", StatusText);
  }
};

/// One mission, of this game or of a partner app. Times are Unix seconds, and 0 means never.
struct CooperationMissionData {
  CooperationMissionKind Type = CooperationMissionKind::None;
  int Id = 0;
  std::int64_t Deadline = 0;
  std::int64_t Cleared = 0;
  std::int64_t Received = 0;

  CooperationMissionKind MissionType() const { return Type; }
  bool IsClear() const { return Cleared > 0; }
  bool IsReceive() const { return Received > 0; }
  bool IsPossibleReceaveReward() const { return IsClear() && !IsReceive(); }

  void Fields(auto& field) {
    field("type", Type);
    field("id", Id);
    field("deadline", Deadline);
    field("cleared", Cleared);
    field("received", Received);
  }
};

/// The missions of one linked partner app.
struct CooperationAppMissionData {
  int AppId = 0;
  std::vector<CooperationMissionData> MissionList;

  CooperationAppTitle AppTitle() const { return CooperationDefine::GetCooperationAppTitle(AppId); }
  void SetMissionList(std::vector<CooperationMissionData> missionList) { MissionList = std::move(missionList); }

  void Fields(auto& field) {
    field("appId", AppId);
    field("missionList", MissionList);
  }
};

}  // namespace Vessil::Data::Network
