/*
 * Connects one property named by a graph to a node's placement or a component's field, and writes
 * sampled keys to it. Bind comes first and picks the kind, the target and the range of numbers
 * driven; Check then tests a track against that choice. Drive remembers the resting value before
 * its first numeric write, and Release puts it back. All access goes through Read and Write, which
 * treat each numeric kind as a small array of floats. Without a bound life, the other steps do
 * nothing.
 */
#include "engine/animation/DrivenProperty.h"

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

/// Lets a switched field refer to nodes below the one that it is on.
class NodesBelow final : public FieldSource {
 public:
  explicit NodesBelow(Node& root) : root(root) {}

  Node& ResolveNode(std::string_view text) override {
    Node* found = FindClipNode(root, text);
    if (!found) RejectField(text, "the name of a node");
    return *found;
  }

 private:
  Node& root;
};

/// Fields are typed only by their table of operations, so a sample tells what the table of a type is.
template <class T>
bool Holds(const Field& field) {
  T sample{};
  FieldList list;
  list("", sample);
  return field.type == list.All().front().type;
}

}  // namespace

// An empty name means the root itself. Find is asked first, so its match wins over one that
// FindDescendant would give.
Node* FindClipNode(Node& root, std::string_view name) {
  if (name.empty()) return &root;
  Node* found = root.Find(name);
  return found ? found : root.FindDescendant(name);
}

void DrivenProperty::Bind(Node& root, const AnimatorGraph::Property& property) {
  std::string_view nodeName = property.node;
  // A trailing "?" marks the target as optional: "Glow?" looks for "Glow", and if the node or its
  // property is missing the binding stays idle instead of throwing.
  const bool isOptional = nodeName.ends_with('?');
  if (isOptional) nodeName.remove_suffix(1);

  // Cleared first because a component left from an earlier binding would decide whose life is
  // watched below. The resting value is left alone, so one copied in mid-motion can still be put
  // back.
  component = nullptr;
  life = {};
  node = FindClipNode(root, nodeName);
  // Placement names are tried first and so hide component fields of the same name.
  if (node && (BindPlacement(property.name) || BindField(property.name))) {
    life = component ? component->Life() : node->Life();
  } else if (!isOptional) {
    throw ContentError(property.source.file, property.source.line,
                       node ? node->Path() + " has no '" + property.name + "' to animate"
                            : "no node '" + property.node + "' below " + root.Path());
  }
}

bool DrivenProperty::BindPlacement(std::string_view name) {
  static constexpr struct {
    std::string_view name;
    Kind kind;
    int first, count;
  } Placements[] = {{"at", Kind::Position, 0, 2},   {"x", Kind::Position, 0, 1},       {"y", Kind::Position, 1, 1},
                    {"move", Kind::Move, 0, 2},     {"scale", Kind::Scale, 0, 2},      {"zoom", Kind::Zoom, 0, 2},
                    {"size", Kind::Size, 0, 2},     {"width", Kind::Size, 0, 1},       {"height", Kind::Size, 1, 1},
                    {"active", Kind::Active, 0, 1}, {"rotation", Kind::Rotation, 0, 1}};
  for (const auto& placement : Placements) {
    if (placement.name != name) continue;
    // The range selects part of the pair: "y" has first 1 and count 1, so x is written back just
    // as it was read.
    kind = placement.kind, first = placement.first, count = placement.count;
    return true;
  }
  return false;
}

bool DrivenProperty::BindField(std::string_view name) {
  // The first component in the node's order that has the field wins.
  const auto find = [this](std::string_view fieldName) {
    for (const auto& candidate : node->Components()) {
      const FieldList fields(*candidate);
      if (const Field* found = fields.Find(fieldName)) {
        component = candidate.get(), field = *found;
        return true;
      }
    }
    return false;
  };
  if (find(name)) {
    // Flags, integers and texts have no floats but still take one curve, hence the minimum of 1.
    first = 0, count = std::max(field.type->floatCount, 1);
    kind = field.type->floatCount > 0 ? Kind::Numbers
           : Holds<bool>(field)       ? Kind::Flag
           : Holds<int>(field)        ? Kind::Integer
                                      : Kind::Text;
    return true;
  }
  // Where there is no group to fade, the node's own colour fades.
  kind = Kind::Numbers, first = 3, count = 1;
  // Index 3 is the fourth number of the colour, so a colour field with any other count of floats
  // is refused.
  return name == "alpha" && find("color") && field.type->floatCount == 4;
}

