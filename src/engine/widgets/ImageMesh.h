#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/draw/Vertex.h"

namespace Engine {

/// The shapes that images are made of, as quads: four corners each, counter-clockwise from the lower left.
namespace ImageMesh {

using Quads = std::vector<Vertex>;

void AddQuad(Quads& quads, const Rect& rect, const Rect& uv);
/// Keeps the sprite's borders at `borderScale` times their size; where they do not fit, they shrink.
void AddSliced(Quads& quads, const Rect& rect, const Sprite& sprite, float borderScale = 1);
/// From the lower left corner; the last tiles are cut short.
void AddTiled(Quads& quads, const Rect& rect, Vec2 tileSize);
/// The share of the rectangle that a hand sweeps from twelve o'clock, as quads with one corner doubled.
void AddSweep(Quads& quads, const Rect& rect, float amount, bool isClockwise);
/// Cuts upright quads down to what lies within `window`.
void Crop(Quads& quads, const Rect& window);

}  // namespace ImageMesh
}  // namespace Engine
