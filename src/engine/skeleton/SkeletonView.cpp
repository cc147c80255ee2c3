#include "engine/skeleton/SkeletonView.h"

#include "engine/assets/AssetField.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/DrawContext.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/SkeletonPose.h"
#include "engine/task/Time.h"

namespace Engine {
namespace {

/// Pictures have two pixels to a unit, so at this scale or below half of them are as many as any other picture has.
constexpr float HalvingScale = 0.5f;
/// From this alpha on a figure is seen, and so must be whole.
constexpr float FadedIn = 0.01f;

/// The one cover that looks like `upper` laid over `lower`.
Color Over(Color upper, Color lower) {
  const float alpha = upper.a + lower.a * (1 - upper.a);
  return alpha > 0 ? Lerp(lower, upper, upper.a / alpha).WithAlpha(alpha) : Color::Clear();
}

}  // namespace

void SkeletonView::Fields(FieldList& field) {
  field("skeleton", data, Optional{});
  field("clip", startingClip);
  field("loop", isStartingLoop);
  field("clock", clock);
  field("timeScale", timeScale);
  field("color", color);
  field("flash", flash);
  field("grey", isGrey);
}

void SkeletonView::FieldsChanged() {
  if (data != preparedData.get() || startingClip != preparedClip) isPrepared = false;
}

void SkeletonView::SetData(const SkeletonData* value) {
  data = value;
  if (!FindClip(startingClip)) startingClip.clear();
  overrides.clear();
  Prepare();
}

void SkeletonView::Prepare() {
  isPrepared = true;
  if (data != preparedData.get()) overrides.clear();
  preparedData = data ? data->Keep() : nullptr;
  overrides.resize(data ? data->slots.size() : 0);
  preparedClip = startingClip;
  state.Reset(data);
  if (data && !startingClip.empty()) state.SetAnimation(startingClip, isStartingLoop);
}

void SkeletonView::Animate() {
  if (clock != Clock::Manual) Advance(clock == Clock::Scaled ? Time::Delta() : Time::UnscaledDelta());
}

void SkeletonView::Advance(float seconds) {
  seconds *= timeScale;
  if (Time::IsInFixedStep() && seconds > 0) {
    if (std::exchange(lastStep, Time::StepCount()) != Time::StepCount()) lastStepSeconds = 0;
    lastStepSeconds += seconds;
  }
  State().Advance(seconds);
  OnAdvanced.Raise();
}

Affine SkeletonView::BoneTransform(int bone) {
  if (!data || bone < 0 || bone >= std::ssize(data->bones)) return {};
  return SkeletonPose(*data, State().BlendAt()).BoneToSkeleton(bone);
}

std::optional<Rect> SkeletonView::Box(std::string_view slotName) {
  const int index = data ? data->FindSlot(slotName) : -1;
  if (index < 0 || !data->slots[index].box) return std::nullopt;
  return BoneTransform(data->slots[index].bone).Bounds(*data->slots[index].box);
}

void SkeletonView::SetAttachment(std::string_view slotName, const Sprite* sprite) {
  State();
  if (HasSlot(slotName)) overrides[data->FindSlot(slotName)] = sprite;
}

void SkeletonView::DrawSlots(DrawContext& context, bool hasUnderlay) {
  if (!preparedData || color.a * context.alpha <= 0) return;
  const SkeletonData& shown = *preparedData;
  // A skeleton that moves in fixed steps is shown between its last two, as its node is.
  const float lag = lastStep == Time::StepCount() ? lastStepSeconds * (1 - context.interpolation) : 0;
  const SkeletonPose pose(shown, state.BlendAt(lag));

  const Affine root = context.transform * Affine::From({}, 0, {unitSize, unitSize});
  drawnBones.resize(shown.bones.size());
  for (int bone = 0; bone < std::ssize(shown.bones); ++bone) {
    const int parent = shown.bones[bone].parent;
    drawnBones[bone] = (parent < 0 ? root : drawnBones[parent]) * pose.BoneToParent(bone);
  }

  // Only for a figure that is shrunk for good: one that grew would change its pictures on the way.
  const bool isSmall = hasUnderlay && root.yAxis.Length() * shown.pictureScale <= HalvingScale;
  const Atlas::Halving halving(Assets::I().SpriteAtlas(), isSmall);
  // Pictures that a clip is yet to show must be there when it does.
  for (const SkeletonData::Slot& slot : shown.slots) {
    for (const Sprite* picture : slot.pictures) {
      if (picture) picture->Place();
    }
  }

  const auto eachPicture = [&](const auto& draw) {
    for (int slot = 0; slot < std::ssize(shown.slots); ++slot) {
      const Sprite* sprite = overrides[slot] ? overrides[slot] : pose.Picture(slot);
      if (!sprite) continue;
      const Paint paint = context.Tinted(color * pose.SlotColor(slot));
      if (paint.tint.a <= 0) continue;
      Affine transform = drawnBones[shown.slots[slot].bone];
      transform.xAxis *= shown.pictureScale;
      transform.yAxis *= shown.pictureScale;
      draw(slot, *sprite, transform, paint);
    }
  };
  if (hasUnderlay) {
    eachPicture([&](int slot, const Sprite& sprite, const Affine& transform, const Paint&) {
      DrawBeneath(context, slot, sprite, transform);
    });
  }
  const Color cover = Over(flash, wash);
  const bool isOnScreen = unitSize == SkeletonData::CanvasUnits;
  eachPicture([&](int slot, const Sprite& sprite, const Affine& transform, Paint paint) {
    paint.flash = cover;
    paint.isGrey = isGrey;
    paint.isAdditive = shown.slots[slot].isAdditive;
    const AtlasEntry* place = isOnScreen && paint.tint.a > FadedIn ? sprite.Place() : nullptr;
    if (place) place->isAwaited = true;
    context.list.AddRect(&sprite, sprite.Bounds(), transform, paint);
  });
}

}  // namespace Engine
