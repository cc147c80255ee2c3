#pragma once

#include <vector>

#include "data/save/DataStore.h"
#include "engine/data/Record.h"

namespace Vessil::Data {

/// A value of `SaveKeys.inc`, as the game reads it.
struct StoredValue {
  SaveFileKind File;
  std::string_view Key;
  Json (*Read)();
};

/// All of them, so that a test can hold every value to a rule, and those to come as well.
inline std::vector<StoredValue> storedValues;

namespace DataStore {
#define SAVE_KEY(fate, file, key, Type, Save, Load, ...) \
  inline const bool isRead##Load =                       \
      (storedValues.push_back({SaveFileKind::file, key, [] { return ToJson(Load()); }}), true);
#include "data/save/SaveKeys.inc"
#undef SAVE_KEY
}  // namespace DataStore

}  // namespace Vessil::Data
