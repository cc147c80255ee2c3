/*
 * Reads the machine's data afresh on each refresh and keeps no counts of its own. A press on a
 * draw button goes through OnLottery to the lottery manager, whose callback runs the level gauge,
 * and the gauge's own callback then refreshes the level text and the boost display. Initialize has
 * to come first, since the refresh and draw methods dereference the pointers it stores.
 */
#include "shop/gacha/GachaPanel.h"

#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "mainscreen/summon/Summoning.h"
#include "ui/dialog/NoticeDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

// Shrinks the level beside the machine's name: at this rate a size of 32 becomes 26.
constexpr float LevelTextRate = 0.8125f;

std::string NameOf(GachaType type) {
  switch (type) {
    case GachaType::Tactics: return Localization::GetText("Common/GachaTactics");
    case GachaType::SpecialMove: return Localization::GetText("Common/GachaSpecialMove");
    default: return Localization::GetText("Common/GachaWeaponArmor");
  }
}

}  // namespace

void GachaPanel::Initialize(ItemLotteryManager& lottery, const NormalGachaData& machine, const ItemStatusData& gemData,
                            const SpecialStatusData& levelBoost, Action<> onClickInfo) {
  itemLotteryManager = &lottery;
  gachaLevelBoostData = &levelBoost;
  gachaData = &machine;
  pointLevelGauge->Initialize(machine.GachaTotalCount(), LevelThresholds(machine), 1, false);

  const auto draw = [this](GachaLotType type) { OnLottery(type); };
  gachaLowButton->SetButton(machine, GachaLotType::LowGacha, gemData, draw);
  gachaHighButton->SetButton(machine, GachaLotType::HighGacha, gemData, draw);
  // The counts are handed over as they stand now, which is why OnLottery passes them again after a
  // draw. The remaining time goes in as a getter that reads the machine when asked, so the machine
  // must outlive the button.
  adButton->SetButton(
      machine.GachaType(), machine.AdGachaCount(), machine.AdRemainingCount(), DataStore::Gacha::AdGachaLotteryCount,
      [this] { OnLottery(GachaLotType::Ad); },
      Reference<std::int64_t>([&machine] { return machine.AdRemainingTime(); }));
  infoButton->SetClick(std::move(onClickInfo));
  // The text is read at the click, so the dialog shows whatever SetLock wrote last.
  lockButton->OnClick.Subscribe(
      this, [this] { NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent, lockText->Text()); });

  Open();
  levelBoost.OnChangeActive.Subscribe(this, &GachaPanel::SetGachaLevelBoostUI);
}

void GachaPanel::Open() {
  UIUpdate();
  SetGachaLevelBoostUI();
}

void GachaPanel::UIUpdate() {
  pointLevelGauge->GaugeUpdate(false, gachaData->GachaTotalCount());
  SetTypeText();
}

void GachaPanel::SetTypeText() {
  const std::string level = Localization::GetText("Common/Lv") + std::to_string(gachaData->Level());
  gachaTypeText->SetRichText(NameOf(gachaData->GachaType()) + " " + Define::SizeHtmlTextRate(level, LevelTextRate));
}

void GachaPanel::SetGachaLevelBoostUI() {
  // A machine at its top level shows no boost, even while the boost is active.
  ShowLevelBoost(gachaLevelBoostData->IsActive() && !gachaData->IsLevelMax(), *pointLevelGauge, *gachaLevelBoostIcon);
}

ReleaseRule GachaPanel::Rule() const { return ReleaseContentDefine::GachaContentList().at(gachaData->GachaType()); }

// Locking needs Initialize to have run, because the text is found through the machine's type.
// Unlocking leaves the old text in place, out of use until the next lock.
void GachaPanel::SetLock(bool isLock) {
  gachaInfoParent->SetActive(!isLock);
  for (Image* image : backImageList) image->SetGrey(isLock);
  lockButton->GetNode().SetActive(isLock);
  adButton->SetLock(isLock);
  if (isLock) lockText->SetText(MainGameDefine::GetReleaseText(Rule()));
}

void GachaPanel::OnLottery(GachaLotType gachaLotType) {
  // The gauge waits for the manager's callback, while the video button gets its counts as soon as
  // this call returns.
  itemLotteryManager->LotteryGacha(gachaData->GachaType(), gachaLotType, Guard(this, [this] { UpdateLevelGauge(); }));
  adButton->DataUpdate(gachaData->AdGachaCount(), gachaData->AdRemainingCount());
}

// The level text and boost are left to the gauge's callback, but OnGaugeUpdate is raised as soon
// as GaugeUpdate returns. UIGachaContent answers it by moving the reconstruction gauge.
void GachaPanel::UpdateLevelGauge() {
  pointLevelGauge->GaugeUpdate(true, gachaData->GachaTotalCount(), [this] {
    SetTypeText();
    SetGachaLevelBoostUI();
  });
  OnGaugeUpdate.Raise();
}

void GachaPanel::Fields(FieldList& field) {
  field("gachaLowButton", gachaLowButton);
  field("gachaHighButton", gachaHighButton);
  field("adButton", adButton);
  field("pointLevelGauge", pointLevelGauge);
  field("gachaTypeText", gachaTypeText);
  field("infoButton", infoButton);
  field("gachaInfoParent", gachaInfoParent);
  field("lockButton", lockButton);
  field("lockText", lockText);
  field("backImageList", backImageList);
  field("comradeSkeletonGraphic", comradeSkeletonGraphic);
  field("gachaLevelBoostIcon", gachaLevelBoostIcon);
}

}  // namespace Vessil::MainGame::UI
