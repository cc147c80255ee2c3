#pragma once

#include "core/define/HeroStatusType.h"

namespace Vessil::Data {

enum class AccountLinkRewardStatus { None, Link, RewardReceave };

/// The moments at which the game asks for a store review.
enum class ReviewKind { None, BeginnerQuest1, BeginnerQuest3, BeginnerQuest7 };

enum class NoticeIconSetting { NickName = 1, Character, Bgm };
enum class NoticeIconStatus { Hide = 1, Display, Delete };

/// The notice mark of one option on the options screen.
struct NoticeIconSaveData {
  NoticeIconSetting NoticeSetting{};
  NoticeIconStatus NoticeStatus{};

  void Fields(auto& field) {
    field("a", NoticeSetting);
    field("b", NoticeStatus);
  }
};

/// The level of one of the hero's statuses.
struct LevelUpStatusSaveData {
  HeroStatusType StatusType = HeroStatusType::None;
  int Level = 0;

  void Fields(auto& field) {
    field("a", StatusType);
    field("b", Level);
  }
};

}  // namespace Vessil::Data
