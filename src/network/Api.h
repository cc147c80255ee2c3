#pragma once

#include <optional>
#include <string>

#include "core/Namespaces.h"

/// The game reaches its servers through the REST clients beside this file, and they all behave alike:
///
/// - A call ends in its success callback, in `onError` with a code, or in neither: when the request layer leads back to
///   the title, or a background call has met a failure that it may ignore.
/// - Without `onError`, an error opens `ErrorReturnTop`.
/// - A foreground call shows the loading dialog, offers a retry when the server does not answer, and logs in again
///   when the session has expired. A background call does none of that.
/// - A call belongs to the scene that made it. Its request is carried through whatever happens, but a reply that comes
///   after the scene has gone is dropped. A callback that captures something shorter-lived needs a `Guard`.
namespace Vessil::Network::Api {

/// Asks the player to check the network; a tap then leads back to the title.
void ReturnTop();
/// The same with `bodyText`, or if there is none, with the message for the code.
void ErrorReturnTop(const std::optional<std::string>& bodyText, const std::string& errorCodeStr);
inline void ErrorReturnTop(int errorCode) { ErrorReturnTop(std::nullopt, std::to_string(errorCode)); }
/// Says that the game could not be saved; a tap leads back to the title, which tries again.
void NotSavedReturnTop();

}  // namespace Vessil::Network::Api
