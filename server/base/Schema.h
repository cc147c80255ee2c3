#pragma once

namespace Server {

class Database;

/// Creates the tables that the database lacks.
void CreateSchema(Database& database);

}  // namespace Server
