#pragma once

#include "rules/account/UserStatusManager.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::Option {

/// Keeps `badge` showing for as long as that entry of the options waits to be looked at.
inline void FollowNotice(NoticeIcon& badge, const UserStatusManager& user, NoticeIconSetting setting) {
  const auto show = [&badge, &user, setting] { badge.SetActive(user.IsShowNotice(setting)); };
  show();
  user.OnChangeNoticeData.Subscribe(&badge, show);
}

}  // namespace Vessil::MainGame::Option
