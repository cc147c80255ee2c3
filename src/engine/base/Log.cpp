#include "engine/base/Log.h"

#include <fmt/format.h>

#include <cstdio>
#include <string>

namespace Engine {

void Log::SetEnabled(bool value) {
  if (!IsNull()) I().isEnabled = value;
}

void Log::Write(Level level, std::string_view message) {
  if (!IsNull()) I().OnLine.Raise(level, message);
  if (IsNull() || I().isEnabled || level == Level::Defect) {
    const std::string line = fmt::format("{}{}\n", level == Level::Info ? "" : "error: ", message);
    // Whether it arrives or not: nothing that the game does may depend on its log.
    std::fwrite(line.data(), 1, line.size(), stderr);
  }
}

}  // namespace Engine
