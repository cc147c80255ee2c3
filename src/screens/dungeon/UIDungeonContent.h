#pragma once

#include <vector>

#include "mainscreen/frame/BattleLinks.h"
#include "mainscreen/frame/IChannelManager.h"
#include "screens/dungeon/dialogs/DungeonDialog.h"
#include "screens/dungeon/panels/DungeonChallengePanel.h"
#include "screens/dungeon/panels/PreviousLifeDungeonPanel.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// The dungeon tab: a carousel of panels, in front of the scenery of the one in the middle.
class UIDungeonContent : public CentralInfinityScroll<DungeonPanel>, public IChannelContent {
 public:
  void Initialize(PlayerDataManager& player, ItemRewardDialog& itemRewardDialog, DungeonPanel::StartAction onStart);
  /// Lists the dungeons again, after one has opened or gone.
  void Reflesh();

  // A dungeon that is not listed stands for the first.
  void SetCenter(DungeonType type);
  void SetCenterAnimation(DungeonType type, Action<> complete, float time);
  /// Calls back at once if that dungeon is in the middle already.
  void PanelGotoCentral(DungeonType type, Action<> onCallback);
  /// That dungeon's scenery: a picture for each background image.
  const std::vector<const Sprite*>& GetTextureList(DungeonType type) const;

  /// Shows what a battle has paid, and then the floors that it has jumped.
  void OpenClearResult(const DungeonClearResult& result);

  void Open() override;
  void Close() override { GetNode().SetActive(false); }
  bool IsOpenDialog() const override { return dungeonDialog->GetNode().IsActiveSelf(); }

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Disabled() override;

 private:
  using CentralInfinityScroll::Initialize;

  void OnChangeCentral() override;
  bool HasPreviousLife() const;
  void ListDungeons();
  int IndexOf(DungeonType type) const;
  IrregularItems FixedPanels() const;
  void SetFixedPanels();
  bool IsPlayable(DungeonType type) const;

  DungeonChallengePanel* dungeonChallengePanel = nullptr;
  PreviousLifeDungeonPanel* previousLifeDungeonPanel = nullptr;
  std::vector<Image*> backgroundImageList;
  TextEx* ticketRecoveryText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  DungeonDialog* dungeonDialog = nullptr;
  std::vector<const Sprite*> goldDungeonTextureList, matatabiDungeonTextureList, treasureDungeonTextureList,
      bossRushDungeonTextureList, challengeDungeonTextureList, previousDungeonTextureList;
  std::vector<DungeonData*> dungeonDataList;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
