/*
 * Works in two directions around one animator: clips reach game code through the method registered
 * in ClipMethods, and game code plays, advances and queries the animator through the forwarding
 * calls. Set the callback before playing a clip that carries such an event.
 */
#pragma once

#include "core/utility/AnimatorExtension.h"
#include "engine/animation/ClipListener.h"

namespace Vessil {

/// Passes the `Function` events of an animator's clips on to a callback. The animator is its own node's, unless set.
class AnimatorCallback : public Component, public ClipListener {
 public:
  void SetFunctionCallback(Action<int> value) { callback = std::move(value); }
  void Function(int value) const { callback(value); }

  void Play(std::string_view animationName, int layer = Animator::AnyLayer, std::optional<float> normal = {}) const {
    GetAnimator().Play(animationName, layer, normal);
  }
  void PlayCallback(std::string name, Action<> onEnd, float normalize = -1) const {
    Utility::PlayCallback(GetAnimator(), std::move(name), std::move(onEnd), normalize);
  }
  void AnimationUpdate(int seconds) const { GetAnimator().Update(static_cast<float>(seconds)); }
  AnimatorStateInfo GetCurrentAnimatorStateInfo(int layerIndex) const { return GetAnimator().CurrentState(layerIndex); }

  void Fields(FieldList& field) override { field("animator", animator, Optional{}); }
  void ClipMethods(ClipMethodList& method) override {
    method("Function", [this](int value) { Function(value); });
  }

 private:
  // Without a set animator the node is searched again at each call, so it must then carry an
  // Animator itself.
  Animator& GetAnimator() const { return animator ? *animator : *GetNode().GetComponent<Animator>(); }

  Animator* animator = nullptr;
  Action<int> callback;
};

}  // namespace Vessil
