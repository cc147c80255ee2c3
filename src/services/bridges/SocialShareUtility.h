#pragma once

#include <string>

namespace Vessil::SocialShareUtility {

/// Opens the share sheet, with no text if `msg` is empty.
void ShareMessage(const std::string& msg);

}  // namespace Vessil::SocialShareUtility
