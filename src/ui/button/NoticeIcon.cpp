/*
 * Works out whether a badge shows and with which picture, and passes the result up to its parents.
 * A change of reason or lock goes through `ActiveCheck`, which reports to each parent through
 * `ConnectActive`; the parent then runs its own `ActiveCheck`, and so on to the top. Parents come
 * from the layout or from code. The links must not form a loop, since nothing else ends the
 * recursion.
 */
#include "ui/button/NoticeIcon.h"

#include <algorithm>
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

void NoticeIcon::SetActive(bool isActive) {
  SetActive(!isActive ? NoticeType::None : isMovie ? NoticeType::Movie : NoticeType::Normal);
}

void NoticeIcon::SetActive(NoticeType type) {
  noticeType = type;
  ActiveCheck();
}

void NoticeIcon::SetLock(bool value) {
  isLock = value;
  ActiveCheck();
}

void NoticeIcon::AddConnectIcon(NoticeIcon& icon) { addedIconList.emplace_back(&icon); }

void NoticeIcon::RemoveConnectIcon(NoticeIcon& icon) {
  std::erase(connectIconList, &icon);
  std::erase_if(addedIconList, [&](const Handle<NoticeIcon>& parent) { return parent.Get() == &icon; });
  // The former parent is told last that this badge is off, or it would go on counting it as a
  // reason to show.
  icon.ConnectActive(*this, false);
}

std::vector<NoticeIcon*> NoticeIcon::Parents() const {
  std::vector<NoticeIcon*> parents = connectIconList;
  for (NoticeIcon* parent : addedIconList) {
    if (parent) parents.push_back(parent);
  }
  return parents;
}

// `SetIcon` must come first: visibility depends on `iconType`, and the parents read it while they
// are being told. A locked badge reports itself as hidden, whatever its type.
void NoticeIcon::ActiveCheck() {
  SetIcon();
  const bool isVisible = !isLock && iconType != NoticeType::None;
  for (NoticeIcon* parent : Parents()) parent->ConnectActive(*this, isVisible);
  GetNode().SetActive(isVisible);
}

// Dropping the child before adding it again keeps it in the list once at most, however often it
// reports. Sources that no longer exist go in the same pass.
void NoticeIcon::ConnectActive(NoticeIcon& child, bool isActive) {
  std::erase_if(connectSourceIconList, [&](NoticeIcon* source) { return !source || source == &child; });
  if (isActive) connectSourceIconList.emplace_back(&child);
  ActiveCheck();
}

// The strongest type wins: with `None` of its own and children at `Movie` and `Normal`, the badge
// becomes `Normal` and takes the plain picture. The movie picture also needs a user without ad
// skip.
void NoticeIcon::SetIcon() {
  iconType = noticeType;
  for (const NoticeIcon* source : connectSourceIconList) {
    if (source) iconType = std::max(iconType, source->iconType);
  }
  const bool needsVideo = iconType == NoticeType::Movie && !Director::I().UserCommon().IsAdSkip();
  iconImage->SetSprite(needsVideo ? movieIcon : noticeIcon);
  iconImage->SetNativeSize();
}

// Enough when ad skip changes, because that affects the picture but not the type, so visibility
// stays as it was.
void NoticeIcon::IconUpdate() {
  SetIcon();
  for (NoticeIcon* parent : Parents()) parent->IconUpdate();
}

void NoticeIcon::Fields(FieldList& field) {
  field("animator", animator);
  field("iconImage", iconImage);
  field("noticeIcon", noticeIcon);
  field("movieIcon", movieIcon);
  field("connectIconList", connectIconList);
  field("isMovie", isMovie);
}

void NoticeIcon::Enabled() { PlayUnification(*animator, "NoticeIcon"); }

void NoticeIcon::Started() {
  ActiveCheck();
  IconUpdate();
  Director::I().UserCommon().OnAdSkipCallback.Subscribe(this, &NoticeIcon::IconUpdate);
}

}  // namespace Vessil::MainGame::UI
