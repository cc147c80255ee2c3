/*
 * Runs the card of a dungeon that opens at a hero level and has a price in gold. Initialize sets
 * the dungeon, the release rule and the price text once. After that,
 * PreviousLifeDungeonStatusUpdate redraws the lock, the start button and the price colour when
 * gold changes or the card is enabled. Gold is only compared here, not deducted.
 */
#include "screens/dungeon/panels/PreviousLifeDungeonPanel.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void PreviousLifeDungeonPanel::Initialize(PlayerDataManager& player, ItemRewardDialog& itemRewardDialog,
                                          StartAction onStart) {
  DungeonPanel::Initialize(player, std::move(onStart));
  const ReincarnationController& reincarnation = player.ReincarnationController();
  // This has to follow the base Initialize, which stores the player that DungeonDataController
  // reads.
  dungeonStatusData = DungeonDataController().GetStatusData(DungeonType::PreviousLifeDungeon);
  releaseRequest = {ReleaseRequestType::HeroLevel,
                    static_cast<float>(reincarnation.PreviousLifeReleaseDungeonHeroLevel())};
  consumItemText->SetText(NumberUnit::ToReadableString(reincarnation.GetPreviousLifeDungeonChallengeUseGold()));
  releaseTermText->SetRichText(MainGameDefine::GetReleaseText(releaseRequest));

  player.ItemStatusController().GoldStatusData().OnChangeGameQuantityCallback.Subscribe(
      this, &PreviousLifeDungeonPanel::PreviousLifeDungeonStatusUpdate);
  startButton->SetClick([this] { OnClickStartButton(); });
  infoButton->SetClick([] { Director::I().Dialog().OpenWebView(UrlDefine::PreviousLifeDungeonHelpPage(), false); });
  // The handler keeps references to the player, its reincarnation controller and the dialog, so
  // all three must outlive the button's use.
  clearRewardButton->SetClick([&player, &itemRewardDialog, &reincarnation] {
    itemRewardDialog.OpenDialog(Localization::GetText("Dungeon/PreviousLifeDungeonClearReward2"),
                                reincarnation.GetClearRewardList(player), {}, false);
  });
}

bool PreviousLifeDungeonPanel::HasGold(const PlayerDataManager& player) {
  // The gold must exceed the price: at a price of 1000, 1001 passes and 1000 does not.
  return player.ItemStatusController().GoldStatusData().Quantity() >
         player.ReincarnationController().GetPreviousLifeDungeonChallengeUseGold();
}

void PreviousLifeDungeonPanel::PreviousLifeDungeonStatusUpdate() {
  // Gold can change while the card is hidden. Such calls are dropped, and Enabled catches up
  // later. The null test covers a call that comes before Initialize.
  if (!playerDataManager || !GetNode().IsActiveInHierarchy()) return;
  const bool isRelease = playerDataManager->IsRelease(releaseRequest);
  lockObject->SetActive(!isRelease);
  lockAnimation->SetColor(isRelease ? Color::White() : Color{0.6f, 0.6f, 0.6f, 1});
  startButton->GetNode().SetActive(isRelease);
  const bool hasGold = HasGold(*playerDataManager);
  // Status 1 marks the lack of gold, yet the button stays usable so that a press can open the
  // notice about it.
  startButton->SetStatus(hasGold ? 0 : 1, true);
  consumItemText->SetColor(hasGold ? Color::White() : ColorDefine::Red);
}

void PreviousLifeDungeonPanel::OnClickStartButton() const {
  if (!HasGold(*playerDataManager)) return NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::GoldLacking);
  Director::I().Sound().PlayUISe(SeDefine::ChallengeDungeon);
  OnStartDungeon();
}

void PreviousLifeDungeonPanel::Fields(FieldList& field) {
  DungeonPanel::Fields(field);
  field("lockAnimation", lockAnimation);
  field("consumItemText", consumItemText);
  field("lockObject", lockObject);
  field("releaseTermText", releaseTermText);
  field("infoButton", infoButton);
  field("clearRewardButton", clearRewardButton);
}

}  // namespace Vessil::MainGame::UI
