/*
 * Keeps the guardians in their slots and turns the equipped ones into the guardian attack and the
 * hero's factors. `Initialize` has to run first, as it fills the list and the pointers that the
 * other methods follow. A change of equipment, or of an equipped guardian's strength, goes through
 * `StatusUpdate`, which rebuilds the open slots and the sums before listeners hear of it. Lasting
 * changes set `isDirty` until `SaveGuardianData` writes them out.
 */
#include "rules/guardians/GuardianStatusController.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/families/PointLevelRate.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {
namespace {

constexpr int FirstRequestPoint = 200, AddPoint = 50;
constexpr float SubShare = 0.5f;

}  // namespace

void GuardianStatusController::Initialize(const HeroStatusController& heroStatusController,
                                          ItemStatusData& guardianOrbStatusData, SkillManager& skills) {
  heroGuardianAttack = &heroStatusController.GetLevelUpData(HeroStatusType::GuardianAttack);
  guardianOrb = &guardianOrbStatusData;
  skillManager = &skills;

  const auto saved = DataStore::Guardian::LoadGuardianStatusData();
  for (const GuardianStatusMasterData& row : Director::I().MasterData().GuardianStatusMasterDataList()) {
    GuardianStatusSaveData fresh;
    fresh.Id = row.Id;
    Watch(*guardianStatusDataList.emplace_back(std::make_unique<GuardianStatusData>(
        row, SavedRowOr(saved, fresh), Director::I().Resource().GetIconGuardian(row.FileName))));
  }
  // Sorting moves only the owning pointers, so the references that the skills hold to their
  // guardians stay valid.
  std::ranges::stable_sort(guardianStatusDataList, {}, &GuardianStatusData::Id);
  // The position in the saved list is the slot index. Filling `slots` directly avoids a
  // `StatusUpdate` for each guardian.
  for (int index = 0; const int id : DataStore::Guardian::LoadEquipmentIdList()) slots.Set(index++, GetData(id));

  itemPointController.Initialize(PointersTo<const IItemPointData>(guardianStatusDataList),
                                 DataStore::Guardian::LoadSpiritLevel(), FirstRequestPoint, AddPoint);
  UpdateSpiritRates();
  OnSpiritPointLevelUp.Subscribe(this, [this] {
    UpdateSpiritRates();
    Dirty();
  });

  skills.SetSkillData(guardianStatusDataList);
  StatusUpdate(true);
  heroGuardianAttack->OnChangeValueCallback.Subscribe(this, &GuardianStatusController::GuardianAttackUpdate);
  // This also reaches guardians that are not equipped, for which `strengthened` skips
  // `StatusUpdate`.
  OnLevelUp.Subscribe(&skills, &SkillManager::SkillUpdate);
}

// The sums are updated before an event is passed on, so its listeners read the new values.
void GuardianStatusController::Watch(const GuardianStatusData& guardian) {
  const auto strengthened = [this, id = guardian.Id()](const Event<>& announcement) {
    Dirty();
    if (IsEquip(id)) StatusUpdate(true);
    announcement.Raise();
  };
  guardian.OnHas.Subscribe(this, [this] {
    Dirty();
    UpdateLevelUpItemPoint();
    OnHas.Raise();
  });
  guardian.OnLevelUp.Subscribe(this, [this, strengthened] {
    UpdateLevelUpItemPoint();
    strengthened(OnLevelUp);
  });
  guardian.OnLimitBreak.Subscribe(this, [this, strengthened] { strengthened(OnLimitBreak); });
  guardian.OnOpenSlot.Subscribe(this, [this, strengthened] { strengthened(OnLimitBreak); });
  guardian.OnPossibleOpenSlot.Subscribe(this, [this] { OnPossibleOpenSlot.Raise(); });
}

GuardianStatusData* GuardianStatusController::GetData(int id) const { return FindById(guardianStatusDataList, id); }

// With room for 5 copies, 4 owned and 3 added, one copy is kept and raises the limit break from 3
// to 4; the other 2 become 20 orbs at 10 apiece. An unknown id adds nothing.
std::optional<AddedItemData> GuardianStatusController::AddItem(int id, int count) {
  GuardianStatusData* guardian = GetData(id);
  if (!guardian) return std::nullopt;
  AddedItemData added(*guardian, count, guardian->Quantity());

  const int lastLimitBreak = guardian->LimitBreak();
  const int overCount = guardian->AddQuantity(count);
  if (guardian->LimitBreak() > lastLimitBreak) {
    added.AddOption(LimitBreakItemData{guardian->LimitBreak(), lastLimitBreak, guardian->IsMaxLimitBreak()});
  }
  if (overCount > 0) {
    const std::int64_t orbs = std::int64_t{overCount} * guardian->OverLimitBreakGetOrb();
    guardianOrb->Add(orbs, PaymentType::Free);
    added.AddOption(ChangeItemData(*guardianOrb, orbs));
  }
  return added;
}

int GuardianStatusController::PossibleEquipCount() const {
  return static_cast<int>(std::ranges::count(openSlotList, true));
}

bool GuardianStatusController::IsOpenSlot(int index) const {
  return index >= 0 && index < std::ssize(openSlotList) && openSlotList[index];
}

