#pragma once

#include <string>

#include "network/records/AccountData.h"

/// What a new account writes to the save files, in an order that may be cut short at any point and taken up again at
/// the next start. A failed write throws `FileError`.
namespace Vessil::NewPlayerSave {

/// What every player is called until the provisional name is set.
inline constexpr const char* DefaultUserName = "Zumbrel";

/// Makes the account this device's. If the files are what is left of another, they are copied aside first.
void StoreAccount(const UserCreateData& account);
/// Marks the files as the player's, and gives a starting weapon and armour to whoever has none.
void EnsureStartingState();
/// The default name and five digits, always the same for one id.
std::string ProvisionalName(const std::string& userId);

}  // namespace Vessil::NewPlayerSave
