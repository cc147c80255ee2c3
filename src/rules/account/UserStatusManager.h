#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/clock/UserCommonManager.h"
#include "data/save/StoredTime.h"
#include "data/save/records/UserSaveData.h"
#include "engine/task/Task.h"
#include "network/records/NoticeData.h"
#include "rules/Forward.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::Data {

/// The state of the account that belongs to no single feature: name and options, the login counters and their daily
/// flags, the battle speed-up, the one-time gifts, the notices, and the boosts. Every setter puts its value into the
/// save store at once, so there is nothing to do when the game saves.
class UserStatusManager : public Object {
 public:
  static constexpr int SpeedUpTime = Vessil::Data::SpeedUpEnd::Length;
  static constexpr int GemProvidedDailyCount = 1000;
  static constexpr float BattleSeVolumeReduceRate = 0.3f;

  UserStatusManager();
  ~UserStatusManager() override;

  void Initialize(ComradeStatusController& comradeStatusController);

  // Profile and options.
  const std::string& UserName() const { return userName; }
  void SetUserName(const std::string& name);
  int FavoriteNyaId() const { return favoriteNyaId; }
  void SetFavoriteNyaId(int id);
  bool IsShakeScreen() const { return isShakeScreen; }
  void SetShakeScreenFlag(bool isOn);
  bool IsHighSpeedLevelUp() const { return isHighSpeedLevelUp; }
  void SetHighSpeedLevelUpFlag(bool isOn);
  bool IsAutoEnergyConservation() const { return isAutoEnergyConservation; }
  void SetAutoEnergyConservationFlag(bool isOn);
  bool IsShowNotice(NoticeIconSetting setting) const;
  /// A badge's status only ever rises.
  void SetNoticeStatus(NoticeIconSetting setting, NoticeIconStatus status);

  // Sound.
  int SelectBgm() const { return selectBgm; }
  void SetSelectBgm(int index);
  float BgmVolume() const { return bgmVolume; }
  float BattleSeVolume() const { return battleSeVolume; }
  float UISeVolume() const { return uiSeVolume; }
  void SetSoundVolume(float bgm, float battleSe, float uiSe);
  /// Quietens the battle while something covers it.
  void SetBattleSeReduce(bool isReduced);

  // Logins.
  int LoginCount() const { return loginCount; }
  bool IsNormalFirstLogin() const { return isNormalFirstLogin; }
  bool IsReincarnationFirstLogin() const { return isReincarnationFirstLogin; }
  /// Clears the two stored flags; the two properties keep their values for the rest of the scene.
  void NormalFirstLoginProcessingComplete();
  bool IsWeeklyReset() const { return isWeeklyReset; }
  void WeeklyResetProcessingComplete();
  int LoginBonusCount() const { return loginBonusCount; }
  bool IsPossibleReceaveLoginBonus() const { return isPossibleReceaveLoginBonus; }
  bool IsCompleteLoginBonus() const { return isCompleteLoginBonus; }
  void PossibleReceaveLoginBonus();
  void AddLoginBonusCount();
  void CompleteLoginBonus();

  // The battle speed-up.
  bool IsSpeedUp() const { return isSpeedUp; }
  void SetSpeedUp(bool isOn);
  bool IsPossibleSpeedUp() const;
  std::int64_t SpeedUpEndTime() const { return speedUpEndTime; }
  /// Opens a window in which the speed-up may be on. Ignored with the ad skip, or if the time has passed.
  void SetSpeedUpTime(std::int64_t endTime);
  float SkillGameSpeedUp() const { return skillGameSpeedUp; }
  void SetSkillGameSpeedUp(float bonus);

  // Gifts and prompts.
  bool IsGemProvidedDaily() const { return isGemProvidedDaily; }
  void SetGemProvidedDailyFlag(bool isProvided);
  bool CanReceaveBoiledMackerel() const { return canReceaveBoiledMackerel; }
  enum AccountLinkRewardStatus AccountLinkRewardStatus() const { return accountLinkRewardStatus; }
  /// The status never goes back.
  void SaveAccountLinkRewardStatus(enum AccountLinkRewardStatus status);
  int FriendInvitationCount() const { return friendInvitationCount; }
  void SetFriendInvitationCount(int count);
  int FriendInvitationRewardCount() const { return friendInvitationRewardCount; }
  void SetFriendInvitationRewardCount(int count);
  bool IsFriendInvitationIdInput() const { return isFriendInvitationIdInput; }
  void FriendInvitationIdInput();
  /// Whether that prompt is not to be shown any more.
  bool IsReview(ReviewKind kind) const;
  void EndReview(ReviewKind kind);
  void CompleteReview();

