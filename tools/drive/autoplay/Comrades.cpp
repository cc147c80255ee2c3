#include <fmt/format.h>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

constexpr int LevelsPerTurn = 30;

/// The one that the mission names, or else the cheapest.
ComradeStatusData* NextToLevel(const Turn& turn) {
  const int named = static_cast<int>(turn.Errand()) - static_cast<int>(MissionType::Comrade1Level) + 1;
  ComradeStatusData* choice = nullptr;
  for (const auto& comrade : turn.player.ComradeStatusController().ComradeStatusDataList()) {
    if (!comrade->IsOpen() || !comrade->IsPossibleLevelUp()) continue;
    if (comrade->Id() == named && turn.Errand() <= MissionType::Comrade10Level) return comrade.get();
    if (!choice || comrade->Matatabi() < choice->Matatabi()) choice = comrade.get();
  }
  return choice;
}

void SelectKnowledge(ComradeStatusData& comrade) {
  const auto& knowledges = comrade.KnowledgeStatusDataList();
  for (int index = 0; index < std::ssize(knowledges) && !comrade.IsMaxSelect(); ++index) {
    if (knowledges[index]->IsOepn() && !knowledges[index]->IsValidity()) comrade.AddKnowledgeIndex(index);
  }
}

void SpendKizunaPoints(const Turn& turn) {
  const KizunaBoostController& tree = turn.player.KizunaBoostController();
  KizunaBoostData* cheapest = nullptr;
  for (const auto& node : tree.KizunaBoostDataList()) {
    if (!node->IsActive() || node->IsMaxLevel()) continue;
    if (!cheapest || node->ConsumPoint() < cheapest->ConsumPoint()) cheapest = node.get();
  }
  if (!cheapest || tree.KizunaPoint() < cheapest->ConsumPoint()) return;
  cheapest->LevelUp();
  turn.journal.First("kizuna");
}

}  // namespace

void RaiseComrades(const Turn& turn) {
  if (!turn.player.IsRelease(ReleaseContentDefine::ComradeContent())) return;
  for (const auto& comrade : turn.player.ComradeStatusController().ComradeStatusDataList()) {
    if (comrade->IsOpen()) {
      SelectKnowledge(*comrade);
    } else if (!comrade->IsLock() && turn.Item(ItemType::Gold).Use(comrade->ReleaseUseGold())) {
      comrade->Open();
      turn.journal.First(fmt::format("comrade {}", comrade->Id()));
    }
  }
  for (int bought = 0; bought < LevelsPerTurn; ++bought) {
    ComradeStatusData* comrade = NextToLevel(turn);
    if (!comrade || !turn.Item(ItemType::Matatabi).Use(comrade->Matatabi())) break;
    comrade->LevelUp();
  }
  if (turn.player.IsRelease(ReleaseContentDefine::KizunaContent())) SpendKizunaPoints(turn);
}

}  // namespace Drive::Autoplay
