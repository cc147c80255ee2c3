#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/assets/Asset.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "engine/base/Service.h"

namespace Engine {

/// The baked content, by key. Sprites are listed in a root's `sprites.json`; any other asset is the file at its key.
/// What it hands out stays valid for as long as it lives, released or not.
class Assets : public Service<Assets> {
 public:
  /// Starts with `assets` beside the program's folder.
  Assets();
  ~Assets();

  /// The folder of this name beside the program's own, such as "fixtures".
  static std::string FolderBesideProgram(std::string_view name);
  /// Keys found in a later root hide the same keys in earlier ones. Add roots before asking for what they hold.
  void AddRoot(const std::string& folder);

  /// Loads at once. Null for an unknown key, which is remembered as missing. Throws `ContentError` if malformed.
  template <class T>
  const T* Get(std::string_view key) {
    if constexpr (std::same_as<T, Sprite>) {
      return GetSprite(key);
    } else {
      return dynamic_cast<const T*>(
          Find(key, [](const AssetFile& file) -> std::unique_ptr<Asset> { return T::Load(file); }));
    }
  }
  const Sprite* GetSprite(std::string_view key);

  /// Calls back in a later frame, in the order of asking, unless the owner has gone. A missing or malformed asset
  /// arrives as null.
  template <class T>
  void LoadAsync(std::string key, const Object* owner, Action<const T*> completed) {
    pending.push_back(Guard(owner, [this, key = std::move(key), completed = std::move(completed)] {
      const T* asset = nullptr;
      ReportFailureOf([&] { asset = Get<T>(key); });
      completed(asset);
    }));
  }
  /// Completes the loads asked for so far. Runs first in every frame.
  void Update();

  void Release(std::string_view key);
  /// Where the sprites lie that have been drawn of late.
  Atlas& SpriteAtlas() { return *atlas; }

  /// Neither of these counts an unknown key as missing.
  bool Contains(std::string_view key) const;
  std::optional<AssetFile> Locate(std::string_view key) const;
  /// The keys of all files below a folder of the asset tree, sorted.
  std::vector<std::string> KeysIn(std::string_view folder) const;

  const std::set<std::string>& MissingKeys() const { return missingKeys; }

 private:
  using Loader = std::unique_ptr<Asset> (*)(const AssetFile&);

  const Asset* Find(std::string_view key, Loader load);
  void ReadSpriteIndex(const std::string& root);
  static void ReportFailureOf(const std::function<void()>& load);

  std::vector<std::string> roots;
  std::unique_ptr<Atlas> atlas;
  std::map<std::string, std::unique_ptr<Sprite>, std::less<>> sprites;
  std::map<std::string, std::unique_ptr<Asset>, std::less<>> loaded;
  std::vector<Action<>> pending;
  std::set<std::string> missingKeys;
};

}  // namespace Engine
