#pragma once

#include <string_view>

#include "engine/base/Event.h"
#include "engine/base/Service.h"

namespace Engine {

/// The program's log, written to standard error. It works with no instance alive; an instance adds the off switch
/// and lets tests and tools listen.
class Log : public Service<Log> {
 public:
  enum class Level { Info, Error, Defect };

  static void Info(std::string_view message) { Write(Level::Info, message); }
  static void Error(std::string_view message) { Write(Level::Error, message); }
  /// A fault in the program or its content, such as an exception that nobody caught. Never switched off.
  static void Defect(std::string_view message) { Write(Level::Defect, message); }

  static void SetEnabled(bool value);

  /// Raised for every line, whether or not it is printed.
  Event<Level, std::string_view> OnLine;

 private:
  static void Write(Level level, std::string_view message);

  bool isEnabled = true;
};

}  // namespace Engine
