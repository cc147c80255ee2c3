#include "server/base/Schema.h"

#include "server/base/Database.h"

namespace Server {

// All that belongs to a user cascades from `users`, so deleting that one row deletes the account.
// Passwords are stored salted and hashed; tokens, codes and transfer numbers as their SHA-256.
// Players have these tables, and IF NOT EXISTS leaves theirs as they are. So a new column would be missing there, and
// whatever asks for it would fail: give a new value a table of its own.
void CreateSchema(Database& database) {
  // The script begins its own transaction, so it must not be called inside another: SQLite refuses
  // a nested BEGIN. `deletions` has no reference to `users`, so its rows outlive the account. A
  // deleted guest becomes null in `invitations`, and UNIQUE lets any number of nulls stand side by
  // side. AUTOINCREMENT keeps the id of a deleted letter from being given out again. The last
  // INSERT copies just the statements that `schema_copy` lacks, so running it twice adds nothing;
  // a table created after it would stay uncopied until the next run.
  database.RunScript(R"(
    BEGIN IMMEDIATE;

    CREATE TABLE IF NOT EXISTS users (
      id TEXT PRIMARY KEY, password TEXT NOT NULL, name TEXT NOT NULL,
      comrade INT DEFAULT 0, evolution INT DEFAULT 0, costume INT DEFAULT 0,
      language TEXT, level INT DEFAULT 1, combat TEXT, stage INT,
      login_count INT DEFAULT 0, last_login INT DEFAULT 0, week_first_day INT DEFAULT 0);
    CREATE TABLE IF NOT EXISTS login_days (
      user TEXT REFERENCES users ON DELETE CASCADE, day INT, PRIMARY KEY (user, day));
    CREATE TABLE IF NOT EXISTS sessions (
      token TEXT PRIMARY KEY, user TEXT REFERENCES users ON DELETE CASCADE, api TEXT, expires INT,
      transfer TEXT);  -- Set when the login used the new password of that unfinished transfer.
    CREATE TABLE IF NOT EXISTS deletions (user TEXT PRIMARY KEY, started INT, polls INT DEFAULT 0);

    CREATE TABLE IF NOT EXISTS saves (
      user TEXT REFERENCES users ON DELETE CASCADE, time INT, data TEXT, md5 TEXT);
    CREATE INDEX IF NOT EXISTS saves_by_user ON saves (user);
    CREATE TABLE IF NOT EXISTS transfers (
      number TEXT PRIMARY KEY, user TEXT REFERENCES users ON DELETE CASCADE, state TEXT, password TEXT);
    CREATE TABLE IF NOT EXISTS developer_slots (id INT PRIMARY KEY, time INT, title TEXT, data TEXT, md5 TEXT);

    CREATE TABLE IF NOT EXISTS letters (
      id INTEGER PRIMARY KEY AUTOINCREMENT, user TEXT REFERENCES users ON DELETE CASCADE,
      time INT, title TEXT, body TEXT, item INT, quantity INT);
    CREATE TABLE IF NOT EXISTS summons (user TEXT REFERENCES users ON DELETE CASCADE, time INT, gacha TEXT, drawn TEXT);
    CREATE INDEX IF NOT EXISTS summons_by_user ON summons (user);
    CREATE TABLE IF NOT EXISTS invitations (  -- Outlives the guest: the host has been paid for it.
      guest TEXT UNIQUE REFERENCES users ON DELETE SET NULL, host TEXT REFERENCES users ON DELETE CASCADE);

    CREATE TABLE IF NOT EXISTS sign_in_secrets (
      secret TEXT PRIMARY KEY, kind TEXT, identity TEXT, provider TEXT, expires INT);
    CREATE TABLE IF NOT EXISTS account_links (
      identity TEXT PRIMARY KEY, provider TEXT, user TEXT REFERENCES users ON DELETE CASCADE, UNIQUE (user, provider));

    CREATE TABLE IF NOT EXISTS ranking_players (
      user TEXT PRIMARY KEY REFERENCES users ON DELETE CASCADE, league INT, class INT);
    CREATE TABLE IF NOT EXISTS ranking_entries (
      league INT, user TEXT REFERENCES users ON DELETE CASCADE, class INT,
      name TEXT, level INT, combat TEXT, mantissa INT, exponent INT, PRIMARY KEY (league, user));

    CREATE TABLE IF NOT EXISTS cooperation_users (
      user TEXT PRIMARY KEY REFERENCES users ON DELETE CASCADE, password TEXT, name TEXT);
    CREATE TABLE IF NOT EXISTS partner_links (
      user TEXT REFERENCES users ON DELETE CASCADE, title INT, app INT, partner TEXT,
      linked INT,  -- When the link begins; 0 while the partner awaits the player's answer.
      PRIMARY KEY (user, title));
    CREATE TABLE IF NOT EXISTS partner_rewards (
      user TEXT REFERENCES users ON DELETE CASCADE, title INT, mission INT, deadline INT, received INT,
      PRIMARY KEY (user, title, mission));
    CREATE TABLE IF NOT EXISTS achievements (
      user TEXT REFERENCES users ON DELETE CASCADE, mission INT, kind INT, deadline INT, cleared INT,
      PRIMARY KEY (user, mission));

    -- Keep this last. A flipped bit can rename a column and leave the file sound, and only a copy shows that.
    CREATE TABLE IF NOT EXISTS schema_copy (sql TEXT);
    INSERT INTO schema_copy SELECT sql FROM sqlite_schema EXCEPT SELECT sql FROM schema_copy;

    COMMIT;
  )");
}

}  // namespace Server
