#pragma once

#include <string>
#include <vector>

#include "drive/Arguments.h"
#include "engine/Forward.h"
#include "engine/base/Math.h"

/// What a player would see and could reach at this moment.
namespace Drive::Screen {

/// In tree order: the active nodes that are neither faded out, scaled to nothing, scrolled away nor off the canvas.
/// They may still lie under something else.
std::vector<Engine::Node*> VisibleNodes();
/// Those that show some text.
std::vector<Engine::Label*> VisibleLabels();
/// The nodes that take presses and that a tap would reach.
std::vector<Engine::Node*> Buttons();
/// Whether the node is one of them.
bool IsButton(Engine::Node& node);

/// The visible nodes with this name or end of path or, for a quoted word, this text.
std::vector<Engine::Node*> Find(const Word& target);
/// Says of a target that `Find` does not find where it has scrolled to, if it has.
std::string WhyHidden(const Word& target);
/// Where to tap the target. Throws `Failure`, saying why, if it is hidden or covered.
Engine::Vec2 TapPoint(const Word& target);
/// Where to tap the link with this text or id or, if `link` is empty, the first in reach. Throws `Failure` if none is.
Engine::Vec2 LinkPoint(const std::string& link);

/// Scripts count y from the top and the engine from the bottom; this turns either into the other.
Engine::Vec2 Flip(Engine::Vec2 point);

}  // namespace Drive::Screen
