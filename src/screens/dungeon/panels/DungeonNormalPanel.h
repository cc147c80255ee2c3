#pragma once

#include "engine/skeleton/SkeletonGraphic.h"
#include "rules/items/ItemStatusData.h"
#include "screens/Forward.h"
#include "screens/dungeon/panels/DungeonPanel.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A dungeon that is entered with a ticket, which a video can supply. With the skip boost, a run that has been won
/// before can be settled without a battle.
class DungeonNormalPanel : public DungeonPanel {
 public:
  virtual void Initialize(PlayerDataManager& player, DungeonDialog& dialog, StartAction onStart);
  virtual void SetData(DungeonData& dungeon);
  virtual void StatusUpdate();

  void Fields(FieldList& field) override;

 protected:
  virtual void OnClickStartButton();
  virtual bool IsSkipPossible() const = 0;
  /// Pays `count` runs, and shows what they paid.
  virtual void SkipDungeon(int count) = 0;

  bool IsRelease() const;
  void SetDungeonSkipButton();
  /// Records one clear, however many runs it pays.
  std::optional<Data::DungeonDataController::Payment> PaySkip(int level, int count, bool isAddRealOnly);

  Image* dungeonImage = nullptr;
  DungeonDialog* dungeonDialog = nullptr;

 private:
  bool IsDungeonSkip() const;
  int TicketCount() const;
  void SetTickets();
  void SetBanner();
  Task<> EnterDungeon();
  Task<int> AskSkipCount();

  TextEx* dungeonNameText = nullptr;
  Node* lockStatusPanel = nullptr;
  TextEx* releaseTermText = nullptr;
  Node* commonStatusPanel = nullptr;
  Image* consumItemImage = nullptr;
  TextEx* consumItemText = nullptr;
  TextEx* adCountText = nullptr;
  SkeletonGraphic* bannerAnimation = nullptr;
  SelectStatusButton* dungeonSkipButton = nullptr;
  Engine::Button* skipLockButton = nullptr;  ///< Over it while its boost is lacking.
  const SpecialStatusData* dungeonSkipStatusData = nullptr;
  ItemStatusData* consumItemStatusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
