#pragma once

#include "core/Namespaces.h"
#include "platform/browser/CustomTabs.h"

namespace Vessil::Utility::CustomOpenURL {

/// Opens the page in a browser tab over the game.
inline void OpenURL(const std::string& url) { CustomTabs::I().OpenURL(url); }

}  // namespace Vessil::Utility::CustomOpenURL
