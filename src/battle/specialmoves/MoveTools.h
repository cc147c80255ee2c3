#pragma once

#include <memory>
#include <string>

#include "battle/Forward.h"
#include "core/define/SeDefine.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

/// The small things that every special move does.
namespace MoveTools {

/// Hears the names of a clip's events.
using ClipEventAction = Action<const std::string&>;

/// The sorting order of what is drawn over everything else in its layer.
inline constexpr int FrontOrder = 32767;

/// The length of a battle step.
float DeltaTime();
/// For routines, which run once a frame or fixed step however fast the battle is.
float SpeedUpDeltaTime();

/// On the battle's channel. Null if nothing plays.
std::shared_ptr<SoundData> PlaySe(SeDefine se, float delayTime = 0, bool isLoop = false);
/// Seconds, and world units.
void Shake(float time, float strength);
void Hit(SoldierUnitBase& unit, const IAttackParameter& attack);

/// Replaces what the skeleton plays. The callbacks belong to this one playing, and end with it.
void PlayClip(SkeletonView& skeleton, std::string_view clip, bool isLoop, Action<> onComplete = {},
              ClipEventAction onEvent = {});

/// 1 or -1, with equal odds.
float RandomSign();
constexpr Rect CenteredRect(Vec2 size) { return Rect::FromCorners(size / -2, size / 2); }
constexpr Rect ScaledRect(const Rect& rect, float scale) {
  return Rect::FromCorners(rect.Min() * scale, rect.Max() * scale);
}

}  // namespace MoveTools

}  // namespace Vessil::MainGame::Battle
