/*
 * Turns a family and a file name into the cache key and passes it to the inherited `ResourceCache`
 * with the resource type to load. Registering, loading, looking up and releasing an asset must all
 * build the same key, or they miss each other; helpers such as `SkeletonKey` and `BackgroundKey`
 * see to that where a key has several parts. Callbacks for a typed asset go through `LookUpFor`,
 * since the cache itself reports just a key.
 */
#include "data/assets/ResourceManager.h"

#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/assets/TextAsset.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/text/Format.h"

namespace Vessil::Data {
namespace {

using namespace Define::AssetBundle;

// Pads to two digits: 7 becomes 07, while 12 stays as it is.
std::string TwoDigits(int number) { return Format("{0:00}", number); }

std::string SkeletonKey(std::string_view folder, std::string_view file) {
  return Format(BattleUnitSkeletonPath, folder, file);
}

// The number enters the path as padded text, so 3 and 03 cannot lead to different keys.
std::string BackgroundKey(std::string_view fileName, int number) {
  return Format(BattleBGPath, fileName, TwoDigits(number));
}

}  // namespace

// Wraps a callback for an asset into one for a key. The asset is looked up when the load has
// finished, which works because the cache stores it before it calls back. A failed load, or an
// asset that is not a `T`, arrives as null. The wrapper keeps a bare `this`, so it must not run
// after the manager is gone.
template <class T>
ResourceCache::KeyCallback ResourceManager::LookUpFor(Action<const T*> completed) const {
  return [this, completed = std::move(completed)](const std::string& keyName) { completed(GetData<T>(keyName)); };
}

// The cast in `GetData` needs the complete asset class, so these lookups are defined here, where
// the engine headers are included.
const Sprite* ResourceManager::GetSprite(const std::string& keyName) const { return GetData<Sprite>(keyName); }
const SkeletonData* ResourceManager::GetSkeleton(const std::string& keyName) const {
  return GetData<SkeletonData>(keyName);
}
const AudioClip* ResourceManager::GetAudioClip(const std::string& keyName) const { return GetData<AudioClip>(keyName); }
const TextAsset* ResourceManager::GetTextAsset(const std::string& keyName) const { return GetData<TextAsset>(keyName); }

// Expands each entry of the included list into a pair of methods that format the same path. The
// header expands that list into the matching declarations, so a family is added there once for
// both. `type` is the bare name of a `ResourceType` value, and `path` is a format with a place for
// the file name.
#define ASSET_FAMILY(Name, Kind, type, path)                                                       \
  void ResourceManager::Register##Name(std::string_view fileName, Action<const Kind*> completed) { \
    RegisterLoadData(Format(path, fileName), ResourceType::type, LookUpFor(completed));            \
  }                                                                                                \
  const Kind* ResourceManager::Get##Name(std::string_view fileName) const {                        \
    return GetData<Kind>(Format(path, fileName));                                                  \
  }
#include "data/assets/AssetFamilies.inc"
#undef ASSET_FAMILY

void ResourceManager::LoadBattleWeapon(std::string_view fileName, Action<const Sprite*> completed) {
  SingleLoadData(Format(BattleWeaponPath, fileName), ResourceType::Sprite, LookUpFor(completed));
}

void ResourceManager::ReleaseBattleWeapon(std::string_view fileName) {
  // This also drops a load that is still on its way, whose callback then never runs.
  ReleaseData(Format(BattleWeaponPath, fileName));
}

void ResourceManager::ReleaseBgm(std::string_view fileName) { ReleaseData(Format(BgmPath, fileName)); }
void ResourceManager::ReleaseSe(std::string_view fileName) { ReleaseData(Format(SePath, fileName)); }
void ResourceManager::ReleaseMasterData(std::string_view fileName) { ReleaseData(Format(MasterDataPath, fileName)); }

void ResourceManager::RegisterBattleUnitSkeleton(std::string_view folder, std::string_view file,
                                                 Action<const SkeletonData*> completed) {
  RegisterLoadData(SkeletonKey(folder, file), ResourceType::Skeleton, LookUpFor(completed));
}

void ResourceManager::LoadBattleUnitSkeleton(std::string_view folder, std::string_view file,
                                             Action<const SkeletonData*> completed) {
  SingleLoadData(SkeletonKey(folder, file), ResourceType::Skeleton, LookUpFor(completed));
}

const SkeletonData* ResourceManager::GetBattleUnitSkeleton(std::string_view folder, std::string_view file) const {
  return GetSkeleton(SkeletonKey(folder, file));
}

void ResourceManager::ReleaseBattleUnitSkeleton(std::string_view folder, std::string_view file) {
  // Both parts must match for the hero's data to be kept; another file in the hero's folder is
  // released as usual.
  if (folder != HeroFileName.first || file != HeroFileName.second) ReleaseData(SkeletonKey(folder, file));
}

void ResourceManager::RegisterBattleBG(std::string_view fileName, int number, Action<const Sprite*> completed) {
  // Requested as a texture, which the engine loader fetches as a sprite, hence the sprite
  // callback.
  RegisterLoadData(BackgroundKey(fileName, number), ResourceType::Texture, LookUpFor(completed));
}

void ResourceManager::LoadBattleBG(std::string_view fileName, int number, Action<const Sprite*> completed) {
  SingleLoadData(BackgroundKey(fileName, number), ResourceType::Texture, LookUpFor(completed));
}

const Sprite* ResourceManager::GetBattleBG(std::string_view fileName, int number) const {
  return GetTexture(BackgroundKey(fileName, number));
}

void ResourceManager::ReleaseBattleBG(std::string_view fileName, int number) {
  ReleaseData(BackgroundKey(fileName, number));
}

// Icons are named like the skeletons that they portray.
std::string ResourceManager::IconComradeFileName(std::string_view fileName, int number, int costumeNumber) {
  // The file part of the name is used, not the folder. "IconCharacter_{0}01" with number 1 and
  // costume 0 gives "IconCharacter_00000101"; with costume 3 it gives "IconCharacter_00030100" at
  // any number.
  return Format(IconComradePath, SkeletonDataAssetManager::CharacterFileName(fileName, number, costumeNumber).second,
                "");
}

void ResourceManager::RegisterIconComrade(std::string_view fileName, int number, int costumeNumber,
                                          Action<const Sprite*> completed) {
  RegisterLoadData(IconComradeFileName(fileName, number, costumeNumber), ResourceType::Sprite, LookUpFor(completed));
}

void ResourceManager::LoadIconComrade(std::string_view fileName, int number, int costumeNumber,
                                      Action<const Sprite*> completed) {
  SingleLoadData(IconComradeFileName(fileName, number, costumeNumber), ResourceType::Sprite, LookUpFor(completed));
}

const Sprite* ResourceManager::GetIconComrade(std::string_view fileName, int number, int costumeNumber) const {
  return GetSprite(IconComradeFileName(fileName, number, costumeNumber));
}

void ResourceManager::ReleaseIconComrade(std::string_view fileName, int number, int costumeNumber) {
  // In a costume other than 0 all numbers share one key, so this drops the icon for all of them.
  ReleaseData(IconComradeFileName(fileName, number, costumeNumber));
}

}  // namespace Vessil::Data
