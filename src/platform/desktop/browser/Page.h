#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace com::tolvek {

/// What the stand-in browser keeps of an HTML page: its headings, paragraphs and links, in order.
struct Page {
  struct Block {
    /// `Link` is a paragraph that holds nothing but one link.
    enum class Kind { Title, Heading, Paragraph, Link };

    Kind kind = Kind::Paragraph;
    std::string text;  ///< Rich text; each `<link>` id is an index into `links`.
    int link = 0;      ///< For a `Link`, whose text has no such tag.
  };

  static Page Parse(const std::string& html);

  std::vector<Block> blocks;
  std::vector<std::string> links;  ///< As written.
};

/// The address that `link` means on the page at `base`.
std::string ResolveLink(std::string_view base, std::string_view link);

}  // namespace com::tolvek
