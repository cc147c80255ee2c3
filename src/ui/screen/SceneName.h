#pragma once

namespace Vessil {

/// Each is the layout `Scenes/<name>`.
enum class SceneName { Splash = 0, Prologue = 1, ResourceCheck = 2, GameScene = 3, GameLoading = 4 };

}  // namespace Vessil
