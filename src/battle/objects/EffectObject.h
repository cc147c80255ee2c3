#pragma once

#include <string_view>
#include "battle/Forward.h"
#include "battle/field/ObjectBase.h"
#include "core/utility/ObjectManager.h"
#include "engine/field/Sorted.h"

namespace Vessil::MainGame::Battle {

/// A skeleton that plays one clip, such as a slash or a puff of smoke, and is gone.
class EffectObject : public ObjectBase, public IPoolObject {
 public:
  int SortingOrder() const;
  void SetSortingOrder(int order);
  SortingLayer SortingLayerName() const;
  void SetSortingLayerName(SortingLayer layer);

  void SetSkeletonEntry(const SkeletonData* skeletonDataAsset);
  void SetAnimation(int index);
  void SetAnimation(std::string_view name);
  void SetTimeScale(float timeScale);

  /// Also undoes any mirroring of the node.
  void ClearContent() override;
  void Fields(FieldList& field) override;

  Event<> OnComplete;

 private:
  BattleSkeletonAnimation* skeletonAnimation = nullptr;
};

}  // namespace Vessil::MainGame::Battle
