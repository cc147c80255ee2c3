#pragma once

#include <fmt/format.h>

#include <string_view>

#include "data/save/SaveStore.h"
#include "data/save/StoredTime.h"
#include "engine/data/Record.h"

// Typed values under any key: what the accessors of `DataStore` are made of.
namespace Vessil::Data::DataStore {

/// The value under the key, or else `defaultValue`. A value that is no `T` makes its file broken.
template <class T>
T LoadData(SaveFileKind kind, std::string_view keyName, T defaultValue) {
  try {
    if (const Json* stored = SaveStore::I().Find(kind, keyName)) {
      T value = FromJson<T>(*stored);
      if (LateWaits::TakeHasMoved()) SaveStore::I().Set(kind, keyName, ToJson(value));
      return value;
    }
  } catch (const JsonError& error) {
    SaveStore::I().MarkBroken(kind,
                              fmt::format("{} in the {} save file: {}", keyName, InfoOf(kind).Name, error.what()));
  }
  return defaultValue;
}

/// Changes the file in memory, and with `isSync` writes it at once.
template <class T>
void SaveData(SaveFileKind kind, std::string_view keyName, const T& data, bool isSync) {
  SaveStore::I().Set(kind, keyName, ToJson(data));
  if (isSync) SaveStore::I().Sync(kind);
}

}  // namespace Vessil::Data::DataStore
