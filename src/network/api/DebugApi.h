/*
 * Builds the developer save service's requests and returns the plain HttpResponse task, not the
 * ServerCall that the player-facing endpoints return.
 */
#pragma once

#include <string>

#include "network/request/Senders.h"

/// The endpoints behind `DebugRestClient`.
namespace Vessil::Network::Api::DebugApi {

inline Task<HttpResponse> UpdateDataList(int index) {
  return SendRequestDebug("/sd/list", Json::Object({{"startIdx", index}}));
}
inline Task<HttpResponse> DownloadData(int id) { return SendRequestDebug("/sd/download", Json::Object({{"id", id}})); }
// The slot number goes out as "no" here but as "id" in DownloadData. The digest is sent as given:
// nothing here checks it against saveData.
inline Task<HttpResponse> UploadData(int id, const std::string& title, const std::string& saveData,
                                     const std::string& md5) {
  return SendRequestDebug("/sd/upload",
                          Json::Object({{"no", id}, {"title", title}, {"savedata", saveData}, {"md5", md5}}));
}
inline Task<HttpResponse> SearchBackUpData(const std::string& id, const std::string& env) {
  return SendRequestDebug("/bk/list", Json::Object({{"id", id}, {"env", env}}));
}
// The backup's key travels as "sid", beside the same id and env that SearchBackUpData sends.
inline Task<HttpResponse> DownloadBackUpData(const std::string& id, const std::string& key, const std::string& env) {
  return SendRequestDebug("/bk/download", Json::Object({{"id", id}, {"sid", key}, {"env", env}}));
}

}  // namespace Vessil::Network::Api::DebugApi
