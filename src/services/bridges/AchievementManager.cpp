/*
 * Puts a sign-in check before the game service: a signed-out player gets false, nothing or no
 * screen. Only `AuthenticateAsync` goes on to the service in that case, to sign the player in.
 */
#include "services/bridges/AchievementManager.h"

namespace Vessil::AchievementManager {

bool Authenticated() { return GameService::I().IsSignedIn(); }

Task<bool> AuthenticateAsync() { co_return Authenticated() || co_await GameService::I().SignIn(); }

Task<std::optional<std::vector<Achievement>>> LoadAchievementsAsync() {
  if (!Authenticated()) co_return std::nullopt;
  co_return co_await GameService::I().LoadAchievements();
}

Task<bool> ReportProgressAsync(std::string achievementID, double progress) {
  co_return Authenticated() && co_await GameService::I().ReportProgress(achievementID, progress);
}

void ShowAchievementsUI() {
  if (Authenticated()) GameService::I().ShowAchievements();
}

}  // namespace Vessil::AchievementManager
