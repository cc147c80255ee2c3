/*
 * Sends the player's progress and uploads the packed save. An upload packs the files, checks that
 * they belong together, and only then posts the archive with its digest. A failure before the post
 * is logged, and isBackGround decides whether the player notices it.
 */
#include "network/api/UserApi.h"

#include "core/localization/Localization.h"
#include "core/utility/Cryption.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"
#include "network/Api.h"

namespace Vessil::Network::Api::UserApi {

// The progress is dumped to text and sent as the string member "data", so the server has to parse
// it a second time.
ServerCall UserUpdate(int level, const NumeralEx& combat, int stageId, bool isBackGround) {
  const Json data = Json::Object({{"localize", EnumName(Localization::Language())},
                                  {"level", level},
                                  {"combat", combat.ToString()},
                                  {"stageId", stageId}});
  return SendRequestWithJWT(RequestType::Post, JwtType::GameJwt, "/users/update", Json::Object({{"data", data.Dump()}}),
                            isBackGround);
}

ServerCall UploadSaveData(bool isBackGround) {
  std::string blob;
  try {
    blob = DataStore::GenerateCompressSaveData();
    // Afterwards, when the files are read anew: it is what went into the archive that must be complete.
    if (!DataStore::CheckAuthenticationId()) throw SaveDataError("A save file is missing, or is another player's");
  } catch (const FileError& error) {
    // A file error in the foreground goes to NotSavedReturnTop and ends without a result, while
    // the handler below rethrows to the caller.
    Log::Error(error.what());
    if (!isBackGround) NotSavedReturnTop();
    co_return std::nullopt;
  } catch (const std::runtime_error& error) {
    Log::Error(error.what());
    if (!isBackGround) throw;
    co_return std::nullopt;
  }
  // The digest covers exactly the blob that is sent, so both must come from the same string.
  const Json body = Json::Object({{"savedata", blob}, {"md5", Cryption::GetMD5Hash(blob)}});
  co_return co_await PostWithJWT("/users/savedata/upload", body, isBackGround);
}

}  // namespace Vessil::Network::Api::UserApi
