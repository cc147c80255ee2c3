/*
 * Takes requests through two lists, one for the batch and one for single loads. `Resolve` joins a
 * request to a running load, answers it from the cache or starts a load, whose result comes back
 * through `OnLoaded` to `Finish`. `Finish` stores the asset and then runs the callbacks. For the
 * batch, `OnLoaded` also calls `Pump`, which keeps the queue moving until it is empty.
 */
#include "data/assets/ResourceCache.h"

#include <algorithm>
#include <unordered_set>

#include "data/assets/EngineAssetLoader.h"
#include "engine/base/Log.h"

namespace Vessil::Data {

ResourceCache::ResourceCache() : ResourceCache(std::make_unique<EngineAssetLoader>()) {}

void ResourceCache::RegisterLoadData(std::string keyName, ResourceType resourceType, KeyCallback completed) {
  // An entry begins with exactly one callback, which `Resolve` relies on when it takes the front
  // one.
  loadDataList.push_back({std::move(keyName), resourceType, {std::move(completed)}});
}

void ResourceCache::StartLoad() {
  maxLoadCount = static_cast<int>(loadDataList.size());
  // One `Pump` starts at most one load. An empty queue completes the batch right here.
  int started = 0;
  while (started < MaxLoad && Pump()) ++started;
}

float ResourceCache::LoadProgress() const {
  // No batch, or an empty one, counts as done. With 4 entries at the start and 1 left, the result
  // is 1 - 1/4 = 0.75.
  if (maxLoadCount <= 0) return 1;
  // Keys that joined the running batch can make the queue longer than it began.
  return std::max(0.0f, 1 - static_cast<float>(loadDataList.size()) / static_cast<float>(maxLoadCount));
}

void ResourceCache::SingleLoadData(std::string keyName, ResourceType resourceType, KeyCallback completed) {
  // This includes keys cached as null, so a failed load is not tried again until its key is
  // released.
  if (loadedDataList.contains(keyName)) return completed(keyName);
  ResourceLoadData* loading = FindLoading(loadDataList, keyName);
  if (!loading) loading = FindLoading(singleLoadDataList, keyName);
  // List elements do not move, so `loading` stays valid across this push.
  singleLoadDataList.push_back({std::move(keyName), resourceType, {std::move(completed)}});
  Resolve(singleLoadDataList, std::prev(singleLoadDataList.end()), loading);
}

void ResourceCache::ClearLoadList() {
  loadDataList.clear();
  singleLoadDataList.clear();
  maxLoadCount = 0;
}

void ResourceCache::ReleaseData(const std::string& keyName) {
  // A null asset came from a load that gave nothing, so there is nothing to hand back.
  if (const auto entry = loadedDataList.extract(keyName); entry && entry.mapped()) loader->Release(keyName);
  const auto isOfKey = [&](const ResourceLoadData& entry) { return entry.Name == keyName; };
  loadDataList.remove_if(isOfKey);
  singleLoadDataList.remove_if(isOfKey);
}

void ResourceCache::ReleaseNoneRegistrationData() {
  // The views borrow the names in the queue, which must not change during the sweep.
  std::unordered_set<std::string_view> queued;
  for (const ResourceLoadData& entry : loadDataList) queued.insert(entry.Name);
  std::erase_if(loadedDataList, [&](const auto& cached) {
    const auto& [keyName, asset] = cached;
    if (queued.contains(keyName)) return false;
    if (asset) loader->Release(keyName);
    return true;
  });
}

void ResourceCache::ReleaseAllData() {
  loadDataList.clear();
  singleLoadDataList.clear();
  ReleaseNoneRegistrationData();
}

// Works through the queue until it has started one load, which it answers with true.
bool ResourceCache::Pump() {
  while (!loadDataList.empty()) {
    // At the limit the rest waits; the next answer to a batch load calls `Pump` again.
    if (std::ranges::count(loadDataList, LoadStatus::Load, &ResourceLoadData::Status) >= MaxLoad) return false;
    const auto entry = std::ranges::find(loadDataList, LoadStatus::Wait, &ResourceLoadData::Status);
    // All that is left is in flight, so the batch is not complete yet.
    if (entry == loadDataList.end()) return false;
    if (Resolve(loadDataList, entry, FindLoading(loadDataList, entry->Name))) return true;
  }
  // The action is taken out before it runs, so it runs once and may itself set the next one.
  std::exchange(completedAll, nullptr)();
  return false;
}

// Joins a waiting entry to the load of its key, answers it from the cache, or (true) starts its own load.
bool ResourceCache::Resolve(LoadList& list, LoadList::iterator entry, ResourceLoadData* loading) {
  if (loading) {
    loading->Completed.push_back(std::move(entry->Completed.front()));
    list.erase(entry);
    return false;
  }
  if (!loadedDataList.contains(entry->Name)) {
    // Status and ticket are set before `Load`, so that the answer can find this entry and later
    // requests can join it.
    entry->Status = LoadStatus::Load;
    entry->Ticket = ++lastTicket;
    const auto onLoaded = [this, &list, ticket = entry->Ticket, keyName = entry->Name](const Asset* asset) {
      OnLoaded(list, ticket, keyName, asset);
    };
    if (loader->Load(entry->Name, entry->Type, onLoaded)) return true;
    Log::Info("アセットの読み込み失敗 :" + entry->Name);
  }
  // For a cached key the null is ignored, because `Finish` does not overwrite; for a refused load
  // it is stored as the result.
  Finish(list, entry, nullptr);
  return false;
}

void ResourceCache::OnLoaded(LoadList& list, std::uint64_t ticket, const std::string& keyName, const Asset* asset) {
  // The search goes by ticket, not key. If a key is released under ticket 5 and requested again
  // under 6, the late answer to 5 cannot complete the new request.
  if (const auto entry = std::ranges::find(list, ticket, &ResourceLoadData::Ticket); entry != list.end()) {
    Finish(list, entry, asset);
  } else if (asset && !loadedDataList.contains(keyName)) {
    loader->Release(keyName);  // It was cancelled on its way.
  }
  if (&list == &loadDataList) Pump();
}

// A key that is cached already keeps its asset.
void ResourceCache::Finish(LoadList& list, LoadList::iterator entry, const Asset* asset) {
  // The entry leaves the list and the asset enters the cache before any callback runs, so
  // callbacks can look the asset up and change the list.
  const ResourceLoadData done = std::move(*entry);
  list.erase(entry);
  loadedDataList.emplace(done.Name, asset);
  for (const KeyCallback& completed : done.Completed) completed(done.Name);
}

ResourceCache::ResourceLoadData* ResourceCache::FindLoading(LoadList& list, const std::string& keyName) {
  const auto entry = std::ranges::find_if(
      list, [&](const ResourceLoadData& other) { return other.Status == LoadStatus::Load && other.Name == keyName; });
  return entry != list.end() ? &*entry : nullptr;
}

}  // namespace Vessil::Data
