/*
 * Loads the guardian's skeleton and plays its waiting animation, with a spinner shown while the
 * load runs. The skeleton node's active flag doubles as the mark that loading is done.
 */
#include "screens/pass/PassGuardianView.h"

#include "core/Director.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void PassGuardianView::Show(const GuardianStatusData* guardian) {
  // Once a skeleton is shown, later calls change nothing, even for another guardian. The node must
  // start inactive, or nothing would ever load.
  if (!guardian || guardianSkeleton->GetNode().IsActiveSelf()) return;
  loadingIconAnimation->SetActive(true);
  Director::I().SkeletonDataAsset().LoadGuardianSkeleton(
      guardian->MasterData().SkeletonName, Guard(this, [this](const SkeletonData* data) { ShowSkeleton(data); }));
}

void PassGuardianView::ShowSkeleton(const SkeletonData* data) {
  loadingIconAnimation->SetActive(false);
  // After a failed load the node stays inactive, so the next `Show` tries again.
  if (!data) return;
  guardianSkeleton->GetNode().SetActive(true);
  SkeletonDataAssetInstance::Replace(*guardianSkeleton, data);
  guardianSkeleton->Play("Wait", true);
  SetShadow(*guardianSkeleton, *shadow);
}

void PassGuardianView::Fields(FieldList& field) {
  field("guardianSkeleton", guardianSkeleton);
  field("shadow", shadow);
  field("loadingIconAnimation", loadingIconAnimation);
}

}  // namespace Vessil::MainGame::UI
