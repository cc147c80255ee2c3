/*
 * Parses layout files and indexes their elements by name. A file whose root is a Library gives
 * each child to the shared index, while a file with another root is a template itself, found by
 * its key or its file name. The indexes hold plain pointers into the deque of parsed files, which
 * stay valid because appending to a deque moves none of its elements.
 */
#include "engine/templates/TemplateLibrary.h"

#include <fmt/format.h>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

std::string SharedKey(std::string_view kind, std::string_view name) { return fmt::format("{} {}", kind, name); }

}  // namespace

void TemplateLibrary::Add(const std::string& key, std::string_view text) {
  const XmlElement& root = files.emplace_back(XmlElement::Parse(text, "layouts/" + key + ".xml"));
  if (root.name != "Library") {
    templates[key] = &root;
    // "Scenes/Title" is filed under "Title". Without a slash, npos + 1 wraps to 0 and the whole
    // key is the name.
    templatesByFileName.emplace(key.substr(key.rfind('/') + 1), &root);
    return;
  }
  for (const XmlElement& element : root.children) {
    const auto [entry, isNew] = shared.emplace(SharedKey(element.name, element.Require("name")), &element);
    // A failed emplace keeps the first element, so the message can tell where that one stands.
    if (!isNew)
      element.Fail(fmt::format("{} is already in {}:{}", entry->first, entry->second->file, entry->second->line));
  }
}

const XmlElement* TemplateLibrary::FindTemplate(std::string_view name) const {
  // An exact key wins before file names are compared, so it is never ambiguous.
  if (const auto found = templates.find(name); found != templates.end()) return found->second;
  const auto [first, last] = templatesByFileName.equal_range(name);
  if (first == last) return nullptr;
  if (const auto second = std::next(first); second != last) {
    throw ContentError(fmt::format("\"{}\" could be {} or {}", name, first->second->file, second->second->file));
  }
  return first->second;
}

const XmlElement* TemplateLibrary::FindDefinition(std::string_view name) const {
  const XmlElement* defined = FindShared("Define", name);
  return defined ? defined : FindTemplate(name);
}

const XmlElement* TemplateLibrary::FindShared(std::string_view kind, std::string_view name) const {
  const auto found = shared.find(SharedKey(kind, name));
  return found == shared.end() ? nullptr : found->second;
}

std::vector<std::string> TemplateLibrary::TemplateKeys() const {
  std::vector<std::string> keys;
  for (const auto& entry : templates) keys.push_back(entry.first);
  return keys;
}

}  // namespace Engine
