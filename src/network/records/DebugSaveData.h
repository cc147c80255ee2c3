#pragma once

#include <cstdint>
#include <string>

#include "core/Namespaces.h"

namespace Vessil::Data::Network {

/// One slot of the developer save service.
struct DebugSaveData {
  int Id = 0;
  std::string Date;
  std::string MD5;
  std::string Title;

  void Fields(auto& field) {
    field("id", Id);
    field("cdate", Date);
    field("md5", MD5);
    field("title", Title);
  }
};

/// One of the server's backups of a user's save.
struct DebugBackUpData {
  std::string KeyName;  ///< "yyMMddHHmmss.bin".
  std::string MD5;
  std::string SaveData;

  // Worked out from the key by whoever lists backups.
  std::int64_t SortKey = 0;
  std::string Date;

  void Fields(auto& field) {
    field("Key", KeyName);
    field("md5", MD5);
    field("savedata", SaveData);
  }
};

}  // namespace Vessil::Data::Network
