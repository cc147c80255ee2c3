/*
 * Keeps a list of loaded skeletons by folder and file in front of the `ResourceManager`. A request
 * is answered from the list if it can be; otherwise it goes on to the manager, and `CacheThen`
 * enters the result before the caller hears of it. Each hit marks its entry as used, and
 * `Organize` later releases the unmarked ones.
 */
#include "data/assets/SkeletonDataAssetManager.h"

#include <algorithm>

#include "data/assets/ResourceManager.h"
#include "engine/text/Format.h"

namespace Vessil::Data {
namespace {

/// A cache of this size is not worth sweeping.
constexpr size_t SmallCacheSize = 10;

}  // namespace

SkeletonName SkeletonDataAssetManager::CharacterFileName(std::string_view fileName, int number, int costumeNumber) {
  // The costume fills the place in the name with four digits: "BattleCharacter_{0}01" and costume
  // 0 give "BattleCharacter_000001".
  const std::string folder = Format(fileName, Format("{0:0000}", costumeNumber));
  // The number counts for costume 0 alone: number 1 gives a file ending in 00000101, while costume
  // 12 gives one ending in 00120100 at any number.
  return {folder, Format("{0}{1:00}", folder, costumeNumber == 0 ? number : 0)};
}

void SkeletonDataAssetManager::RegisterBattleUnitSkeleton(const std::string& folder, const std::string& file,
                                                          Callback completed) {
  // On a hit the callback runs before this returns, and nothing joins the batch queue.
  if (const SkeletonData* cached = GetBattleUnitSkeleton(folder, file)) return completed(cached);
  resource.RegisterBattleUnitSkeleton(folder, file, CacheThen(folder, file, std::move(completed)));
}

void SkeletonDataAssetManager::LoadBattleUnitSkeleton(const std::string& folder, const std::string& file,
                                                      Callback completed) {
  if (const SkeletonData* cached = GetBattleUnitSkeleton(folder, file)) return completed(cached);
  resource.LoadBattleUnitSkeleton(folder, file, CacheThen(folder, file, std::move(completed)));
}

const SkeletonData* SkeletonDataAssetManager::GetBattleUnitSkeleton(const SkeletonName& name) {
  const auto entry = std::ranges::find(skeletonEntryList, name, &SkeletonEntry::FoldierFileName);
  if (entry == skeletonEntryList.end()) return nullptr;
  // Even a plain lookup counts as use and carries the entry through the next `Organize`.
  entry->IsUse = true;
  return entry->SkeletonDataAsset;
}

void SkeletonDataAssetManager::ReleaseBattleUnitSkeleton(const std::string& folder, const std::string& file) {
  resource.ReleaseBattleUnitSkeleton(folder, file);
  const SkeletonName name{folder, file};
  // The entry goes even for the hero, whose asset the resource manager keeps; a later request can
  // fetch it from there again.
  std::erase_if(skeletonEntryList, [&](const SkeletonEntry& entry) { return entry.FoldierFileName == name; });
}

void SkeletonDataAssetManager::RegisterCharacterSkeleton(std::string_view fileName, int number, int costumeNumber,
                                                         Callback completed) {
  const auto [folder, file] = CharacterFileName(fileName, number, costumeNumber);
  RegisterBattleUnitSkeleton(folder, file, std::move(completed));
}

void SkeletonDataAssetManager::LoadCharacterSkeleton(std::string_view fileName, int number, int costumeNumber,
                                                     Callback completed) {
  const auto [folder, file] = CharacterFileName(fileName, number, costumeNumber);
  LoadBattleUnitSkeleton(folder, file, std::move(completed));
}

// True if the skeleton was listed already, in which case the old pointer stays. A null asset is
// not entered.
bool SkeletonDataAssetManager::UseSkeletonEntry(const std::string& folder, const std::string& file,
                                                const SkeletonData* asset) {
  if (GetBattleUnitSkeleton(folder, file)) return true;
  if (asset) skeletonEntryList.push_back({{folder, file}, asset});
  return false;
}

void SkeletonDataAssetManager::Organize() {
  if (skeletonEntryList.size() <= SmallCacheSize) return;
  // The loop runs over a copy, because each release erases from the list itself.
  for (const SkeletonEntry& entry : std::vector(skeletonEntryList)) {
    if (!entry.IsUse) ReleaseBattleUnitSkeleton(entry.FoldierFileName.first, entry.FoldierFileName.second);
  }
  // With the marks cleared, an entry has to be looked up again before the next sweep to survive
  // it.
  for (SkeletonEntry& entry : skeletonEntryList) entry.IsUse = false;
}

SkeletonDataAssetManager::Callback SkeletonDataAssetManager::CacheThen(const std::string& folder,
                                                                       const std::string& file, Callback completed) {
  // The names are captured by value because the load may end long after the caller's strings are
  // gone, and `Guard` ties the callback to this object.
  return Guard(this, [this, folder, file, completed = std::move(completed)](const SkeletonData* asset) {
    UseSkeletonEntry(folder, file, asset);
    completed(asset);
  });
}

}  // namespace Vessil::Data
