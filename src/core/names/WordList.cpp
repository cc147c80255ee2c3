/*
 * Reads a word list from a JSON asset, reporting failures as `ContentError` with the file's key in
 * front.
 */
#include "core/names/WordList.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/ContentError.h"
#include "engine/data/Json.h"

namespace Vessil {

std::vector<std::string> LoadWordList(const std::string& name) {
  const std::string key = "Lists/" + name + ".json";
  const auto* file = Assets::I().Get<TextAsset>(key);
  // Preset for the case of no file, where `Parse` does not run to fill it in.
  std::string error = "the file is missing";
  const std::optional<Json> json = file ? Json::Parse(file->Text(), &error) : std::nullopt;
  if (!json) throw ContentError(key + ": " + error);

  std::vector<std::string> words;
  // A `JsonError` from content of the wrong shape is turned into `ContentError`, so that callers
  // meet one type for a bad list.
  try {
    for (const Json& word : json->At("list").AsArray()) words.push_back(word.AsString());
  } catch (const JsonError& fault) {
    throw ContentError(key + ": " + fault.what());
  }
  if (words.empty()) throw ContentError(key + ": the list is empty");
  return words;
}

}  // namespace Vessil
