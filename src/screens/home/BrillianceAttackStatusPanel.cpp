/*
 * Sells brilliance attack levels for a fixed price in mackerel. Taps and holds arrive at `LevelUp`
 * through the base row's `Connect`, and the row redraws itself from the hero controller and the
 * item data, whose callbacks it subscribes to. `Initialize` has to come first, because buying and
 * redrawing both read the two pointers that it stores.
 */
#include "screens/home/BrillianceAttackStatusPanel.h"

#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int Price = HeroStatusController::BrillianceAttackLevelUpUseMackerel;
constexpr float HoldRate = 1.5f;

}  // namespace

void BrillianceAttackStatusPanel::Initialize(HeroStatusController& hero, ItemStatusData& mackerel,
                                             Reference<bool> isHighSpeedLevelUp) {
  heroStatusController = &hero;
  mackerelStatusData = &mackerel;
  Connect(*button, std::move(isHighSpeedLevelUp), HoldRate, OnMackerelLacking);
  mackerel.OnChangeGameQuantityCallback.Subscribe(this, &BrillianceAttackStatusPanel::CheckMackerel);
  hero.OnBrillianceAttackLevelUpCallback.Subscribe(this, [this] {
    Reflesh();
    PlayLevelUp();
  });
  Reflesh();
  ResetMotion();
}

bool BrillianceAttackStatusPanel::LevelUp(int attempts) {
  bool isBought = false;
  for (int attempt = 0; attempt < attempts; ++attempt) {
    // `Use` stands last, so it is not called at the cap or when the price is not covered. A failed
    // check only uses up the attempt: with 10 attempts and mackerel for 3, three levels are bought
    // and seven passes do nothing.
    if (heroStatusController->IsBrillianceAttackLevelMax() || !CanAfford() || !mackerelStatusData->Use(Price)) continue;
    heroStatusController->BrillianceAttackLevelUp();
    isBought = true;
  }
  if (isBought) Reflesh();
  return isBought;
}

bool BrillianceAttackStatusPanel::CanAfford() const { return mackerelStatusData->Quantity() >= Price; }

void BrillianceAttackStatusPanel::Reflesh() {
  const bool isMax = heroStatusController->IsBrillianceAttackLevelMax();
  // The stored level is shown one higher, so 0 reads as level 1.
  ShowLevel(heroStatusController->BrillianceAttackLevel() + 1);
  // The rate is a multiplier and only the part above 1 is shown: 1.25 gives 25.
  valueText->SetText(
      NumberUnit::ToReadableString((heroStatusController->BrillianceAttackRate() - 1) * 100, true, true));
  levelMaxObject->SetActive(isMax);
  if (isMax) button->SetPossible(false);
  // At the cap this returns at once, so the button keeps the state set just above.
  CheckMackerel();
}

void BrillianceAttackStatusPanel::CheckMackerel() {
  if (heroStatusController->IsBrillianceAttackLevelMax()) return;
  mackerelText->SetText(Format("{0}/{1}", mackerelStatusData->QuantityText(), Price));
  ShowAffordable(*mackerelText, CanAfford());
  // It stays enabled, so that a tap can say what is lacking.
  button->SetStatus(CanAfford() ? 0 : 1, true, false);
}

void BrillianceAttackStatusPanel::Fields(FieldList& field) {
  LevelUpRow::Fields(field);
  field("mackerelText", mackerelText);
  field("button", button);
  field("levelMaxObject", levelMaxObject);
}

}  // namespace Vessil::MainGame::UI
