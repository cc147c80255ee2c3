/*
 * Reduces HTML to a flat list of blocks and resolves the links found in it. Parse lets Gumbo build
 * the tree, then PageReader walks it in document order, gathering text into runs and closing a
 * block wherever a block element begins or ends. Links are kept as written, so ResolveLink has to
 * be applied with the page's address before one is loaded.
 */
#include "platform/desktop/browser/Page.h"

#include <gumbo.h>

#include <memory>
#include <utility>

#include "engine/text/Format.h"

namespace com::tolvek {

namespace {

using Kind = Page::Block::Kind;

/// Deeper elements are left out, so that no page can exhaust the stack.
constexpr int MaxDepth = 100;

// Good for one Read, which moves the page out. `runs`, `kind` and `isSpaceDue` describe the block
// being gathered and are reset by EndBlock; `link` is the anchor the walk is inside.
class PageReader {
 public:
  Page Read(const GumboNode& root) {
    Visit(root, 0);
    EndBlock();
    return std::move(page);
  }

 private:
  void Visit(const GumboNode& node, int depth) {
    if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE) return AddText(node.v.text.text);
    if (node.type != GUMBO_NODE_ELEMENT || depth > MaxDepth) return;

    const GumboElement& element = node.v.element;
    if (gumbo_get_attribute(&element.attributes, "hidden")) return;
    const auto visitChildren = [&] {
      for (unsigned i = 0; i < element.children.length; ++i)
        Visit(*static_cast<const GumboNode*>(element.children.data[i]), depth + 1);
    };
    // The first EndBlock flushes text that stood before this element, and must precede setting
    // `kind`, which it resets to Paragraph.
    const auto visitBlock = [&](Kind blockKind, std::string_view lead = {}) {
      EndBlock();
      kind = blockKind;
      AddText(lead);
      visitChildren();
      EndBlock();
    };
    switch (element.tag) {
      case GUMBO_TAG_HEAD:
      case GUMBO_TAG_SCRIPT:
      case GUMBO_TAG_STYLE: return;
      case GUMBO_TAG_H1: return visitBlock(Kind::Title);
      case GUMBO_TAG_H2:
      case GUMBO_TAG_H3:
      case GUMBO_TAG_H4:
      case GUMBO_TAG_DT: return visitBlock(Kind::Heading);
      case GUMBO_TAG_P:
      case GUMBO_TAG_DIV:
      case GUMBO_TAG_DD:
      case GUMBO_TAG_TR: return visitBlock(Kind::Paragraph);
      case GUMBO_TAG_LI: return visitBlock(Kind::Paragraph, "• ");
      // Text after a line break starts a new block, which is a Paragraph even inside a heading.
      case GUMBO_TAG_BR: return EndBlock();
      case GUMBO_TAG_TD:
      // Keeps neighbouring cells apart: "a" and "b" read as "a b".
      case GUMBO_TAG_TH: AddText(" "); return visitChildren();
      case GUMBO_TAG_A:
        // An anchor without an address adds no link, and its text stays plain.
        if (const GumboAttribute* target = gumbo_get_attribute(&element.attributes, "href")) {
          link = static_cast<int>(page.links.size());
          page.links.emplace_back(target->value);
        }
        visitChildren();
        link = NoLink;
        return;
      default: return visitChildren();
    }
  }

  // Collapses white space across calls. A space is only noted, and written once another letter
  // follows, so "  a \n b " becomes "a b" with nothing at either end.
  void AddText(std::string_view text) {
    for (const char letter : text) {
      if (letter == ' ' || letter == '\n' || letter == '\t' || letter == '\r') {
        isSpaceDue = !runs.empty();
        continue;
      }
      const bool startsRun = runs.empty() || runs.back().link != link;
      // The space beside a link belongs to the plain text, where it is not underlined.
      if (isSpaceDue && link != NoLink && std::exchange(isSpaceDue, false)) runs.back().text += ' ';
      if (startsRun) runs.push_back({{}, link});
      if (std::exchange(isSpaceDue, false)) runs.back().text += ' ';
      // A page's own text must not turn into markup.
      runs.back().text += letter == '<' ? std::string_view("＜") : std::string_view(&letter, 1);
    }
  }

  void EndBlock() {
    // A paragraph that is one link becomes a Link block with bare text. A list item does not, as
    // its bullet is a plain run before the link.
    if (runs.size() == 1 && runs[0].link != NoLink && kind == Kind::Paragraph) {
      page.blocks.push_back({Kind::Link, runs[0].text, runs[0].link});
    } else if (!runs.empty()) {
      std::string text;
      for (const Run& run : runs) {
        text += run.link == NoLink
                    ? run.text
                    : Engine::Format("<link=\"{0}\"><color=#0077D9><u>{1}</u></color></link>", run.link, run.text);
      }
      page.blocks.push_back({kind, text});
    }
    runs.clear();
    kind = Kind::Paragraph;
    isSpaceDue = false;
  }

  static constexpr int NoLink = -1;
  struct Run {
    std::string text;
    int link;
  };

  Page page;
  std::vector<Run> runs;
  Kind kind = Kind::Paragraph;
  int link = NoLink;
  bool isSpaceDue = false;
};

}  // namespace

// The reader copies text and addresses into strings, so the tree can be freed on return.
Page Page::Parse(const std::string& html) {
  const auto destroy = [](GumboOutput* output) { gumbo_destroy_output(&kGumboDefaultOptions, output); };
  const std::unique_ptr<GumboOutput, decltype(destroy)> document(gumbo_parse(html.c_str()));
  return PageReader().Read(*document->root);
}

std::string ResolveLink(std::string_view base, std::string_view link) {
  // A colon before any slash, query or fragment marks a scheme: "message:hi" is returned
  // untouched, but "a/b:c" is relative.
  const auto firstMark = link.find_first_of(":/?#");
  const auto schemeEnd = base.find("://");
  if ((firstMark != link.npos && link[firstMark] == ':') || schemeEnd == base.npos) return std::string(link);

  const std::string page(base.substr(0, base.find_first_of("?#")));
  const std::string origin = page.substr(0, page.find('/', schemeEnd + 3));
  if (link.empty() || link[0] == '?' || link[0] == '#') return page + std::string(link);
  if (link.starts_with("//")) return page.substr(0, schemeEnd + 1).append(link);
  if (link.starts_with('/')) return origin + std::string(link);
  return (page == origin ? origin + "/" : page.substr(0, page.rfind('/') + 1)).append(link);
}

}  // namespace com::tolvek
