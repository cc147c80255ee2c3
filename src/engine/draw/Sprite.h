#pragma once

#include <array>
#include <memory>
#include <string>

#include "engine/Forward.h"
#include "engine/assets/Asset.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"

namespace Engine {

/// The margins of a nine-slice picture that keep their size when it is stretched, in canvas units.
struct Border {
  float left = 0, bottom = 0, right = 0, top = 0;

  bool operator==(const Border&) const = default;
};

/// A picture. It takes a place in the atlas when it is first drawn, and costs nothing before that. Copies share one.
class Sprite : public Asset {
 public:
  Sprite() = default;
  Sprite(Atlas& atlas, std::string file) : atlas(&atlas), file(std::move(file)) {}

  /// Takes a place in the atlas, or keeps the one it has; a window then fetches its pixels in the background. Null if
  /// the sprite has no file, and so draws as plain white.
  const AtlasEntry* Place() const;
  /// Does nothing while there are copies.
  void Release() override;

  std::string key;
  Vec2 size;               ///< Canvas units.
  Vec2 pivot{0.5f, 0.5f};  ///< A fraction of the size, from the lower left corner.
  Border border;
  bool repeats = false;  ///< Only such a sprite may be drawn with coordinates outside 0 to 1.

  /// The sprite's rectangle at its own size, with the pivot at the origin.
  Rect Bounds() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }

 private:
  /// At full and at half size. The atlas may take them back once nobody has them.
  struct Places {
    ~Places() { Release(); }
    void Release() const;

    std::array<Handle<AtlasEntry>, 2> entries;
  };

  mutable Atlas* atlas = nullptr;  ///< Dropped once the file has proved unusable.
  std::string file;
  std::shared_ptr<Places> places = std::make_shared<Places>();
};

}  // namespace Engine
