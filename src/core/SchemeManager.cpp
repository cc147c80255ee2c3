#include "core/SchemeManager.h"

#include <algorithm>
#include <cctype>
#include <charconv>

#include "engine/base/Log.h"

namespace Vessil {
namespace {

/// Removes the text up to the first of `separators`, and that separator, and answers the text.
std::string_view TakeUntil(std::string_view& text, std::string_view separators) {
  const std::string_view taken = text.substr(0, text.find_first_of(separators));
  text.remove_prefix(std::min(text.size(), taken.size() + 1));
  return taken;
}

bool IsScheme(std::string_view text) {
  const auto isSchemeLetter = [](unsigned char c) { return std::isalnum(c) || c == '+' || c == '-' || c == '.'; };
  return !text.empty() && std::isalpha(static_cast<unsigned char>(text[0])) &&
         std::ranges::all_of(text, isSchemeLetter);
}

/// Decodes percent escapes, except those of characters that give a link its structure.
std::string SafeUnescape(std::string_view text) {
  constexpr std::string_view Reserved = ";/?:@&=+$,#[]!'()*%\\";
  std::string decoded;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned char code = 0;
    const bool isEscape = text[i] == '%' && i + 2 < text.size() &&
                          std::from_chars(&text[i + 1], &text[i + 2] + 1, code, 16).ptr == &text[i + 2] + 1;
    if (isEscape && code >= ' ' && Reserved.find(static_cast<char>(code)) == Reserved.npos) {
      decoded += static_cast<char>(code);
      i += 2;
    } else {
      decoded += text[i];
    }
  }
  return decoded;
}

}  // namespace

void SchemeManager::OnDeepLinkActivated(std::string_view url) {
  if (url.find(':') == url.npos || !IsScheme(TakeUntil(url, ":"))) return;
  std::string_view query = TakeUntil(url, "#");
  std::string_view location = TakeUntil(query, "?");
  std::string hostName;
  if (location.starts_with("//")) {
    location.remove_prefix(2);
    for (const unsigned char c : TakeUntil(location, "/:")) hostName += static_cast<char>(std::tolower(c));
  }
  host = GetHost(hostName);

  QueryMap parsed;
  std::string keys;
  while (!query.empty()) {
    std::string_view pair = TakeUntil(query, "&");
    if (std::ranges::count(pair, '=') != 1) continue;
    const std::string key = SafeUnescape(TakeUntil(pair, "="));
    if (!parsed.emplace(key, SafeUnescape(pair)).second) return;
    keys += " [" + key + "]";
  }
  // The values stay out of the log: one of them is the sign-in code.
  Log::Info("DeepLink: Host:" + hostName + keys);
  queries = parsed;
  OnDeepLinkEvent.Raise(host, parsed);
}

}  // namespace Vessil
