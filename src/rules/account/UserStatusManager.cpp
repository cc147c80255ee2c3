/*
 * Keeps the account state in memory in step with the save store and tells listeners when it
 * changes. `Initialize` loads the stored fields, takes the server's notices and invitation count
 * from temporary storage, builds the boosts, and then settles whether the speed-up may still be
 * on. From then on most setters assign a field, store it and raise an event where others need to
 * know. The speed-up depends on both the ad skip and a timed window, which is watched through the
 * game clock.
 */
#include "rules/account/UserStatusManager.h"

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/save/DataStore.h"
#include "network/UserRestClient.h"
#include "rules/comrades/ComradeStatusController.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Data {

namespace Setting = DataStore::UserSetting;
namespace Login = DataStore::Login;
namespace Other = DataStore::Other;
namespace Invitation = DataStore::FriendInvitation;

UserStatusManager::UserStatusManager() = default;
UserStatusManager::~UserStatusManager() = default;

// The order matters: `Load` fills the fields that later steps test, and the boosts must exist
// before the ad skip is read from them. The ad skip in turn must be set before `SetSpeedUpTime`,
// which opens no window while it is active.
void UserStatusManager::Initialize(ComradeStatusController& comradeStatusController) {
  Load();

  const TemporaryDataStorage& storage = Director::I().Storage();
  noticeDataList = storage.Get<std::vector<NoticeData>>(TempKey::NoticeInfoList);
  // Ascending by priority; notices of equal priority keep the order they arrived in.
  std::ranges::stable_sort(noticeDataList, {}, &NoticeData::Priority);

  CreateBoosts();
  // Whoever read the save on the title may not have known the time yet, and a pass can run out there unseen.
  Director::I().UserCommon().SetAdSkip(GetData(SpecialStatusType::AdSkip)->IsActive());
  SetSpeedUpTime(Other::LoadSpeedUpEndTime());
  // No watch saw a window that ran out while the game was closed.
  if (isSpeedUp && !IsPossibleSpeedUp()) SetSpeedUp(false);

  SetFriendInvitationCount(storage.Get<int>(TempKey::FriendInvitationCount));
  // Also sends the volumes just loaded to the sound manager, as `Load` only fills the fields.
  SetBattleSeReduce(false);

  // Other players see the favourite as it has evolved.
  comradeStatusController.OnComradeEvolution.Subscribe(this, [this](const ComradeStatusData& comrade) {
    if (comrade.Id() != favoriteNyaId) return;
    // The callback reads `favoriteNyaId` when it runs, so a favourite chosen in the meantime is
    // not overwritten by the old one.
    UserRestClient::UpdateFavoriteNya(
        favoriteNyaId, comrade.EvolutionCount(), Guard(this, [this] { SetFavoriteNyaId(favoriteNyaId); }), [](int) {},
        true);
  });
}

// Assigns the fields directly and raises no events. The end of the speed-up window is left out,
// because `Initialize` passes it through `SetSpeedUpTime`, which also starts the watch.
void UserStatusManager::Load() {
  userName = Setting::LoadUserName();
  favoriteNyaId = Setting::LoadFavoriteNya();
  isShakeScreen = Setting::LoadShakeScreenFlag();
  isHighSpeedLevelUp = Setting::LoadHighSpeedLevelUpFlag();
  isAutoEnergyConservation = Setting::LoadAutoEnergyConservationFlag();
  noticeIconList = Setting::LoadNoticeIconDataList();
  // Keeps the stored choice a valid index into the track list: with 5 tracks, a stored 7 becomes
  // 4.
  selectBgm = std::clamp(Setting::LoadSelectBgm(), 0, static_cast<int>(SoundManager::BgnList.size()) - 1);
  bgmVolume = Setting::LoadBgmVolume();
  battleSeVolume = Setting::LoadBattleSeVolume();
  uiSeVolume = Setting::LoadUISeVolume();

  loginCount = Login::LoadLoginCount();
  loginBonusCount = Login::LoadLoginBonusCount();
  isNormalFirstLogin = Login::LoadNormalFirstLogin();
  isReincarnationFirstLogin = Login::LoadReincarnationFirstLogin();
  isWeeklyReset = Login::LoadResetWeekly();
  isPossibleReceaveLoginBonus = Login::LoadPossibleReceaveLoginBonusFlag();
  isCompleteLoginBonus = Login::LoadCompleteLoginBonusFlag();

  isSpeedUp = Other::LoadSpeedUpFlag();
  isGemProvidedDaily = Other::LoadGemProvidedDailyFlag();
  canReceaveBoiledMackerel = Other::LoadReceaveBoiledMackerelFlag();
  accountLinkRewardStatus = Other::LoadAccountLinkRewardStatus();
  reviewList = Other::LoadReviewList();
  isReviewDone = Other::LoadReviewFlag();
  alreadyNoticeInfoIdList = Other::LoadAlreadyNoticeInfoIdList();

  isFriendInvitationIdInput = Invitation::LoadFriendInvitationIdInputFlag();
  friendInvitationRewardCount = Invitation::LoadFriendInvitationRewardCount();
}

