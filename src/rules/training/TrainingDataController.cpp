/*
 * Loads the training tree and its timers, runs trainings from start to completion, and spreads
 * time and price rates to them. A training starts as a timer holding the unscaled duration; when
 * that has ended, `TrainingComplete` raises the node and drops the timer. Changes to the timers
 * pass through `TimersChanged`, which renews the reminders, marks the data for saving and tells
 * the listeners. `SaveTrainingData` writes only if something was marked. `Initialize` must come
 * first, because the rates read the user status that it stores.
 */
#include "rules/training/TrainingDataController.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/Reminder.h"
#include "rules/SavedRows.h"
#include "rules/account/UserStatusManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/skills/SkillManager.h"
#include "services/notifications/NotificationManager.h"

namespace Vessil::MainGame::Data {

void TrainingDataController::Initialize(const UserStatusManager& userStatusManager,
                                        const HeroStatusController& heroStatusController,
                                        const ItemStatusController& itemStatusController, SkillManager& skillManager) {
  // Set before any timer is added: `AddTimer` asks for the current rate, which reads the boosts
  // through this pointer.
  userStatus = &userStatusManager;
  // The nodes must exist before the timers are read, since each timer is checked against them.
  LoadTree(heroStatusController, skillManager);
  for (const TrainingTimeSaveData& timer : DataStore::Training::LoadTrainingTimeDataList()) {
    // The timer of a node that the table has lost could never be completed, and would hold its place for good.
    if (GetData(timer.Id)) AddTimer(timer);
  }
  trainingShortCount = DataStore::Training::LoadTrainingShortCount();
  scrollScale = DataStore::Training::LoadTrainingScrollScale();

  for (const auto boost : {SpecialStatusType::TrainingTimeShorting1, SpecialStatusType::TrainingTimeShorting2}) {
    userStatus->GetData(boost)->OnChangeActive.Subscribe(this, &TrainingDataController::ApplyTrainingTimeRate);
  }
  for (const auto boost : {SpecialStatusType::ProteinDiscount1, SpecialStatusType::ProteinDiscount2}) {
    userStatus->GetData(boost)->OnChangeActive.Subscribe(this, &TrainingDataController::ApplyProteinRate);
  }
  // The nodes start at full price, so boosts that are already active have to be applied once by
  // hand. Timers got their rate when they were added.
  ApplyProteinRate();

  skillManager.SetSkillData(*this);
  skillManager.AddSkillEquip(Id());

  isOpenTraining = DataStore::Training::LoadOpenTrainingFlag();
  const ItemStatusData& protein = *itemStatusController.GetItemStatusData(ItemType::Protein);
  // Protein already held opens the feature at once. Otherwise the first change of its quantity
  // does, and the guard in `OpenTraining` makes later changes harmless.
  if (protein.Has()) OpenTraining();
  if (!isOpenTraining) protein.OnChangeGameQuantityCallback.Subscribe(this, &TrainingDataController::OpenTraining);
  SetTrainingNotification();
}

void TrainingDataController::LoadTree(const HeroStatusController& hero, SkillManager& skillManager) {
  const auto saved = DataStore::Training::LoadTrainingData();
  for (const TrainingMasterData& row : Director::I().MasterData().TrainingMasterDataList()) {
    auto& node = *trainingDataList.emplace_back(std::make_unique<TrainingData>(row, SavedRowOr(saved, {.Id = row.Id})));
    node.SetHeroLevel(hero.HeroLevel());
    node.OnLevelUpCallback.Subscribe(this, [this, &skillManager] {
      Dirty();
      skillManager.SkillUpdate();
    });
  }
  // A second pass, because a parent may stand later in the table than its child. A node whose
  // `ConnectId` matches no node becomes a root.
  for (const auto& node : trainingDataList) node->SetSourceData(GetData(node->ConnectId()));
  hero.OnHeroLevelUpCallback.Subscribe(this, [this, &hero] {
    for (const auto& node : trainingDataList) node->SetHeroLevel(hero.HeroLevel());
  });
}

void TrainingDataController::OpenTraining() {
  if (isOpenTraining) return;
  isOpenTraining = true;
  Dirty();
  OnOpenTraining.Raise();
}

TrainingData* TrainingDataController::GetData(int id) const { return FindById(trainingDataList, id); }

TrainingTimeData* TrainingDataController::GetTrainingTimeData(int id) const {
  return FindById(trainingTimeDataList, id);
}

// Looks at each node on its own: already running, closed and fully raised nodes are passed over.
// Whether a timer place is free is not considered; `IsMaxTraining` answers that.
bool TrainingDataController::IsPossibleTraining(const ItemStatusData& proteinStatusData) const {
  return std::ranges::any_of(trainingDataList, [&](const auto& node) {
    return !GetTrainingTimeData(node->Id()) && node->IsActive() && !node->IsMaxLevel() &&
           proteinStatusData.Quantity() >= node->ProteinCount();
  });
}

void TrainingDataController::StartTraining(int id) {
  const TrainingData* node = GetData(id);
  if (!node) return;
  // The duration is fixed from the level at the start and stored before any rate. At level 0 it is
  // one base time, at level 2 three.
  AddTimer({.Id = id, .TrainingTime = node->TrainingTime(), .StartTime = Director::I().UserCommon().NowTimeValue()});
  TimersChanged();
}

void TrainingDataController::TrainingShort(int id) {
  TrainingTimeData* timer = GetTrainingTimeData(id);
  if (!timer) return;
  // Counted only when a timer was found, so an unknown id uses up nothing. The day's limit is not
  // checked here.
  ++trainingShortCount;
  timer->TrainingShort(TrainingShortening);
  TimersChanged();
}

// Only makes the timer count as ended. The node gains its level when `TrainingComplete` is called
// afterwards.
void TrainingDataController::TrainingCompleteShort(int id) {
  TrainingTimeData* timer = GetTrainingTimeData(id);
  if (!timer) return;
  timer->TrainingCompleteShort();
  TimersChanged();
}

void TrainingDataController::TrainingComplete(int id) {
  const TrainingTimeData* timer = GetTrainingTimeData(id);
  if (!timer || !timer->IsEndTraining()) return;
  // The node is sure to exist, since timers are added only for known nodes and nodes are not
  // removed. The level-up handlers run while the finished timer is still in the list.
  GetData(id)->LevelUp();
  // This destroys the timer, so the pointer must not be used after it.
  std::erase_if(trainingTimeDataList, [timer](const auto& running) { return running.get() == timer; });
  TimersChanged();
}

void TrainingDataController::AddTimer(const TrainingTimeSaveData& saveData) {
  const auto& timer =
      trainingTimeDataList.emplace_back(std::make_unique<TrainingTimeData>(saveData, TrainingTimeRate()));
  // Running out changes nothing that is saved, so the listeners are told without marking the data.
  timer->OnComplete.Subscribe(this, [this] { OnChangeStatus.Raise(); });
}

void TrainingDataController::TimersChanged() {
  SetTrainingNotification();
  Dirty();
  OnChangeStatus.Raise();
}

bool TrainingDataController::IsActive(SpecialStatusType boost) const { return userStatus->GetData(boost)->IsActive(); }

int TrainingDataController::MaxShortingCount() const {
  return OneDayTrainingShortCount + (IsActive(SpecialStatusType::TrainingAdCountUp) ? 1 : 0);
}

void TrainingDataController::ResetTrainingShortCount() {
  trainingShortCount = 0;
  Dirty();
}

// The second boost counts only together with the first. With both and a passive rate of 0.9 the
// result is 0.6 * 0.9 = 0.54; with the second alone it stays 0.9.
float TrainingDataController::TrainingTimeRate() const {
  if (!IsActive(SpecialStatusType::TrainingTimeShorting1)) return trainingTimeRate;
  return (IsActive(SpecialStatusType::TrainingTimeShorting2) ? TimeShortingRate2 : TimeShortingRate1) *
         trainingTimeRate;
}

void TrainingDataController::SetTrainingTimeRate(float rate) {
  // Setting the same rate again does nothing, which spares the reminders and listeners a needless
  // update.
  if (std::exchange(trainingTimeRate, rate) != rate) ApplyTrainingTimeRate();
}

void TrainingDataController::ApplyTrainingTimeRate() {
  for (const auto& timer : trainingTimeDataList) timer->SetTrainingTimeRate(TrainingTimeRate());
  // The new rate has moved the ends of the running timers, so their reminders must move too.
  SetTrainingNotification();
  OnChangeTrainingTimeRate.Raise();
}

// As with time, the second discount has no effect without the first.
float TrainingDataController::ProteinRate() const {
  if (!IsActive(SpecialStatusType::ProteinDiscount1)) return 1;
  return IsActive(SpecialStatusType::ProteinDiscount2) ? ProteinRate2 : ProteinRate1;
}

void TrainingDataController::ApplyProteinRate() {
  for (const auto& node : trainingDataList) node->SetProteinRate(ProteinRate());
  OnChangeProteinRate.Raise();
}

void TrainingDataController::SetTrainingNotification() const {
  // Earlier reminders go first, or those of finished or moved timers would still fire.
  Director::I().Notification().DeleteTypeLocalNotification(NoticeType::TrainingComplete);
  const std::int64_t now = Director::I().UserCommon().NowTimeValue();
  for (int index = 0; index < std::ssize(trainingTimeDataList); ++index) {
    const TrainingTimeData& timer = *trainingTimeDataList[index];
    if (timer.IsEndTraining()) continue;
    // The remaining time already allows for shortening. A timer started at 1000 for 3600 seconds
    // and shortened by 1800 is due at 2800 on the clock. The index tells the reminders apart.
    ScheduleReminder(NoticeType::TrainingComplete, "Training", now + timer.TrainingRemainingTime(), index);
  }
}

void TrainingDataController::SetScrollScale(float scale) {
  scrollScale = scale;
  Dirty();
}

void TrainingDataController::SaveTrainingData() {
  // All five records are written together, whichever of them changed.
  if (!isDirty) return;
  DataStore::Training::SaveOpenTrainingFlag(isOpenTraining);
  DataStore::Training::SaveTrainingData(SaveRowsOf(trainingDataList));
  DataStore::Training::SaveTrainingTimeData(SaveRowsOf(trainingTimeDataList));
  DataStore::Training::SaveTrainingShortCount(trainingShortCount);
  DataStore::Training::SaveTrainingScrollScale(scrollScale);
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
