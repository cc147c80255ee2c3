#pragma once

#include <span>
#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "network/records/RankingData.h"
#include "rules/PlayerDataManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One player's line in a ranking.
class RankingBattleUserContent : public Component {
 public:
  /// `rankingUp` is 1 for a place that would be promoted, and -1 for one that would be relegated.
  void SetData(const RankingOtherUserData& row, bool isMyData, int rankingUp);
  void SetRewards(const PlayerDataManager& player, std::span<const AddItemData> rewards);

  void Fields(FieldList& field) override;

 private:
  void LoadComradeIcon(int id, int evolution);
  /// Null while it is loading.
  void ShowComradeIcon(const Sprite* icon);

  Node* myColorFrame = nullptr;
  Image* frameImage = nullptr;
  const Sprite *myDataFrameSprite = nullptr, *otherDataFrameSprite = nullptr;
  TextEx* rankingOrderText = nullptr;
  Image* rankingOrderImage = nullptr;
  std::vector<const Sprite*> medalSprites;
  const Sprite* rankingOrderOtherSprite = nullptr;
  TextEx *nameText = nullptr, *levelText = nullptr, *scoreText = nullptr;
  Image* characterIconImage = nullptr;
  Node *loadingObject = nullptr, *statusArrow = nullptr;
  Image* statusBackImage = nullptr;
  TextEx* statusText = nullptr;
  std::vector<ItemCountIcon*> itemIcons;
  int comradeId = 0, comradeEvolution = 0;  ///< The icon that is shown or awaited.
};

}  // namespace Vessil::MainGame::UI
