/*
 * Builds the requests for the account, its progress, messages, cloud save and transfer to another
 * device. Most calls go out with the JWT; creating an account and the last three migration steps
 * use the API key instead. The inline functions build their bodies before they return, so the
 * references passed in are not needed afterwards.
 */
#pragma once

#include <string>

#include "core/utility/NumeralEx.h"
#include "core/utility/StringExtension.h"
#include "engine/data/Record.h"
#include "network/request/Senders.h"

/// The endpoints behind `UserRestClient`.
namespace Vessil::Network::Api::UserApi {

// The name passes through ConvertJsonString before it enters the body, here and in ChangeUserName.
// Keep the two alike, so that a name is treated the same way at creation and at a later change.
inline ServerCall CreateUser(const std::string& userName) {
  return PostWithApiKey("/users/create", Json::Object({{"name", StringExtension::ConvertJsonString(userName, "")}}));
}
inline ServerCall ChangeUserName(const std::string& userName) {
  return PostWithJWT("/users/name/update", Json::Object({{"value", StringExtension::ConvertJsonString(userName, "")}}));
}
inline ServerCall UpdateFavoriteNya(int id, int evolutionCount, int costumeNumber, bool isBackground) {
  return PostWithJWT("/users/ci/update", Json::Object({{"ci", id}, {"ce", evolutionCount}, {"cosi", costumeNumber}}),
                     isBackground);
}
ServerCall UserUpdate(int level, const NumeralEx& combat, int stageId, bool isBackGround);
// The whole list of ids goes out in one call under "data", next to the gacha's own id.
inline ServerCall SaveGachaResult(const std::string& gachaId, const std::vector<std::string>& idList,
                                  bool isBackground) {
  return PostWithJWT("/users/gacha", Json::Object({{"gid", gachaId}, {"data", ToJson(idList)}}), isBackground);
}

inline ServerCall GetMessageList() { return PostWithJWT("/users/messages/list"); }
inline ServerCall ReceiveMessage(const std::vector<std::string>& idList) {
  return PostWithJWT("/users/messages/receive", Json::Object({{"items", ToJson(idList)}}));
}

/// Fails like any other call, having sent nothing, if the save files cannot be packed.
ServerCall UploadSaveData(bool isBackGround);
inline ServerCall DownloadSaveData() { return PostWithJWT("/users/savedata/download"); }

inline ServerCall CreateTransferId() { return PostWithJWT("/users/migrations/create"); }
// Sends the transfer id alone, whereas the calls below also name the user.
inline ServerCall VerifyTransferId(const std::string& transferId) {
  return PostWithJWT("/users/migrations/verify", Json::Object({{"tid", transferId}}));
}
// This call, CompleteMigration and CancelMigration send the same pair of ids and differ only in
// their path, so a mistaken path would still make a well-formed request.
inline ServerCall MigrateData(const std::string& userId, const std::string& transferId) {
  return PostWithApiKey("/users/migrations/transfer", Json::Object({{"id", userId}, {"tid", transferId}}));
}
inline ServerCall CompleteMigration(const std::string& userId, const std::string& transferId) {
  return PostWithApiKey("/users/migrations/complete", Json::Object({{"id", userId}, {"tid", transferId}}));
}
inline ServerCall CancelMigration(const std::string& userId, const std::string& transferId) {
  return PostWithApiKey("/users/migrations/cancel", Json::Object({{"id", userId}, {"tid", transferId}}));
}

}  // namespace Vessil::Network::Api::UserApi