// In these setters the assignment is itself the argument, so the field and the store receive the
// same value.
void UserStatusManager::SetUserName(const std::string& name) { Setting::SaveUserName(userName = name); }
void UserStatusManager::SetFavoriteNyaId(int id) { Setting::SaveFavoriteNya(favoriteNyaId = id); }
void UserStatusManager::SetSelectBgm(int index) { Setting::SaveSelectBgm(selectBgm = index); }
void UserStatusManager::SetShakeScreenFlag(bool isOn) { Setting::SaveShakeScreenFlag(isShakeScreen = isOn); }

void UserStatusManager::SetHighSpeedLevelUpFlag(bool isOn) {
  Setting::SaveHighSpeedLevelUpFlag(isHighSpeedLevelUp = isOn);
}

void UserStatusManager::SetAutoEnergyConservationFlag(bool isOn) {
  // An unchanged value is neither stored nor announced.
  if (isOn == isAutoEnergyConservation) return;
  Setting::SaveAutoEnergyConservationFlag(isAutoEnergyConservation = isOn);
  OnChangeAutoEnergyConservation.Raise();
}

// A setting without a row counts as not shown.
bool UserStatusManager::IsShowNotice(NoticeIconSetting setting) const {
  const auto found = std::ranges::find(noticeIconList, setting, &NoticeIconSaveData::NoticeSetting);
  return found != noticeIconList.end() && found->NoticeStatus == NoticeIconStatus::Display;
}

// Adds a missing row or raises the existing one, by the order of the enum values. An equal or
// lower status returns early, without a write or an event.
void UserStatusManager::SetNoticeStatus(NoticeIconSetting setting, NoticeIconStatus status) {
  const auto found = std::ranges::find(noticeIconList, setting, &NoticeIconSaveData::NoticeSetting);
  if (found == noticeIconList.end()) {
    noticeIconList.push_back({setting, status});
  } else if (found->NoticeStatus < status) {
    found->NoticeStatus = status;
  } else {
    return;
  }
  Setting::SaveNoticeIconDataList(noticeIconList);
  OnChangeNoticeData.Raise(setting);
}

// Stores the battle volume without the reduction, which `UpdateSoundVolume` applies on output.
// Covering the battle therefore never alters the player's setting.
void UserStatusManager::SetSoundVolume(float bgm, float battleSe, float uiSe) {
  Setting::SaveBgmVolume(bgmVolume = Clamp01(bgm));
  Setting::SaveBattleSeVolume(battleSeVolume = battleSe);
  Setting::SaveUISeVolume(uiSeVolume = uiSe);
  UpdateSoundVolume();
}

// The rate lives in memory only. With a battle volume of 0.5, the reduced output is 0.5 * 0.3 =
// 0.15.
void UserStatusManager::SetBattleSeReduce(bool isReduced) {
  battleSeRate = isReduced ? BattleSeVolumeReduceRate : 1;
  UpdateSoundVolume();
}

void UserStatusManager::UpdateSoundVolume() const {
  SoundManager& sound = Director::I().Sound();
  sound.SetBgmVolume(bgmVolume);
  sound.SetBattleSeVolume(battleSeVolume * battleSeRate);
  sound.SetUISeVolume(uiSeVolume);
}

void UserStatusManager::NormalFirstLoginProcessingComplete() {
  Login::SaveNormalFirstLogin(false);
  Login::SaveReincarnationFirstLogin(false);
}

void UserStatusManager::WeeklyResetProcessingComplete() {
  isWeeklyReset = false;
  Login::DisableResetWeekly();
}

// Does nothing once the calendar is complete, so the flag is not raised again after the last day.
void UserStatusManager::PossibleReceaveLoginBonus() {
  if (isCompleteLoginBonus) return;
  Login::SavePossibleReceaveLoginBonusFlag(isPossibleReceaveLoginBonus = true);
  OnChangeLoginBonusStatus.Raise();
}

