/*
 * Shows one slot as locked, ready or open, and plays its opening. SetData derives the whole look
 * from the lock and the limit break counts. StartOpenAnimation then holds that look until
 * EndAnimation, reached from the clip's end, a direct call or the component being enabled, settles
 * the slot as open.
 */
#include "mainscreen/summon/guardian/GuardianSlotButton.h"

#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/FullScreen.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void GuardianSlotButton::Initialize(Action<int> onClick) {
  // The index is read at the tap, so the slot reports the one from the latest SetData.
  button->SetClick([this, onClick] { onClick(index); });
}

void GuardianSlotButton::SetData(bool isLock, int slotIndex, int limitBreakCount, int nowCount) {
  // A refresh during the opening would change the lock while the clip is still moving it.
  if (isAnimation) return;
  index = slotIndex;
  // A locked slot that needs 3 limit breaks is ready at 3 and not at 2. An open slot is never
  // ready, so its button is off.
  const bool canOpen = isLock && nowCount >= limitBreakCount;
  button->SetIsEnable(canOpen);
  button->SetColor(isLock ? InactiveSlotColor : Color::White());
  guardianImage->SetColor(isLock ? InactiveSlotColor : Color::White());
  for (Node* node : lockObjectList) node->SetActive(isLock);
  for (Node* node : unlockObjectList) node->SetActive(canOpen);
  noticeIcon->SetActive(canOpen);
  limitBreakCountText->SetText(std::to_string(limitBreakCount));
}

void GuardianSlotButton::SetGuardian(const Sprite* icon) {
  // A null icon hides the image altogether.
  guardianImage->GetNode().SetActive(icon);
  guardianImage->SetSprite(icon);
}

void GuardianSlotButton::StartOpenAnimation() {
  // Set first, so that SetData leaves the slot alone from here on.
  isAnimation = true;
  animator->SetEnabled(true);
  animationEffectParent->SetActive(true);
  animationEffectParent->SetSortingOrder(SpotlightOrder(GetNode()));  // Over the next slot, too.
  PlayCallback(*animator, "Animation", [this] { EndAnimation(); });
  openEffect->Play("animation2", false);
}

void GuardianSlotButton::EndAnimation() {
  // Disabled, it is back at its start, but has yet to take that pose: in its last one the lock has shrunk away.
  animator->SetEnabled(false);
  animator->Update(0);
  animationEffectParent->SetActive(false);
  // The flag is cleared before SetData, which would otherwise return at once. When no opening was
  // playing, the slot's data stays as it is.
  if (std::exchange(isAnimation, false)) SetData(false, index, 0, 0);
}

// An opening cut off by hiding the slot is finished here, so the slot comes back open and not
// halfway.
void GuardianSlotButton::Enabled() { EndAnimation(); }

void GuardianSlotButton::Fields(FieldList& field) {
  field("button", button);
  field("guardianImage", guardianImage);
  field("lockObjectList", lockObjectList);
  field("limitBreakCountText", limitBreakCountText);
  field("unlockObjectList", unlockObjectList);
  field("noticeIcon", noticeIcon);
  field("animator", animator);
  field("animationEffectParent", animationEffectParent);
  field("openEffect", openEffect);
}

void GuardianSlotButton::ClipMethods(ClipMethodList& method) {
  method("OpenSlotSe", [] { Director::I().Sound().PlayUISe(SeDefine::OpenSlot); });
}

}  // namespace Vessil::MainGame::UI
