#pragma once

#include <string>

#include "server/base/Router.h"

namespace Server {

/// A person as a sign-in provider knows them.
struct Identity {
  std::string name;
  std::string provider;
};

/// Returns the token of a new session of the game API or the cooperation API. `transfer` ties it to an unfinished
/// transfer, with which it ends if that is cancelled.
std::string OpenSession(Call& call, Access kind, const std::string& user, const std::string& transfer = {});
/// Whose session the request carries; refuses an unknown or expired one.
std::string SessionUser(Call& call, Access kind);
/// Whom an identity token stands for; refuses an unknown or expired one.
Identity SignedIn(Call& call, const std::string& token);

}  // namespace Server
