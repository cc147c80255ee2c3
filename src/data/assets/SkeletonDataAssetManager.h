#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Namespaces.h"
#include "data/Forward.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"

namespace Vessil::Data {

/// The folder and the file of a unit's skeleton data.
using SkeletonName = std::pair<std::string, std::string>;

/// Keeps the skeleton data of comrades, enemies and guardians, and lets go of what recent battles have not used.
/// `Register...` and `Load...` mean what they do on `ResourceManager`, except that a cached skeleton always calls back
/// at once.
class SkeletonDataAssetManager : private Object {
 public:
  using Callback = Action<const SkeletonData*>;

  explicit SkeletonDataAssetManager(ResourceManager& resource) : resource(resource) {}

  /// `fileName` has a place for the costume, and a costume looks the same at every number.
  static SkeletonName CharacterFileName(std::string_view fileName, int number, int costumeNumber);

  void RegisterBattleUnitSkeleton(const std::string& folder, const std::string& file, Callback completed = {});
  void LoadBattleUnitSkeleton(const std::string& folder, const std::string& file, Callback completed = {});
  /// Null when it is not cached.
  const SkeletonData* GetBattleUnitSkeleton(const SkeletonName& name);
  const SkeletonData* GetBattleUnitSkeleton(const std::string& folder, const std::string& file) {
    return GetBattleUnitSkeleton({folder, file});
  }
  void ReleaseBattleUnitSkeleton(const std::string& folder, const std::string& file);

  void RegisterCharacterSkeleton(std::string_view fileName, int number, int costumeNumber, Callback completed = {});
  void LoadCharacterSkeleton(std::string_view fileName, int number, int costumeNumber, Callback completed = {});
  const SkeletonData* GetCharacterSkeleton(std::string_view fileName, int number, int costumeNumber) {
    return GetBattleUnitSkeleton(CharacterFileName(fileName, number, costumeNumber));
  }

  void RegisterEnemySkeleton(const SkeletonName& name, Callback completed = {}) {
    RegisterBattleUnitSkeleton(name.first, name.second, std::move(completed));
  }
  void LoadEnemySkeleton(const SkeletonName& name, Callback completed = {}) {
    LoadBattleUnitSkeleton(name.first, name.second, std::move(completed));
  }
  const SkeletonData* GetEnemySkeleton(const std::string& fileName) {
    return GetBattleUnitSkeleton(fileName, fileName);
  }
  void LoadGuardianSkeleton(const std::string& fileName, Callback completed = {}) {
    LoadBattleUnitSkeleton(fileName, fileName, std::move(completed));
  }

  /// Marks a cached skeleton as used and answers true; otherwise caches `asset`, if there is one.
  bool UseSkeletonEntry(const std::string& folder, const std::string& file, const SkeletonData* asset);
  /// Forgets every entry without releasing it.
  void ClearList() { skeletonEntryList.clear(); }
  /// At each battle start: once the cache has grown, releases what has not been used since the last sweep.
  void Organize();

 private:
  struct SkeletonEntry {
    SkeletonName FoldierFileName;
    const SkeletonData* SkeletonDataAsset;
    bool IsUse = true;
  };

  Callback CacheThen(const std::string& folder, const std::string& file, Callback completed);

  ResourceManager& resource;
  std::vector<SkeletonEntry> skeletonEntryList;
};

}  // namespace Vessil::Data
