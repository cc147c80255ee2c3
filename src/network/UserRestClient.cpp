/*
 * Connects the account, mailbox and cloud save endpoints to typed callbacks. Calls whose reply
 * matters pass a reader that turns the payload into a value; the others only report that they
 * completed. Two readers do more than pick out a member: one refuses incomplete credentials, the
 * other tidies the save's etag. The migration calls keep no state here, so the caller has to carry
 * the user id and transfer id from step to step.
 */
#include "network/UserRestClient.h"

#include "network/api/UserApi.h"
#include "network/request/Delivery.h"

namespace Vessil::Network::UserRestClient {
namespace {

// Throws if the id or the password is empty, so `completed` never receives an account that could
// not log in later.
UserCreateData ReadCredentials(const Json& payload) {
  auto account = FromJson<UserCreateData>(payload);
  if (account.Id.empty() || account.Password.empty()) throw JsonError("The new account has no id or no password");
  return account;
}

SaveData ReadSaveData(const Json& payload) {
  std::string etag = payload.At("etag").AsString();
  // HTTP etags come wrapped in double quotes, and these two steps strip them from both ends: "abc"
  // with its quotes becomes plain abc. The end goes first. If the text holds nothing but quotes,
  // the search finds no position, adding 1 wraps that to 0, and the whole string is erased.
  etag.erase(etag.find_last_not_of('"') + 1);
  // Without a leading quote the position is 0 and nothing is erased; on a string that is already
  // empty this does nothing either.
  etag.erase(0, etag.find_first_not_of('"'));
  // A null save becomes an empty string, so the receiver has to take empty text as no save.
  return {FromJson<std::optional<std::string>>(payload.At("savedata")).value_or(""), etag};
}

}  // namespace

void CreateUser(const std::string& userName, Action<const UserCreateData&> completed, Action<int> onError) {
  Subscribe(Api::UserApi::CreateUser(userName), ReadCredentials, completed, {onError});
}

void ChangeUserName(const std::string& userName, Action<> completed, Action<int> onError) {
  Subscribe(Api::UserApi::ChangeUserName(userName), completed, {onError});
}

void UpdateFavoriteNya(int id, int evolutionCount, Action<> completed, Action<int> onError, bool isBackground) {
  Subscribe(Api::UserApi::UpdateFavoriteNya(id, evolutionCount, 0, isBackground), completed, {onError});
}

void UserUpdate(int level, const NumeralEx& combat, int stageId, Action<> completed, Action<int> onError,
                bool isBackGround) {
  Subscribe(Api::UserApi::UserUpdate(level, combat, stageId, isBackGround), completed, {onError});
}

void SaveGachaResult(const std::string& gachaId, const std::vector<std::string>& idList, Action<> completed,
                     Action<int> onError, bool isBackground) {
  Subscribe(Api::UserApi::SaveGachaResult(gachaId, idList, isBackground), completed, {onError});
}

void GetMessageList(Action<const std::vector<MessageData>&> completed, Action<int> onError) {
  // The messages sit under "mbox" in the payload, not at its top level.
  Subscribe(Api::UserApi::GetMessageList(), MemberIn<std::vector<MessageData>>("mbox"), completed, {onError});
}

void ReceiveMessage(const std::vector<std::string>& idList, Action<> completed, Action<int> onError) {
  Subscribe(Api::UserApi::ReceiveMessage(idList), completed, {onError});
}

void UploadSaveData(Action<> completed, Action<int> onError, bool isBackGround) {
  Subscribe(Api::UserApi::UploadSaveData(isBackGround), completed, {onError});
}

void DownloadSaveData(Action<const SaveData&> completed, Action<int> onError) {
  Subscribe(Api::UserApi::DownloadSaveData(), ReadSaveData, completed, {onError});
}

void CreateTransferId(Action<const std::string&> completed, Action<int> onError) {
  Subscribe(Api::UserApi::CreateTransferId(), MemberIn<std::string>("tid"), completed, {onError});
}

void VerifyTransferId(const std::string& transferId, Action<> completed, Action<int> onError) {
  Subscribe(Api::UserApi::VerifyTransferId(transferId), completed, {onError});
}

// Hands over the password found under "passwd". It neither stores it nor logs in, so the caller
// has to do both before downloading the save.
void MigrateData(const std::string& userId, const std::string& transferId, Action<const std::string&> completed,
                 Action<int> onError) {
  Subscribe(Api::UserApi::MigrateData(userId, transferId), MemberIn<std::string>("passwd"), completed, {onError});
}

// Takes the same pair of ids as `MigrateData`, so keep both until this call has succeeded.
void CompleteMigration(const std::string& userId, const std::string& transferId, Action<> completed,
                       Action<int> onError) {
  Subscribe(Api::UserApi::CompleteMigration(userId, transferId), completed, {onError});
}

void CancelMigration(const std::string& userId, const std::string& transferId, Action<> completed,
                     Action<int> onError) {
  Subscribe(Api::UserApi::CancelMigration(userId, transferId), completed, {onError});
}

}  // namespace Vessil::Network::UserRestClient
