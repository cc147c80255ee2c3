/*
 * Finds assets by key in a list of root folders and keeps what it has loaded. Sprites are all
 * created from a root's index when the root is added, while other assets are loaded on the first
 * request through Find and Locate. Asynchronous loads wait in pending until Update runs them on
 * the calling thread. Nothing is taken out of the two maps before destruction, which is why
 * pointers to assets stay valid.
 */
#include "engine/assets/Assets.h"

#include <filesystem>
#include <ranges>

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/data/Json.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Sprite.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

/// Keys are built from table rows and saved data, so none may lead out of its root.
bool StaysInsideRoot(const fs::path& key) { return key.is_relative() && std::ranges::count(key, fs::path("..")) == 0; }

template <std::size_t Count>
std::array<float, Count> ReadNumbers(const Json& json) {
  // The copy below fills a fixed array without checking, so the count must match exactly.
  if (json.AsArray().size() != Count) throw JsonError("expected " + std::to_string(Count) + " numbers");
  std::array<float, Count> numbers;
  std::ranges::transform(json.AsArray(), numbers.begin(),
                         [](const Json& n) { return static_cast<float>(n.AsDouble()); });
  return numbers;
}

Vec2 ReadVec2(const Json& json) {
  const auto [x, y] = ReadNumbers<2>(json);
  return {x, y};
}

Sprite ReadSprite(const std::string& key, const Json& entry, const std::string& root, Atlas& atlas) {
  Sprite sprite(atlas, root + "/" + entry.At("file").AsString());
  sprite.key = key;
  sprite.size = ReadVec2(entry.At("size"));
  if (const Json* pivot = entry.Find("pivot")) sprite.pivot = ReadVec2(*pivot);
  if (const Json* repeat = entry.Find("repeat")) sprite.repeats = repeat->AsBool();
  if (const Json* border = entry.Find("border")) {
    const auto [left, bottom, right, top] = ReadNumbers<4>(*border);
    sprite.border = {left, bottom, right, top};
  }
  return sprite;
}

}  // namespace

// The atlas must exist before AddRoot, which makes sprites that refer to it.
Assets::Assets() : atlas(std::make_unique<Atlas>()) { AddRoot(FolderBesideProgram("assets")); }

// Defined here because destroying the members needs the full types of Atlas and Sprite, which the
// header only declares.
Assets::~Assets() = default;

std::string Assets::FolderBesideProgram(std::string_view name) {
  // The link leads to the running program. The first parent_path drops its file name and the
  // second its folder, so /opt/game/bin/game gives /opt/game/assets.
  return fs::read_symlink("/proc/self/exe").parent_path().parent_path() / name;
}

void Assets::AddRoot(const std::string& folder) {
  roots.push_back(folder);
  ReadSpriteIndex(folder);
}

void Assets::ReadSpriteIndex(const std::string& root) {
  const AssetFile file{.path = root + "/sprites.json"};
  // A root need not list any sprites.
  if (!fs::exists(file.path)) return;
  std::string problem;
  const std::optional<Json> index = Json::Parse(file.Read(), &problem);
  if (!index || !index->IsObject()) throw ContentError(file.path + ": not a list of sprites: " + problem);
  for (const auto& [key, entry] : index->AsObject()) {
    try {
      // A sprite that an earlier root has listed is overwritten in place, so pointers already
      // handed out show the new one.
      std::unique_ptr<Sprite>& sprite = sprites[key];
      if (!sprite) sprite = std::make_unique<Sprite>();
      *sprite = ReadSprite(key, entry, root, *atlas);
    } catch (const JsonError& error) {
      throw ContentError(file.path + ": sprite " + key + ": " + error.what());
    }
  }
}

const Sprite* Assets::GetSprite(std::string_view key) {
  if (const auto found = sprites.find(key); found != sprites.end()) return found->second.get();
  missingKeys.emplace(key);
  return nullptr;
}

const Asset* Assets::Find(std::string_view key, Loader load) {
  if (const auto found = loaded.find(key); found != loaded.end()) return found->second.get();
  // If the load throws, nothing is stored and the next request tries again. An asset is stored by
  // key alone, so asking for it later as another kind gives null from the cast in Get.
  if (const std::optional<AssetFile> file = Locate(key)) return loaded.emplace(key, load(*file)).first->second.get();
  missingKeys.emplace(key);
  return nullptr;
}

void Assets::Update() {
  // The list is emptied first, so a callback may ask for more loads. Those wait for the next
  // Update.
  for (const Action<>& complete : std::exchange(pending, {})) {
    // One callback that throws must not cost the others their loads.
    try {
      complete();
    } catch (const std::exception& error) {
      Log::Defect(error.what());
    }
  }
}

// Only a ContentError is caught, which leaves the caller's asset null and lets its callback run.
// Anything else passes on to Update, and that callback is skipped.
void Assets::ReportFailureOf(const std::function<void()>& load) {
  try {
    load();
  } catch (const ContentError& error) {
    Log::Defect(error.what());
  }
}

void Assets::Release(std::string_view key) {
  if (const auto found = sprites.find(key); found != sprites.end()) found->second->Release();
  // The object stays in the map and only drops its bulky data.
  if (const auto found = loaded.find(key); found != loaded.end() && found->second) found->second->Release();
}

bool Assets::Contains(std::string_view key) const { return sprites.contains(key) || Locate(key); }

std::optional<AssetFile> Assets::Locate(std::string_view key) const {
  // An absolute key would replace the root when the two are joined below.
  if (!StaysInsideRoot(key)) return std::nullopt;
  // Backwards, so that the root added last wins.
  for (const std::string& root : roots | std::views::reverse) {
    const fs::path path = fs::path(root) / key;
    if (std::error_code ignored; fs::is_regular_file(path, ignored)) return AssetFile{std::string(key), path};
  }
  return std::nullopt;
}

std::vector<std::string> Assets::KeysIn(std::string_view folder) const {
  // The set drops keys that several roots share, and sorts the rest.
  std::set<std::string> keys;
  for (const std::string& root : roots) {
    std::error_code absent;
    // With the error code, a root without this folder gives an empty range instead of an
    // exception.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(fs::path(root) / folder, absent)) {
      if (entry.is_regular_file()) keys.insert(entry.path().lexically_relative(root));
    }
  }
  return {keys.begin(), keys.end()};
}

}  // namespace Engine
