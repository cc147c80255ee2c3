/*
 * Makes copies of skeleton data and holds a share of each in one static list, so that views can
 * work with bare pointers to them.
 */
#include "data/assets/SkeletonDataAssetInstance.h"

#include "engine/skeleton/SkeletonView.h"

namespace Vessil::Data {

std::shared_ptr<const SkeletonData> SkeletonDataAssetInstance::Instantiate(const SkeletonData* asset) {
  if (!asset) return nullptr;
  return skeletonDataAssetList.emplace_back(std::make_shared<const SkeletonData>(*asset));
}

void SkeletonDataAssetInstance::Destroy(const SkeletonData* copy) {
  std::erase_if(skeletonDataAssetList, [copy](const auto& each) { return each.get() == copy; });
}

bool SkeletonDataAssetInstance::IsSame(const SkeletonData* one, const SkeletonData* other) {
  // Copies differ in address but carry the original's key.
  return one == other || (one && other && one->key == other->key);
}

void SkeletonDataAssetInstance::Replace(SkeletonView& view, const SkeletonData* asset) {
  // Copied before the old data goes, because `asset` may be the very copy that the view shows.
  const std::shared_ptr<const SkeletonData> copy = Instantiate(asset);
  Destroy(view.Data());
  view.SetData(copy.get());
}

}  // namespace Vessil::Data
