#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/dungeons/DungeonData.h"
#include "rules/items/ItemStatusData.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The result of a floor: the hero holds up the prize, which flies from there to its counter.
class NormalDungeonRewardDialog : public BaseDialog {
 public:
  void Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons);
  using BaseDialog::OpenDialog;
  void OpenDialog(const DungeonData& dungeon, int selectLevel, ItemStatusData& item, const NumeralEx& itemCount,
                  const INumeralEx& worth);

  void Fields(FieldList& field) override;

 private:
  void SetUI();
  /// Once the player sees the dialog, or it has gone: a dungeon may end behind another screen.
  Task<> Fly(ItemStatusData* item, NumeralEx itemCount) const;

  std::vector<const Sprite*> dungeonSpriteList;
  Image* dunegonImage = nullptr;
  Image* itemImage = nullptr;
  CommonButton* itemButton = nullptr;
  Image* handItemImage = nullptr;
  TextEx* dungeonNameText = nullptr;
  TextEx* conquestText = nullptr;
  TextEx* itemCountText = nullptr;
  Node* rewardUpIcon = nullptr;
  CommonButton* okButton = nullptr;
  ItemStatusIconControllerManager* iconManager = nullptr;
  const SpecialStatusData* dungeonRewardUp = nullptr;
};

}  // namespace Vessil::MainGame::UI
