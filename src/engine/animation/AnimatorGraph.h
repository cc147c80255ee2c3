#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/animation/Curve.h"

namespace Engine {

/// Where something was written, for faults that show only once a graph meets its nodes.
struct SourceLine {
  std::string file;
  int line = 0;
};

/// One state of an animator, with the clip that it plays.
struct AnimatorState {
  /// The keys of one property. Numbers and colours blend; any other value is a text that switches.
  struct Track {
    int property = 0;           ///< Index into the graph's properties.
    std::vector<Curve> curves;  ///< One for each number of the value; for texts, one that holds their indices.
    std::vector<std::string> texts;
  };
  struct Call {
    float time = 0;
    std::string node, method;
    int argument = 0;
    SourceLine source;
  };
  struct Transition {
    struct Condition {
      std::string parameter;
      bool value = true;
    };

    std::string target;
    std::vector<Condition> conditions;
    bool waitsForEnd = false;
    SourceLine source;
  };

  std::string name;
  float length = 0;  ///< Seconds.
  bool isLoop = false;
  std::vector<Track> tracks;
  std::vector<Call> calls;  ///< In order of time.
  std::vector<Transition> transitions;
};

/// The layers, states and transitions of an animator, shared by all its clones. docs/animation.md gives the XML form.
struct AnimatorGraph {
  struct Layer {
    std::string name;
    std::vector<AnimatorState> states;                   ///< The first is where the layer starts.
    std::vector<AnimatorState::Transition> transitions;  ///< From any other state.

    /// Takes "Stay" or "Base Layer.Stay"; -1 if there is no such state.
    int IndexOf(std::string_view stateName) const;
  };
  /// Something that tracks drive: a node's placement or activity, or a field of one of its components.
  struct Property {
    std::string node, name;
    SourceLine source;
  };

  /// Adds the children of an `Animator` element; a state replaces any of the same name. Throws `ContentError`.
  void Read(const XmlElement& element);

  std::vector<Layer> layers{{.name = "Base Layer"}};
  std::vector<Property> properties;
};

}  // namespace Engine
