/*
 * Lays cycles of stages end to end under one running id and multiplies up the strength of each
 * stage. The constructor gathers the content rows of each cycle and works out what a full cycle
 * contributes. Locate turns an id into a cycle and stage, and GetStageId does the reverse. Get
 * combines the growth carried from earlier cycles with the growth inside the present one, and
 * keeps the result for later calls.
 */
#include "rules/stages/StageTable.h"

#include <algorithm>

#include "engine/base/ContentError.h"

namespace Vessil::MainGame::Data {

namespace {

// Being negative, this key never raises lastListedCycle, which starts at 0.
constexpr int EndlessCycle = -1;

/// A stage's own rate, times its cycle's rate once for every stage so far, on top of `carried`.
NumeralEx Grow(const NumeralEx& carried, float stageRate, float cycleRate, int stage) {
  // With 10 carried, a stage rate of 2, a cycle rate of 1.5 and stage 2, this is 10 * 2 * 2.25 =
  // 45.
  return carried * stageRate * NumeralEx::Pow(cycleRate, stage);
}

}  // namespace

StageTable::StageTable(const std::vector<StageStatusMasterData>& statusRows,
                       const std::vector<StageContentMasterData>& contentRows) {
  for (const StageStatusMasterData& status : statusRows) {
    areas.emplace(status.Cycle, MakeArea(status, contentRows));
    lastListedCycle = std::max(lastListedCycle, status.Cycle);
  }
  if (!areas.contains(EndlessCycle)) throw ContentError("StageStatus has no row for the endless cycles");
}

StageTable::Area StageTable::MakeArea(const StageStatusMasterData& status,
                                      const std::vector<StageContentMasterData>& contentRows) {
  Area area;
  area.status = &status;
  for (const StageContentMasterData& content : contentRows) {
    if (content.StageNumber == status.StageNumber) area.stages.push_back(&content);
  }
  std::ranges::stable_sort(area.stages, {}, &StageContentMasterData::Stage);

  int count = 0;
  // The check itself advances count, so on success count is the number of stages and serves as the
  // exponent below.
  if (area.stages.empty() || !std::ranges::all_of(area.stages, [&](auto* row) { return row->Stage == ++count; })) {
    throw ContentError("StageContent set " + std::to_string(status.StageNumber) + " does not count up from stage 1");
  }

  const StageContentMasterData& last = *area.stages.back();
  area.hitPointStep = Grow(1, last.HitPointRate, status.HitPointRate, count);
  area.attackStep = Grow(1, last.AttackRate, status.AttackRate, count);
  area.goldStep = Grow(1, last.GoldRate, status.GoldRate, count);
  area.matatabiStep = Grow(1, last.MatatabiRate, status.MatatabiRate, count);
  return area;
}

const StageTable::Area& StageTable::AreaOf(int cycle) const {
  const auto found = areas.find(cycle);
  return found != areas.end() ? found->second : areas.at(EndlessCycle);
}

int StageTable::GetStageId(int cycle, int stage) const {
  // With two listed cycles of 10 stages and 5 stages in the endless row, cycle 5 stage 3 is 3 + 20
  // for the listed cycles + 2 * 5 for the endless ones = 33.
  const int listed = std::min(cycle - 1, lastListedCycle);
  for (int earlier = 1; earlier <= listed; ++earlier) stage += StageCount(earlier);
  const int endless = cycle - 1 - listed;
  return endless > 0 ? stage + endless * StageCount(EndlessCycle) : stage;
}

CycleAndStage StageTable::Locate(int stageId) const {
  int cycle = 1;
  int before = std::max(stageId, 1) - 1;
  while (cycle <= lastListedCycle && before >= StageCount(cycle)) before -= StageCount(cycle++);

  const Area& area = AreaOf(cycle);
  const int count = StageCount(cycle);
  // Within a listed cycle the division adds nothing. In the example of GetStageId, id 33 leaves 12
  // after two cycles, so 12 / 5 moves cycle 3 on to 5 and 12 % 5 + 1 gives stage 3.
  return {cycle + before / count, before % count + 1, area.status, area.stages[before % count]};
}

const StageStatusData& StageTable::Get(int stageId) const {
  const auto found = computed.find(stageId);
  // References into an unordered_map survive its growth, so results handed out earlier stay valid.
  return found != computed.end() ? found->second : computed.emplace(stageId, Compute(stageId)).first->second;
}

const StageContentMasterData& StageTable::LandOf(const CycleAndStage& place) const {
  if (!place.Content->NormalGroupList.empty() || lastListedCycle == 0) return *place.Content;
  // With 3 listed cycles, cycle 5 borrows from cycle 2, as 4 % 3 + 1. The stage wraps likewise if
  // that land has fewer stages.
  const Area& land = AreaOf((place.Cycle - 1) % lastListedCycle + 1);
  return *land.stages[(place.Stage - 1) % land.stages.size()];
}

// Every product is cut to nine digits, so the order of the factors is part of the balance.
BattleStageStatusData StageTable::CarriedInto(int cycle) const {
  BattleStageStatusData carried{1, 1, 1, 1, 1, 1};
  for (int earlier = cycle - 1; earlier >= 1; --earlier) {
    const Area& area = AreaOf(earlier);
    if (area.status->Cycle != EndlessCycle) {
      carried.HitPointRate *= area.hitPointStep;
      carried.AttackRate *= area.attackStep;
    }
    // The cycle's boss rate is carried along, but the last stage's own boss rate is not.
    carried.BossHitPointRate = carried.BossHitPointRate * area.hitPointStep * area.status->BossHitPointRate;
    carried.BossAttackRate = carried.BossAttackRate * area.attackStep * area.status->BossAttackRate;
    carried.Gold *= area.goldStep;
    carried.Matatabi *= area.matatabiStep;
  }
  return carried;
}

StageStatusData StageTable::Compute(int stageId) const {
  const CycleAndStage place = Locate(stageId);
  const StageStatusMasterData& status = *place.Status;
  const StageContentMasterData& content = *place.Content;

  // The values fill the two bases and then the fields in order of declaration, so a change to that
  // order must be matched here.
  StageStatusData data{
      place, CarriedInto(place.Cycle), stageId, &LandOf(place), {}, {}, content.OfflineItemAmount * status.ItemRate};
  // In the endless cycles only the bosses and the rewards go on growing.
  if (status.Cycle != EndlessCycle) {
    data.HitPointRate = Grow(data.HitPointRate, content.HitPointRate, status.HitPointRate, place.Stage);
    data.AttackRate = Grow(data.AttackRate, content.AttackRate, status.AttackRate, place.Stage);
  }
  data.BossHitPointRate = Grow(data.BossHitPointRate, content.HitPointRate, status.HitPointRate, place.Stage) *
                          content.BossHitPointRate * status.BossHitPointRate;
  data.BossAttackRate = Grow(data.BossAttackRate, content.AttackRate, status.AttackRate, place.Stage) *
                        content.BossAttackRate * status.BossAttackRate;
  data.Gold = Grow(data.Gold, content.GoldRate, status.GoldRate, place.Stage);
  data.Matatabi = Grow(data.Matatabi, content.MatatabiRate, status.MatatabiRate, place.Stage);
  // Uses the finished Gold, so it must follow the growth above, and rounds down to a whole amount.
  data.OfflineGold = NumeralEx::Floor(data.Gold * status.OfflineGoldRate);
  data.OfflineMatatabi = NumeralEx::Floor(data.Matatabi * status.OfflineMatatabiRate);
  return data;
}

}  // namespace Vessil::MainGame::Data
