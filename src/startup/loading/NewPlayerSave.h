#pragma once

#include <string>

#include "network/records/AccountData.h"

/// What a new account writes to the save files, in an order that may be cut short at any point and taken up again at
/// the next start. A failed write throws `FileError`.
namespace Vessil::NewPlayerSave {

/// What every player is called until the provisional name is set.
inline constexpr const char* DefaultUserName = "Zumbrel";
/// Holds a folder of save files for each player whom a new account has displaced, named after the Unix time.
inline constexpr const char* SetAsideFolder = "saves-set-aside";

/// Makes the account this device's. If the files are what is left of another, they are copied aside first.
void StoreAccount(const UserCreateData& account);
/// Gives the starting weapon and armour and marks the files as the player's, unless they already bear the mark.
void EnsureStartingState();
/// The default name and five digits, always the same for one id.
std::string ProvisionalName(const std::string& userId);

}  // namespace Vessil::NewPlayerSave
