/*
 * Puts a finished battle's score on screen. OpenDialog fills the texts, the class emblem and the
 * favourite comrade through the widgets that Fields binds by name, and Begin takes over the close
 * callback. The header's Initialize has to come first, since the emblem and the comrade are both
 * read from the player data.
 */
#include "ranking/results/RankingBattleScoreDialog.h"

#include "engine/scene/FieldList.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "ranking/RankingEmblem.h"
#include "rules/account/UserStatusManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

void RankingBattleScoreDialog::OpenDialog(const NumeralEx& score, const NumeralEx& highScore, Action<> onClose) {
  scoreText->SetText(score.ToString());
  highScoreText->SetText(highScore.ToString());
  // Strictly greater, so equalling the old best is no record: 500 against 500 hides the mark, 501
  // shows it.
  newRecordText->SetActive(score > highScore);
  const Sprite* emblem = RankingEmblem(playerDataManager->RankingBattleDataController().NowRankingClass());
  for (Image* icon : classIconList) icon->SetSprite(emblem);
  Begin(std::move(onClose), SeDefine::ScoreRankingBattle);

  const int favourite = playerDataManager->UserStatusManager().FavoriteNyaId();
  comradeSkeleton->SetComradeStatusData(playerDataManager->ComradeStatusController().GetComrade(favourite));
  // Takes just the y of the character's offset; x stays 0 for whichever comrade is shown.
  comradeSkeleton->SkeletonGraphic().GetNode().SetPosition(
      {0, CharacterSkeletonGraphic::GetPositionOffset(favourite).y});
}

void RankingBattleScoreDialog::Fields(FieldList& field) {
  TapThroughScene::Fields(field);
  field("scoreText", scoreText);
  field("highScoreText", highScoreText);
  field("newRecordText", newRecordText);
  field("classIconList", classIconList);
  field("comradeSkeleton", comradeSkeleton);
}

}  // namespace Vessil::MainGame::UI
