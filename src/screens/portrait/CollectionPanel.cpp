/*
 * Shows one collection as a page, with its members, its skill and a level-up button. SetData binds
 * the page to a collection and puts it at rest; StatusUpdate then redraws it from the data, and
 * LevelUp calls that again after each raise. Slides move only the inner panel and share one task
 * handle, so a new slide or new data ends the previous slide.
 */
#include "screens/portrait/CollectionPanel.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "mainscreen/levels/LevelStrip.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void CollectionItemIcon::SetData(LevelUpItemStatusData& member, int level) {
  SetData(&member);
  SetIconColor(member.Has() ? Color::White() : Color::Black());
  overImage->SetSprite(BackFrame());
  overImage->GetNode().SetActive(!member.Has());
  levelUpEffect->SetSprite(BackFrame());
  levelText->GetNode().SetActive(member.Has());
  levelText->SetRichText(LevelText(member.Level(), 14) + GetText("Common/USlash") + std::to_string(level));
  // The text is red while the member falls short: at level 3 of a required 5 it is red, at 5 it is
  // white.
  levelText->SetColor(member.Level() < level ? ColorDefine::Red : Color::White());
}

void CollectionItemIcon::SetEffect(bool isActive) { isActive ? levelUpEffect->StartEffect(0) : levelUpEffect->Stay(); }

void CollectionItemIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("levelText", levelText);
  field("overImage", overImage);
  field("levelUpEffect", levelUpEffect);
}

void CollectionPanel::Initialize(const MainSkillManager& skills, Action<> onLevelUp) {
  mainSkillManager = &skills;
  levelUpCallback = std::move(onLevelUp);
  levelUpButton->SetClick([this] { LevelUp(); });
  // Tap and press lead to the same method. LevelUp checks for itself whether a raise is possible,
  // so a call that comes too late does nothing.
  levelUpButton->SetPress([this] { LevelUp(); }, true);
}

void CollectionPanel::SetData(class CollectionData& data, bool isLow) {
  // The finger came down on another collection, and must not go on to raise this one.
  if (collectionData != &data) levelUpButton->CancelTouch();
  collectionData = &data;
  isDown = isLow;
  // A running slide would move the panel again on its next frame, so it is stopped before the
  // position is set. isDown must already be set, since RestY() reads it: 0 for a high page, -45
  // for a low one.
  slide.Stop();
  panel->SetPosition({0, RestY()});
  StatusUpdate();
  SetLevelUpEffect(false);
}

void CollectionPanel::StatusUpdate() {
  const class CollectionData& data = *collectionData;
  const bool isMax = data.IsMaxLevel(), isPossible = data.IsPossibleLevelUp();
  nameText->SetText(data.Name());
  levelText->SetText(GetText("Common/Lv") + std::to_string(data.Level()));
  levelUpPossibleIconObject->SetActive(isPossible);

  const auto& members = data.LevelUpItemStatusDataList();
  ShowRows(collectionItemIconList, members.size());
  for (std::size_t i = 0; i < members.size(); ++i) {
    // Members are measured against the collection's next level, or its current one at the maximum.
    // A collection at level 4 asks for 5; one whose maximum is 10 still shows 10 there.
    collectionItemIconList[i]->SetData(*members[i], data.Level() + (isMax ? 0 : 1));
  }

  skillIconImage->SetSprite(mainSkillManager->GetSkillIcon(data.SkillId()));
  skillNameText->SetRichText(data.SkillName());
  skillValueText->SetText(NumberUnit::ToReadableString(data.Value(), true, true));
  levelUpButton->SetText(GetText(isMax ? "Common/MAX" : "Common/LevelUp"));
  // Status 2 is the maximum, 0 a possible raise and 1 a raise that is not possible yet. The
  // maximum is tested first, so it wins over the other two.
  levelUpButton->SetStatus(isMax ? 2 : isPossible ? 0 : 1, isPossible);
}

void CollectionPanel::LevelUp() {
  if (!collectionData->IsPossibleLevelUp()) return;
  collectionData->LevelUp();
  StatusUpdate();
  SetLevelUpEffect(true);
  // Called last, so the listener finds both the data and this page already at the new level.
  levelUpCallback();
}

void CollectionPanel::SetLevelUpEffect(bool isActive) {
  if (levelUpAnimation->IsActiveAndEnabled()) levelUpAnimation->Play(isActive ? "LevelUp" : "Stay", 0, 0);
  levelUpEffect->GetNode().SetActive(isActive);
  // The entry is null when the effect is being switched off, and then there is nothing to wait
  // for. Otherwise the skeleton hides itself once its animation completes.
  if (TrackEntry* entry = isActive ? levelUpEffect->Play("End", false) : nullptr) {
    entry->OnComplete.Subscribe(this, [this] { levelUpEffect->GetNode().SetActive(false); });
  }
  for (CollectionItemIcon* member : collectionItemIconList) member->SetEffect(isActive);
}

void CollectionPanel::Slide(float from, float to, float time) {
  // Without this, two routines would write the panel's position in turn.
  slide.Stop();
  slide = StartRoutine(SlideRoutine(from, to, time));
}

Task<> CollectionPanel::SlideRoutine(float from, float to, float time) {
  for (float passed = 0; passed < time; passed += Time::UnscaledDelta()) {
    // Eases out: halfway through the time, left is 0.5 and the panel has covered 1 - 0.25 = 0.75
    // of the way. From -100 to 0 it then stands at -25.
    const float left = 1 - passed / time;
    panel->SetPosition({0, Lerp(from, to, 1 - left * left)});
    co_await NextFrame();
  }
  // The loop ends before the rate reaches 1, so the exact end is set here. With a time of zero the
  // loop is skipped, nothing is divided by it, and the panel jumps straight to the end.
  panel->SetPosition({0, to});
}

void CollectionPanel::Fields(FieldList& field) {
  field("panel", panel);
  field("nameText", nameText);
  field("levelText", levelText);
  field("levelUpPossibleIconObject", levelUpPossibleIconObject);
  field("collectionItemIconList", collectionItemIconList);
  field("skillIconImage", skillIconImage);
  field("skillNameText", skillNameText);
  field("skillValueText", skillValueText);
  field("levelUpButton", levelUpButton);
  field("levelUpAnimation", levelUpAnimation);
  field("levelUpEffect", levelUpEffect);
}

}  // namespace Vessil::MainGame::UI
