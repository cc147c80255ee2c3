/*
 * Gives holders of the developer key numbered slots to list, fetch and overwrite, and a read-only
 * view of players' cloud saves as backups. Slots have a table of their own, while Backups reads
 * the saves table for both backup handlers. Those two are raw routes, because Found writes the
 * response body itself.
 */
#include <fmt/chrono.h>

#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Router.h"
#include "server/base/Secrets.h"

namespace Server {
namespace {

constexpr int64_t SlotsPerPage = 15;

Json ListSlots(Call& call) {
  const int64_t first = call.body.Number("startIdx");
  Json slots = Json::array();
  // BETWEEN includes both ends, hence the minus one: a start of 16 covers 16 to 30. Ids without a
  // slot are left out, so a page can hold fewer than 15.
  for (const Row& row :
       call.db.All("SELECT id, time, title, md5 FROM developer_slots WHERE id BETWEEN ? AND ? ORDER BY id",
                   {first, first + SlotsPerPage - 1})) {
    slots.push_back({{"id", row.Number(0)},
                     {"cdate", fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(row.Number(1)))},
                     {"title", row.Text(2)},
                     {"md5", row.Text(3)}});
  }
  return slots;
}

Json DownloadSlot(Call& call) {
  const auto slot = call.db.First("SELECT data FROM developer_slots WHERE id = ?", {call.body.Number("id")});
  Require(slot.has_value(), Error::NoCloudSave);
  return {{"savedata", slot->Text(0)}};
}

void UploadSlot(Call& call) {
  const std::string data = call.body.Text("savedata", Fields::AnyLength);
  // Checked before anything is written, so a damaged upload leaves the slot's earlier content in
  // place.
  Require(Secrets::Md5(data) == call.body.Text("md5"), Error::DamagedSave);
  call.db.Run("REPLACE INTO developer_slots VALUES (?, ?, ?, ?, ?)",
              {call.body.Number("no"), call.now, call.body.Text("title"), data, call.body.Text("md5")});
}

/// This server is the "prod" environment, and knows nothing of any other.
Json Backups(Call& call) {
  Json backups = Json::array();
  if (call.body.Text("env") != "prod") return backups;
  for (const Row& row : call.db.All("SELECT time, md5, data FROM saves WHERE user = ?", {call.body.Text("id")})) {
    // The key is the save's time in UTC, to the second; time 0 would give "700101000000.bin".
    // DownloadBackup finds a backup by this text, so both handlers must get it from here.
    backups.push_back({{"Key", fmt::format("{:%y%m%d%H%M%S}.bin", fmt::gmtime(row.Number(0)))},
                       {"md5", row.Text(1)},
                       {"savedata", row.Text(2)}});
  }
  return backups;
}

/// The backup tool tells "none found" from a failure by an "errCode" in a successful response.
Response Found(const Json& data) {
  // Both an empty array and null count as empty, which lets ListBackups and DownloadBackup report
  // "none found" alike.
  return {.body = (data.empty() ? Json{{"errCode", Error::NoCloudSave}} : Json{{"data", data}}).dump()};
}

Response ListBackups(Call& call) {
  Json backups = Backups(call);
  // The list keeps "Key", which the tool sends back as "sid" to download the save itself.
  for (Json& backup : backups) backup.erase("savedata");
  return Found(backups);
}

Response DownloadBackup(Call& call) {
  const std::string key = call.body.Text("sid");
  for (const Json& backup : Backups(call)) {
    if (backup["Key"] == key) return Found(backup);
  }
  return Found(nullptr);
}

}  // namespace

void ServeDeveloperSaves(Router& router) {
  router.Api("POST /debug/sd/list", Access::DeveloperKey, ListSlots);
  router.Api("POST /debug/sd/download", Access::DeveloperKey, DownloadSlot);
  router.Api("POST /debug/sd/upload", Access::DeveloperKey, UploadSlot);
  router.Raw("POST /debug/bk/list", Access::DeveloperKey, ListBackups);
  router.Raw("POST /debug/bk/download", Access::DeveloperKey, DownloadBackup);
}

}  // namespace Server
