/*
 * Builds the account's boosts out of master rows and saved rows, then passes their changes on to
 * the features that depend on them. The timed boosts carry the stored state, and each eternal item
 * is tied to the timed boost it names. A status change writes the timed rows back to the save
 * store, and a change of activity updates the ad skip, the speed-up or the daily gem flag.
 * `CreateBoosts` has to run before the lookups by id find anything.
 */
#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "rules/SavedRows.h"
#include "rules/account/UserStatusManager.h"
#include "rules/boosts/InfinitySpecialStatusData.h"

namespace Vessil::MainGame::Data {

// Two passes, because an eternal item receives a reference to its timed boost and may stand before
// it in the master list.
void UserStatusManager::CreateBoosts() {
  const auto& masterList = Director::I().MasterData().SpecialStatusMasterDataList();
  const std::vector<SpecialStatusSaveData> saved = DataStore::SpecialStatus::LoadSpecialStatusData();

  std::vector<NormalSpecialStatusData*> timedList;
  for (const SpecialStatusMasterData& master : masterList) {
    if (master.IsInfinityItem) continue;
    auto timed = std::make_unique<NormalSpecialStatusData>(master, SavedRowOr(saved, {.Id = master.Id}));
    timed->OnChangeStatus.Subscribe(this, &UserStatusManager::SaveStatus);
    // The reference is to the heap object, so it stays good when the owning pointer moves into
    // `specialStatusDataList` below.
    timed->OnChangeActive.Subscribe(this, [this, &boost = *timed] { OnBoostActiveChanged(boost); });
    timedList.push_back(timed.get());
    specialStatusDataList.push_back(std::move(timed));
  }
  normalSpecialStatusDataList.assign(timedList.begin(), timedList.end());

  for (const SpecialStatusMasterData& master : masterList) {
    if (!master.IsInfinityItem) continue;
    const auto subject = std::ranges::find(timedList, master.SubjectId, &SpecialStatusData::Id);
    if (subject == timedList.end()) {
      Log::Defect("The eternal item " + std::to_string(master.Id) + " names no timed boost");
    } else {
      specialStatusDataList.push_back(std::make_unique<InfinitySpecialStatusData>(master, **subject));
    }
  }
}

// Writes the timed boosts alone; the eternal items are built anew from master data.
void UserStatusManager::SaveStatus() const {
  DataStore::SpecialStatus::SaveSpecialStatusData(SaveRowsOf(normalSpecialStatusDataList));
}

void UserStatusManager::OnBoostActiveChanged(const SpecialStatusData& boost) {
  switch (boost.Type()) {
    case SpecialStatusType::AdSkip:
      Director::I().UserCommon().SetAdSkip(boost.IsActive());
      // Must follow `SetAdSkip`, which `IsPossibleSpeedUp` reads. When the pass ends with no
      // window open, this turns the speed-up off; otherwise it keeps the player's choice.
      SetSpeedUp(IsPossibleSpeedUp() && isSpeedUp);
      break;
    case SpecialStatusType::SpeedUpPowerUp: OnChangeSpeedUp.Raise(); break;
    case SpecialStatusType::GemProvidedDaily:
      // So that a later pass pays on its first day too, even if nobody saw the old one end.
      SetGemProvidedDailyFlag(false);
      break;
    default: break;
  }
}

// Null for an unknown id. The manager keeps ownership.
SpecialStatusData* UserStatusManager::GetData(int id) const { return FindById(specialStatusDataList, id); }

SpecialStatusType UserStatusManager::GetType(int id) const {
  const SpecialStatusData* boost = GetData(id);
  return boost ? boost->Type() : SpecialStatusType::None;
}

std::optional<AddedItemData> UserStatusManager::AddItem(int id, std::int64_t count) {
  SpecialStatusData* boost = GetData(id);
  if (!boost) return std::nullopt;
  boost->AddCount(count);
  return AddedItemData(*boost, count, 0);
}

}  // namespace Vessil::MainGame::Data
