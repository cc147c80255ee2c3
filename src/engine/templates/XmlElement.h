#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// One element of a parsed XML file, which remembers where it was written.
struct XmlElement {
  struct Attribute {
    std::string name, value;
    int line = 0;
  };

  /// The file's root element. Throws `ContentError` if the text is malformed.
  static XmlElement Parse(std::string_view text, const std::string& file);

  /// The attribute's value, or null.
  const std::string* Find(std::string_view attribute) const;
  /// The attribute's value; fails without one.
  const std::string& Require(std::string_view attribute) const;
  /// Throws a `ContentError` that names this element's file and line.
  [[noreturn]] void Fail(const std::string& message) const;

  std::string name;
  std::vector<Attribute> attributes;
  std::vector<XmlElement> children;
  std::string file;
  int line = 0;
};

}  // namespace Engine
