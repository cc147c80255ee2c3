/*
 * Keeps a skeleton graphic in step with the comrade bound to it, or with the hero when none is
 * bound. Binding, a comrade's load event, enabling and a change of animation lead to SetSkeleton,
 * which swaps the data, replays the current clip and then updates the shadow and the followers.
 * The stored animation type outlives a swap, so it can be set before there is a skeleton to play
 * it.
 */
#include "mainscreen/frame/CharacterSkeletonGraphic.h"

#include "core/Director.h"
#include "core/define/ComradeType.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::UI {

namespace {

const char* ClipName(CharacterSkeletonGraphic::AnimationType type) {
  // Indexed by the enum's value, so the names must keep its order: Run is 2 and gives the third
  // name.
  constexpr std::array Names{"Wait", "Attack", "Run", "Death"};
  return Names[static_cast<std::size_t>(type)];
}

}  // namespace

Vec2 CharacterSkeletonGraphic::GetPositionOffset(int id) {
  // This one flies, and a screen brings it down to where the others stand.
  return id == static_cast<int>(ComradeType::Comrade12) ? Vec2{0, -193} : Vec2{};
}

void CharacterSkeletonGraphic::SetComradeStatusData(const Data::ComradeStatusData* statusData, AnimationType type,
                                                    Action<> callback) {
  // Compared before Clear, which sets the bound comrade to null and would make a repeated binding
  // look new.
  const bool isAnother = statusData != comrade.Get();
  Clear();
  // The callback and the type are stored before a skeleton is set, because SetSkeleton uses both.
  setSkeletonCallback = std::move(callback);
  animationType = type;
  if (!statusData) return SetHeroSkeleton();

  comrade = statusData;
  if (isAutoSkeletonUpdate) {
    statusData->OnLoadSkeletonEntryCallback.Subscribe(this, &CharacterSkeletonGraphic::SetComradeSkeleton);
  }
  if (isAnother) SetSkeleton(statusData->SkeletonEntry());
}

void CharacterSkeletonGraphic::Clear() {
  // Dropping the old subscription here keeps a repeated binding from subscribing twice, and a
  // former comrade from changing the view.
  if (comrade) comrade->OnLoadSkeletonEntryCallback.Unsubscribe(this);
  comrade = nullptr;
}

const Data::ComradeStatusData* CharacterSkeletonGraphic::ComradeStatusData() const { return comrade; }

AnimationState& CharacterSkeletonGraphic::AnimationState() const { return comradeAnimation->State(); }

void CharacterSkeletonGraphic::SetHeroSkeleton() {
  if (GetNode().IsActiveInHierarchy()) SetForceHeroSkeleton();
}

void CharacterSkeletonGraphic::SetComradeSkeleton() {
  if (comrade && GetNode().IsActiveInHierarchy()) SetSkeleton(comrade->SkeletonEntry());
}

void CharacterSkeletonGraphic::SetForceHeroSkeleton() { SetSkeleton(Director::I().Resource().GetHeroSkeleton()); }

void CharacterSkeletonGraphic::SetSkeleton(const SkeletonData* data) {
  // With the same skeleton the clip runs on without a restart, and the callback is not run.
  if (SkeletonDataAssetInstance::IsSame(comradeAnimation->Data(), data)) return;
  SkeletonDataAssetInstance::Destroy(instantiateSkeletonDataAsset.get());
  // The hero and a self-updating view use the given data directly and own nothing. Otherwise the
  // view holds a copy of its own, which the next change of skeleton destroys.
  const bool isShared = IsHero() || isAutoSkeletonUpdate;
  instantiateSkeletonDataAsset = isShared ? nullptr : SkeletonDataAssetInstance::Instantiate(data);
  comradeAnimation->SetData(isShared ? data : instantiateSkeletonDataAsset.get());
  if (data) {
    comradeAnimation->Play(ClipName(animationType), true);
    // Moves the clip on by no time, before the shadow and the followers are brought into line with
    // the skeleton.
    comradeAnimation->Advance(0);
  }
  if (shadowImage) Utility::SetShadow(*comradeAnimation, *shadowImage);
  // Null data empties the graphic and still reaches the shadow, but there is no skeleton to report
  // or to follow.
  if (!data) return;
  setSkeletonCallback();
  for (BoneFollower* follower : boneFollowerGraphics) follower->Snap();
}

void CharacterSkeletonGraphic::SetAnimation(AnimationType type, bool isLoop, Action<TrackEntry&> callback) {
  // A repeated request leaves the clip running and drops the new callback.
  if (type == animationType) return;
  // Runs before the type changes, so a skeleton swapped in here starts the old clip, which the
  // Play below replaces.
  SetComradeSkeleton();
  animationType = type;
  // The load that is still to come plays it.
  if (!comradeAnimation->Data()) return;

  const Handle<TrackEntry> entry = comradeAnimation->Play(ClipName(type), isLoop);
  comradeAnimation->Advance(0);
  if (entry && callback) entry->OnComplete.Subscribe(this, std::move(callback));
}

void CharacterSkeletonGraphic::Fields(FieldList& field) {
  field("comradeAnimation", comradeAnimation);
  field("shadowImage", shadowImage, Optional{});
  field("boneFollowerGraphics", boneFollowerGraphics);
  field("animationType", animationType);
  field("isAutoSkeletonUpdate", isAutoSkeletonUpdate);
}

void CharacterSkeletonGraphic::Enabled() {
  if (!isAutoSkeletonUpdate) return;
  // Makes up for changes that came while the view was inactive, when both of these calls return
  // without loading.
  IsHero() ? SetHeroSkeleton() : SetComradeSkeleton();
}

}  // namespace Vessil::MainGame::UI
