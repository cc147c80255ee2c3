#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/Forward.h"
#include "engine/base/Service.h"

namespace Engine {

/// Small texts by key that belong to the device rather than to the player's account. Changes stay in memory until
/// `Save`, or until a normal shutdown. An unreadable file starts over empty.
class Preferences : public Service<Preferences> {
 public:
  explicit Preferences(FileSystem& files);
  ~Preferences();

  std::string GetString(std::string_view key, std::string_view defaultValue = {}) const;
  void SetString(std::string_view key, std::string value);
  /// Writes the changes to storage. A failure is logged and answered with false; the next call tries again.
  bool Save();

 private:
  FileSystem& files;
  std::map<std::string, std::string, std::less<>> values;
  bool isChanged = false;
};

}  // namespace Engine
