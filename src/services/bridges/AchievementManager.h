#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/Namespaces.h"
#include "platform/achievements/GameService.h"

/// The store's achievements. Until the player has signed in, nothing reaches the service.
namespace Vessil::AchievementManager {

bool Authenticated();
Task<bool> AuthenticateAsync();
Task<std::optional<std::vector<Achievement>>> LoadAchievementsAsync();
/// `progress` is in percent.
Task<bool> ReportProgressAsync(std::string achievementID, double progress);
void ShowAchievementsUI();

}  // namespace Vessil::AchievementManager
