#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace Drive {

/// A text or button that is in the wrong place, or too small, at this moment.
struct Misplacement {
  enum class Kind { Outside, Small, Overlap, Buried };

  bool IsAbout(const Misplacement& fault) const {
    return kind == fault.kind && node == fault.node && other == fault.other;
  }

  Kind kind;
  const Engine::Node *node, *other;  ///< Only for telling faults apart: they may be gone.
  Engine::Vec2 place;
  std::string message;
};

std::vector<Misplacement> FindMisplacements();

}  // namespace Drive
