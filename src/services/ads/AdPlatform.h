#pragma once

namespace Vessil {

/// Which ad network serves the videos. The server's app data holds the value.
enum class AdPlatform { None = -1, Direct = 0, Mediation = 2 };

}  // namespace Vessil
