/*
 * Draws one group's place in the cabinet from the controller's current state. Initialize must run
 * before DataUpdate, which looks up the equipped treasure again on each call and so keeps no copy
 * that could go stale.
 */
#include "screens/hero/treasures/HiddenTreasureGroupButton.h"

#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"

namespace Vessil::MainGame::UI {

void HiddenTreasureGroupButton::Initialize(const HiddenTreasureStatusController& controller, int group,
                                           const ItemStatusData& fragments) {
  hiddenTreasureStatusController = &controller;
  groupNumber = group;
  itemStatusData = &fragments;
  categoryText->SetText(TreasureCategoryText(group));
}

void HiddenTreasureGroupButton::DataUpdate() {
  auto* equipped = HiddenTreasureStatusData();
  const bool hasAny = std::ranges::any_of(TreasuresOf(*hiddenTreasureStatusController, groupNumber),
                                          [](const auto* treasure) { return treasure->Has(); });
  // A place has three states: equipped shows the treasure and its shadow; owned but unequipped
  // shows the plus and the notice icon; nothing owned shows the lock sprite alone.
  shadow->SetActive(equipped != nullptr);
  noticeIcon->SetActive(!equipped && hasAny);
  if (!equipped) return marks->ShowPlain(hasAny ? plusSprite : lockSprite);
  marks->Show(*equipped, *itemStatusData);
}

void HiddenTreasureGroupButton::Fields(FieldList& field) {
  field("button", button);
  field("marks", marks);
  field("categoryText", categoryText);
  field("shadow", shadow);
  field("lockSprite", lockSprite);
  field("plusSprite", plusSprite);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
