#include "server/base/Texts.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

namespace Server::Texts {

std::string_view Page(std::string_view name, std::string_view language) {
  const std::string_view page = File(fmt::format("{}/{}.html", language, name));
  return page.empty() && language != "en" ? Page(name) : page;
}

std::string Line(const std::string& key, std::string_view language) {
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
