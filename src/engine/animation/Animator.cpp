/*
 * Plays a graph of clips on a node, with one playhead for each layer. In each update a layer may
 * follow a transition, moves its time on, poses the driven properties and then makes the calls
 * that have come due. Every change of state goes through `Enter`, which raises `entries`; code
 * that runs foreign hooks compares that count to notice a change made beneath it. The flags in
 * `raised` are shared by all layers, and `isAsleep` spares the work once nothing moves.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/ClipListener.h"
#include "engine/assets/Assets.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"
#include "engine/task/Time.h"

namespace Engine {
namespace {

/// Frame lengths never add up exactly to a time written in a clip.
constexpr double Slack = 1e-5;
// The longest wait for pictures, in unscaled seconds. A `patience` still equal to it also marks
// the first check.
constexpr double MostPatience = 0.4;
/// Enough of a fade for its pictures to be asked for, and too little of it to be seen.
constexpr float Glimpse = 1e-4f;

}  // namespace

// Accepts the bare name or the layer's name before it, as in "Base.Idle". The length is compared
// first, which also keeps the index of the dot in range.
bool AnimatorStateInfo::IsName(std::string_view text) const {
  return text == name || (text.size() == layer.size() + 1 + name.size() && text.starts_with(layer) &&
                          text[layer.size()] == '.' && text.ends_with(name));
}

void Animator::Fields(FieldList& field) {
  field("graph", setup);
  field("speed", speed);
  field("unscaled", isUnscaled);
  field("afterPictures", isAfterPictures);
}

void Animator::ReadElement(const XmlElement& element) {
  // Reads into a copy, since the graph is held by a shared pointer and others may hold the same
  // one.
  auto graph = std::make_shared<AnimatorGraph>(Graph());
  graph->Read(element);
  setup.graph = std::move(graph);
  isAsleep = false;
  Bind();
}

// Connects the properties to their nodes and checks every target, track and call of the graph, so
// that a mistake is reported with its file and line before anything plays.
void Animator::Bind() {
  setup.properties.resize(Graph().properties.size());
  playheads.resize(Graph().layers.size());
  for (std::size_t i = 0; i < setup.properties.size(); ++i) setup.properties[i].Bind(GetNode(), Graph().properties[i]);

  for (const AnimatorGraph::Layer& layer : Graph().layers) {
    const auto check = [&](const AnimatorState::Transition& transition) {
      if (layer.IndexOf(transition.target) >= 0) return;
      throw ContentError(transition.source.file, transition.source.line, "no state '" + transition.target + "'");
    };
    std::ranges::for_each(layer.transitions, check);
    for (const AnimatorState& state : layer.states) {
      std::ranges::for_each(state.transitions, check);
      for (const auto& track : state.tracks) {
        setup.properties[track.property].Check(track, Graph().properties[track.property].source);
      }
      for (const auto& call : state.calls) {
        if (FindMethod(call)) continue;
        throw ContentError(call.source.file, call.source.line, "no component offers '" + call.method + "'");
      }
    }
  }
  isBound = true;
  // A clone made in mid-motion starts from what its original found.
  for (DrivenProperty& property : setup.properties) property.Release();
}

// Searches from the node that the call names up through its parents; the nearest component that
// offers the method wins. Empty when there is none.
Action<int> Animator::FindMethod(const AnimatorState::Call& call) const {
  ClipMethodList methods(call.method);
  for (const Node* owner = FindClipNode(GetNode(), call.node); owner; owner = owner->Parent()) {
    for (const auto& component : owner->Components()) {
      if (auto* listener = dynamic_cast<ClipListener*>(component.get())) listener->ClipMethods(methods);
      if (methods.Found()) return methods.Found();
    }
  }
  return {};
}

void Animator::Enabled() {
  if (!isBound) Bind();
  isAsleep = false;
  patience = isAfterPictures ? MostPatience : 0;
  for (std::size_t layer = 0; layer < playheads.size(); ++layer) {
    // Poses at once, and marks the state as entered now so that no transition leaves it within
    // this frame.
    playheads[layer].enteredFrame = Time::FrameCount();
    Pose(layer);
  }
}

void Animator::Disabled() {
  raised.clear();
  // Rewinds without posing, so the next enabling starts from the first state.
  for (std::size_t layer = 0; layer < playheads.size(); ++layer) Enter(layer, 0, 0);
}

void Animator::Animate() {
  if (!isAsleep) Update(isUnscaled ? Time::UnscaledDelta() : Time::Delta());
}

// Without a layer, the first one that has the state plays it. The new state is posed by the next
// update, not here.
void Animator::Play(std::string_view state, int layer, std::optional<float> normalizedTime) {
  playheads.resize(Graph().layers.size());
  for (std::size_t i = 0; i < playheads.size(); ++i) {
    const int index = Graph().layers[i].IndexOf(state);
    if (index < 0 || (layer != AnyLayer && layer != static_cast<int>(i))) continue;
    // Without a given time, a clip under way is left alone: a single run of 0.5 seconds goes on at
    // 0.3 but starts again at 0.5.
    const bool isPlaying =
        playheads[i].state == index && (StateOf(i)->isLoop || playheads[i].time < StateOf(i)->length);
    if (normalizedTime || !isPlaying) Enter(i, index, normalizedTime.value_or(0));
    return;
  }
  Log::Defect("the animator of " + GetNode().Path() + " has no state '" + std::string(state) + "'");
}

void Animator::Update(float seconds) {
  if (!isBound) Bind();
  const float step = seconds * speed;
  // Set before the loop, so that a hook or call that wakes the animator during it is not
  // overruled.
  isAsleep = true;
  for (std::size_t layer = 0; layer < playheads.size(); ++layer) {
    if (!StateOf(layer)) continue;
    // A state stays for at least the frame in which it was entered.
    if (playheads[layer].enteredFrame != Time::FrameCount()) FollowTransition(layer);
    if (step > 0 && std::isfinite(step)) playheads[layer].time += AwaitsPictures(layer) ? Glimpse : step;

    // A clip gets one more look after its last pose, for the transitions that wait for its end.
    if (!playheads[layer].isSettled || playheads[layer].enteredFrame == Time::FrameCount()) isAsleep = false;
    const std::uint32_t before = entries;
    Pose(layer);
    // If posing led into another state, that state's calls wait for the next update.
    if (entries == before) MakeCalls(layer);
  }
}

// Holds a fade near its start while pictures load. Once nothing is awaited `patience` drops to 0,
// so later loading cannot stall the clip.
bool Animator::AwaitsPictures(std::size_t layer) {
  if (patience <= 0 || StateOf(layer)->length <= 0) return false;
  const Atlas& atlas = Assets::I().SpriteAtlas();
  // The first frame has yet to show what is lacking.
  const bool isWaiting = patience == MostPatience ? atlas.IsWatched() : atlas.IsFetching();
  patience = isWaiting ? patience - Time::UnscaledDelta() : 0;
  return isWaiting;
}

void Animator::Enter(std::size_t layer, int state, float normalizedTime) {
  Playhead& playhead = playheads[layer];
  // Only what fades in from the first state waits. What closes must not show itself meanwhile.
  if (playhead.state > 0 && state != playhead.state) patience = 0;
  // Everything starts afresh except `posedState`, from which the next `Pose` learns whose
  // properties to release.
  playhead = {.state = state, .posedState = playhead.posedState, .enteredFrame = Time::FrameCount()};
  isAsleep = false;
  ++entries;

  const AnimatorState* entered = StateOf(layer);
  if (!entered || !(normalizedTime > 0) || !std::isfinite(normalizedTime)) return;
  // A start at 2.25 in a loop of 2 seconds keeps 0.25 and gives 0.5 seconds; a clip that runs once
  // would stand past its end.
  const float share = entered->isLoop ? normalizedTime - std::floor(normalizedTime) : normalizedTime;
  playhead.time = share * entered->length;
  // Calls up to the starting point count as made. This needs the calls sorted by time. A start at
  // 0 has returned above, so a call at time 0 is still made.
  playhead.nextCall = std::ranges::count_if(entered->calls, [&](auto& call) { return call.time <= playhead.time; });
}

// The layer's own transitions come before those of the state, each in the order listed. The layer
// must have a state.
const AnimatorState::Transition* Animator::OpenTransition(std::size_t layer) const {
  const AnimatorGraph::Layer& graph = Graph().layers[layer];
  const AnimatorState& state = *StateOf(layer);
  const auto isOpen = [&](const AnimatorState::Transition& transition) {
    if (transition.waitsForEnd && playheads[layer].time + Slack < state.length) return false;
    return std::ranges::all_of(transition.conditions,
                               [&](const auto& condition) { return GetBool(condition.parameter) == condition.value; });
  };
  for (const auto& transition : graph.transitions) {
    if (!isOpen(transition)) continue;
    // From any state, only a trigger starts the present one again.
    const auto usesIt = [&](const Parameter& parameter) { return IsUsedUpBy(parameter, transition); };
    // Without this, a flag that stays up would restart its own state again and again.
    if (graph.IndexOf(transition.target) != playheads[layer].state || std::ranges::any_of(raised, usesIt)) {
      return &transition;
    }
  }
  const auto found = std::ranges::find_if(state.transitions, isOpen);
  return found == state.transitions.end() ? nullptr : &*found;
}

bool Animator::IsUsedUpBy(const Parameter& parameter, const AnimatorState::Transition& transition) {
  return parameter.isTrigger &&
         std::ranges::count(transition.conditions, parameter.name, &AnimatorState::Transition::Condition::parameter);
}

void Animator::FollowTransition(std::size_t layer) {
  const AnimatorState::Transition* transition = OpenTransition(layer);
  if (!transition) return;
  // Triggers are used up here, while plain flags stay. A trigger taken by one layer is therefore
  // gone for the layers after it.
  std::erase_if(raised, [&](const Parameter& parameter) { return IsUsedUpBy(parameter, *transition); });
  Enter(layer, Graph().layers[layer].IndexOf(transition->target), 0);
}

// Calls between the present time and the end are still made. A loop has no end to go to and is
// only posed where it stands.
void Animator::SkipToEnd(int layer) {
  if (!isBound) Bind();
  const AnimatorState* state = StateOf(layer);
  if (!state) return;
  if (!state->isLoop) playheads[layer].time = std::max<double>(playheads[layer].time, state->length);
  isAsleep = false;

  const std::uint32_t before = entries;
  Pose(layer);
  if (entries == before) MakeCalls(layer);
}

// Ends the clip, then follows open transitions, at most as many as the layer has states.
void Animator::SkipToRest(int layer) {
  if (!StateOf(layer)) return;
  SkipToEnd(layer);
  // States may lead round in a circle.
  for (auto left = Graph().layers[layer].states.size(); left > 0 && !IsAtRest(layer); --left) {
    FollowTransition(layer);
    SkipToEnd(layer);
  }
}

// A loop rests as soon as no transition is open; a clip that runs once must also have reached its
// end.
bool Animator::IsAtRest(int layer) const {
  const AnimatorState* state = StateOf(layer);
  if (!state || !isBound) return true;
  return (state->isLoop || playheads[layer].time + Slack >= state->length) && !OpenTransition(layer);
}

void Animator::Pose(std::size_t layer) {
  const AnimatorState* state = StateOf(layer);
  Playhead& playhead = playheads[layer];
  // After its last pose a clip writes nothing more until `Enter` clears the mark.
  if (!state || playhead.isSettled) return;

  const int previous = std::exchange(playhead.posedState, playhead.state);
  playhead.isSettled = !state->isLoop && playhead.time + Slack >= state->length;
  // A loop of 2 seconds at time 5 is posed at 1.
  const float time = playhead.isSettled ? state->length : static_cast<float>(std::fmod(playhead.time, state->length));

  // Activating a node runs its hooks, which may play something else.
  const std::uint32_t before = entries;
  if (previous >= 0 && previous != playhead.state) {
    for (const auto& track : Graph().layers[layer].states[previous].tracks) {
      // Properties that both states drive pass straight to the new one without a release.
      const auto isSame = [&](const auto& other) { return other.property == track.property; };
      if (std::ranges::none_of(state->tracks, isSame)) setup.properties[track.property].Release();
    }
  }
  for (const auto& track : state->tracks) {
    // A hook has entered another state, whose pose these older tracks must not overwrite.
    if (entries != before) return;
    setup.properties[track.property].Drive(track, time);
  }
}

// Makes the due calls in order, catching up over several laps if a step was long.
void Animator::MakeCalls(std::size_t layer) {
  const AnimatorState& state = *StateOf(layer);
  const std::uint32_t before = entries;
  while (!state.calls.empty() && entries == before) {
    Playhead& playhead = playheads[layer];
    if (playhead.nextCall == state.calls.size()) {
      if (!state.isLoop) return;
      playhead.nextCall = 0, ++playhead.lap;
    }
    const AnimatorState::Call& call = state.calls[playhead.nextCall];
    // In a loop of 2 seconds, a call at 0.5 is due at 2.5 on lap 1. The first call not yet due
    // ends the search.
    if (static_cast<double>(playhead.lap) * state.length + call.time > playhead.time + Slack) return;
    // Moved on before the call, which may itself come back into this animator or enter another
    // state.
    ++playhead.nextCall;
    FindMethod(call)(call.argument);
  }
}

void Animator::SetBool(std::string_view name, bool value) {
  if (GetBool(name) == value) return;
  if (value) {
    raised.push_back({std::string(name)});
  } else {
    std::erase_if(raised, [&](const Parameter& parameter) { return parameter.name == name; });
  }
  isAsleep = false;
}

// A name that was never raised reads as false.
bool Animator::GetBool(std::string_view name) const {
  return std::ranges::find(raised, name, &Parameter::name) != raised.end();
}

// Stays up across frames until a transition that names it is followed.
void Animator::SetTrigger(std::string_view name) {
  ResetTrigger(name);
  raised.push_back({std::string(name), true});
  isAsleep = false;
}

// Null for a layer out of range, which a negative number becomes on conversion, or for one without
// states. Before the playheads exist, the first state stands in.
const AnimatorState* Animator::StateOf(std::size_t layer) const {
  if (layer >= Graph().layers.size() || Graph().layers[layer].states.empty()) return nullptr;
  return &Graph().layers[layer].states[layer < playheads.size() ? playheads[layer].state : 0];
}

AnimatorStateInfo Animator::CurrentState(int layer) const {
  const auto index = static_cast<std::size_t>(layer);
  const AnimatorState* state = StateOf(index);
  if (!state) return {};
  const double time = index < playheads.size() ? playheads[index].time : 0;
  // Whole laps are kept, so time 5 in a loop of 2 seconds gives 2.5. A state without length counts
  // as finished.
  float share = state->length > 0 ? static_cast<float>(time / state->length) : 1;
  // Lets a caller that waits for 1 see it although the frame lengths fell just short.
  if (time + Slack >= state->length) share = std::max(share, 1.f);
  return {Graph().layers[index].name, state->name, state->length, share};
}

const AnimatorState* Animator::FindClip(std::string_view name) const {
  for (const AnimatorGraph::Layer& layer : Graph().layers) {
    if (const int index = layer.IndexOf(name); index >= 0) return &layer.states[index];
  }
  return nullptr;
}

// The graph must have at least one layer.
const AnimatorState* Animator::FirstClip() const {
  const auto& states = Graph().layers.front().states;
  return states.empty() ? nullptr : &states.front();
}

}  // namespace Engine
