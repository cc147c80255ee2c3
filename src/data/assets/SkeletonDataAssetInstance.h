#pragma once

#include <memory>
#include <vector>

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil::Data {

/// Private copies of skeleton data, so that neither the release of the original nor the end of another copy touches
/// what a unit or view shows. They share the pictures, which never change. All that are left end with the game scene.
/// What still shows or keeps a copy may go on doing so after its end.
class SkeletonDataAssetInstance {
 public:
  /// Null for null. A copy may be copied in turn.
  static std::shared_ptr<const SkeletonData> Instantiate(const SkeletonData* asset);
  /// Does nothing to null or to data that is no copy, or no longer one.
  static void Destroy(const SkeletonData* copy);
  static void AllDestroy() { skeletonDataAssetList.clear(); }
  static std::size_t Count() { return skeletonDataAssetList.size(); }

  /// Whether both show the same look, as copies of one original do.
  static bool IsSame(const SkeletonData* one, const SkeletonData* other);
  /// Gives the view a copy of `asset` in place of the one that it has.
  static void Replace(SkeletonView& view, const SkeletonData* asset);

 private:
  static inline std::vector<std::shared_ptr<const SkeletonData>> skeletonDataAssetList;
};

}  // namespace Vessil::Data
