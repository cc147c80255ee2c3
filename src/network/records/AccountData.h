#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/data/Record.h"

namespace Vessil::Data::Network {

/// What the game API's login takes.
struct LoginInfo {
  std::string Id;
  std::string PassWord;

  void Fields(auto& field) {
    field("id", Id);
    field("passwd", PassWord);
  }
};

/// A new account's credentials.
struct UserCreateData {
  std::string Id;
  std::string Password;

  void Fields(auto& field) {
    field("id", Id, Required{});
    field("passwd", Password, Required{});
  }
};

/// The cloud save and its digest.
struct SaveData {
  std::string Data;
  std::string MD5;

  void Fields(auto& field) {
    field("saveData", Data);
    field("etag", MD5);
  }
};

/// How the deletion of an account stands. `Error` means that the question itself failed.
enum class DeletingStatus { Running, Succeeded, Failed, TimedOut, Aborted, Unknown, Error };

}  // namespace Vessil::Data::Network
