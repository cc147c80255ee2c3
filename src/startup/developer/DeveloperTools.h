#pragma once

#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "engine/base/Action.h"

/// What the developer scene's tools have in common. Their texts are Japanese in every language.
namespace Vessil::DeveloperTools {

void Confirm(std::string question, Action<> onYes);
void Notice(std::string text, Action<> onClosed = {});
/// Replaces the local save. One that is refused is logged, and changes nothing.
bool OverWrite(std::string_view saveData, std::string_view md5);
/// Brings the running game in line with save files that have been replaced.
void ReloadPlayer();

}  // namespace Vessil::DeveloperTools
