#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/FieldList.h"
#include "engine/skeleton/AnimationState.h"

namespace Engine {

/// A skeleton on a node: what `SkeletonAnimation` in the field and `SkeletonGraphic` on a screen have in common. Its
/// pose is always the rest pose plus the playing clip, worked out when it is read or drawn, so there is never a pose
/// to reset or a mesh to rebuild.
class SkeletonView : public Component {
 public:
  enum class Clock { Scaled, Unscaled, Manual };

  const SkeletonData* Data() const { return data; }
  /// Starts afresh, even with the same data: nothing plays and no slot is overridden. Null shows nothing.
  void SetData(const SkeletonData* value);

  /// A clip named by the template's `clip` field is playing from the first use on.
  AnimationState& State() {
    if (!isPrepared) Prepare();
    return state;
  }
  TrackEntry* Play(std::string_view clipName, bool isLoop) { return State().SetAnimation(clipName, isLoop); }
  const SkeletonClip* FindClip(std::string_view name) const { return data ? data->FindClip(name) : nullptr; }

  /// Moves on by `seconds` times the time scale, whatever the clock.
  void Advance(float seconds);
  float TimeScale() const { return timeScale; }
  void SetTimeScale(float value) { timeScale = value; }
  /// What advances the skeleton every frame.
  void SetClock(Clock value) { clock = value; }

  /// An index that holds while the data does; -1 for an unknown name, which reads as the skeleton's origin.
  int FindBone(std::string_view name) const { return data ? data->FindBone(name) : -1; }
  /// From the bone's space to the skeleton's, in skeleton units.
  Affine BoneTransform(int bone);
  Vec2 BonePosition(int bone) { return BoneTransform(bone).origin; }
  /// The upright rectangle around a box slot as it is posed now, in skeleton units; nothing if there is no such box.
  std::optional<Rect> Box(std::string_view slotName);
  /// How many of the node's units make one skeleton unit.
  float UnitSize() const { return unitSize; }

  bool HasSlot(std::string_view name) const { return data && data->FindSlot(name) >= 0; }
  /// Shows the sprite in the slot, pivot on the joint, whatever the clips say; null gives the slot back to them.
  /// Does nothing if there is no such slot.
  void SetAttachment(std::string_view slotName, const Sprite* sprite);

  Color GetColor() const { return color; }
  void SetColor(Color value) { color = value; }
  void SetAlpha(float value) { color.a = Clamp01(value); }
  /// Each covers the pictures by as much as its alpha says: the wash for lasting tints, and the flash over that.
  void SetWash(Color value) { wash = value; }
  void SetFlash(Color value) { flash = value; }
  void SetGrey(bool value) { isGrey = value; }

  void Fields(FieldList& field) override;
  void FieldsChanged() override;
  void Enabled() override { State(); }
  void Animate() override;
  void Disabled() override { state.Interrupt(); }
  void Draw(DrawContext& context) override { DrawSlots(context, false); }

  /// After every advance, by 0 too.
  Event<> OnAdvanced;

 protected:
  explicit SkeletonView(float unitSize) : unitSize(unitSize) {}

  /// With `hasUnderlay`, every picture that shows is given to `DrawBeneath` before the first is drawn.
  void DrawSlots(DrawContext& context, bool hasUnderlay);
  virtual void DrawBeneath(DrawContext& context, int slot, const Sprite& sprite, const Affine& transform) {}

 private:
  void Prepare();

  const SkeletonData* data = nullptr;
  std::string startingClip;
  bool isStartingLoop = true;
  Clock clock = Clock::Scaled;
  float timeScale = 1;
  Color color, wash = Color::Clear(), flash = Color::Clear();
  bool isGrey = false;

  float unitSize;
  AnimationState state;
  bool isPrepared = false;
  std::shared_ptr<const SkeletonData> preparedData;
  std::string preparedClip;
  std::vector<const Sprite*> overrides;  ///< By slot.
  std::int64_t lastStep = -1;            ///< The latest fixed step that advanced the skeleton,
  float lastStepSeconds = 0;             ///< and by how much.
  std::vector<Affine> drawnBones;        ///< Kept only to spare allocations.
};

}  // namespace Engine
