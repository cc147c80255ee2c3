/*
 * Turns the XML below an animator element into layers, states, transitions, timed calls and key
 * tracks. Read sorts children into layers, and the helpers above it parse one element each,
 * passing along the graph's shared property list. Tracks refer to that list by index, so entries
 * are only ever appended. Whether the named nodes, fields and target states exist is not checked
 * here; the source lines are stored so that a later fault can still point at the XML. Reading
 * again adds to what the graph already holds.
 */
#include "engine/animation/AnimatorGraph.h"

#include "engine/animation/KeyList.h"
#include "engine/base/ContentError.h"
#include "engine/scene/FieldList.h"
#include "engine/templates/XmlElement.h"

namespace Engine {
namespace {

void AllowOnly(const XmlElement& element, std::initializer_list<std::string_view> names) {
  for (const XmlElement::Attribute& attribute : element.attributes) {
    if (std::ranges::count(names, attribute.name) == 0) element.Fail("unknown attribute '" + attribute.name + "'");
  }
}

// An absent attribute gives back the default passed in. A parse error is raised again through the
// element, which knows where it was written.
template <class T>
T ValueOf(const XmlElement& element, std::string_view name, T value) {
  try {
    if (const std::string* text = element.Find(name)) ParseField(value, *text);
  } catch (const ContentError& error) {
    element.Fail(error.what());
  }
  return value;
}

std::string NodeOf(const XmlElement& element) { return ValueOf<std::string>(element, "node", {}); }

AnimatorState::Transition ReadTransition(const XmlElement& element) {
  AllowOnly(element, {"to", "if", "atEnd"});
  AnimatorState::Transition transition{.target = element.Require("to"), .source = {element.file, element.line}};
  const auto conditions = ValueOf<std::string>(element, "if", {});
  for (const std::string_view word : SplitFieldList(conditions)) {
    // The flag doubles as the number of characters to drop: "!Ready" becomes "Ready" with the
    // value false, "Ready" stays whole with true.
    const bool isNegated = word.starts_with('!');
    transition.conditions.push_back({std::string(word.substr(isNegated)), !isNegated});
  }
  // Must follow the loop, since the default depends on the conditions: without any, the transition
  // waits for the end; with some, it does not unless "atEnd" says so.
  transition.waitsForEnd = ValueOf(element, "atEnd", transition.conditions.empty());
  return transition;
}

AnimatorState::Call ReadCall(const XmlElement& element, float length) {
  AllowOnly(element, {"at", "call", "node", "value"});
  const float time = ValueOf(element, "at", 0.f);
  // Both ends count as inside, so a state of length 0 can still hold an event at 0.
  if (time < 0 || time > length) element.Fail("the event lies outside its clip");
  return {time, NodeOf(element), element.Require("call"), ValueOf(element, "value", 0), {element.file, element.line}};
}

void ReadTracks(const XmlElement& element, AnimatorState& state, std::vector<AnimatorGraph::Property>& properties) {
  const std::string node = NodeOf(element);
  // Every attribute but "node" names a property to drive, so no list of allowed names can apply
  // here.
  for (const XmlElement::Attribute& attribute : element.attributes) {
    if (attribute.name == "node") continue;
    AnimatorState::Track& track = state.tracks.emplace_back();
    try {
      track = ParseKeyList(attribute.value, state.length);
    } catch (const ContentError& error) {
      throw ContentError(element.file, attribute.line, error.what());
    }
    const auto known = std::ranges::find_if(
        properties, [&](const auto& property) { return property.node == node && property.name == attribute.name; });
    // Taken before push_back, which may invalidate the iterator. For a new property the difference
    // equals the old size, which is the index it is about to get.
    track.property = static_cast<int>(known - properties.begin());
    if (known == properties.end()) properties.push_back({node, attribute.name, {element.file, attribute.line}});
  }
}

AnimatorState ReadState(const XmlElement& element, std::vector<AnimatorGraph::Property>& properties) {
  AllowOnly(element, {"name", "length", "loop", "next"});
  AnimatorState state{element.Require("name"), ValueOf(element, "length", 0.f), ValueOf(element, "loop", false)};
  if (state.length < 0 || (state.isLoop && state.length == 0)) element.Fail("this state needs a length above 0");

  for (const XmlElement& child : element.children) {
    if (child.name == "Track") {
      ReadTracks(child, state, properties);
    } else if (child.name == "Event") {
      state.calls.push_back(ReadCall(child, state.length));
    } else if (child.name == "Go") {
      state.transitions.push_back(ReadTransition(child));
    } else {
      child.Fail("a state holds Track, Event and Go, not " + child.name);
    }
  }
  // Stable, so events at the same time keep the order in which they were written.
  std::ranges::stable_sort(state.calls, {}, &AnimatorState::Call::time);
  // The "next" attribute is shorthand for an unconditional transition at the end, placed after
  // those of all Go children.
  if (const std::string* next = element.Find("next")) {
    state.transitions.push_back({.target = *next, .waitsForEnd = true, .source = {element.file, element.line}});
  }
  return state;
}

void ReadInto(AnimatorGraph::Layer& layer, const XmlElement& element,
              std::vector<AnimatorGraph::Property>& properties) {
  if (element.name == "Go") return layer.transitions.push_back(ReadTransition(element));
  if (element.name != "State") element.Fail("an animator holds State, Go and Layer, not " + element.name);
  AnimatorState state = ReadState(element, properties);
  // A state of the same name is replaced whole, tracks and transitions included, but keeps its
  // index. Overriding the first state therefore leaves it the layer's starting state.
  const int index = layer.IndexOf(state.name);
  (index < 0 ? layer.states.emplace_back() : layer.states[index]) = std::move(state);
}

}  // namespace

int AnimatorGraph::Layer::IndexOf(std::string_view stateName) const {
  // The prefix goes only if a dot follows it: in "Base Layer.Stay" 11 characters are dropped.
  if (stateName.starts_with(name) && stateName.substr(name.size()).starts_with('.')) {
    stateName.remove_prefix(name.size() + 1);
  }
  const auto found = std::ranges::find(states, stateName, &AnimatorState::name);
  return found == states.end() ? -1 : static_cast<int>(found - states.begin());
}

void AnimatorGraph::Read(const XmlElement& element) {
  for (const XmlElement& child : element.children) {
    if (child.name != "Layer") {
      ReadInto(layers.front(), child, properties);
      continue;
    }
    AllowOnly(child, {"name"});
    const auto known = std::ranges::find(layers, child.Require("name"), &Layer::name);
    // A known name extends that layer, so a Layer called "Base Layer" adds to the same one as
    // states written outside any Layer.
    Layer& layer = known != layers.end() ? *known : layers.emplace_back(Layer{.name = child.Require("name")});
    for (const XmlElement& inner : child.children) ReadInto(layer, inner, properties);
  }
}

}  // namespace Engine
