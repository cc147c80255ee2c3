#pragma once

#include <array>
#include <string_view>

#include "server/base/Fields.h"

/// What the server has to say to players. It lies in server/pages/, a folder for each language.
namespace Server::Texts {

/// As addresses and records name them.
inline constexpr std::array Languages{"en", "jp", "kr", "tw", "cn", "es", "fr", "pt", "de", "it", "vi", "th", "id"};

/// A file such as "en/help.html", compiled in by cmake/Server.cmake; empty when there is none.
std::string_view File(std::string_view path);

/// In English, if that language lacks it.
std::string_view Page(std::string_view name, std::string_view language = "en");
/// The entry of texts.json likewise, or else the key itself.
std::string Line(const std::string& key, std::string_view language);
/// An object with the line in every language.
Json InEveryLanguage(const std::string& key);

}  // namespace Server::Texts
