#pragma once

#include <array>
#include <optional>

#include "engine/animation/AnimatorGraph.h"
#include "engine/scene/FieldList.h"

namespace Engine {

/// The node that a clip names: `root` itself for an empty name, else a path or a name below it. Null if there is none.
Node* FindClipNode(Node& root, std::string_view name);

/// A property of a graph, tied to the node or field that it means for one animator. It remembers the value that it
/// found when a track took over, and puts that back when none drives it any longer.
class DrivenProperty {
 public:
  using Value = std::array<float, 4>;

  /// Throws `ContentError` if the node or field is missing, unless the node's name ends in a question mark.
  void Bind(Node& root, const AnimatorGraph::Property& property);
  /// Throws `ContentError` if the track's keys are not of the property's kind.
  void Check(const AnimatorState::Track& track, const SourceLine& source) const;

  void Drive(const AnimatorState::Track& track, float time);
  void Release();

 private:
  enum class Kind { Position, Move, Rotation, Scale, Zoom, Size, Active, Numbers, Flag, Integer, Text };

  bool BindPlacement(std::string_view name);
  bool BindField(std::string_view name);
  Value Read() const;
  void Write(const Value& value);
  void WriteText(const std::string& text);

  Node* node = nullptr;
  Component* component = nullptr;
  Shared<Liveness> life;  ///< Of the component or else the node; unlike a handle it lasts through a pool.
  Field field{};
  Kind kind = Kind::Position;
  int first = 0, count = 1;  ///< Which of the value's numbers the tracks give.
  const std::string* shownText = nullptr;
  std::optional<Value> rest;
};

}  // namespace Engine
