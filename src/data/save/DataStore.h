#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/Namespaces.h"
#include "core/define/CooperationMissionType.h"
#include "core/localization/LocalizeType.h"
#include "data/save/SaveDataError.h"
#include "data/save/SaveFileKind.h"
#include "data/save/records/AdventureSaveData.h"
#include "data/save/records/CanningSaveData.h"
#include "data/save/records/ComradeSaveData.h"
#include "data/save/records/CooperationSaveData.h"
#include "data/save/records/GachaSaveData.h"
#include "data/save/records/ItemSaveData.h"
#include "data/save/records/MessageSaveData.h"
#include "data/save/records/PreviousLifeSaveData.h"
#include "data/save/records/QuestSaveData.h"
#include "data/save/records/RankingBattleSaveData.h"
#include "data/save/records/ShopSaveData.h"
#include "data/save/records/StageSaveData.h"
#include "data/save/records/TrainingSaveData.h"
#include "data/save/records/UserSaveData.h"

/// The player's whole state on the device, in 24 encrypted key-value files. A file is read at its first use, changed
/// in memory, and written by `Sync`. The game uses the typed accessors listed in SaveKeys.inc, such as
/// `DataStore::Weapon::LoadEquipmentId()`. All of it works on the live `SaveStore`; whatever writes to storage throws
/// `FileError` when that fails.
namespace Vessil::Data::DataStore {

/// Writes every changed file: all of them, or none.
void Sync();
/// Writes one file, leaving the other changed ones to wait.
void Sync(SaveFileKind kind);

bool IsExistData(SaveFileKind kind, std::string_view keyName);
void DeleteData(SaveFileKind kind, std::string_view keyName, bool isSync);

bool IsExistFile(SaveFileKind kind);
void DeleteFile(SaveFileKind kind);
void DeleteAllFiles();
/// Drops the scheduled notifications and every change not yet written; the files are read again at their next use.
void ResetSettings();

/// The logical name, such as "UserDataFile.json". It never appears in storage.
std::string FileName(SaveFileKind kind);
/// The stored name: the MD5 text of the logical one.
std::string GetSaveFileName(SaveFileKind kind);
/// The stored bytes, still encrypted; empty when there is no file.
std::string LoadByteData(SaveFileKind kind);
void SaveByteData(std::string data, SaveFileKind kind);

/// Ties the files that hold the player's belongings to the saved user id, and syncs.
void SaveAuthenticationId();
/// Whether all those files belong to the saved user id.
bool CheckAuthenticationId();

/// Syncs, then packs the stored files for the cloud save as a zip archive in Base64. Throws `SaveDataError` while one
/// of them is broken.
std::string GenerateCompressSaveData();
/// Replaces every save file from such a text, with `userData` put into the user file. False when its MD5 text is not
/// `etag`; throws `SaveDataError` when it cannot be read, or lacks the user file to put that into. Either way nothing
/// has changed.
bool OverWrite(std::string_view saveData, std::string_view etag, const Json::Members& userData = {});

/// What makes a transferred account this device's.
struct Takeover {
  std::string UserId;
  std::string Password;
  std::string TransferId;
};
/// The same, with the account unlocked, no deletion under way and the number pending. It is one commit, because the
/// password lasts only if that number is completed, and until then the one in the text works on the old device too.
bool TakeOver(std::string_view saveData, std::string_view etag, const Takeover& takeover);

#define SAVE_KEY(fate, file, key, Type, Save, Load, ...) \
  void Save(const Type& value);                          \
  Type Load();
#include "data/save/SaveKeys.inc"
#undef SAVE_KEY

/// Puts every value that ends with the hero's life back to its default, without writing any file.
void WipeLife();

namespace User {
void DeleteTransferId();
}  // namespace User

namespace Login {
/// A count that differs from the saved one also marks the first-login handling as pending.
void SaveLoginCount(int count);
int LoadLoginCount();
/// Raises the pending weekly reset if `isReset`; only `DisableResetWeekly` lowers it.
void EnableResetWeekly(bool isReset);
void DisableResetWeekly();
}  // namespace Login

namespace Item {
/// The cap on the quantity of a bounded item.
inline constexpr std::int64_t ItemMaxCount = 99'999'999;
}  // namespace Item

// The files that can be written ahead of the others.
namespace UserSetting {
inline void Sync() { DataStore::Sync(SaveFileKind::UserSetting); }
}  // namespace UserSetting
namespace RankingBattle {
inline void Sync() { DataStore::Sync(SaveFileKind::RankingBattleData); }
}  // namespace RankingBattle
namespace Message {
inline void Sync() { DataStore::Sync(SaveFileKind::Message); }
}  // namespace Message
namespace Cooperation {
inline void Sync() { DataStore::Sync(SaveFileKind::Cooperation); }
}  // namespace Cooperation

}  // namespace Vessil::Data::DataStore
