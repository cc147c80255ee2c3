#pragma once

#include "core/Namespaces.h"
#include "engine/field/SkeletonAnimation.h"

namespace Vessil::MainGame::Battle {

/// The skeleton of anything on the battle field, with a choice of the battle's clocks.
class BattleSkeletonAnimation : public SkeletonAnimation {
 public:
  /// The first two follow speed-up and stand still between battles; `UnscaleUpdate` ignores the engine's time scale.
  /// With `SelfUpdate` only the owner's `Advance` moves the skeleton.
  enum class UpdateType { Update, UnscaleUpdate, SelfUpdate };

  UpdateType Type() const { return updateType; }
  void SetType(UpdateType value) { updateType = value; }
  /// Runs on the frame's time, whatever the type and whether or not a battle is on.
  bool IsNormalUpdate() const { return isNormalUpdate; }
  void SetNormalUpdate(bool value) { isNormalUpdate = value; }

  /// Nothing plays afterwards; the callbacks stay.
  void SetSkeletonEntry(const SkeletonData* skeletonData) { SetData(skeletonData); }
  /// What is playing, or null.
  TrackEntry* FirstItem() { return State().Current(); }
  /// The box of a slot in the rest pose, in skeleton units; empty if there is none.
  Rect GetCollision(std::string_view slotName) const;

  const Event<TrackEntry&>& StartCallback() { return State().OnStart; }
  const Event<TrackEntry&>& EndCallback() { return State().OnEnd; }
  /// Once for each lap of a loop.
  const Event<TrackEntry&>& CompleteCallback() { return State().OnComplete; }
  const Event<TrackEntry&, const SkeletonEvent&>& EventCallback() { return State().OnEvent; }
  void ClearCallback();

  void Fields(FieldList& field) override;
  void Animate() override;

 private:
  UpdateType updateType = UpdateType::Update;
  bool isNormalUpdate = false;
};

}  // namespace Vessil::MainGame::Battle
