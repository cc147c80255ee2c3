/*
 * Shows a book button from two independent states, locked and selected. SetLock and SetSelect each
 * update their own visuals, then both go through UpdateButton, which allows a tap only on an
 * unlocked book that is not open.
 */
#include "screens/portrait/CollectionButton.h"

#include "data/release/MainGameDefine.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void CollectionButton::Initialize(const PlayerDataManager& player, const ReleaseRule& rule) {
  // Locking comes first, so that if the rule is already met and the callback runs at once, its
  // unlocking is not overwritten.
  SetLock(true);
  lockText->SetRichText(MainGameDefine::GetReleaseText(rule));
  player.ReleaseCallback(rule, this, [this] { SetLock(false); });
}

void CollectionButton::SetLock(bool value) {
  isLock = value;
  closeBookObject->SetGrey(isLock);
  closeBookObject->SetColor(isLock ? Color{0.5f, 0.5f, 0.5f, 1} : Color::White());
  titleText->GetNode().SetActive(!isLock);
  lockText->GetNode().SetActive(isLock);
  lockIcon->SetActive(isLock);
  noticeIcon->SetLock(isLock);
  UpdateButton();
}

void CollectionButton::SetSelect(bool isSelect) {
  const Status next = isSelect ? Status::Open : Status::Close;
  // Status starts as None, so the first call takes effect with either value. Later calls with the
  // same value stop here and do not replay the animation.
  if (std::exchange(status, next) == next) return;
  UpdateButton();
  closeBookObject->GetNode().SetActive(!isSelect);
  openBookObject->SetActive(isSelect);
  if (GetNode().IsActiveInHierarchy()) animator->Play(isSelect ? "Open" : "Close");
}

void CollectionButton::SetClick(Action<> clickAction) {
  // Clearing first means a new action replaces the old one instead of running beside it.
  button->OnClick.Clear();
  button->OnClick.Subscribe(this, std::move(clickAction));
}

void CollectionButton::Fields(FieldList& field) {
  field("closeBookObject", closeBookObject);
  field("openBookObject", openBookObject);
  field("button", button);
  field("animator", animator);
  field("titleText", titleText);
  field("lockText", lockText);
  field("lockIcon", lockIcon);
  field("noticeIcon", noticeIcon);
}

}  // namespace Vessil::MainGame::UI
