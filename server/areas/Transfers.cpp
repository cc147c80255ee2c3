#include <nlohmann/json.hpp>

#include "server/areas/Areas.h"
#include "server/base/Router.h"
#include "server/base/Secrets.h"

namespace Server {
namespace {

constexpr size_t NumberLength = 8;
// Read off one screen and typed on another: no 0 and O, no 1, I and L.
constexpr std::string_view NumberAlphabet = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";

/// A transfer is open, then cancelled, completed or overtaken by another; one that is unknown has no state. Any reply
/// may be lost, so any step may be repeated.
struct Transfer {
  std::string user;
  std::string key;
  std::string state;
  std::string password;  ///< Hashed; empty until a new device has asked for one.
};

Transfer Find(Call& call, const std::string& user) {
  std::string number = call.body.Text("tid");
  std::ranges::transform(number, number.begin(), [](unsigned char c) { return static_cast<char>(std::toupper(c)); });
  const std::string key = Secrets::Sha256(user + number);
  const auto row = call.db.First("SELECT state, password FROM transfers WHERE number = ? AND user = ?", {key, user});
  return row ? Transfer{user, key, row->Text(0), row->Text(1)} : Transfer{user, key};
}

Json Create(Call& call) { return {{"tid", IssueTransferNumber(call, call.user)}}; }

void Verify(Call& call) { Require(Find(call, call.user).state == "open", Error::WrongTransferNumber); }

Json TakeOver(Call& call) {
  const Transfer transfer = Find(call, call.body.Text("id"));
  Require(transfer.state == "open", Error::WrongTransferNumber);
  const std::string password = Secrets::NewPassword();
  call.db.Run("UPDATE transfers SET password = ? WHERE number = ?", {Secrets::HashPassword(password), transfer.key});
  call.db.Run("DELETE FROM sessions WHERE transfer = ?", {transfer.key});
  return {{"passwd", password}};
}

void Complete(Call& call) {
  const Transfer transfer = Find(call, call.body.Text("id"));
  if (transfer.state == "completed") return;
  Require(transfer.state == "open" && !transfer.password.empty(), Error::WrongTransferNumber);
  call.db.Run("UPDATE users SET password = ? WHERE id = ?", {transfer.password, transfer.user});
  call.db.Run("DELETE FROM sessions WHERE user = ? AND transfer != ?", {transfer.user, transfer.key});
  // A device locked behind another number must learn, too, that the account has left it.
  call.db.Run(
      "UPDATE transfers SET state = iif(number = ?, 'completed', 'overtaken'), password = NULL "
      "WHERE user = ? AND state = 'open'",
      {transfer.key, transfer.user});
}

/// Whether a game has seen the deletion through. One that never did may hold the only save.
bool IsDeleted(Call& call, const std::string& user) {
  return call.db.First("SELECT 1 FROM deletions WHERE user = ? AND polls > 1", {user}).has_value();
}

/// The game stays locked until this succeeds, so a number that has gone with its database counts as cancelled.
void Cancel(Call& call) {
  // The lock came from a shared server.
  if (call.options.isEmbedded) return;
  const Transfer transfer = Find(call, call.body.Text("id"));
  Require(transfer.state != "completed" && transfer.state != "overtaken" && !IsDeleted(call, transfer.user),
          Error::AlreadyTransferred);
  call.db.Run("UPDATE transfers SET state = 'cancelled', password = NULL WHERE number = ?", {transfer.key});
  call.db.Run("DELETE FROM sessions WHERE transfer = ?", {transfer.key});
}

}  // namespace

std::string IssueTransferNumber(Call& call, const std::string& user) {
  Require(call.db.First("SELECT 1 FROM saves WHERE user = ?", {user}).has_value(), Error::NoCloudSave);
  std::string number = Secrets::Draw(NumberLength, NumberAlphabet);
  call.db.Run("INSERT INTO transfers VALUES (?, ?, 'open', NULL)", {Secrets::Sha256(user + number), user});
  return number;
}

void ServeTransfers(Router& router) {
  router.Api("POST /prod/users/migrations/create", Access::GameSession, Create);
  router.Api("POST /prod/users/migrations/verify", Access::GameSession, Verify);
  router.Api("POST /prod/users/migrations/transfer", Access::GameKey, TakeOver);
  router.Api("POST /prod/users/migrations/complete", Access::GameKey, Complete);
  router.Api("POST /prod/users/migrations/cancel", Access::GameKey, Cancel);
}

}  // namespace Server
