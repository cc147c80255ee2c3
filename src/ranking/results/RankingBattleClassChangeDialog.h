#pragma once

#include "data/save/records/RankingBattleSaveData.h"
#include "engine/animation/ClipListener.h"
#include "engine/widgets/Image.h"
#include "ui/screen/TapThroughScene.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// How the last league ended: the score and the place, and the old class's emblem turning into the new one's.
class RankingBattleClassChangeDialog : public TapThroughScene, public ClipListener {
 public:
  void OpenDialog(const NumeralEx& score, int order, RankingClass lastRankingClass, RankingClass newRankingClass,
                  RankingClassChangeDirectionType direction, Action<> onClose);
  void EndAnimation() override;

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  void OnChangeIcon();

  TextEx *scoreText = nullptr, *orderText = nullptr, *lastClassText = nullptr, *nowClassText = nullptr,
         *statusText = nullptr;
  Image *iconImage = nullptr, *nextIconImage = nullptr;
  Node *changeObject = nullptr, *promotionObject = nullptr;
  RankingClass nowRankingClass{};
};

}  // namespace Vessil::MainGame::UI
