#pragma once

#include "core/Namespaces.h"
#include "platform/browser/CustomTabs.h"

namespace Vessil::Utility::CustomOpenURL {

/// Opens the page in a browser tab over the game.
inline void OpenURL(const std::string& url, const std::map<std::string, std::string>& headers = {}) {
  CustomTabs::I().OpenURL(url, headers);
}

}  // namespace Vessil::Utility::CustomOpenURL
