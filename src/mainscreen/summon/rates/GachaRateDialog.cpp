/*
 * Fills the rate dialog and opens it in one of two views. Given one level, it shows that level's
 * rates, with buttons that reopen it one level lower or higher. Given two, it shows the old values
 * first, and a timed routine then uncovers the new ones. Both ways go through SetView, which stops
 * a reveal that is still running, and SetRates, which fills the lines, before the dialog opens.
 * Initialize has to come first, as the rates are read through the controller that it keeps.
 */
#include "mainscreen/summon/rates/GachaRateDialog.h"

#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/layout/LayoutGroup.h"
#include "mainscreen/summon/rates/StatusChange.h"
#include "rules/gacha/GachaDataController.h"
#include "ui/button/CommonButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

// WeaponArmor has no case of its own: it shares the default with whatever type is not listed.
std::pair<const char*, Color> TitleOf(GachaType type) {
  switch (type) {
    case GachaType::SpecialMove: return {"Common/GachaSpecialMove", GachaRateDialog::SpecialMoveTitleColor};
    case GachaType::Tactics: return {"Common/GachaTactics", GachaRateDialog::TacticsTitleColor};
    case GachaType::Guardian: return {"Common/Guardian", GachaRateDialog::GuardianTitleColor};
    default: return {"Common/GachaWeaponArmor", GachaRateDialog::WeaponArmorTitleColor};
  }
}

// A level without a row, or a row whose total is 0, gives 0 instead of a division by zero. Since
// each rate is divided by the total, the rates of a row need not add up to 100.
float Percent(const ILotteryData* row, RarityType rarity) {
  return row && row->TotalRate() > 0 ? row->GetRate(rarity) / row->TotalRate() * 100 : 0;
}

}  // namespace

void GachaRateDialog::Initialize(const GachaDataController& controller) {
  gachaDataController = &controller;
  // The lambdas read gachaType and level at the click, so they stay right when another level or
  // machine is shown.
  levelDownButton->SetClick([this] { OpenDialog(gachaType, level - 1); });
  levelUpButton->SetClick([this] { OpenDialog(gachaType, level + 1); });
}

void GachaRateDialog::OpenDialog(GachaType type, int shownLevel) {
  gachaType = type;
  level = shownLevel;
  weaponArmorIcons->SetActive(type == GachaType::WeaponArmor);
  specialMoveIcons->SetActive(type == GachaType::SpecialMove);
  tacticsIcons->SetActive(type == GachaType::Tactics);
  guardianIcons->SetActive(type == GachaType::Guardian);
  // The buttons keep the level between 1 and MaxLevel by vanishing at the ends; shownLevel itself
  // is not clamped.
  levelUpButton->GetNode().SetActive(level < gachaDataController->GetGachaData(type)->MaxLevel());
  levelDownButton->GetNode().SetActive(level > 1);
  levelText->SetText(Localization::GetText("Common/Lv") + std::to_string(level));
  SetView(type, false);
  // The same level twice gives equal values, so no line counts as changed.
  SetRates(type, level, level);
  OpenDialog();
}

void GachaRateDialog::OpenDialog(GachaType type, int lastLevel, int nowLevel) {
  // If the dialog is on screen already, its opening animation is put at the end, and the update by
  // zero seconds applies that pose at once.
  if (GetNode().IsActiveInHierarchy()) {
    dialogAnimator->Play("Open", 0, 1);
    dialogAnimator->Update(0);
  }
  SetView(type, true);
  levelStatus->SetLevel(lastLevel, nowLevel);
  SetRates(type, lastLevel, nowLevel);
  // Before the opening, which ends at once if the dialog is open already.
  SetOpenAction([this] {
    // The action removes itself, or a later opening for a single level would start a reveal too.
    SetOpenAction({});
    animationRoutine = StartRoutine(RevealRoutine());
  });
  OpenDialog();
}

void GachaRateDialog::SetTitleText(GachaType type) {
  const auto [term, color] = TitleOf(type);
  typeTitleText->SetText(Localization::GetText(term));
  typeTitleImage->SetColor(color);
}

void GachaRateDialog::SetView(GachaType type, bool isLevelChange) {
  // Without this, a reveal begun for the previous contents could go on and uncover parts of the
  // new ones.
  animationRoutine.Stop();
  titleObject->SetActive(!isLevelChange);
  levelUpObject->SetActive(isLevelChange);
  rateDetailObject->SetActive(!isLevelChange);
  levelChangeObject->SetActive(!isLevelChange);
  SetTitleText(type);
  Insets padding = verticalLayoutGroup->Padding();
  padding.bottom = isLevelChange ? 49 : 34;
  verticalLayoutGroup->SetPadding(padding);
}

void GachaRateDialog::SetRates(GachaType type, int lastLevel, int nowLevel) {
  const ILotteryData* last = gachaDataController->GetLevelEmissionRateMasterData(type, lastLevel);
  const ILotteryData* now = gachaDataController->GetLevelEmissionRateMasterData(type, nowLevel);
  for (int i = 0; i < std::ssize(rateStatusList); ++i) {
    const RarityType rarity{static_cast<int>(RarityType::Common) + i};
    rateStatusList[i]->SetRate(Percent(last, rarity), Percent(now, rarity));
  }
}

Task<> GachaRateDialog::RevealRoutine() {
  for (int phase = 0; phase < 3; ++phase) {
    // The waits add up: the arrows appear after 0.5 seconds, the new values after 0.7 and the
    // marks of a rise after 0.9.
    co_await WaitRealSeconds(phase == 0 ? 0.5 : 0.2);
    levelStatus->SetActive(phase);
    for (StatusChange* line : rateStatusList) line->SetActive(phase);
  }
}

void GachaRateDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("titleObject", titleObject);
  field("levelStatus", levelStatus);
  field("levelText", levelText);
  field("typeTitleText", typeTitleText);
  field("typeTitleImage", typeTitleImage);
  field("levelUpObject", levelUpObject);
  field("rateDetailObject", rateDetailObject);
  field("levelChangeObject", levelChangeObject);
  field("rateStatusList", rateStatusList);
  field("levelDownButton", levelDownButton);
  field("levelUpButton", levelUpButton);
  field("verticalLayoutGroup", verticalLayoutGroup);
  field("weaponArmorIcons", weaponArmorIcons);
  field("specialMoveIcons", specialMoveIcons);
  field("tacticsIcons", tacticsIcons);
  field("guardianIcons", guardianIcons);
}

}  // namespace Vessil::MainGame::UI
