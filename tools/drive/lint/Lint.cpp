/*
 * Gathers the faults in what the player sees, as lines of text. Lint draws a frame, then collects
 * missing content, bad wording label by label, and misplacements that last; FailOn turns a list
 * that is not empty into a Failure. Of these checks only the last lets the game run on.
 */
#include "drive/lint/Lint.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <cctype>

#include "core/localization/TermStore.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "drive/lint/Placement.h"
#include "engine/assets/Assets.h"
#include "engine/text/Fonts.h"
#include "engine/text/Label.h"
#include "engine/text/layout/TextLayout.h"
#include "engine/widgets/TextInput.h"

namespace Drive {
namespace {

using namespace Engine;

// Fifteen looks, 0.1 s apart, make up the second and a half that Lint.h promises, so change them
// together.
constexpr int Looks = 15;
constexpr double SecondsBetweenLooks = 0.1;
/// More than the sway of something that is only kept lively.
constexpr float Travel = 16;

void FindMissingContent(std::vector<std::string>& problems) {
  for (const std::string& key : Assets::I().MissingKeys()) problems.push_back("missing asset " + key);
  for (const std::string& term : Vessil::TermStore::I().MissingTerms()) problems.push_back("missing term " + term);
  for (const char32_t character : Fonts::I().MissingCharacters()) {
    problems.push_back(fmt::format("missing glyph U+{:04X}", static_cast<std::uint32_t>(character)));
  }
}

/// Whether a bracket is followed by a character of that kind, and closed later.
bool HasBrackets(std::string_view text, char open, char close, auto isFirst) {
  // A closing bracket is looked for first: if there is one, it stands after the opening one, so
  // `text[at + 1]` exists. With isdigit, `{0} coins` matches and `{name}` does not.
  for (auto at = text.find(open); at != text.npos; at = text.find(open, at + 1)) {
    if (text.find(close, at) != text.npos && isFirst(static_cast<unsigned char>(text[at + 1]))) return true;
  }
  return false;
}

void FindBadWording(Label& label, std::vector<std::string>& problems) {
  const std::string text = label.PlainText();
  const auto report = [&](const char* fault) {
    problems.push_back(fmt::format("{} {}: \"{}\"", label.GetNode().Path(), fault, text));
  };
  const TextLayout& layout = label.Layout();
  if (layout.Overflows()) report("overflows its own box, or shrinks too far to fit it");
  // What is typed into a field may hold long words and brackets, so only the overflow counts
  // there.
  if (label.GetNode().GetComponentInParent<TextInput>()) return;
  const bool isSecret = text.find_first_not_of('?') == text.npos;  // A run of question marks is no word.
  // Breaks the text again at the size and width that the label's layout arrived at, to count the
  // words it had to split.
  if (!isSecret && layout.Text().Break(layout.FontSize(), layout.Frame().WrapWidth()).splitCount > 0) {
    report("is split inside a word");
  }
  if (HasBrackets(text, '{', '}', [](int first) { return std::isdigit(first); })) report("shows an unfilled place");
  if (HasBrackets(text, '<', '>', [](int first) { return std::isalpha(first) || first == '/'; })) report("shows a tag");
}

void FindLastingMisplacements(Playtest& game, std::vector<std::string>& problems) {
  // Only faults of this first look can be reported. One stays a suspect while each later look
  // finds the same fault less than Travel from its first place: 5 units away it stays, 20 units
  // away it is dropped as passing by.
  std::vector<Misplacement> suspects = FindMisplacements();
  for (int look = 0; look < Looks && !suspects.empty(); ++look) {
    game.Wait(SecondsBetweenLooks);
    const std::vector<Misplacement> now = FindMisplacements();
    std::erase_if(suspects, [&](const Misplacement& suspect) {
      return std::ranges::none_of(now, [&](const Misplacement& fault) {
        return fault.IsAbout(suspect) && (fault.place - suspect.place).Length() < Travel;
      });
    });
  }
  // The message was made at the first look, and the nodes may be gone by now.
  for (const Misplacement& fault : suspects) problems.push_back(fault.message);
}

}  // namespace

std::vector<std::string> Lint(Playtest& game) {
  // Labels find out what they lack only when they are drawn.
  game.App().GetRuntime().Draw();
  std::vector<std::string> problems;
  FindMissingContent(problems);
  for (Label* label : Screen::VisibleLabels()) FindBadWording(*label, problems);
  // Comes last because it runs the game, which could do away with the labels that the loop above
  // points to.
  FindLastingMisplacements(game, problems);
  return problems;
}

void FailOn(const std::vector<std::string>& problems) {
  if (!problems.empty()) throw Failure(fmt::format("\n  {}", fmt::join(problems, "\n  ")));
}

}  // namespace Drive
