#pragma once

#include <array>
#include <string>
#include <string_view>

#include "server/base/Fields.h"

/// What the server has to say to players: the files of server/pages/, a folder for each language. Baking copies them to
/// `assets/Pages` beside the program's folder, where the game finds those that the system browser shows.
namespace Server::Texts {

/// As addresses and records name them.
inline constexpr std::array Languages{"en", "jp", "kr", "tw", "cn", "es", "fr", "pt", "de", "it", "vi", "th", "id"};

/// Empty when there is no such file. Never pass on a path that a client has sent.
std::string File(const std::string& path);

/// In English, if that language lacks it, or is none.
std::string Page(std::string_view name, std::string_view language = "en");
/// The entry of texts.json likewise, or else the key itself.
std::string Line(const std::string& key, std::string_view language);
/// An object with the line in every language.
Json InEveryLanguage(const std::string& key);

}  // namespace Server::Texts
