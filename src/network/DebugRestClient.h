#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "network/records/DebugSaveData.h"

/// The developer save service. Each call answers exactly once: after a failure, with nothing or false, when the dialog
/// that reports it has been closed.
namespace Vessil::Network::DebugRestClient {

void UpdateDataList(int index, Action<const std::optional<std::vector<DebugSaveData>>&> onComplete);
void DownloadData(int id, Action<const std::optional<std::string>&> onComplete);
/// Puts the current save files in slot `id`.
void UploadData(int id, const std::string& title, Action<bool> completed);
void DeleteData(int id, Action<bool> completed);

void SearchBackUpData(const std::string& id, bool isDevelop,
                      Action<const std::optional<std::vector<DebugBackUpData>>&> onComplete);
void DownloadBackUpData(const std::string& id, const std::string& key, bool isDevelop,
                        Action<const std::optional<DebugBackUpData>&> completed);

constexpr const char* GetEnvironmentName(bool isDevelop) { return isDevelop ? "dev" : "prod"; }

}  // namespace Vessil::Network::DebugRestClient
