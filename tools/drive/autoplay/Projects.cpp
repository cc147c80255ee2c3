#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

constexpr int SecondsBetweenHauls = 45 * 60;

void CollectHaul(const Turn& turn, AdventureData& area) {
  AdventureDataController& adventures = turn.player.AdventureDataController();
  std::vector<const ComradeStatusData*> party;
  for (const int id : area.AdventureComradeList()) {
    if (const auto* comrade = turn.player.ComradeStatusController().GetComrade(id)) party.push_back(comrade);
  }
  const NumeralEx haul = adventures.GetCalculationCount(area, party, area.EndAdventure());
  turn.Grant(area.GetItemId(), haul);
  adventures.AddItemCount(static_cast<int>(haul));
}

/// Those who are good at the area go.
void Dispatch(const Turn& turn, AdventureData& area) {
  std::vector<int> party;
  for (const auto& comrade : turn.player.ComradeStatusController().ComradeStatusDataList()) {
    if (comrade->IsOpen() && comrade->ForteAdventureId() == area.Id()) party.push_back(comrade->Id());
  }
  if (party.empty()) return;
  party.resize(AdventureData::MaxComradeCount, AdventureData::NoneComrade);
  area.SetMember(party);
  area.StartAdventure();
  turn.journal.First("adventure");
}

void Adventure(const Turn& turn) {
  const std::int64_t now = Director::I().UserCommon().NowTimeValue();
  for (const auto& area : turn.player.AdventureDataController().AdventureDataList()) {
    if (area->IsPossibleGetReward() && now - area->StartTime() >= SecondsBetweenHauls) CollectHaul(turn, *area);
    if (area->IsOpen() && !area->IsAdventure()) Dispatch(turn, *area);
  }
}

void Train(const Turn& turn) {
  TrainingDataController& training = turn.player.TrainingDataController();
  if (training.IsTraining()) {
    const auto& timer = training.TrainingTimeDataList().front();
    if (timer->IsEndTraining()) training.TrainingComplete(timer->Id());
    return;
  }
  const TrainingData* cheapest = nullptr;
  for (const auto& node : training.TrainingDataList()) {
    if (!node->IsActive() || node->IsMaxLevel()) continue;
    if (!cheapest || node->ProteinCount() < cheapest->ProteinCount()) cheapest = &*node;
  }
  if (!cheapest || !turn.Item(ItemType::Protein).Use(cheapest->ProteinCount())) return;
  training.StartTraining(cheapest->Id());
  turn.journal.First("training");
}

void Research(const Turn& turn) {
  ResearchDataController& lab = turn.player.ResearchDataController();
  const auto isInStock = [&](const auto& material) {
    return NumeralEx(turn.Item(material.ItemId).RealQuantity()) >= material.ItemCount;
  };
  for (const auto& move : lab.ResearchDataList()) {
    if (!move->Has() || move->IsMaxLevel()) continue;
    const auto& materials = move->GetResearchDetailData().ResearchMaterialDataList;
    if (!std::ranges::all_of(materials, isInStock)) continue;
    for (const auto& material : materials) turn.Item(material.ItemId).Use(material.ItemCount);
    turn.luck.Value() < move->GetSuccessRate() ? move->ResearchLevelUp() : move->ResearchFailure();
    turn.journal.First("lab");
  }
  lab.RequestResearchTotalPoint();
  lab.ResearchPointLevelUp();
}

}  // namespace

void RunProjects(const Turn& turn) {
  if (turn.player.IsRelease(ReleaseContentDefine::AdventureContent())) Adventure(turn);
  if (turn.player.IsRelease(ReleaseContentDefine::TrainingContent())) Train(turn);
  if (turn.player.IsRelease(ReleaseContentDefine::LabContent())) Research(turn);
}

}  // namespace Drive::Autoplay
