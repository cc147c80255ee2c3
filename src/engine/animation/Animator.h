#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorGraph.h"
#include "engine/animation/DrivenProperty.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/templates/ElementReader.h"

namespace Engine {

/// Where one layer of an animator stands.
struct AnimatorStateInfo {
  std::string_view layer, name;
  float length = 0;          ///< Seconds.
  float normalizedTime = 0;  ///< 1 or more once the clip has played through.

  /// Takes "Stay" or "Base Layer.Stay".
  bool IsName(std::string_view text) const;
};

/// Plays the states of an `AnimatorGraph` on its node and those below it. Every state that is entered lasts at least
/// until the next frame, so code that looks once a frame sees them all. Disabling the animator clears its parameters
/// and sends it back to its first states. With nothing left to play it sleeps until it is told something new.
class Animator : public Component, public ElementReader {
 public:
  static constexpr int AnyLayer = -1;

  /// Enters a state; the pose follows at the next update. Without a time, a state that is still playing goes on.
  /// Events before the time are passed over. An unknown state is logged as a defect.
  void Play(std::string_view state, int layer = AnyLayer, std::optional<float> normalizedTime = {});
  /// Advances and poses by hand, at the animator's speed; 0 only poses.
  void Update(float seconds);
  /// Hurries to the end of the present state, making the calls that it has not made yet. A loop is left alone.
  void SkipToEnd(int layer = 0);
  /// The same for every state that follows by itself, too.
  void SkipToRest(int layer = 0);
  /// The state loops or has played through, and nothing leads on from it.
  bool IsAtRest(int layer = 0) const;

  void SetBool(std::string_view name, bool value);
  bool GetBool(std::string_view name) const;
  /// A trigger stays set until a transition uses it.
  void SetTrigger(std::string_view name);
  void ResetTrigger(std::string_view name) { SetBool(name, false); }

  AnimatorStateInfo CurrentState(int layer = 0) const;
  bool IsIn(std::string_view state, int layer = 0) const { return CurrentState(layer).IsName(state); }
  /// A state's clip has the state's name. Null if there is none.
  const AnimatorState* FindClip(std::string_view name) const;
  const AnimatorState* FirstClip() const;

  float Speed() const { return speed; }
  void SetSpeed(float value) { speed = value; }
  bool IsUnscaled() const { return isUnscaled; }

  void Fields(FieldList& field) override;
  void ReadElement(const XmlElement& element) override;
  void Enabled() override;
  void Animate() override;
  void Disabled() override;

  /// What a clone takes over: the graph, and the values to put back where it was copied in mid-motion.
  struct Setup {
    std::shared_ptr<const AnimatorGraph> graph = std::make_shared<AnimatorGraph>();
    std::vector<DrivenProperty> properties;
  };

 private:
  struct Playhead {
    int state = 0;
    int posedState = -1;
    double time = 0;  ///< Seconds in the state.
    std::int64_t lap = 0, enteredFrame = -1;
    std::size_t nextCall = 0;
    bool isSettled = false;  ///< The last pose of a clip that has ended is in place.
  };
  struct Parameter {
    std::string name;
    bool isTrigger = false;
  };

  const AnimatorGraph& Graph() const { return *setup.graph; }
  const AnimatorState* StateOf(std::size_t layer) const;
  /// Finds every node, field, state and method that the graph names, or throws `ContentError`.
  void Bind();
  Action<int> FindMethod(const AnimatorState::Call& call) const;
  void Enter(std::size_t layer, int state, float normalizedTime);
  static bool IsUsedUpBy(const Parameter& parameter, const AnimatorState::Transition& transition);
  /// Asked once for each update of a layer.
  bool AwaitsPictures(std::size_t layer);
  const AnimatorState::Transition* OpenTransition(std::size_t layer) const;
  void FollowTransition(std::size_t layer);
  void Pose(std::size_t layer);
  void MakeCalls(std::size_t layer);

  Setup setup;
  float speed = 1;
  bool isUnscaled = false;
  bool isAfterPictures = false;  ///< What it fades in starts once a window has the pictures, or patience runs out.

  std::vector<Playhead> playheads{1};
  std::vector<Parameter> raised;  ///< The parameters that are true.
  std::uint32_t entries = 0;      ///< Counts changes of state, so that an update notices one made under it.
  double patience = 0;            ///< Seconds left to wait for pictures.
  bool isBound = false, isAsleep = false;
};

template <>
struct FieldCodec<Animator::Setup> {
  static void Parse(Animator::Setup&, std::string_view text, FieldSource&) { RejectField(text, "child elements"); }
};

}  // namespace Engine
