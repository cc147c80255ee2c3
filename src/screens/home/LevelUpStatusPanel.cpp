/*
 * Shows one hero status at a time and buys its levels for gold. `Initialize` connects the gold and
 * the button, and `SetData` can then be called again and again as the list gives the cell another
 * status. Callbacks of the bound status and of the gold lead to the redraw methods, while taps and
 * holds lead to `LevelUp`.
 */
#include "screens/home/LevelUpStatusPanel.h"

#include "core/utility/NumberUnit.h"
#include "data/release/MainGameDefine.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "rules/hero/HeroLevelUpStatusData.h"
#include "rules/items/ItemStatusData.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

using NumberUnit::ToReadableString;

void LevelUpStatusPanel::Initialize(ItemStatusData& gold, Reference<bool> isHighSpeedLevelUp) {
  constexpr float HoldRate = 2;
  goldStatusData = &gold;
  // Gold may change before the first `SetData`; `CheckGold` returns while no status is bound.
  gold.OnChangeGameQuantityCallback.Subscribe(this, &LevelUpStatusPanel::CheckGold);
  Connect(*button, std::move(isHighSpeedLevelUp), HoldRate, OnGoldLacking);
}

HeroLevelUpStatusData* LevelUpStatusPanel::StatusData() const { return statusData; }

void LevelUpStatusPanel::SetData(HeroLevelUpStatusData& data) {
  // The old subscriptions go first, even when the same status is bound again. Otherwise they would
  // pile up, and one level would redraw the cell several times.
  if (statusData) {
    statusData->OnChangeValueCallback.Unsubscribe(this);
    statusData->OnLevelUpCallback.Unsubscribe(this);
    statusData->OnChangeGold.Unsubscribe(this);
    // The finger came down on another status, and must not go on to buy this one.
    if (statusData != &data) button->CancelTouch();
  }
  statusData = &data;
  data.OnChangeValueCallback.Subscribe(this, &LevelUpStatusPanel::TotalValueReflesh);
  data.OnChangeGold.Subscribe(this, &LevelUpStatusPanel::GoldReflesh);
  data.OnLevelUpCallback.Subscribe(this, [this, &data] {
    // The level that reaches the cap moves the status to another cell before this one hears of it.
    if (statusData != &data) return;
    Reflesh();
    PlayLevelUp();
  });

  // Icons are counted from `Attack`: with `Attack` at 1, a status numbered 4 takes icon 3. A
  // number below `Attack` wraps round to a huge unsigned value and, like one past the end, falls
  // back on icon 0, so the list needs at least one icon.
  const auto icon = static_cast<std::size_t>(data.StatusType()) - static_cast<std::size_t>(HeroStatusType::Attack);
  iconSprite->SetSprite(statusIcons[icon < statusIcons.size() ? icon : 0]);
  statusNameText->SetText(data.Name());
  Reflesh();
  ResetMotion();
}

bool LevelUpStatusPanel::LevelUp(int attempts) {
  // The whole batch goes to one status, though a level in it may re-sort the list and rebind this cell.
  HeroLevelUpStatusData* const status = statusData;
  bool isBought = false;
  for (int attempt = 0; status && attempt < attempts; ++attempt) {
    // Cap, gold and price are read again on each pass, since the level just bought may have
    // changed them. With 100 gold and prices of 40, 50 and 60, two levels are bought and the
    // remaining passes are skipped with 10 gold left.
    if (status->IsLevelMax() || !CanAfford(*status) || !goldStatusData->Use(status->Gold())) continue;
    status->LevelUp();
    isBought = true;
  }
  return isBought;
}

bool LevelUpStatusPanel::CanAfford(const HeroLevelUpStatusData& status) const {
  return NumeralEx(goldStatusData->Quantity()) >= status.Gold();
}

void LevelUpStatusPanel::Reflesh() {
  // The two flags are independent. The gold button needs an open status below its cap, while a
  // locked status at its cap shows both the max and the lock object.
  const bool isOpen = statusData->IsOpen(), isMax = statusData->IsLevelMax();
  ShowLevel(statusData->Level());
  levelText->GetNode().SetActive(isOpen);
  button->SetIsEnable(isOpen && !isMax);
  button->SetSprite(isMax ? maxButtonSprite : defaultButtonSprite);
  // Cleared here because `CheckGold`, reached through `GoldReflesh` below, returns early for a
  // locked or capped status, and the grey of the status shown before would stay.
  button->SetGrey(false);
  goldButtonObject->SetActive(isOpen && !isMax);
  maxButtonObject->SetActive(isMax);
  lockButtonObject->SetActive(!isOpen);
  lockOverlapObject->SetActive(!isOpen);
  if (!isOpen) openRequestText->SetRichText(MainGameDefine::GetReleaseText(statusData->Release()));
  GoldReflesh();
  TotalValueReflesh();
}

void LevelUpStatusPanel::GoldReflesh() {
  goldText->SetText(ToReadableString(statusData->Gold()));
  CheckGold();
}

void LevelUpStatusPanel::CheckGold() {
  // A locked or capped status has no price to meet, so its colours are left alone.
  if (!statusData || statusData->IsLevelMax() || !statusData->IsOpen()) return;
  const bool isAffordable = CanAfford(*statusData);
  ShowAffordable(*goldText, isAffordable);
  button->SetGrey(!isAffordable);
}

void LevelUpStatusPanel::TotalValueReflesh() {
  using enum HeroStatusType;
  const HeroStatusType type = statusData->StatusType();
  // The two chances show their base value and, in a text of its own, the added rate: 0.2 becomes
  // 20, and at 0 that text is hidden. The two critical attacks are multipliers, so 1.5 is shown as
  // 150. Other statuses show their value as it is.
  const bool isChance = type == CriticalRate || type == SuperCriticalRate;
  addValueText->GetNode().SetActive(isChance && statusData->ValueRate() > 0);
  if (isChance) {
    valueText->SetText(ToReadableString(statusData->BaseValue(), false, true));
    addValueText->SetText(ToReadableString(statusData->ValueRate() * 100, true, true));
  } else if (type == CriticalAttack || type == SuperCriticalAttack) {
    valueText->SetText(ToReadableString(statusData->Value() * 100, false, true));
  } else {
    valueText->SetText(ToReadableString(statusData->Value()));
  }
}

void LevelUpStatusPanel::Fields(FieldList& field) {
  LevelUpRow::Fields(field);
  field("iconSprite", iconSprite);
  field("statusNameText", statusNameText);
  field("addValueText", addValueText);
  field("goldText", goldText);
  field("goldButtonObject", goldButtonObject);
  field("maxButtonObject", maxButtonObject);
  field("lockButtonObject", lockButtonObject);
  field("button", button);
  field("lockOverlapObject", lockOverlapObject);
  field("openRequestText", openRequestText);
  field("statusIcons", statusIcons);
  field("defaultButtonSprite", defaultButtonSprite);
  field("maxButtonSprite", maxButtonSprite);
}

}  // namespace Vessil::MainGame::UI
