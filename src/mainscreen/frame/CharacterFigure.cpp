/*
 * Binds a cat to the inherited skeleton, then tints and places it, and turns a tap into a single
 * attack. Show refreshes the silhouette flag that Attack reads, and Attack hands back to the
 * waiting clip when its own completes.
 */
#include "mainscreen/frame/CharacterFigure.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Button.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::UI {

void CharacterFigure::Show(const Data::ComradeStatusData* statusData) {
  const SkeletonData* look = statusData ? statusData->SkeletonEntry() : Director::I().Resource().GetHeroSkeleton();
  if (statusData != ComradeStatusData() || !SkeletonDataAssetInstance::IsSame(SkeletonGraphic().Data(), look)) {
    // Comes before the binding, which overwrites the stored animation type with Wait: after that
    // this call would return early, and an attack would play on if the skeleton stayed the same.
    SetAnimation(AnimationType::Wait);
    SetComradeStatusData(statusData);
    // Needed even after the binding, which loads nothing for a comrade already bound, nor for the
    // hero while the view is inactive.
    SetSkeleton(look);
  }
  // Set outside the test above, so that a comrade who joins while on show loses the black tint and
  // starts to take taps.
  isSilhouette = statusData && !statusData->IsOpen();
  SkeletonGraphic().SetColor(isSilhouette ? Color::Black() : Color::White());
  SkeletonGraphic().GetNode().SetPosition(statusData ? GetPositionOffset(statusData->Id()) : Vec2{});
}

void CharacterFigure::SetWeapon(const Sprite* sprite) { SkeletonGraphic().SetAttachment("Weapon", sprite); }

void CharacterFigure::Attack() {
  if (isSilhouette) return;
  // A tap during an attack changes nothing, because SetAnimation ignores the type that is already
  // current.
  SetAnimation(AnimationType::Attack, false, [this](TrackEntry&) { SetAnimation(AnimationType::Wait); });
}

void CharacterFigure::Fields(FieldList& field) {
  CharacterSkeletonGraphic::Fields(field);
  field("animationButton", animationButton);
}

void CharacterFigure::Created() { animationButton->OnClick.Subscribe(this, &CharacterFigure::Attack); }

}  // namespace Vessil::MainGame::UI
