#include "data/assets/SkeletonDataAssetInstance.h"

#include <map>

#include "engine/draw/Sprite.h"
#include "engine/skeleton/SkeletonView.h"

namespace Vessil::Data {

namespace {

struct PrivateSkeletonData : SkeletonData {
  explicit PrivateSkeletonData(const SkeletonData& original) : SkeletonData(original) {
    for (Slot& slot : slots) {
      for (const Sprite*& picture : slot.pictures) {
        if (picture) picture = &pictures.try_emplace(picture, *picture).first->second;
      }
    }
  }

  std::map<const Sprite*, Sprite> pictures;  ///< By their originals, which several slots may show.
};

}  // namespace

std::shared_ptr<const SkeletonData> SkeletonDataAssetInstance::Instantiate(const SkeletonData* asset) {
  if (!asset) return nullptr;
  return skeletonDataAssetList.emplace_back(std::make_shared<PrivateSkeletonData>(*asset));
}

void SkeletonDataAssetInstance::Destroy(const SkeletonData* copy) {
  std::erase_if(skeletonDataAssetList, [copy](const auto& each) { return each.get() == copy; });
}

bool SkeletonDataAssetInstance::IsSame(const SkeletonData* one, const SkeletonData* other) {
  return one == other || (one && other && one->key == other->key);
}

void SkeletonDataAssetInstance::Replace(SkeletonView& view, const SkeletonData* asset) {
  const std::shared_ptr<const SkeletonData> copy = Instantiate(asset);
  Destroy(view.Data());
  view.SetData(copy.get());
}

}  // namespace Vessil::Data
