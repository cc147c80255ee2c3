/*
 * Reads pages and lines from disk at each call, so only the folder is remembered, and falls back
 * to English where a language has none.
 */
#include "server/base/Texts.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

namespace Server::Texts {

std::string File(const std::string& path) {
  // Two levels up from the program: /x/bin/server gives /x.
  static const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
  std::ifstream file(folder / "assets/Pages" / path);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::string Page(std::string_view name, std::string_view language) {
  // Only a listed language becomes part of the page's path.
  if (std::ranges::find(Languages, language) == Languages.end()) return Page(name);
  std::string page = File(fmt::format("{}/{}.html", language, name));
  return page.empty() && language != "en" ? Page(name) : page;
}

std::string Line(const std::string& key, std::string_view language) {
  // A missing or broken file parses to a discarded value, which contains no key, so it falls back
  // just as a missing entry does.
  const Json lines = Json::parse(File(fmt::format("{}/texts.json", language)), nullptr, false);
  if (lines.contains(key)) return lines[key].get<std::string>();
  return language == "en" ? key : Line(key, "en");
}

Json InEveryLanguage(const std::string& key) {
  Json lines = Json::object();
  for (const char* language : Languages) lines[language] = Line(key, language);
  return lines;
}

}  // namespace Server::Texts
