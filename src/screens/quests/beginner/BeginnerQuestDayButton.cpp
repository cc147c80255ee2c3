/*
 * Sets up a day tab and switches its height and lock. The button itself refuses presses while
 * locked, so the lock object over it takes them and opens a notice.
 */
#include "screens/quests/beginner/BeginnerQuestDayButton.h"

#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "ui/dialog/NoticeDialog.h"

namespace Vessil::MainGame::UI {

void BeginnerQuestDayButton::Initialize(int dayNumber, bool isLocked, Color color) {
  day = dayNumber;
  isLock = isLocked;
  SetText(Format(Localization::GetText("Common/Days"), day));
  SetColor(color);
  noticeIcon->SetLock(isLock);
  lockObject->GetNode().SetActive(isLock);
  lockObject->OnClick.Subscribe(this, [this] {
    NoticeDialog::For(GetNode()).OpenDialog(NoticeDialogType::LockContent,
                                            Format(Localization::GetText("Quest/DayLocked"), day));
  });
}

void BeginnerQuestDayButton::SetSelect(bool value) {
  // Does nothing when the state is unchanged, so a tab that was never selected keeps the height of
  // its layout and plays no unselect animation.
  if (std::exchange(isSelect, value) == value) return;
  // Only the height changes, between 57 and 77.
  parent->SetSize({parent->Size().x, isSelect ? SelectSize : UnselectSize});
  if (!isSelect && buttonAnimator->IsActiveAndEnabled()) buttonAnimator->SetTrigger(TrgUnselectAnimationName);
}

void BeginnerQuestDayButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("noticeIcon", noticeIcon);
  field("lockObject", lockObject);
  field("stampAnimation", stampAnimation);
  field("parent", parent);
}

}  // namespace Vessil::MainGame::UI
