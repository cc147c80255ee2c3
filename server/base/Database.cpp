/*
 * Wraps a SQLite connection. Every query goes through All, which prepares, binds, steps and copies
 * out the rows; First and Run build on it. Check turns SQLite's result codes into exceptions, and
 * the kind it throws decides whether SetAsideIfDamaged moves a file away or lets the failure pass
 * to its caller.
 */
#include "server/base/Database.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

#include <stdexcept>

namespace Server {
namespace {

constexpr int BusyTimeoutMilliseconds = 5000;

/// The fault lies in the file's contents.
struct Damaged : std::runtime_error {
  using std::runtime_error::runtime_error;
};

bool IsSound(const std::filesystem::path& file) {
  try {
    Database database(file);
    if (database.First("PRAGMA integrity_check(1)").value().Text(0) != "ok") return false;
    // A file without schema_copy passes on the integrity check alone. Otherwise a schema statement
    // that the copy lacks counts as damage.
    return !database.First("SELECT 1 FROM sqlite_schema WHERE name = 'schema_copy'") ||
           !database.First("SELECT sql FROM sqlite_schema EXCEPT SELECT sql FROM schema_copy");
  } catch (const Damaged&) {
    return false;
  }
}

Row ReadRow(sqlite3_stmt* statement) {
  Row row;
  for (int column = 0; column < sqlite3_column_count(statement); ++column) {
    if (sqlite3_column_type(statement, column) == SQLITE_TEXT) {
      // Copied at once, because SQLite's pointer holds only until the next step.
      const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
      row.columns.emplace_back(std::string(text, sqlite3_column_bytes(statement, column)));
    } else {
      row.columns.emplace_back(static_cast<int64_t>(sqlite3_column_int64(statement, column)));
    }
  }
  return row;
}

/// Cloud saves hold passwords. SQLite gives its journals the mode of this file.
void KeepToOwner(const std::filesystem::path& file) {
  constexpr mode_t OwnerOnly = S_IRUSR | S_IWUSR;
  // O_EXCL makes this fail for a file that exists, which then only has its mode changed. A new
  // file has the narrow mode from its first moment.
  const int created = open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, OwnerOnly);
  created >= 0 ? close(created) : chmod(file.c_str(), OwnerOnly);
}

}  // namespace

int64_t Row::Number(size_t column) const { return std::get<int64_t>(columns.at(column)); }

// Any number reads as empty text, not just NULL: for SELECT 1, Text(0) is "".
std::string Row::Text(size_t column) const {
  const auto* text = std::get_if<std::string>(&columns.at(column));
  return text ? *text : std::string();
}

Database::Database(const std::filesystem::path& file) : connection(nullptr, sqlite3_close) {
  if (file != ":memory:") KeepToOwner(file);
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.c_str(), &opened);
  // Owned before the check, because SQLite usually gives a handle even when opening fails: it must
  // be closed, and the error message is read from it.
  connection.reset(opened);
  Check(result);
  sqlite3_busy_timeout(opened, BusyTimeoutMilliseconds);
  RunScript("PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON; PRAGMA secure_delete = ON");
}

void Database::SetAsideIfDamaged(const std::filesystem::path& file, const std::string& tag) {
  if (!std::filesystem::exists(file) || IsSound(file)) return;
  // The log first: it must not be left to be applied to a new database.
  for (const char* part : {"-wal", "-shm", ""}) {
    // With tag T, a.db-wal becomes a.db.damaged-T-wal, the name under which SQLite looks for the
    // log of a.db.damaged-T.
    const std::string from = file.string() + part;
    if (std::filesystem::exists(from)) std::filesystem::rename(from, file.string() + ".damaged-" + tag + part);
  }
}

std::vector<Row> Database::All(Sql sql, Values values) {
  sqlite3_stmt* prepared = nullptr;
  Check(sqlite3_prepare_v2(connection.get(), sql.text, -1, &prepared, nullptr));
  const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement(prepared, sqlite3_finalize);

  int index = 0;
  for (const Value& value : values) {
    const auto* text = std::get_if<std::string>(&value);
    // Parameters count from 1. SQLITE_STATIC makes no copy, which holds because the values outlive
    // the statement.
    Check(text ? sqlite3_bind_text64(prepared, ++index, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8)
               : sqlite3_bind_int64(prepared, ++index, std::get<int64_t>(value)));
  }

  std::vector<Row> rows;
  int result = SQLITE_OK;
  while ((result = sqlite3_step(prepared)) == SQLITE_ROW) rows.push_back(ReadRow(prepared));
  Check(result);
  return rows;
}

// Runs the statement to its end even though one row is kept, so a DELETE with RETURNING is carried
// out in full.
std::optional<Row> Database::First(Sql sql, Values values) {
  std::vector<Row> rows = All(sql, values);
  if (rows.empty()) return std::nullopt;
  return std::move(rows.front());
}

int Database::Run(Sql sql, Values values) {
  All(sql, values);
  return sqlite3_changes(connection.get());
}

void Database::RunScript(Sql sql) { Check(sqlite3_exec(connection.get(), sql.text, nullptr, nullptr, nullptr)); }

// Without an open transaction SQLite reports an error, which is ignored here.
void Database::RollBack() noexcept { sqlite3_exec(connection.get(), "ROLLBACK", nullptr, nullptr, nullptr); }

void Database::Check(int result) const {
  if (result == SQLITE_OK || result == SQLITE_DONE) return;
  const std::string message = std::string("Database: ") + sqlite3_errmsg(connection.get());
  // The statements are fixed, so a plain error means a file whose header or schema is not as it was written.
  if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR) throw Damaged(message);
  for (const int failure : {SQLITE_FULL, SQLITE_IOERR, SQLITE_READONLY, SQLITE_CANTOPEN}) {
    if (result == failure) throw Unwritable(message);
  }
  throw std::runtime_error(message);
}

}  // namespace Server
