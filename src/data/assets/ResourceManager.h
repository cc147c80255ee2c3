#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "data/assets/ResourceCache.h"
#include "engine/Forward.h"

namespace Vessil::Data {

/// The game's assets by family and file name. `Register...` queues an asset for `StartLoad` and `Load...` fetches it
/// by itself; their callbacks get the asset, or null if it failed. `Get...` only looks into the cache, and gives null
/// for what is not there. An asset stays safe to use after its release. Callbacks are not tied to an owner: wrap those
/// that could outlive theirs in `Guard`.
class ResourceManager : public ResourceCache {
 public:
  using ResourceCache::ResourceCache;

  /// Folder and file of the hero's skeleton data.
  static constexpr std::pair<const char*, const char*> HeroFileName{"BattleCharacter_000001",
                                                                    "BattleCharacter_00000101"};
  static constexpr const char* HeroIconFileName = "IconCharacter_{0}01";
  static constexpr const char* RankingBattleDopingFileName = "IconItem_0022";
  static constexpr const char* SeasonPointFileName = "Icon_Rank_01";

  /// Queues everything that the game scene looks up without waiting, and releases all else.
  void GameNecessaryResourceRegister();

  const Sprite* GetSprite(const std::string& keyName) const;
  /// A texture is a sprite that may repeat.
  const Sprite* GetTexture(const std::string& keyName) const { return GetSprite(keyName); }
  const SkeletonData* GetSkeleton(const std::string& keyName) const;
  const AudioClip* GetAudioClip(const std::string& keyName) const;
  const TextAsset* GetTextAsset(const std::string& keyName) const;

#define ASSET_FAMILY(Name, Kind, type, path)                                          \
  void Register##Name(std::string_view fileName, Action<const Kind*> completed = {}); \
  const Kind* Get##Name(std::string_view fileName) const;
#include "data/assets/AssetFamilies.inc"
#undef ASSET_FAMILY

  void LoadBattleWeapon(std::string_view fileName, Action<const Sprite*> completed = {});
  void ReleaseBattleWeapon(std::string_view fileName);
  void ReleaseBgm(std::string_view fileName);
  void ReleaseSe(std::string_view fileName);
  void ReleaseMasterData(std::string_view fileName);

  void RegisterBattleUnitSkeleton(std::string_view folder, std::string_view file,
                                  Action<const SkeletonData*> completed = {});
  void LoadBattleUnitSkeleton(std::string_view folder, std::string_view file,
                              Action<const SkeletonData*> completed = {});
  const SkeletonData* GetBattleUnitSkeleton(std::string_view folder, std::string_view file) const;
  /// Never releases the hero's.
  void ReleaseBattleUnitSkeleton(std::string_view folder, std::string_view file);
  void RegisterHeroSkeleton() { RegisterBattleUnitSkeleton(HeroFileName.first, HeroFileName.second); }
  const SkeletonData* GetHeroSkeleton() const { return GetBattleUnitSkeleton(HeroFileName.first, HeroFileName.second); }

  void RegisterBattleBG(std::string_view fileName, int number, Action<const Sprite*> completed = {});
  void LoadBattleBG(std::string_view fileName, int number, Action<const Sprite*> completed = {});
  const Sprite* GetBattleBG(std::string_view fileName, int number) const;
  void ReleaseBattleBG(std::string_view fileName, int number);

  /// The key of a comrade's icon. `fileName` has a place for the costume, and a costume looks the same at every number.
  static std::string IconComradeFileName(std::string_view fileName, int number, int costumeNumber);
  void RegisterIconComrade(std::string_view fileName, int number, int costumeNumber,
                           Action<const Sprite*> completed = {});
  void LoadIconComrade(std::string_view fileName, int number, int costumeNumber, Action<const Sprite*> completed = {});
  const Sprite* GetIconComrade(std::string_view fileName, int number, int costumeNumber) const;
  void ReleaseIconComrade(std::string_view fileName, int number, int costumeNumber);

 private:
  template <class T>
  KeyCallback LookUpFor(Action<const T*> completed) const;
};

}  // namespace Vessil::Data
