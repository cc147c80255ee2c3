#pragma once

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/templates/XmlElement.h"

namespace Engine {

/// Every layout file, parsed, and the names that they declare: templates, defined elements, styles and shared
/// elements. Lookups answer null for an unknown name.
class TemplateLibrary {
 public:
  /// `key` is the file's path below the layouts folder, without its extension.
  void Add(const std::string& key, std::string_view text);

  /// By key, or by file name alone. Throws `ContentError` if several files have that name.
  const XmlElement* FindTemplate(std::string_view name) const;
  /// What an element of this name stands for: a library's `<Define>`, else a template.
  const XmlElement* FindDefinition(std::string_view name) const;
  /// A library element such as `<Style name="heading">`.
  const XmlElement* FindShared(std::string_view kind, std::string_view name) const;

  std::vector<std::string> TemplateKeys() const;

 private:
  std::deque<XmlElement> files;
  std::map<std::string, const XmlElement*, std::less<>> templates, shared;
  std::multimap<std::string, const XmlElement*, std::less<>> templatesByFileName;
};

}  // namespace Engine