int GuardianStatusController::EmptyIndex() const {
  for (int index = 0; index < std::ssize(openSlotList); ++index) {
    if (openSlotList[index] && !slots.At(index)) return index;
  }
  return -1;
}

// The guardian leaves its old slot first, so that slot counts as free in the search. Without a
// main guardian only index 0 is open, so a request for slot 2 ends in the main slot.
bool GuardianStatusController::AddEquipmentId(int equipmentId, int index) {
  GuardianStatusData* guardian = GetData(equipmentId);
  if (!guardian || !guardian->Has()) return false;
  const int lastIndex = GetEquipIndex(equipmentId);
  slots.Remove(equipmentId);
  Dirty();
  if (!IsOpenSlot(index)) {
    index = EmptyIndex();
    if (index < 0) {
      // Reached with an old slot only if that slot is closed, as an open one would have been found
      // free. The guardian goes back there.
      if (lastIndex >= 0) slots.Set(lastIndex, guardian);
      return false;
    }
  }
  // Replacing announces the change twice, first with the slot empty and then with it filled.
  if (const GuardianStatusData* occupant = slots.At(index)) RemoveEquipmentId(occupant->Id());
  slots.Set(index, guardian);
  EquipmentChanged();
  return true;
}

void GuardianStatusController::RemoveEquipmentId(int equipmentId) {
  const GuardianStatusData* guardian = GetData(equipmentId);
  if (guardian && guardian->Has() && slots.Remove(equipmentId)) EquipmentChanged();
}

// A swap with index 0 changes the main guardian and with it the open slots, so everything is
// recomputed.
void GuardianStatusController::SwapIndexId(int index1, int index2) {
  slots.Swap(index1, index2);
  EquipmentChanged();
}

void GuardianStatusController::EquipmentChanged() {
  Dirty();
  StatusUpdate(true);
  OnChangeEquipment.Raise();
}

float GuardianStatusController::GuardianAttackSpeed() const {
  return IsSetMainGuardian() ? attackSpeedRate * MainGuardian()->AttackSpeed() : 1;
}

// Guardians missing from the list keep their former factors. The factors come from the skills, so
// no further skill update is asked for.
void GuardianStatusController::SetStatusRate(const std::map<int, GuardianStatusRate>& rateList) {
  for (const auto& guardian : guardianStatusDataList) {
    if (const auto found = rateList.find(guardian->Id()); found != rateList.end()) {
      guardian->SetStatusRate(found->second);
    }
  }
  StatusUpdate(false);
}

// A main guardian's 200 and an open sub slot's 100 give 200 + 50 = 250 percent, a total of 2.5; a
// hero status of 40 then makes the attack 100. Without a main guardian the sums stay 0, so the
// attack is 0 and both hero factors are 1.
void GuardianStatusController::StatusUpdate(bool isSkillUpdate) {
  const GuardianStatusData* main = MainGuardian();
  // The flags come before the skill update, as a skill's value depends on them.
  for (const auto& guardian : guardianStatusDataList) guardian->SetMainFlag(guardian.get() == main);

  float attack = 0, statusAttack = 0, statusHp = 0;
  const auto add = [&](const GuardianStatusData& guardian, float share) {
    attack += share * guardian.GuardianAttack();
    statusAttack += share * guardian.StatusAttack();
    statusHp += share * guardian.StatusHp();
  };
  // Index 0 is the main slot, so the main guardian's sub slot 0 is index 1 here.
  openSlotList = {true};
  if (main) {
    // A guardian left in a closed slot still lends its skills.
    skillManager->SetSkillEquip(IdsOf(slots.Records()));
    add(*main, 1);
    for (int sub = 0; sub < std::ssize(main->MasterData().OpenSlotLevelList); ++sub) {
      openSlotList.push_back(main->IsOpenSlot(sub));
      if (const GuardianStatusData* guardian = slots.At(sub + 1); guardian && openSlotList.back()) {
        add(*guardian, SubShare);
      }
    }
  } else {
    skillManager->ClearSkillEquip();
  }
  totalGuardianAttack = attack / 100;
  statusAttackRate = statusAttack / 100 + 1;
  statusHpRate = statusHp / 100 + 1;

  GuardianAttackUpdate();
  if (isSkillUpdate) skillManager->SkillUpdate();
  OnStatusUpdate.Raise();
}

void GuardianStatusController::GuardianAttackUpdate() {
  guardianAttack = totalGuardianAttack * heroGuardianAttack->Value();
}

void GuardianStatusController::UpdateSpiritRates() {
  spiritAttackRate = PointLevelRate(AttackUpperRate, SpiritLevel());
  spiritHitPointRate = PointLevelRate(HitPointUpperRate, SpiritLevel());
}

void GuardianStatusController::SaveGuardianData() {
  if (!isDirty) return;
  std::vector<int> idList;
  for (const auto& [index, guardian] : slots.ByIndex()) {
    // The map runs in ascending order, so this only pads and never cuts. Guardians 7 and 9 in
    // slots 0 and 2 are saved as 7, 0, 9.
    idList.resize(index, EmptyId);
    idList.push_back(guardian->Id());
  }
  DataStore::Guardian::SaveEquipmentIdList(idList);
  DataStore::Guardian::SaveGuardianStatusData(SaveRowsOf(guardianStatusDataList));
  DataStore::Guardian::SaveSpiritLevel(SpiritLevel());
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
