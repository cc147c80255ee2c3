#pragma once

#include <set>

#include "battle/Forward.h"
#include "battle/specialmoves/MoveTools.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// An animation over the whole battle view. It shows while at least one invocation holds it, so that overlapping runs
/// of a move share one display.
class SpecialMoveEffect : public Component {
 public:
  enum class EffectType { HotWind, Lion, Rain };

  /// Someone holds it.
  bool IsActive() const { return !specialMoveInvocationList.empty(); }
  SkeletonGraphic& EffectAnimation() const { return *effectAnimation; }

  /// Holds the effect or lets it go. The callbacks are used only if this starts to show or hide it: `onComplete` once
  /// it has settled, or for the lion once it has roared. Holding a lion that has roared makes it roar again.
  void SetActive(const SpecialMoveInvocationBase& invocation, bool isActive, Action<> onComplete = {},
                 MoveTools::ClipEventAction onEvent = {});
  /// Holds it if the invocation is running, and else lets it go.
  void SetActive(const SpecialMoveInvocationBase& invocation);
  /// Hides it at once, whoever holds it.
  void Clear();

  void Fields(FieldList& field) override;

 private:
  void Show(const Action<>& onComplete, const MoveTools::ClipEventAction& onEvent);
  void Hide(const Action<>& onComplete, const MoveTools::ClipEventAction& onEvent);
  void Roar(const Action<>& onComplete, const MoveTools::ClipEventAction& onEvent);
  void CoverParent();
  Task<> HotWindRoutine();

  EffectType effectType = EffectType::HotWind;
  SkeletonGraphic* effectAnimation = nullptr;
  std::set<const SpecialMoveInvocationBase*> specialMoveInvocationList;
  bool isActiveStatus = false;  ///< It was last told to show.
  bool hasRoared = false;
  TaskHandle routine;
};

}  // namespace Vessil::MainGame::Battle