void DrivenProperty::Check(const AnimatorState::Track& track, const SourceLine& source) const {
  if (!life) return;
  const int given = static_cast<int>(track.curves.size());
  // Texts must be present exactly when the field is a text. Numbers need one curve for all parts
  // or one for each: "scale" accepts one or two.
  if (track.texts.empty() == (kind == Kind::Text) || (given != 1 && given != count)) {
    throw ContentError(source.file, source.line,
                       kind == Kind::Text ? "these keys must be names"
                                          : "these keys must have " + std::to_string(count) + " number(s) each");
  }
}

void DrivenProperty::Drive(const AnimatorState::Track& track, float time) {
  if (!life || !life->isAlive) return;
  if (kind == Kind::Text) return WriteText(track.texts[RoundToInt(track.curves[0].At(time))]);

  Value value = Read();
  // Taken once and kept, since Move and Zoom build on it: from a rest of 100, a key of 10 gives
  // 110 on every update, where rereading would creep on to 120. Texts return earlier and have no
  // resting value.
  if (!rest) rest = value;
  for (int i = 0; i < count; ++i) {
    const float keyed = track.curves[track.curves.size() == 1 ? 0 : i].At(time);
    // Indexing the rest by i alone works because Move and Zoom both start at 0 in the placement
    // table.
    value[first + i] = kind == Kind::Move ? (*rest)[i] + keyed : kind == Kind::Zoom ? (*rest)[i] * keyed : keyed;
  }
  Write(value);
}

void DrivenProperty::Release() {
  // Forgotten so that the next Drive writes its text even if it is the same one.
  shownText = nullptr;
  if (!rest || !life || !life->isAlive) return;
  Value value = Read();
  // Only the driven range is restored; a y changed by other code survives the release of an "x"
  // track.
  std::copy_n(rest->begin() + first, count, value.begin() + first);
  rest.reset();
  Write(value);
}

DrivenProperty::Value DrivenProperty::Read() const {
  const auto pair = [](Vec2 vector) { return Value{vector.x, vector.y}; };
  Value value{};
  switch (kind) {
    case Kind::Position:
    case Kind::Move: return pair(node->Position());
    case Kind::Scale:
    case Kind::Zoom: return pair(node->Scale());
    case Kind::Size: return pair(node->SizeDelta());
    case Kind::Rotation: return {node->Rotation()};
    case Kind::Active: return {node->IsActiveSelf() ? 1.f : 0.f};
    case Kind::Flag: return {*static_cast<bool*>(field.value) ? 1.f : 0.f};
    case Kind::Integer: return {static_cast<float>(*static_cast<int*>(field.value))};
    case Kind::Numbers: std::ranges::copy(field.Floats(), value.begin()); break;
    case Kind::Text: break;
  }
  return value;
}

void DrivenProperty::Write(const Value& value) {
  // An unchanged value triggers no setter and no FieldsChanged.
  if (value == Read()) return;
  switch (kind) {
    case Kind::Position:
    case Kind::Move: return node->SetPosition({value[0], value[1]});
    case Kind::Scale:
    case Kind::Zoom: return node->SetScale({value[0], value[1]});
    case Kind::Size: return node->SetSizeDelta({value[0], value[1]});
    case Kind::Rotation: return node->SetRotation(value[0]);
    // Turns on only when the keyed value reaches 1; at 0.99 the node is still inactive.
    case Kind::Active: return node->SetActive(value[0] >= 1);
    case Kind::Flag: *static_cast<bool*>(field.value) = value[0] >= 1; break;
    case Kind::Integer: *static_cast<int*>(field.value) = RoundToInt(value[0]); break;
    case Kind::Numbers: std::copy_n(value.begin(), field.Floats().size(), field.Floats().begin()); break;
    case Kind::Text: return;
  }
  // Only field kinds get here, and for those BindField has set the component; the node's kinds
  // have returned above.
  component->FieldsChanged();
}

void DrivenProperty::WriteText(const std::string& text) {
  // Compares addresses, not contents, so a text is parsed once when its key takes over rather than
  // on each update. The strings must stay in place while they are shown.
  if (std::exchange(shownText, &text) == &text) return;
  NodesBelow source(*node);
  field.Parse(text, source);
  component->FieldsChanged();
}

}  // namespace Engine
