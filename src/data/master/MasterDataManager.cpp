/*
 * Registers a reader for each listed table file, then starts the batch. The readers fill one
 * shared PendingLoad, and the completion handler publishes its tables only if as many were read as
 * are listed.
 */
#include "data/master/MasterDataManager.h"

#include <fmt/format.h>

#include "core/define/MasterDataDefine.h"
#include "data/assets/ResourceManager.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"

namespace Vessil::Data {
namespace {

struct PendingLoad {
  MasterTables tables;
  size_t tablesRead = 0;

  void Read(MasterDataKind kind, std::string_view fileName, const TextAsset* file) {
    if (!file) return Log::Defect(fmt::format("master table {} is missing", fileName));
    try {
      tables.Read(kind, file->Text());
      ++tablesRead;
    } catch (const std::runtime_error& error) {
      // A bad file is logged and left uncounted, so the others are still read but the batch fails.
      Log::Defect(fmt::format("master table {}: {}", fileName, error.what()));
    }
  }
};

}  // namespace

void MasterDataManager::LoadMasterData(ResourceManager& resourceManager, Action<bool> callback) {
  using Define::MasterData::MasterDataList;
  // Shared by the callbacks, which may run after this function has returned.
  const auto load = std::make_shared<PendingLoad>();
  for (const auto& [kind, fileName] : MasterDataList) {
    resourceManager.RegisterMasterData(
        fileName, [load, kind, fileName](const TextAsset* file) { load->Read(kind, fileName, file); });
  }
  resourceManager.SetCompleteAll([this, load, callback = std::move(callback)] {
    const bool isSuccess = load->tablesRead == std::size(MasterDataList);
    if (isSuccess) {
      // A new object, so rows held through Tables() stay as they were.
      tables = std::make_shared<MasterTables>(std::move(load->tables));
      isLoadMasterData = true;
    }
    callback(isSuccess);
  });
  resourceManager.StartLoad();
}

}  // namespace Vessil::Data
