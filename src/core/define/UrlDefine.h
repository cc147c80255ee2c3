#pragma once

#include <string>

#include "core/Namespaces.h"

/// The web pages that the game opens, each in the player's language. The hosts come from `LinkSettings`.
namespace Vessil::UrlDefine {

inline constexpr const char* DownloadServerName = "prod";

/// In the device's language, since the player's choice may be in the broken save.
std::string SupportOnDataBreak();
std::string Support();
std::string TermsOfService();
std::string PrivacyPolicy();

std::string HelpPage();
std::string ReincarnationHelpPage();
std::string PreviousLifeDungeonHelpPage();
std::string CollabomissionHelpPage();
/// The folder of the notice pages.
std::string InformationPath();

std::string Store();
std::string FenwispStore();
std::string CorvendStore();
std::string TenhollowStore();
std::string DralmoorStore();

}  // namespace Vessil::UrlDefine
