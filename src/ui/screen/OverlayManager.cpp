/*
 * Keeps a set of owners and lets the cover image catch touches while the set isn't empty. Every
 * change to the set is followed by UpdateCover, which brings the image into line.
 */
#include "ui/screen/OverlayManager.h"

#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"

namespace Vessil {

void OverlayManager::SetEnableCover(const Object* owner) {
  setList.Add(owner);
  UpdateCover();
}

void OverlayManager::ResetEnableCover(const Object* owner) {
  setList.Remove(owner);
  UpdateCover();
}

void OverlayManager::SetEnableCoverOneFrame(const Object* owner) {
  SetEnableCover(owner);
  StartRoutine(ReleaseAfterNextFrame(owner->Life(), owner));
}

Task<> OverlayManager::ReleaseAfterNextFrame(Shared<Liveness> life, const Object* owner) {
  co_await EndOfFrame();
  co_await EndOfFrame();
  // The first wait ends this frame and the second the next. The owner may have died by then, so
  // its shared life is asked before the pointer is used.
  if (life->isAlive) ResetEnableCover(owner);
}

void OverlayManager::Clear() {
  setList.Clear();
  UpdateCover();
}

void OverlayManager::Fields(FieldList& field) { field("coverImage", coverImage); }

void OverlayManager::FrameUpdate() {
  // Any removal drops the dead. Under the cover no tap could ever bring one about.
  if (IsCovering()) ResetEnableCover(this);
}

void OverlayManager::UpdateCover() { coverImage->SetRaycastTarget(IsCovering()); }

}  // namespace Vessil
