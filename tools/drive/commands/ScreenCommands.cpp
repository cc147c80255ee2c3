/*
 * Script commands that report what is on the screen or put a layout there. The printing ones write
 * a line for each label, button or node, with tabs between the fields, and `shot` draws a frame
 * and saves it. `open` is the one that changes the scene: it hangs the template under a holder
 * with a fixed name, by which the next `open` finds it and takes it away.
 */
#include <fmt/format.h>

#include <ostream>

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/localization/FontManager.h"
#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/scene/World.h"
#include "engine/templates/Templates.h"
#include "engine/text/Label.h"
#include "engine/widgets/Canvas.h"
#include "startup/FirstSceneManager.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/screen/BackKeyManager.h"

namespace Drive {
namespace {

using namespace Engine;

constexpr const char* OpenedName = "Opened";
constexpr int OpenedSortingOrder = 800;

// Writes a line break as a backslash and an `n`, so that a label of several lines still makes one
// line of output.
std::string OnOneLine(std::string_view text) {
  std::string line;
  for (const char c : text) line += c == '\n' ? "\\n" : std::string(1, c);
  return line;
}

void Texts(Playtest& game, Arguments&) {
  for (Label* label : Screen::VisibleLabels()) {
    game.Out() << label->GetNode().Path() << '\t' << OnOneLine(label->PlainText()) << '\n';
  }
}

void Buttons(Playtest& game, Arguments&) {
  for (const Node* node : Screen::Buttons()) game.Out() << node->Path() << '\n';
}

// Goes depth first, two spaces further in for each level. An inactive node is named, but its
// children are left out.
void PrintTree(std::ostream& out, const Node& node, int depth) {
  out << std::string(2 * depth, ' ') << (node.Name().empty() ? "-" : node.Name());
  if (!node.IsActiveSelf()) {
    out << " (inactive)\n";
    return;
  }
  const Rect rect = node.WorldRect();
  // World heights grow upwards, so the top left corner is at {0, 1}; Flip turns it into the
  // coordinates that are printed.
  const Vec2 topLeft = Screen::Flip(rect.PointAt({0, 1}));
  out << fmt::format("\t{:.0f} {:.0f} {:.0f}x{:.0f}\n", topLeft.x, topLeft.y, rect.width, rect.height);
  for (const auto& child : node.Children()) PrintTree(out, *child, depth + 1);
}

void Tree(Playtest& game, Arguments& arguments) {
  if (arguments.IsEmpty()) return PrintTree(game.Out(), World::I().Root(), 0);
  const Word target = arguments.Take();
  const std::vector<Node*> tops = Screen::Find(target);
  if (tops.empty()) throw Failure(Screen::WhyHidden(target));
  // A target may match several nodes, and each starts a tree of its own at depth 0.
  for (const Node* top : tops) PrintTree(game.Out(), *top, 0);
}

void Shot(Playtest& game, Arguments& arguments) {
  const std::string file = arguments.TakeText();
  const double scale = arguments.IsEmpty() ? 1 : arguments.TakeNumber();
  // Refused before anything is drawn, so a bad scale writes no file.
  if (scale < 0.1 || scale > 4) throw Failure("the scale must be from 0.1 to 4");
  game.Device().Capture(game.App().GetRuntime().Draw(), static_cast<float>(scale)).SavePng(file);
}

void Open(Playtest& game, Arguments& arguments) {
  Node& scene = World::I().SceneRoot();
  // Straight after a launch, the way to the title is cut off: a scene change would take the template with it.
  if (World::I().SceneName() == Vessil::FirstSceneManager::Scene) scene.Children().front()->SetActive(false);
  if (Node* previous = scene.Find(OpenedName)) previous->Destroy();
  // What was registered for the back key may belong to the dialog just taken away.
  Vessil::Director::I().Backkey().Clear();
  Node& holder = scene.CreateChild(OpenedName);
  // The holder's own canvas and sorting order make the template a layer apart from the scene's.
  holder.AddComponent<Canvas>().SetSortingOrder(OpenedSortingOrder);
  // A new game is in Japanese until its player has chosen.
  Vessil::Director::I().Font().SetFont(Vessil::Define::GetSystemLocalizeType());
  Node& opened = Templates::I().Instantiate(arguments.TakeText(), holder);
  opened.SetActive(true);
  // The qualified name goes past virtual dispatch: the base class's opening runs, and not an
  // override in the dialog's own class.
  if (auto* dialog = opened.GetComponent<Vessil::BaseDialog>()) dialog->BaseDialog::OpenDialog();
  game.Step();
}

}  // namespace

void AddScreenCommands(CommandTable& table) {
  table.commands.push_back({"texts", "", "prints the visible labels as path<TAB>text", Texts});
  table.commands.push_back({"buttons", "", "prints the paths that a tap would reach", Buttons});
  table.commands.push_back({"tree", "[TARGET]", "prints nodes with their top left corners and sizes", Tree});
  table.commands.push_back({"shot", "FILE.png [SCALE]", "takes a screenshot", Shot});
  table.commands.push_back({"open", "LAYOUT", "shows a template over the scene, in place of the last opened", Open});
}

}  // namespace Drive
