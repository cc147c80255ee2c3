/*
 * Plays one clip on a skeleton and reports its end. `SetAnimation` clears the tracks, starts the
 * clip and subscribes to its completion, which hides the node and raises `OnComplete`.
 * `ClearContent` resets speed, tracks, scale and listeners for the next use.
 */
#include "battle/objects/EffectObject.h"

#include "battle/units/BattleSkeletonAnimation.h"

namespace Vessil::MainGame::Battle {

void EffectObject::Fields(FieldList& field) { field("skeletonAnimation", skeletonAnimation); }

int EffectObject::SortingOrder() const { return skeletonAnimation->SortingOrder(); }
void EffectObject::SetSortingOrder(int order) { skeletonAnimation->SetSortingOrder(order); }
SortingLayer EffectObject::SortingLayerName() const { return skeletonAnimation->Layer(); }
void EffectObject::SetSortingLayerName(SortingLayer layer) { skeletonAnimation->SetLayer(layer); }
void EffectObject::SetTimeScale(float timeScale) { skeletonAnimation->SetTimeScale(timeScale); }

void EffectObject::SetSkeletonEntry(const SkeletonData* skeletonDataAsset) {
  skeletonAnimation->SetData(skeletonDataAsset);
}

// The index counts the clips of the current skeleton data, so `SetSkeletonEntry` has to come
// first.
void EffectObject::SetAnimation(int index) { SetAnimation(skeletonAnimation->Data()->Clips().at(index).name); }

void EffectObject::SetAnimation(std::string_view name) {
  skeletonAnimation->State().ClearTracks();
  TrackEntry* entry = skeletonAnimation->Play(name, false);
  // Without an entry there is no end to wait for, so the node is not hidden and `OnComplete` is
  // not raised.
  if (!entry) return;
  entry->OnComplete.Subscribe(this, [this] {
    // Hidden first: a listener may pool the effect and take it out again.
    GetNode().SetActive(false);
    OnComplete.Raise();
  });
}

void EffectObject::ClearContent() {
  SetTimeScale(1);
  skeletonAnimation->State().ClearTracks();
  GetNode().SetScale(1);
  OnComplete.Clear();
}

}  // namespace Vessil::MainGame::Battle
