#pragma once

#include "core/define/CooperationAppTitle.h"
#include "core/define/CooperationMissionKind.h"
#include "core/define/CooperationMissionType.h"

/// The ids under which the cooperation service knows this game and its partner apps.
namespace Vessil::CooperationDefine {

inline constexpr int CooperationAppId = 501;

CooperationAppTitle GetCooperationAppTitle(int appId);
/// The id of the partner's edition for the player's language.
int AppId(CooperationAppTitle title);

constexpr CooperationMissionKind GetCooperationMissionKind(CooperationMissionType) {
  return CooperationMissionKind::Special;
}

}  // namespace Vessil::CooperationDefine
