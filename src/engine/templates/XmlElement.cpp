/*
 * Converts XML text into a tree of XmlElement values that own their strings and know their file
 * and line. Parse makes a short-lived Reader, which lets pugixml parse its private copy of the
 * text, then copies the document recursively. Malformed text, a second root, stray text and
 * repeated attributes all end in a ContentError with a line number. Nothing in the result points
 * into the Reader, so it may outlive it.
 */
#include "engine/templates/XmlElement.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

/// Parses in place, so that the address of any name tells its line.
class Reader {
 public:
  Reader(std::string_view text, const std::string& file) : buffer(text), file(file) {
    // These offsets are gathered from the untouched text, in rising order, as the binary search in
    // LineAt needs.
    for (std::size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + 1)) lineEnds.push_back(at);
  }

  XmlElement Read() {
    pugi::xml_document document;
    const auto result =
        document.load_buffer_inplace(buffer.data(), buffer.size(), pugi::parse_default, pugi::encoding_utf8);
    // A text without any root element also fails here, so the root used below exists.
    if (!result) throw ContentError(file, LineAt(result.offset), result.description());
    if (const pugi::xml_node second = document.document_element().next_sibling()) {
      throw ContentError(file, LineAt(second.offset_debug()), "a file has one root element");
    }
    return Convert(document.document_element());
  }

 private:
  int LineAt(std::ptrdiff_t offset) const {
    return 1 + static_cast<int>(std::ranges::lower_bound(lineEnds, offset) - lineEnds.begin());
  }

  XmlElement Convert(pugi::xml_node source) const {
    XmlElement element;
    element.name = source.name();
    element.file = file;
    element.line = LineAt(source.offset_debug());
    // The default parse options drop comments and blank text, so those do not end up here.
    if (source.type() != pugi::node_element) element.Fail("stray text; texts go in attributes");
    element.attributes.reserve(std::distance(source.attributes_begin(), source.attributes_end()));
    element.children.reserve(std::distance(source.begin(), source.end()));
    for (const pugi::xml_attribute attribute : source.attributes()) {
      // pugixml accepts repeated attributes, so they are caught here, by looking among those
      // already copied.
      if (element.Find(attribute.name())) element.Fail(fmt::format("\"{}\" is given twice", attribute.name()));
      // The name still lies in the buffer, so subtracting the buffer's start gives its offset.
      // This gives an attribute its own line when an element spans several.
      element.attributes.push_back({attribute.name(), attribute.value(), LineAt(attribute.name() - buffer.data())});
    }
    for (const pugi::xml_node child : source.children()) element.children.push_back(Convert(child));
    return element;
  }

  std::string buffer;
  const std::string& file;
  std::vector<std::ptrdiff_t> lineEnds;
};

}  // namespace

XmlElement XmlElement::Parse(std::string_view text, const std::string& file) { return Reader(text, file).Read(); }

const std::string* XmlElement::Find(std::string_view attribute) const {
  const auto found = std::ranges::find(attributes, attribute, &Attribute::name);
  return found == attributes.end() ? nullptr : &found->value;
}

const std::string& XmlElement::Require(std::string_view attribute) const {
  const std::string* value = Find(attribute);
  if (!value) Fail(fmt::format("<{}> needs \"{}\"", name, attribute));
  return *value;
}

void XmlElement::Fail(const std::string& message) const { throw ContentError(file, line, message); }

}  // namespace Engine
