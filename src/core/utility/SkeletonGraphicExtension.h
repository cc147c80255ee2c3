#pragma once

#include <string_view>

#include "core/Namespaces.h"
#include "engine/Forward.h"

namespace Vessil::Utility {

/// Centres the shadow under the skeleton's "Collision" box and makes it a square of that width; hides it if there is
/// no such box. The two are siblings.
void SetShadow(SkeletonGraphic& skeletonGraphic, Image& shadowImage);

/// Shows an effect, plays the clip once, and hides it again.
void PlayOnceAndHide(SkeletonGraphic& effect, std::string_view clipName);

}  // namespace Vessil::Utility
