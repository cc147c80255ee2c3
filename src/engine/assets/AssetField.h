#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"

namespace Engine {

/// Lets a component have fields such as `const Sprite*`, written in templates as the asset's key.
template <std::derived_from<Asset> T>
struct FieldCodec<const T*> {
  static void Parse(const T*& value, std::string_view text, FieldSource&) {
    value = text.empty() ? nullptr : Assets::I().Get<T>(text);
    if (!value && !text.empty()) RejectField(text, std::same_as<T, Sprite> ? "a known sprite" : "a known asset");
  }
};

}  // namespace Engine
