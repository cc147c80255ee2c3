#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/PlayerDataManager.h"
#include "ui/screen/TapThroughScene.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The score of the battle just fought, with the player's favourite cat on the podium.
class RankingBattleScoreDialog : public TapThroughScene {
 public:
  void Initialize(const PlayerDataManager& player) { playerDataManager = &player; }
  /// `highScore` is the league's best before this battle.
  void OpenDialog(const NumeralEx& score, const NumeralEx& highScore, Action<> onClose);

  void Fields(FieldList& field) override;

 private:
  TextEx *scoreText = nullptr, *highScoreText = nullptr;
  Node* newRecordText = nullptr;
  std::vector<Image*> classIconList;
  CharacterSkeletonGraphic* comradeSkeleton = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
