#pragma once

#include <limits>
#include <span>
#include <vector>

#include "engine/Forward.h"
#include "engine/text/layout/TextLayout.h"
#include "engine/widgets/Graphic.h"

namespace Engine {

/// The quads of a laid-out text, kept for as long as the text looks the same.
class TextMesh {
 public:
  struct Look {
    bool operator==(const Look&) const = default;

    Color color;  ///< Of text outside colour tags. Fading is left to `Draw`, which needs no new quads for it.
    Gradient gradient;
    bool isGrey = false;
    float outlineWidth = 0;  ///< In ems.
    int visibleCharacters = std::numeric_limits<int>::max();
  };

  /// `sprites` holds the picture of each `<sprite>` number.
  TextMesh(const TextLayout& layout, const Look& look, std::span<const Sprite* const> sprites);

  const Look& UsedLook() const { return look; }
  void Draw(DrawList& list, const Affine& transform, Paint paint, Color outlineColor) const;

 private:
  struct Page {
    const Texture* texture;
    std::vector<Vertex> corners;
  };
  struct Picture {
    const Sprite* sprite;
    Rect rect;
  };

  void AddGlyphs(const TextLayout& layout);
  void AddUnderline(const TextLayout& layout, int first, int end);
  void AddSprite(const TextLayout::Slot& slot, const Sprite& sprite);
  /// In the colour of that character.
  void AddQuad(const Texture& texture, const Rect& rect, const Rect& uv, const TextLayout& layout, int character);

  Look look;
  Rect bounds;
  std::vector<Page> pages;
  std::vector<Picture> pictures;
};

}  // namespace Engine
