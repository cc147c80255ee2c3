#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/animation/Curve.h"
#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

namespace Engine {

/// A named moment of a clip.
struct SkeletonEvent {
  std::string name;
  float time = 0;
};

/// One animation of a skeleton. Its curves tell how each bone and slot differs from the rest pose.
struct SkeletonClip {
  struct BoneCurves {
    Curve x, y, rotation, scaleX, scaleY;
  };
  struct SlotCurves {
    Curve red, green, blue, alpha, picture;
  };

  std::string name;
  float duration = 0;                 ///< Seconds; above 0.
  std::vector<SkeletonEvent> events;  ///< In order of time.
  std::vector<BoneCurves> bones;
  std::vector<SlotCurves> slots;

  /// The first event of that name, or null.
  const SkeletonEvent* FindEvent(std::string_view eventName) const;
};

/// A baked rig in one skin: what all skeletons of one look share. Lengths are skeleton units, which are world units in
/// the field and 100 canvas units on a screen. It never changes.
class SkeletonData : public Asset, public std::enable_shared_from_this<SkeletonData> {
 public:
  static constexpr float CanvasUnits = 100;

  struct Bone {
    std::string name;
    int parent = -1;  ///< Comes before its children.
    Vec2 position;
    float rotation = 0;
  };
  /// A place on a bone that shows one of its pictures, with the picture's pivot on the joint, or holds a box.
  struct Slot {
    std::string name;
    int bone = 0;
    std::vector<const Sprite*> pictures;
    int restPicture = -1;
    bool isAdditive = false;
    std::optional<Rect> box;  ///< In the bone's space.
  };

  static std::unique_ptr<SkeletonData> Load(const AssetFile& file);
  /// Throws `JsonError` for data that a skeleton could not safely play.
  static SkeletonData FromJson(const Json& json);

  /// Whoever keeps this may go on using the data, even if it is a copy that is given up meanwhile.
  std::shared_ptr<const SkeletonData> Keep() const;

  /// -1 or null for an unknown name.
  int FindBone(std::string_view boneName) const;
  int FindSlot(std::string_view slotName) const;
  const SkeletonClip* FindClip(std::string_view clipName) const;
  /// In the order that the rig gives them.
  const std::vector<SkeletonClip>& Clips() const { return *clips; }

  std::string key;
  std::vector<Bone> bones;
  std::vector<Slot> slots;  ///< Back to front.
  float pictureScale = 1 / CanvasUnits;
  float mixSeconds = 0;  ///< How long the bones take to pass from one clip to the next.

 private:
  /// Shared with all copies, so what plays outlives a copy that ends under it.
  std::shared_ptr<const std::vector<SkeletonClip>> clips = std::make_shared<const std::vector<SkeletonClip>>();
};

}  // namespace Engine