// The flag admits one count for each opening: a second call before the next
// `PossibleReceaveLoginBonus` changes nothing.
void UserStatusManager::AddLoginBonusCount() {
  if (!isPossibleReceaveLoginBonus) return;
  Login::SavePossibleReceaveLoginBonusFlag(isPossibleReceaveLoginBonus = false);
  Login::SaveLoginBonusCount(++loginBonusCount);
  OnChangeLoginBonusStatus.Raise();
}

// Ends the bonus for good as far as this class goes, because `PossibleReceaveLoginBonus` tests the
// flag set here.
void UserStatusManager::CompleteLoginBonus() {
  Login::SaveCompleteLoginBonusFlag(isCompleteLoginBonus = true);
  Login::SavePossibleReceaveLoginBonusFlag(isPossibleReceaveLoginBonus = false);
  OnChangeLoginBonusStatus.Raise();
}

// The end is exclusive: at exactly `speedUpEndTime` the window is already closed.
bool UserStatusManager::IsPossibleSpeedUp() const {
  const UserCommonManager& clock = Director::I().UserCommon();
  return clock.IsAdSkip() || clock.NowTimeValue() < speedUpEndTime;
}

// Does not test `IsPossibleSpeedUp`; that is up to the caller. The event is raised even if the
// value stays the same.
void UserStatusManager::SetSpeedUp(bool isOn) {
  Other::SaveSpeedUpFlag(isSpeedUp = isOn);
  OnChangeSpeedUp.Raise();
}

// Replaces the watch of any earlier window, so at most one is present. If the call is then
// ignored, `speedUpEndTime` keeps its former value, and the speed-up flag itself is not touched.
void UserStatusManager::SetSpeedUpTime(std::int64_t endTime) {
  speedUpWatch.reset();
  const UserCommonManager& clock = Director::I().UserCommon();
  if (clock.IsAdSkip() || endTime <= clock.NowTimeValue()) return;
  Other::SaveSpeedUpEndTime(speedUpEndTime = endTime);
  clock.NowTime().OnChange.Subscribe(&speedUpWatch.emplace(), [this] {
    // An ad skip gained during the window keeps this true past the end time, so the watch leaves
    // the speed-up on.
    if (IsPossibleSpeedUp()) return;
    speedUpWatch.reset();
    SetSpeedUp(false);
  });
}

// `std::exchange` returns the former bonus, so listeners hear only of real changes. The bonus is
// not stored.
void UserStatusManager::SetSkillGameSpeedUp(float bonus) {
  if (std::exchange(skillGameSpeedUp, bonus) != bonus) OnChangeSpeedUp.Raise();
}

void UserStatusManager::SetGemProvidedDailyFlag(bool isProvided) {
  if (isProvided != isGemProvidedDaily) Other::SaveGemProvidedDailyFlag(isGemProvidedDaily = isProvided);
}

// A lower status is dropped; an equal one is simply stored again.
void UserStatusManager::SaveAccountLinkRewardStatus(enum AccountLinkRewardStatus status) {
  if (status >= accountLinkRewardStatus) Other::SaveAccountLinkRewardStatus(accountLinkRewardStatus = status);
}

// Negative counts become 0. The value is kept in memory only, and `Initialize` takes it from
// temporary storage.
void UserStatusManager::SetFriendInvitationCount(int count) {
  friendInvitationCount = std::max(count, 0);
  OnUpdateFriendInvitation.Raise();
}

void UserStatusManager::SetFriendInvitationRewardCount(int count) {
  Invitation::SaveFriendInvitationRewardCount(friendInvitationRewardCount = count);
  OnUpdateFriendInvitation.Raise();
}

void UserStatusManager::FriendInvitationIdInput() {
  Invitation::SaveFriendInvitationIdInputFlag(isFriendInvitationIdInput = true);
  OnUpdateFriendInvitation.Raise();
}

// `None` always counts as dealt with, and a completed review settles every kind at once.
bool UserStatusManager::IsReview(ReviewKind kind) const {
  return kind == ReviewKind::None || isReviewDone || std::ranges::find(reviewList, kind) != reviewList.end();
}

// The test keeps `None` and duplicates out of the stored list.
void UserStatusManager::EndReview(ReviewKind kind) {
  if (IsReview(kind)) return;
  reviewList.push_back(kind);
  Other::SaveReviewList(reviewList);
}

// `reviewList` can stay as it is, since `IsReview` accepts this flag for all kinds.
void UserStatusManager::CompleteReview() { Other::SaveReviewFlag(isReviewDone = true); }

}  // namespace Vessil::MainGame::Data
