#pragma once

namespace Server {

/// The "errCode" of a refusal; its first three digits are the HTTP status. A handler refuses by throwing one, which
/// also undoes whatever it wrote. The game words most of them, as ErrorMessageList/ErrorMessageList_<code>.
enum class Error {
  Malformed = 40001,
  TooLarge = 40002,
  DamagedSave = 40003,
  SignInCodeSpent = 40004,
  AlreadyLinked = 40005,
  LeagueOver = 40006,
  PartnerLinkChanged = 40007,
  RewardUnavailable = 40008,
  SessionExpired = 40101,
  WrongPassword = 40102,
  SignInExpired = 40103,
  WrongKey = 40300,
  NoSuchPath = 40400,
  NoSuchUser = 40401,
  NoCloudSave = 40402,
  WrongTransferNumber = 40403,
  NotLinked = 40404,
  AlreadyTransferred = 40406,  ///< The game wipes its saves on it: only once the account has moved or been deleted.
  Internal = 50000,
  Unwritable = 50700,
};

inline void Require(bool condition, Error otherwise) {
  if (!condition) throw otherwise;
}

}  // namespace Server
