#pragma once

#include <any>
#include <map>

#include "core/Namespaces.h"

namespace Vessil {

enum class TempKey {
  ShopData,                    ///< `std::vector<ItemShopData>`
  PassData,                    ///< `PassHeldData`
  NextPassTime,                ///< `std::int64_t`, Unix seconds
  FriendInvitationCount,       ///< `int`
  CooperationAppDataList,      ///< `std::vector<CooperationAppData>`
  CooperationAchievementList,  ///< `std::vector<CooperationAppMissionData>`
  NoticeInfoList,              ///< `std::vector<NoticeData>`
  DataTransferResume,          ///< The account screen's note to its successor on the title.
  RankingLobbyAwaited,         ///< Present while the ranking lobby waits for its server, and ever since it did in vain.
};

/// What one scene leaves for a later one, such as what the loading scene fetched from the server for the game scene.
/// Reading a value as another type than it was stored with throws.
class TemporaryDataStorage {
 public:
  template <class T>
  void Add(TempKey keyName, T value) {
    data[keyName] = std::move(value);
  }

  /// Null if nothing is stored.
  template <class T>
  const T* Find(TempKey keyName) const {
    return Exists(keyName) ? &std::any_cast<const T&>(data.at(keyName)) : nullptr;
  }

  template <class T>
  T Get(TempKey keyName, T defaultValue = {}) const {
    const T* value = Find<T>(keyName);
    return value ? *value : defaultValue;
  }

  bool Remove(TempKey keyName) { return data.erase(keyName) > 0; }
  bool Exists(TempKey keyName) const { return data.contains(keyName); }
  void Clear() { data.clear(); }

 private:
  std::map<TempKey, std::any> data;
};

}  // namespace Vessil
