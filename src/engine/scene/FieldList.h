#pragma once

#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Which object of a clone stands for which of its original.
class CloneMap {
 public:
  void Add(const Object* original, Object* copy) { copies[original] = copy; }

  /// The counterpart, or the object itself if it lies outside what was cloned.
  template <class T>
  T* Map(T* original) const {
    const auto found = copies.find(original);
    return found == copies.end() ? original : static_cast<T*>(found->second);
  }

 private:
  std::unordered_map<const Object*, Object*> copies;
};

/// What a template loader lends to the fields that it fills.
class FieldSource {
 public:
  /// The node that the text names. Throws `ContentError` if there is none.
  virtual Node& ResolveNode(std::string_view text) = 0;
};

// Vectors are numbers apart by spaces (one number serves for all), colours "#RRGGBB" or "#RRGGBBAA".
void ParseField(bool& value, std::string_view text);
void ParseField(int& value, std::string_view text);
void ParseField(float& value, std::string_view text);
void ParseField(std::string& value, std::string_view text);
void ParseField(Vec2& value, std::string_view text);
void ParseField(Rect& value, std::string_view text);
void ParseField(Color& value, std::string_view text);

/// How fields of type `T` are read from a template's text. `Parse` throws `ContentError`, and the loader adds file and
/// line. Specialise it to admit a new type; add `Copy` if plain assignment is wrong for a clone.
template <class T>
struct FieldCodec {
  static void Parse(T& value, std::string_view text, FieldSource&) { ParseField(value, text); }
};

/// The items of a list: apart by commas if there are any, else by spaces.
std::vector<std::string_view> SplitFieldList(std::string_view text);
[[noreturn]] void RejectField(std::string_view text, std::string_view expected);

/// One declared field of one component, with its type erased.
struct Field {
  struct Type {
    void (*parse)(void* value, std::string_view text, FieldSource&);
    void (*copy)(const void* from, void* to, const CloneMap&);
    bool (*isUnbound)(const void* value);  ///< True for a null pointer.
    bool isReference;                      ///< To a node or component, or a list of such.
    bool isList;
    int floatCount;  ///< How many floats a clip can blend; 0 for a type that only switches.
  };

  std::string_view name;
  void* value;
  const Type* type;
  bool isOptional;

  void Parse(std::string_view text, FieldSource& source) const { type->parse(value, text, source); }
  std::span<float> Floats() const { return {static_cast<float*>(value), static_cast<std::size_t>(type->floatCount)}; }
};

/// Marks a pointer field that a template may leave unbound: `field("closeButton", closeButton, Optional{})`.
struct Optional {};

template <class T>
concept SceneReference = std::is_pointer_v<T> && std::derived_from<std::remove_pointer_t<T>, Object>;

template <class T>
void CopyField(const T& from, T& to, const CloneMap& copies) {
  if constexpr (requires { FieldCodec<T>::Copy(from, to, copies); }) {
    FieldCodec<T>::Copy(from, to, copies);
  } else {
    to = from;
  }
}

/// A component's editor fields. The one list serves loading from templates, cloning, validation and animation:
///
///     void Toast::Fields(FieldList& field) { field("label", label); field("seconds", seconds); }
///
/// A reference is a plain pointer to a node or component that lives at least as long as the component does.
class FieldList {
 public:
  FieldList() = default;
  explicit FieldList(Component& component) { component.Fields(*this); }

  template <class T>
  void operator()(std::string_view name, T& value) {
    fields.push_back({name, &value, &TypeOf<T>, false});
  }
  template <class T>
  void operator()(std::string_view name, T*& value, Optional) {
    fields.push_back({name, &value, &TypeOf<T*>, true});
  }

  const Field* Find(std::string_view name) const;
  const std::vector<Field>& All() const { return fields; }

 private:
  template <class T>
  static constexpr bool IsList = requires { FieldCodec<T>::IsReferenceList; };
  template <class T>
  static constexpr bool IsReferenceList = requires { requires FieldCodec<T>::IsReferenceList; };
  template <class T>
  static constexpr bool IsFloats =
      std::same_as<T, float> || std::same_as<T, Vec2> || std::same_as<T, Rect> || std::same_as<T, Color>;

  template <class T>
  static void Parse(void* value, std::string_view text, FieldSource& source) {
    FieldCodec<T>::Parse(*static_cast<T*>(value), text, source);
  }
  template <class T>
  static void Copy(const void* from, void* to, const CloneMap& copies) {
    CopyField(*static_cast<const T*>(from), *static_cast<T*>(to), copies);
  }
  template <class T>
  static bool IsUnbound(const void* value) {
    if constexpr (std::is_pointer_v<T>) return *static_cast<const T*>(value) == nullptr;
    return false;
  }

  template <class T>
  static constexpr Field::Type TypeOf{
      .parse = Parse<T>,
      .copy = Copy<T>,
      .isUnbound = IsUnbound<T>,
      .isReference = SceneReference<T> || IsReferenceList<T>,
      .isList = IsList<T>,
      .floatCount = IsFloats<T> ? static_cast<int>(sizeof(T) / sizeof(float)) : 0,
  };

  std::vector<Field> fields;
};

void CopyFields(Component& from, Component& to, const CloneMap& copies);

template <class E>
  requires std::is_enum_v<E>
struct FieldCodec<E> {
  static void Parse(E& value, std::string_view text, FieldSource&) {
    std::string name(text);
    std::erase(name, '-');  // Templates write `TopLeft` as "top-left".
    const std::optional<E> named = ParseEnum<E>(name);
    if (!named) RejectField(text, "one of the field's named values");
    value = *named;
  }
};

template <SceneReference Pointer>
struct FieldCodec<Pointer> {
  static void Parse(Pointer& value, std::string_view text, FieldSource& source) {
    Node& node = source.ResolveNode(text);
    if constexpr (std::same_as<Pointer, Node*>) {
      value = &node;
    } else {
      value = node.GetComponent<std::remove_pointer_t<Pointer>>();
      if (!value) RejectField(text, "a node with the component that the field refers to");
    }
  }
  static void Copy(Pointer from, Pointer& to, const CloneMap& copies) { to = copies.Map(from); }
};

template <class T>
struct FieldCodec<std::vector<T>> {
  static constexpr bool IsReferenceList = SceneReference<T>;

  static void Parse(std::vector<T>& list, std::string_view text, FieldSource& source) {
    list.clear();
    for (const std::string_view item : SplitFieldList(text)) FieldCodec<T>::Parse(list.emplace_back(), item, source);
  }
  static void Copy(const std::vector<T>& from, std::vector<T>& to, const CloneMap& copies) {
    to.resize(from.size());
    for (std::size_t i = 0; i < from.size(); ++i) CopyField(from[i], to[i], copies);
  }
};

}  // namespace Engine
