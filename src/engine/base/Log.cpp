#include "engine/base/Log.h"

#include <fmt/format.h>

namespace Engine {

void Log::SetEnabled(bool value) {
  if (!IsNull()) I().isEnabled = value;
}

void Log::Write(Level level, std::string_view message) {
  if (!IsNull()) I().OnLine.Raise(level, message);
  if (IsNull() || I().isEnabled || level == Level::Defect) {
    fmt::print(stderr, "{}{}\n", level == Level::Info ? "" : "error: ", message);
  }
}

}  // namespace Engine
