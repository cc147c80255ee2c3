/*
 * Checks how a page's HTML is cut into blocks of label text with numbered links, and how a link is
 * resolved against the address of the page it stands on.
 */
#include <gtest/gtest.h>

#include "platform/desktop/browser/Page.h"

namespace com::tolvek {
namespace {

TEST(Page, KeepsHeadingsParagraphsAndLinksAndNoMarkupOfThePages) {
  const Page page = Page::Parse(R"(<title>No</title><h1>Cats &amp; you</h1><script>no()</script>
    <p>One
       <b>two</b> &lt;link="9"> <a href="x">three</a> four<ul><li>Item</ul><p> <a href="y">Go on</a> )");
  ASSERT_EQ(page.blocks.size(), 4u);
  EXPECT_EQ(page.blocks[0].kind, Page::Block::Kind::Title);
  EXPECT_EQ(page.blocks[0].text, "Cats & you");
  // The escaped less-than sign comes out full-width, so the page's own link="9" cannot pass for
  // one of the tags Parse writes itself.
  EXPECT_EQ(page.blocks[1].text, R"(One two ＜link="9"> <link="0"><color=#0077D9><u>three</u></color></link> four)");
  EXPECT_EQ(page.blocks[2].text, "• Item");
  EXPECT_EQ(page.blocks[3].kind, Page::Block::Kind::Link);
  EXPECT_EQ(page.links.at(page.blocks[3].link), "y");
}

TEST(Page, ResolvesLinks) {
  // The base address below has slashes in its query, so the folder must be found before the
  // question mark: c.html lands in /help/, not in /x/.
  const std::pair<const char*, const char*> cases[] = {{"c.html", "https://a.test/help/c.html"},
                                                       {"/c", "https://a.test/c"},
                                                       {"//b.test/", "https://b.test/"},
                                                       {"?at=1:2", "https://a.test/help/b.html?at=1:2"},
                                                       {"quillo://x", "quillo://x"}};
  for (const auto& [link, expected] : cases)
    EXPECT_EQ(ResolveLink("https://a.test/help/b.html?from=/x/", link), expected);
  EXPECT_EQ(ResolveLink("https://a.test", "c"), "https://a.test/c");
}

}  // namespace
}  // namespace com::tolvek
