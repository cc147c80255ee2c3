/*
 * Keeps each player's cloud save and hands it back. An upload is checked against its MD5 before
 * any row is touched, then takes the place of the save from the same hour; a download returns the
 * row with the highest rowid.
 */
#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Calendar.h"
#include "server/base/Router.h"
#include "server/base/Secrets.h"

namespace Server {
namespace {

constexpr int64_t SavesKept = 24;

/// A user's newest row is the cloud save. The older ones, the last of each hour, are its backups.
void Upload(Call& call) {
  const std::string data = call.body.Text("savedata", Fields::AnyLength);
  const std::string md5 = call.body.Text("md5");
  Require(!data.empty() && Secrets::Md5(data) == md5, Error::DamagedSave);
  // Whole division numbers the hours: times 7300 and 10700 both give 2, so the later upload
  // replaces the earlier.
  call.db.Run("DELETE FROM saves WHERE user = ?1 AND time / ?2 = ?3 / ?2", {call.user, Calendar::Hour, call.now});
  call.db.Run("INSERT INTO saves VALUES (?, ?, ?, ?)", {call.user, call.now, data, md5});
  // SQLite takes OFFSET only after a LIMIT, and -1 sets none: the 24 newest rows are skipped and
  // the rest go.
  call.db.Run(
      "DELETE FROM saves WHERE rowid IN (SELECT rowid FROM saves WHERE user = ? ORDER BY rowid DESC LIMIT -1 OFFSET ?)",
      {call.user, SavesKept});
}

Json Download(Call& call) {
  const auto save =
      call.db.First("SELECT data, md5 FROM saves WHERE user = ? ORDER BY rowid DESC LIMIT 1", {call.user});
  Require(save.has_value(), Error::NoCloudSave);
  return {{"savedata", save->Text(0)}, {"etag", '"' + save->Text(1) + '"'}};
}

}  // namespace

void ServeSaves(Router& router) {
  router.Api("POST /prod/users/savedata/upload", Access::GameSession, Upload);
  router.Api("POST /prod/users/savedata/download", Access::GameSession, Download);
}

}  // namespace Server
