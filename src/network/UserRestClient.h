#pragma once

#include <string>
#include <vector>

#include "core/utility/NumeralEx.h"
#include "engine/base/Action.h"
#include "network/records/AccountData.h"
#include "network/records/MessageData.h"

/// The player's account, mailbox and cloud save. Callbacks follow the rules in network/Api.h.
namespace Vessil::Network::UserRestClient {

void CreateUser(const std::string& userName, Action<const UserCreateData&> completed, Action<int> onError = {});
void ChangeUserName(const std::string& userName, Action<> completed = {}, Action<int> onError = {});
/// The comrade whom other players see.
void UpdateFavoriteNya(int id, int evolutionCount, Action<> completed = {}, Action<int> onError = {},
                       bool isBackground = false);
void UserUpdate(int level, const NumeralEx& combat, int stageId, Action<> completed = {}, Action<int> onError = {},
                bool isBackGround = false);
void SaveGachaResult(const std::string& gachaId, const std::vector<std::string>& idList, Action<> completed = {},
                     Action<int> onError = {}, bool isBackground = false);

void GetMessageList(Action<const std::vector<MessageData>&> completed, Action<int> onError = {});
void ReceiveMessage(const std::vector<std::string>& idList, Action<> completed = {}, Action<int> onError = {});

/// Sends the save files as they are at this moment.
void UploadSaveData(Action<> completed = {}, Action<int> onError = {}, bool isBackGround = false);
void DownloadSaveData(Action<const SaveData&> completed, Action<int> onError = {});

// Moving to another device. The old one creates and verifies a number, and may cancel it; the new one trades it for a
// password, logs in, downloads the save and completes.
void CreateTransferId(Action<const std::string&> completed, Action<int> onError = {});
void VerifyTransferId(const std::string& transferId, Action<> completed = {}, Action<int> onError = {});
void MigrateData(const std::string& userId, const std::string& transferId, Action<const std::string&> completed,
                 Action<int> onError = {});
void CompleteMigration(const std::string& userId, const std::string& transferId, Action<> completed = {},
                       Action<int> onError = {});
void CancelMigration(const std::string& userId, const std::string& transferId, Action<> completed = {},
                     Action<int> onError = {});

}  // namespace Vessil::Network::UserRestClient
