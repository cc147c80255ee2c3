/*
 * Reads the stored texts once, at construction, and answers from a map after that. Setting a text
 * marks the map as changed; saving writes the whole map in one go, and only if it is marked.
 */
#include "engine/files/Preferences.h"

#include "engine/base/Log.h"
#include "engine/data/Json.h"
#include "engine/files/FileSystem.h"

namespace Engine {
namespace {

constexpr const char* Path = "preferences.json";

}  // namespace

Preferences::Preferences(FileSystem& files) : files(files) {
  try {
    const Json stored = Json::Parse(files.Read(Path).value_or("{}")).value_or(Json());
    for (const auto& [key, value] : stored.AsObject()) values[key] = value.AsString();
  } catch (const std::runtime_error& error) {
    Log::Error(std::string("The preferences are unreadable: ") + error.what());
    // Drops what was copied before the failure, so a file is taken whole or not at all.
    values.clear();
  }
}

// Uses `files`, so the file system must outlive this object.
Preferences::~Preferences() { Save(); }

std::string Preferences::GetString(std::string_view key, std::string_view defaultValue) const {
  const auto entry = values.find(key);
  return entry != values.end() ? entry->second : std::string(defaultValue);
}

void Preferences::SetString(std::string_view key, std::string value) {
  values[std::string(key)] = std::move(value);
  isChanged = true;
}

bool Preferences::Save() {
  if (!isChanged) return true;
  Json stored = Json::Object();
  for (const auto& [key, value] : values) stored.Set(key, value);
  try {
    files.Replace(Path, stored.Dump());
    // Skipped when `Replace` throws, so the changes stay marked for another attempt.
    isChanged = false;
  } catch (const FileError& error) {
    Log::Error(error.what());
  }
  return !isChanged;
}

}  // namespace Engine
