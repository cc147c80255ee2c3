/*
 * Shows a ranking in two steps. SetDataReservation notes the league and class, empties the list
 * and shows the loading icon; SetData later puts the players in. Both go through Show, which
 * replaces rankingData and restarts the scroll, whose lines OnChangeData fills from it. The
 * reserved class also selects the promotion rules and rewards, so SetData must follow the
 * reservation for the same class.
 */
#include "ranking/list/RankingBattleScroll.h"

#include <algorithm>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/assets/ResourceManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "rules/ranking/RankingRewards.h"

namespace Vessil::MainGame::UI {

namespace {

bool IsOwn(const RankingOtherUserData& row) { return row.UserId == Director::I().UserCommon().UserId(); }

// Places count from 1. With a ClassUpOrder of 10 and a ClassDownOrder of 40, place 10 gives 1,
// place 11 gives 0 and place 40 gives -1. A negative order is relegated too, but nobody is while
// ClassDownOrder is 0.
int RankingUp(const RankingBattleData& rules, int order) {
  if (order >= 1 && order <= rules.ClassUpOrder()) return 1;
  return rules.ClassDownOrder() > 0 && (order >= rules.ClassDownOrder() || order < 0) ? -1 : 0;
}

}  // namespace

void RankingBattleScroll::SetDataReservation(bool isLast, RankingClass scrollRanking) {
  isLastRanking = isLast;
  scrollRankingClass = scrollRanking;
  Show({});
  loadIcon->SetActive(true);
  noneUserText->SetActive(false);
}

void RankingBattleScroll::SetData(RankingData data) {
  Show(std::move(data));
  const auto& rows = rankingData.ListUser;
  loadIcon->SetActive(false);
  noneUserText->SetActive(rows.empty());

  const auto own = std::ranges::find_if(rows, IsOwn);
  // A finished league, or one without the player in it, is shown from the top.
  if (isLastRanking || own == rows.end()) return SetPosition(0);
  SetCenter(static_cast<int>(own - rows.begin()));
}

void RankingBattleScroll::Clear() {
  if (!playerDataManager) return;
  // The lines are emptied before the portraits they may show are released.
  Show({});
  constexpr int LookCount = 5;
  for (const auto& comrade : playerDataManager->ComradeStatusController().ComradeStatusDataList()) {
    const int worn = comrade->EvolutionCount() + 1;
    for (int look = 1; look <= LookCount; ++look) {
      // The look worn now and the next one are kept. An EvolutionCount of 2 gives worn = 3, so
      // looks 3 and 4 stay and 1, 2 and 5 are released.
      if (look == worn || look == worn + 1) continue;
      Director::I().Resource().ReleaseIconComrade(comrade->MasterData().IconFileName, look, 0);
    }
  }
}

void RankingBattleScroll::Show(RankingData data) {
  // Stored before Initialize, as the line callback reads it by index.
  rankingData = std::move(data);
  Initialize(static_cast<int>(rankingData.ListUser.size()),
             [this](RankingBattleUserContent& cell, int index) { OnChangeData(cell, index); });
}

void RankingBattleScroll::OnChangeData(RankingBattleUserContent& cell, int index) const {
  const RankingOtherUserData& row = rankingData.ListUser[index];
  // A finished league has no stakes: its lines get no promotion mark, and OrderRewards receives
  // null.
  const RankingBattleData* stakes =
      isLastRanking ? nullptr : playerDataManager->RankingBattleDataController().GetData(scrollRankingClass);
  cell.SetData(row, IsOwn(row), stakes ? RankingUp(*stakes, row.ClassOrder) : 0);
  cell.SetRewards(*playerDataManager, OrderRewards(*playerDataManager, stakes, row.ClassOrder));
}

void RankingBattleScroll::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("loadIcon", loadIcon);
  field("noneUserText", noneUserText);
}

}  // namespace Vessil::MainGame::UI