  // The server's news.
  const std::vector<NoticeData>& NoticeDataList() const { return noticeDataList; }
  const std::vector<std::int64_t>& AlreadyNoticeInfoIdList() const { return alreadyNoticeInfoIdList; }
  /// All of them, or with `isForce` only the must-read ones not yet seen.
  std::vector<NoticeData> NoticesToShow(bool isForce) const;

  // Each of these ends when its dialog, if it opens one, has closed.
  /// False if there was nothing to do.
  Task<bool> CheckLoginBonus(PlayerDataManager* playerDataManager, ILoginBonusPresenter* presenter);
  Task<> CheckReceaveBoiledMackerel(int reincarnationCount, ItemStatusData* boiledMackerel,
                                    IRewardPresenter* presenter);
  Task<> CheckGemProvidedDaily(ItemStatusData* gemStatusData, IRewardPresenter* presenter);
  /// Shows `NoticesToShow`; a forced showing then marks all of the present notices as seen.
  Task<> OpenNoticeDataAsync(bool isForce);

  // Boosts.
  /// The timed records, without the eternal items.
  const std::vector<SpecialStatusData*>& SpecialStatusDataList() const { return normalSpecialStatusDataList; }
  SpecialStatusData* GetData(int id) const;
  SpecialStatusData* GetData(SpecialStatusType type) const { return GetData(static_cast<int>(type)); }
  /// The boost that the item grants, if any.
  SpecialStatusType GetType(int id) const;
  std::optional<AddedItemData> AddItem(int id, std::int64_t count);
  std::optional<AddedItemData> AddItem(const AddItemData& item) { return AddItem(item.Id, item.LongCount()); }

  Event<> OnChangeSpeedUp;
  Event<> OnChangeLoginBonusStatus;
  Event<> OnChangeAutoEnergyConservation;
  Event<> OnUpdateFriendInvitation;
  Event<NoticeIconSetting> OnChangeNoticeData;

 private:
  void Load();
  void CreateBoosts();
  void SaveStatus() const;
  void UpdateSoundVolume() const;
  void OnBoostActiveChanged(const SpecialStatusData& boost);

  std::string userName;
  int favoriteNyaId = 0;
  bool isShakeScreen = true, isHighSpeedLevelUp = true, isAutoEnergyConservation = true;
  std::vector<NoticeIconSaveData> noticeIconList;

  int selectBgm = 0;
  float bgmVolume = 0, battleSeVolume = 0, uiSeVolume = 0, battleSeRate = 1;

  int loginCount = 0, loginBonusCount = 0;
  bool isNormalFirstLogin = false, isReincarnationFirstLogin = false, isWeeklyReset = false;
  bool isPossibleReceaveLoginBonus = false, isCompleteLoginBonus = false;

  bool isSpeedUp = false;
  std::int64_t speedUpEndTime = 0;
  float skillGameSpeedUp = 0;
  std::optional<Object> speedUpWatch;

  bool isGemProvidedDaily = false, canReceaveBoiledMackerel = false;
  enum AccountLinkRewardStatus accountLinkRewardStatus = AccountLinkRewardStatus::None;
  int friendInvitationCount = 0, friendInvitationRewardCount = 0;
  bool isFriendInvitationIdInput = false;
  std::vector<ReviewKind> reviewList;
  bool isReviewDone = false;

  std::vector<NoticeData> noticeDataList;
  std::vector<std::int64_t> alreadyNoticeInfoIdList;

  std::vector<std::unique_ptr<SpecialStatusData>> specialStatusDataList;
  std::vector<SpecialStatusData*> normalSpecialStatusDataList;
};

}  // namespace Vessil::MainGame::Data
