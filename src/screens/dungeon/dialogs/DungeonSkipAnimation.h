#pragma once

#include <vector>

#include "core/define/DungeonType.h"
#include "engine/animation/ClipListener.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/PlayerDataManager.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/sound/SoundCues.h"

namespace Vessil::MainGame::UI {

/// The hero dashes through a dungeon, and its prize bursts out. The whole scene is the dialog's opening, after which
/// it closes by itself.
class DungeonSkipAnimation : public BaseDialog, public ClipListener {
 public:
  static constexpr auto WeaponSlotName = "Weapon";

  void Initialize(PlayerDataManager& player) { playerDataManager = &player; }
  using BaseDialog::OpenDialog;
  void OpenDialog(DungeonType type);
  /// A tap anywhere skips to the end.
  void OnClickCloseButton() override;

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  void OnOpenAction() override { CloseDialog(); }

  Image* dungeonIconImage = nullptr;
  std::vector<const Sprite*> dungeonIconSpriteList;
  CharacterSkeletonGraphic* characterSkeletonGraphic = nullptr;
  Image* rewardItemIcon = nullptr;
  SkeletonGraphic* effectAnimation = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  SoundCues sounds;
};

}  // namespace Vessil::MainGame::UI
