#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "data/assets/AssetLoader.h"

namespace Vessil::Data {

/// Loads assets by key and keeps them until they are released. Loads are either queued in a batch, which reports its
/// progress and completes once, or started singly. Requests for one key share one load, but a batch joins no single
/// one. A load that gives nothing counts as done. There is no use count: one release drops a key for everybody.
class ResourceCache {
 public:
  using ResourceType = Define::AssetBundle::ResourceType;
  using KeyCallback = Action<const std::string&>;

  /// The most loads of the batch in flight at a time.
  static constexpr int MaxLoad = 100;

  /// Loads from the engine's assets.
  ResourceCache();
  explicit ResourceCache(std::unique_ptr<AssetLoader> loader) : loader(std::move(loader)) {}
  ResourceCache(const ResourceCache&) = delete;
  ResourceCache& operator=(const ResourceCache&) = delete;

  /// Queues a key for the next `StartLoad`, or for the batch that is already running.
  void RegisterLoadData(std::string keyName, ResourceType resourceType, KeyCallback completed = {});
  /// Called once, when the queue runs empty.
  void SetCompleteAll(Action<> complete) { completedAll = std::move(complete); }
  void StartLoad();
  /// From 0 to 1.
  float LoadProgress() const;

  /// Starts at once; a cached key calls back before this returns.
  void SingleLoadData(std::string keyName, ResourceType resourceType, KeyCallback completed = {});
  /// Forgets every request that has not completed.
  void ClearLoadList();

  /// Null when the key is not cached or its load gave nothing.
  template <class T>
  const T* GetData(const std::string& keyName) const {
    const auto entry = loadedDataList.find(keyName);
    return entry != loadedDataList.end() ? dynamic_cast<const T*>(entry->second) : nullptr;
  }

  /// Also cancels the requests for the key.
  void ReleaseData(const std::string& keyName);
  /// Releases every cached key that is not in the batch queue.
  void ReleaseNoneRegistrationData();
  void ReleaseAllData();

 private:
  using LoadStatus = Define::AssetBundle::LoadStatus;

  struct ResourceLoadData {
    std::string Name;
    ResourceType Type;
    std::vector<KeyCallback> Completed;
    LoadStatus Status = LoadStatus::Wait;
    std::uint64_t Ticket = 0;  ///< Tells its load from an earlier, cancelled load of the same key.
  };
  using LoadList = std::list<ResourceLoadData>;

  bool Pump();
  bool Resolve(LoadList& list, LoadList::iterator entry, ResourceLoadData* loading);
  void OnLoaded(LoadList& list, std::uint64_t ticket, const std::string& keyName, const Asset* asset);
  void Finish(LoadList& list, LoadList::iterator entry, const Asset* asset);
  static ResourceLoadData* FindLoading(LoadList& list, const std::string& keyName);

  std::unique_ptr<AssetLoader> loader;
  LoadList loadDataList;
  LoadList singleLoadDataList;
  std::unordered_map<std::string, const Asset*> loadedDataList;
  Action<> completedAll;
  int maxLoadCount = 0;
  std::uint64_t lastTicket = 0;
};

}  // namespace Vessil::Data
