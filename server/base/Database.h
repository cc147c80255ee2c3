#pragma once

#include <cstdint>
#include <filesystem>
#include <initializer_list>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace Server {

using Value = std::variant<int64_t, std::string>;

/// One row of a query's result. NULL reads as 0 or the empty text.
struct Row {
  std::vector<Value> columns;

  int64_t Number(size_t column) const;
  std::string Text(size_t column) const;
};

/// A SQLite connection. Statements are literals and every value is a bound parameter, so nothing a client sends can
/// change what one does. Failures throw `std::runtime_error`.
class Database {
 public:
  /// SQL that is known when the server is compiled.
  struct Sql {
    consteval Sql(const char* literal) : text(literal) {}
    const char* text;
  };
  using Values = std::initializer_list<Value>;
  /// The disk is full, or refuses to be written to.
  struct Unwritable : std::runtime_error {
    using std::runtime_error::runtime_error;
  };

  explicit Database(const std::filesystem::path& file);

  /// If the file is no sound database, renames it to `NAME.damaged-TAG`, so that the next to open it starts afresh.
  /// Other failures, such as a full disk, are thrown and move nothing.
  static void SetAsideIfDamaged(const std::filesystem::path& file, const std::string& tag);

  std::vector<Row> All(Sql sql, Values values = {});
  std::optional<Row> First(Sql sql, Values values = {});
  /// Returns how many rows changed.
  int Run(Sql sql, Values values = {});
  /// Runs several statements that take no values.
  void RunScript(Sql sql);
  /// Ends the open transaction, if there is one, keeping nothing of it.
  void RollBack() noexcept;

 private:
  void Check(int result) const;

  std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;
};

}  // namespace Server
