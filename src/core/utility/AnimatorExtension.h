#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/animation/Animator.h"

namespace Vessil::Utility {

/// Plays a state in step with the clock, so that all animators showing it are in phase.
void PlayUnification(Animator& animator, const AnimatorState& clip, int layer);
/// The same by name, now and again after the next frame; nothing if there is no such state.
void PlayUnification(Animator& animator, std::string_view name, int layer = Animator::AnyLayer);

/// Plays a state, from `normalize` if that is above 0, and calls back once it has played through or given way to
/// another. Never calls back if the animator's node is deactivated first.
void PlayCallback(Animator& animator, std::string name, Action<> callback, float normalize = -1);
/// Ends when `PlayCallback` would call back. The state starts when this is awaited.
Task<> PlayRoutine(Animator* animator, std::string name, float normalize = -1);

}  // namespace Vessil::Utility
