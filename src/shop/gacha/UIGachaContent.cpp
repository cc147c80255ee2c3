/*
 * Sets up the three machine panels and ties them to what they share: the rate dialog, the badge
 * for video draws and the reconstruction gauge. A draw reaches this class twice, through the
 * machines' OnLottery, which works out the badge again, and through the panel's OnGaugeUpdate,
 * which moves the reconstruction gauge. When that gauge finishes its task, control goes back to
 * the panels so that their level gauges catch up. Initialize must run before the tab is opened.
 */
#include "shop/gacha/UIGachaContent.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/summon/Summoning.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/gacha/GachaDataController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"

namespace Vessil::MainGame::UI {

void UIGachaContent::Initialize(PlayerDataManager& player, ItemLotteryManager& itemLotteryManager) {
  // This pointer and the boost data must be set before the panels are initialized, because
  // InitializePanel dereferences both.
  playerDataManager = &player;
  gachaLevelBoostData = player.UserStatusManager().GetData(SpecialStatusType::GachaLevelBoost);
  InitializePanel(*weaponArmorGachaPanel, GachaType::WeaponArmor, itemLotteryManager);
  InitializePanel(*specialMoveGachaPanel, GachaType::SpecialMove, itemLotteryManager);
  InitializePanel(*tacticsGachaPanel, GachaType::Tactics, itemLotteryManager);
  weaponArmorGachaPanel->SetComradeStatus(nullptr);
  specialMoveGachaPanel->SetComradeStatus(player.ComradeStatusController().GetComrade(ComradeType::Comrade1));
  tacticsGachaPanel->SetComradeStatus(player.ComradeStatusController().GetComrade(ComradeType::Comrade2));
  gachaRateDialog->Initialize(Machines());

  SetAdGachaDisposable();
  // A draw may change a machine's remaining videos or its next ready time, so the badge is worked
  // out anew whichever machine was used.
  Machines().OnLottery.Subscribe(this, [this](GachaType, int) { SetAdGachaDisposable(); });
  // InitializePanel has already set each lock, so only machines still unreleased need a callback.
  // The badge is refreshed on release too, as SetAdGachaDisposable passes over locked machines.
  for (GachaPanel* panel : Panels()) {
    if (player.IsRelease(panel->Rule())) continue;
    player.ReleaseCallback(panel->Rule(), this, [this, panel] {
      panel->SetLock(false);
      SetAdGachaDisposable();
    });
  }

  reconstructionGauge->Initialize(Machines().ReconstructionMeasureCount(),
                                  {0, GachaDataController::ReconstructionCount}, 0, false);
  // Must be read before the update below: with the default of false, that call would skip
  // UpdateReconstructionMeasureCount.
  isActiveReconstructionGauge = Machines().CanReconstruction();
  ReconstructionGaugeUpdate(false);
  gachaLevelBoostData->OnChangeActive.Subscribe(this, &UIGachaContent::SetGachaLevelBoostUI);
}

void UIGachaContent::InitializePanel(GachaPanel& panel, GachaType type, ItemLotteryManager& itemLotteryManager) {
  const NormalGachaData& machine = *Machines().GetNormalGachaData(type);
  panel.Initialize(itemLotteryManager, machine, playerDataManager->ItemStatusController().GemStatusData(),
                   *gachaLevelBoostData,
                   [this, type, &machine] { gachaRateDialog->OpenDialog(type, machine.Level()); });
  // Comes after Initialize, since Rule looks up the machine that Initialize stores.
  panel.SetLock(!playerDataManager->IsRelease(panel.Rule()));
  panel.OnGaugeUpdate.Subscribe(this, [this] { ReconstructionGaugeUpdate(true); });
}

void UIGachaContent::Open() {
  GetNode().SetActive(true);
  reconstructionObject->SetActive(playerDataManager->ReincarnationController().IsReincarnation());
  // First, since it may give the machines their old counts back.
  ReconstructionGaugeUpdate(false);
  // Brings each level gauge straight to its machine's count, without animation.
  for (GachaPanel* panel : Panels()) panel->Open();
}

bool UIGachaContent::IsOpenDialog() const { return gachaRateDialog->GetNode().IsActiveSelf(); }

// Takes the earliest ready time among released machines that have videos left. With times 500 and
// 300 and a clock at 200, it picks 300, hides the badge and listens to the clock; at 300 it runs
// again and shows the badge. Dropping the old subscription first keeps one waiting callback at
// most. If no machine qualifies, the badge is hidden and nothing is awaited.
void UIGachaContent::SetAdGachaDisposable() {
  const auto& clock = Director::I().UserCommon().NowTime();
  clock.Unsubscribe(this);
  std::optional<std::int64_t> readyTime;
  for (const GachaPanel* panel : Panels()) {
    const NormalGachaData& machine = panel->GachaData();
    if (machine.AdRemainingCount() <= 0 || !playerDataManager->IsRelease(panel->Rule())) continue;
    readyTime = std::min(machine.NextAdLotTime(), readyTime.value_or(machine.NextAdLotTime()));
  }
  noticeIcon->SetActive(readyTime && *readyTime <= clock.Value());
  if (!readyTime || *readyTime <= clock.Value()) return;
  clock.Subscribe(this, [this, readyTime](std::int64_t now) {
    if (now >= *readyTime) SetAdGachaDisposable();
  });
}

// A jump is made even when the gauge is done with, since leaving the tab may have stopped its last run halfway.
void UIGachaContent::ReconstructionGaugeUpdate(bool isAnimation) {
  // The flag is renewed only while it is true, so once reconstruction is over it stays false until
  // Initialize runs again. From then on, animated updates end here.
  if (isActiveReconstructionGauge) {
    Machines().UpdateReconstructionMeasureCount();
    isActiveReconstructionGauge = Machines().CanReconstruction();
  } else if (isAnimation) {
    return;
  }
  reconstructionGauge->GaugeUpdate(isAnimation, Machines().ReconstructionMeasureCount(), [this, isAnimation] {
    // Reached with a false flag only by the animated run that ended the reconstruction. Each panel
    // then raises OnGaugeUpdate, which calls ReconstructionGaugeUpdate(true) again, but that call
    // returns at once because the flag is already false. Without that return the two would keep
    // calling each other.
    if (isAnimation && !isActiveReconstructionGauge) std::ranges::for_each(Panels(), &GachaPanel::UpdateLevelGauge);
    SetGachaGaugeUI();
    SetGachaLevelBoostUI();
  });
}

// Called from the gauge's callback, so the full look is chosen by the gauge's own state and not by
// the machines' count.
void UIGachaContent::SetGachaGaugeUI() {
  const bool isFull = reconstructionGauge->IsMax();
  gaugeMaxObject->SetActive(isFull);
  reconstructionGauge->SetGaugeGradation(isFull ? ColorDefine::Yellow1 : ColorDefine::LightBlue1,
                                         isFull ? ColorDefine::Orange2 : ColorDefine::Blue2);
}

void UIGachaContent::SetGachaLevelBoostUI() {
  // The boost is shown here only while there is still something to reconstruct, whatever the
  // single panels show.
  ShowLevelBoost(gachaLevelBoostData->IsActive() && Machines().CanReconstruction(), *reconstructionGauge,
                 *reconstructionGachaLevelBoostIcon);
}

GachaDataController& UIGachaContent::Machines() const { return playerDataManager->GachaDataController(); }

void UIGachaContent::Fields(FieldList& field) {
  field("weaponArmorGachaPanel", weaponArmorGachaPanel);
  field("specialMoveGachaPanel", specialMoveGachaPanel);
  field("tacticsGachaPanel", tacticsGachaPanel);
  field("reconstructionObject", reconstructionObject);
  field("reconstructionGauge", reconstructionGauge);
  field("gaugeMaxObject", gaugeMaxObject);
  field("reconstructionGachaLevelBoostIcon", reconstructionGachaLevelBoostIcon);
  field("gachaRateDialog", gachaRateDialog);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
