#pragma once

namespace Vessil {

/// Makes the components of every layer known to templates. The engine's own are known already.
void RegisterGameComponents();

}  // namespace Vessil
