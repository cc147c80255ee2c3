#pragma once

#include <string>

#include "engine/base/Log.h"
#include "engine/data/Record.h"
#include "engine/files/FileSystem.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// A record in a JSON file of the home folder: what a real service would keep on its own side. A missing or unreadable
/// file starts over.
template <class T>
class Stored {
 public:
  explicit Stored(const std::string& name) : path("platform/" + name + ".json") {
    try {
      if (const auto json = Json::Parse(FileSystem::I().Read(path).value_or(""))) value = FromJson<T>(*json);
    } catch (const std::runtime_error& error) {
      Log::Error(path + ": " + error.what());
    }
  }

  const T& operator*() const { return value; }
  const T* operator->() const { return &value; }

  /// Applies `edit` and writes the result. If that fails nothing changes, and the answer is false.
  bool Change(auto edit) {
    T changed = value;
    edit(changed);
    try {
      FileSystem::I().Replace(path, ToJson(changed).Dump());
    } catch (const FileError& error) {
      Log::Error(error.what());
      return false;
    }
    value = std::move(changed);
    return true;
  }

 private:
  std::string path;
  T value{};
};

}  // namespace com::tolvek
