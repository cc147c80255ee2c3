#pragma once

#include <cstdint>
#include <string>

#include "core/Namespaces.h"
#include "core/localization/LocalizeType.h"
#include "engine/base/ReactiveValue.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// The game clock and the user state that every screen reads. The clock is the server's Unix time plus the real time
/// since it was received. A game day starts at 03:00 in Japan and a week on Monday, on the server too
/// (`server/base/Calendar.h`); the period counters and their boundaries move only when the clock is synchronised, so a
/// day never changes under a running game scene.
class UserCommonManager : public Component {
 public:
  static constexpr int GameResetHour = 3;
  static constexpr int TimeDifferenceHourUTCAndJapan = 9;
  static constexpr int Minute = 60, Hour = 3600, Day = 86400;
  static constexpr int WeekDayCount = 7;

  /// The save files, the server and the managers of higher layers, as far as the user state concerns them.
  class Host {
   public:
    /// Calls back only if the server answers with a time.
    virtual void GetServerTime(Action<std::int64_t> onTime) = 0;
    virtual LocalizeType LoadLocalizeType() = 0;
    virtual void SaveLocalizeType(LocalizeType localizeType) = 0;
    virtual void SetFont(LocalizeType localizeType) = 0;
    virtual bool HasAdSkipAt(std::int64_t time) = 0;
    virtual std::string LoadUserId() = 0;
    virtual void TrackUserId(const std::string& userId) = 0;
    virtual void ApplyStoredVolumes() = 0;
    virtual bool LoadActiveNotice() = 0;
    virtual void SaveActiveNotice(bool isActive) = 0;
    virtual void SwitchNotifications(bool isActive) = 0;
    virtual void SyncUserSetting() = 0;
  };

  /// Without a host the clock still runs from `Synchronize`, and the user state keeps what it is given.
  void SetHost(Host* value) { host = value; }

  void Initialize(Action<> completed = {});
  /// Asks the server for its time. If that fails the clock stays as it was and `completed` is not called.
  void UpdateServerTime(Action<> completed = {});
  void Synchronize(std::int64_t serverTime);
  void UpdateNextDayRemainingTime();

  /// Unix seconds; changes once a second.
  const ReactiveValue<std::int64_t>& NowTime() const { return nowTime; }
  std::int64_t NowTimeValue() const { return nowTime.Value(); }
  std::int64_t GetNowJapanTime() const { return NowTimeValue() + TimeDifferenceHourUTCAndJapan * Hour; }

  int DayCount() const { return dayCount; }
  int WeekCount() const { return weekCount; }
  int Week2Count() const { return week2Count; }

  // Unix seconds.
  std::int64_t NextDayTime() const { return nextDayTime; }
  std::int64_t NextWeekTime() const { return nextWeekTime; }
  std::int64_t NextWeek2Time() const { return nextWeek2Time; }
  std::int64_t NextMonthTime() const { return nextMonthTime; }

  // Seconds, never below 0.
  const ReactiveValue<int>& NextDayRemainingTime() const { return nextDayRemainingTime; }
  const ReactiveValue<int>& NextWeekRemainingTime() const { return nextWeekRemainingTime; }
  const ReactiveValue<int>& NextWeek2RemainingTime() const { return nextWeek2RemainingTime; }

  /// Reloads the user state from the save files.
  void StatusUpdate();
  void UpdateUserId();
  void UpdateSound();
  void UpdateAdSkip();

  /// Empty until there is an account.
  const std::string& UserId() const { return userId; }
  LocalizeType Localize() const { return localize; }
  void SetLocalize(LocalizeType localizeType);
  bool IsAdSkip() const { return isAdSkip; }
  void SetAdSkip(bool isAd);
  void SetActiveNotice(bool isActive);

  /// "123.456.789".
  static std::string GetFormattedId(std::string_view id);
  /// The largest unit only, its number in font size `size` if that is given; empty for 0.
  static std::string GetTimeText(std::int64_t time, int size = 0);
  /// Hours, minutes and seconds with their unit words.
  static std::string GetTimeFormat(std::int64_t time);
  /// "62:05".
  static std::string GetTimeFormatMinute(std::int64_t time);
  /// "25:01:01".
  static std::string GetTimeFormatHour(std::int64_t time);
  /// Minutes and seconds up to an hour; hours and minutes beyond.
  static std::string GetTimeFormatHourOrMinute(std::int64_t time);

  /// Drops every subscriber of the two events.
  void CallbackReflesh();

  Event<> OnAdSkipCallback;
  /// Raised every second from the end of the game day until the next synchronisation.
  Event<> OnNextDay;

  void FrameUpdate() override;
  void Destroyed() override;

 private:
  Host* host = nullptr;

  std::int64_t countTimer = 0;      ///< Whole real seconds since start-up, at the last tick.
  std::int64_t differenceTime = 0;  ///< The same, at the last synchronisation.
  std::int64_t baseTime = 0;        ///< The server's time then.
  std::int64_t nextDayTime = 0, nextWeekTime = 0, nextWeek2Time = 0, nextMonthTime = 0;
  int dayCount = 0, weekCount = 0, week2Count = 0;
  ReactiveValue<std::int64_t> nowTime;
  ReactiveValue<int> nextDayRemainingTime, nextWeekRemainingTime, nextWeek2RemainingTime;

  std::string userId;
  LocalizeType localize = LocalizeType::Japanese;
  bool isAdSkip = false;
};

}  // namespace Vessil
