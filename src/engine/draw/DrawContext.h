#pragma once

#include "engine/draw/DrawList.h"

namespace Engine {

/// What a component draws with. Every node gets its own copy of its parent's, so whatever a component changes in
/// `Draw` holds for the node's later components and for its children, and ends with the node.
struct DrawContext {
  DrawList& list;
  Affine transform;         ///< From the node's own space to the canvas, whose origin is its lower left corner.
  float alpha = 1;          ///< The product of the group alphas so far.
  float interpolation = 1;  ///< How far the frame is from the previous fixed step to the latest, from 0 to 1.
  bool skipChildren = false;

  /// A paint of this colour, faded by the group alpha.
  Paint Tinted(Color color = Color::White()) const { return {.tint = color.WithAlpha(color.a * alpha)}; }
};

}  // namespace Engine
