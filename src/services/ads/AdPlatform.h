#pragma once

namespace Vessil {

/// Which ad network serves the videos. The server's app data holds the value.
enum class AdPlatform { None = -1, Admob = 0, AppLovinMAX = 2 };

}  // namespace Vessil
