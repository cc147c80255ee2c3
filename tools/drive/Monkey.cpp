#include "drive/Monkey.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "battle/BattleManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "drive/GameScene.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Pupil.h"
#include "drive/Screen.h"
#include "drive/Title.h"
#include "drive/lint/Lint.h"
#include "drive/lint/Sight.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "rules/stages/BattleStageData.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

/// Longer than any cut scene or time-out that rightly holds input.
constexpr double LongestBlock = 90;
constexpr double LongestBattle = 300;
constexpr double PollSeconds = 0.25;
constexpr int ActionsBetweenMishaps = 25, ActionsAwayFromHome = 250, LongestWayHome = 600;
constexpr int ActionsBetweenLints = 10;
/// After so many actions in a row that change nothing it makes for home, and on the way there it gives up.
constexpr int IdleActionsAtPlay = 30, IdleActionsGoingHome = 150;
constexpr double Absences[] = {1, 1, 30, 30, 600, 4 * 3600, 25 * 3600, 9 * 86400};

/// Null unless a wave is being fought, and no lesson holds it.
MainGameManager* FightingScene() {
  MainGameManager* scene = FindScene();
  return scene && scene->State() == MainGameManager::BattleType::Battle && !IsBattleHeld() ? scene : nullptr;
}

bool IsAskedToQuit() {
  const std::string question = Localization::GetText("Common/EndToApplication");
  return std::ranges::any_of(World::I().PersistentRoot().GetComponentsInChildren<Label>(), [&](const Label* label) {
    return label->IsActiveAndEnabled() && label->Text() == question;
  });
}

std::string ShownTexts() {
  std::string shown;
  for (const Sight sight; const Sight::Thing* text : sight.Texts()) shown += "\n  " + text->label->PlainText();
  return shown;
}

/// What still sets the main screen apart from ordinary play; empty if nothing does.
std::string Unrest() {
  if (IsBattleHeld()) return "a lesson holds the battle";
  const MainGameManager* scene = FightingScene();
  if (!scene || scene->Stage()->Type() != StageType::Normal) return "no normal wave is fought";
  if (Time::Scale() != 1) return "time stands still";
  for (const char* cover : {"stageFade/fadeImage", "stageFade/skeletonGraphic", "heroDeadDialog"}) {
    if (!Screen::Find({cover}).empty()) return fmt::format("{} covers the field", cover);
  }
  for (const auto& item : scene->Player().ItemStatusController().ItemStatusDataList()) {
    // These two are in the air all the time.
    if (item->Id() == Define::ItemId(ItemType::Gold) || item->Id() == Define::ItemId(ItemType::Matatabi)) continue;
    if (item->Quantity() != item->RealQuantity()) return fmt::format("the count of item {} lags", item->Id());
  }
  return {};
}

}  // namespace

// A channel leaves the top of the menu's button showing.
bool IsMainScreenFree() {
  const std::vector<Node*> menu = Screen::Find({"menuButton"});
  if (menu.empty() || !FindTapPoint(*menu.front())) return false;
  return menu.front()->GetComponentInParent<UIManager>()->ChannelButtonManager().ChannelType() ==
         ChannelType::LevelUpStatus;
}

// The game's own generator is only copied, so the monkey's dice take nothing from it.
Monkey::Monkey(Playtest& game) : game(game), random(Random(Random::Shared()).Next() + Time::FrameCount()) {}

void Monkey::Play(int actions, bool isRough) {
  static const std::vector<Habit> inputs = {
      {60, "tap", &Monkey::TapButton},    {6, "hammer", &Monkey::HammerButton},
      {4, "hold", &Monkey::HoldButton},   {7, "tap anywhere", &Monkey::TapAnywhere},
      {8, "drag", &Monkey::DragAnywhere}, {3, "wheel", &Monkey::TurnWheel},
      {7, "back", &Monkey::Back},         {5, "watch", &Monkey::Watch},
  };
  static const std::vector<Habit> mishaps = {
      {4, "upset the network", &Monkey::UpsetNetwork},
      {6, "mend the network", &Monkey::MendNetwork},
      {3, "lose focus", &Monkey::LoseFocus},
      {3, "minimise", &Monkey::Minimise},
      {1, "restart", &Monkey::Restart},
      {2, "fell the hero", &Monkey::FellHero},
  };
  DeclineToQuit();
  for (int step = 1; step <= actions; ++step) {
    try {
      DoOneOf(inputs);
      if (step % ActionsBetweenLints == 0) LookForFaults();
      // A template that was opened straight after a launch has no game behind it.
      if (idleActions >= IdleActionsAtPlay && World::I().SceneName() != FirstSceneManager::Scene) GoHome();
      if (!isRough) continue;
      if (random.Range(0, ActionsBetweenMishaps) == 0) DoOneOf(mishaps);
      if (random.Range(0, ActionsBetweenMishaps) == 0) DoOneOf({{1, "enter a battle", &Monkey::EnterBattle}});
      if (step % ActionsAwayFromHome == 0) GoHome();
    } catch (const Failure& failure) {
      throw Failure(fmt::format("step {}, {}: {}", step, action, failure.what()));
    }
  }
}

void Monkey::GoHome() {
  static const std::vector<Habit> ways = {{5, "going home, back", &Monkey::Back},
                                          {8, "going home, tap", &Monkey::TapButton},
                                          {2, "going home, hold", &Monkey::HoldButton},
                                          {4, "going home, watch", &Monkey::Watch}};
  static const std::vector<Habit> retreat = {ways.front()};
  static const std::vector<Habit> advance = {{1, "going home, press on", &Monkey::PressOn}};
  static const std::vector<Habit> obedience = {{1, "going home, follow the lesson", &Monkey::Obey}};
  MendNetwork();
  DeclineToQuit();
  double waited = 0;
  idleActions = 0;
  for (int step = 0; step < LongestWayHome && idleActions < IdleActionsGoingHome;) {
    if (!IsMainScreenFree()) {
      // Taps alone would wander from screen to screen, or into a battle. So the first rounds, and most of the later
      // ones, keep to one direction: back in the game, and onward before it.
      const bool isIntent = step < 5 || (step > 100 && step % 20 < 12);
      // A running lesson leaves the back key only the question whether to quit.
      const bool isPupil = IsBeingTaught() || (isIntent && RunningLesson() != TutorialType::None);
      DoOneOf(isPupil ? obedience : !isIntent ? ways : FindScene() ? retreat : advance);
      ++step;
      continue;
    }
    // From here the game has to settle by itself: more input would sooner or later restart it, which mends anything.
    action = "going home";
    const std::string unrest = Unrest();
    if (unrest.empty()) return;
    if ((waited += PollSeconds) > LongestBattle) throw Failure(fmt::format("after {} s {}", LongestBattle, unrest));
    game.Wait(PollSeconds);
  }
  throw Failure(fmt::format("no way back to the battle from {}, which offers:\n  {}\nand shows:{}",
                            World::I().SceneName(), fmt::join(offered, "\n  "), ShownTexts()));
}

void Monkey::LookForFaults() {
  std::vector<std::string> problems = Lint(game);
  // A name is rightly shown as it was typed.
  std::erase_if(problems, [](const std::string& problem) { return problem.find("<b>{0}") != problem.npos; });
  FailOn(problems);
}

/// A relaunch would get it out of any dead end.
void Monkey::DeclineToQuit() {
  for (const double end = Time::RealNow() + LongestBlock; IsAskedToQuit();) {
    if (Time::RealNow() > end)
      throw Failure("the question whether to quit does not close; the screen shows:" + ShownTexts());
    // A failed request's dialog may have come up over the question, and takes no back key.
    if (const auto retry = Screen::Find({Localization::GetText("ErrorMessageList/Reload2"), true}); !retry.empty()) {
      MendNetwork();
      const Vec2 point = retry.back()->WorldRect().Center();
      if (const Node* button = TapTargetAt(point); button && retry.back()->IsWithin(*button)) Tap(game, point);
    }
    Back();
    // Pressed again once the question has closed, the key would ask it anew.
    game.WaitUntil([] { return !IsAskedToQuit(); }, 1);
  }
}

void Monkey::NoteProgress() {
  std::vector<std::string> buttons;
  for (const Sight sight; const Sight::Thing* button : sight.FrontButtons()) buttons.push_back(button->node->Path());
  idleActions = buttons == offered ? idleActions + 1 : 0;
  offered = std::move(buttons);
}

void Monkey::DoOneOf(const std::vector<Habit>& habits) {
  int total = 0;
  for (const Habit& habit : habits) total += habit.weight;
  auto habit = habits.begin();
  for (int roll = random.Range(0, total); roll >= habit->weight; ++habit) roll -= habit->weight;
  action = habit->name;
  (this->*habit->act)();
  // Often too short for an animation to end, since that is when input finds faults.
  game.Wait(random.Range(0.f, 0.5f));
  game.Step();
  DeclineToQuit();
  NoteProgress();
  // Poses, text meshes and layout are worked out only for a frame that is drawn.
  game.App().GetRuntime().Draw();
}

/// One try at one spot of each, since a full search of a covered screen would take most of the run's time.
std::vector<Monkey::Spot> Monkey::FindSpots(std::size_t most) {
  std::vector<Node*> nodes = Screen::VisibleNodes();
  std::vector<Spot> spots;
  for (; !nodes.empty() && spots.size() < most; nodes.pop_back()) {
    std::swap(nodes[random.Range(0, static_cast<int>(nodes.size()))], nodes.back());
    Node* node = nodes.back();
    if (!node->GetComponent<PressHandler>()) continue;
    const Vec2 point = node->WorldRect().PointAt({random.Value(), random.Value()});
    if (TapTargetAt(point) == node) spots.push_back({node->Path(), point});
  }
  return spots;
}

Vec2 Monkey::ChooseButton() {
  for (double waited = 0; waited < LongestBlock; waited += PollSeconds, game.Wait(PollSeconds)) {
    // The less worn of two, so that well-worn buttons, which lead to all the others, still get their turn.
    const std::vector<Spot> spots = FindSpots(2);
    if (spots.empty()) continue;
    const Spot& spot = *std::ranges::min_element(
        spots, {}, [this](const Spot& spot) { return taps.contains(spot.button) ? taps.at(spot.button) : 0; });
    ++taps[spot.button];
    action += " " + spot.button;
    return spot.point;
  }
  const Node* cover = HitTest(game.Device().ScreenSize() / 2);
  throw Failure(
      fmt::format("nothing could be tapped for {} s{}", LongestBlock, cover ? " under " + cover->Path() : ""));
}

Vec2 Monkey::Anywhere() { return game.Device().ScreenSize() * Vec2{random.Value(), random.Value()}; }

void Monkey::TapButton() {
  Tap(game, ChooseButton());
  if (!Input::I().TextFocus()) return;
  const std::string texts[] = {"Tom", "ABCD1234", " ", "<b>{0}</size>%s'\"\\", "ねこ🐈แมว", std::string(300, 'W')};
  Input::I().TypeText(AnyOf(texts));
}

void Monkey::HammerButton() {
  const Vec2 point = ChooseButton();
  for (int count = random.Range(2, 6); count > 0; --count) Tap(game, point, 0);
}

void Monkey::HoldButton() {
  Input::I().MovePointer(ChooseButton());
  Input::I().PressPointer();
  game.Wait(random.Range(0.5f, 2.5f));
  // A second finger may find the back key meanwhile.
  if (random.Range(0, 4) == 0) {
    Back();
    game.Wait(random.Range(0.f, 0.5f));
  }
  Input::I().ReleasePointer();
}

void Monkey::TapAnywhere() { Tap(game, Anywhere()); }

void Monkey::DragAnywhere() {
  const Vec2 from = Anywhere();
  Drag(game, from, Anywhere());
}

void Monkey::TurnWheel() {
  Input::I().MovePointer(Anywhere());
  Input::I().Scroll(random.Range(-8.f, 8.f));
}

void Monkey::Obey() { FollowLesson(game); }

void Monkey::PressOn() { MoveOn(game); }

void Monkey::Back() { PressBack(game); }

/// Sometimes long enough to sit out an ad.
void Monkey::Watch() { game.Wait(random.Range(0.5f, 7.f)); }

void Monkey::UpsetNetwork() {
  using enum NetworkFault::Kind;
  const NetworkFault faults[] = {{Down},        {Down},        {Hang},        {Hang},       {Status, 400},
                                 {Status, 401}, {Status, 404}, {Status, 500}, {Status, 503}};
  game.AddNetworkFault(AnyOf(faults));
}

void Monkey::MendNetwork() { game.AddNetworkFault({}); }

void Monkey::LoseFocus() {
  game.Device().hasFocus = false;
  game.Wait(random.Range(0.1f, 3.f));
  game.Device().hasFocus = true;
}

void Monkey::Minimise() { game.Minimise(AnyOf(Absences)); }

void Monkey::Restart() { game.Restart(AnyOf(Absences)); }

/// As the screens that lead there would, and so only from an uncovered main screen.
void Monkey::EnterBattle() {
  if (!IsMainScreenFree() || !FightingScene() || !FightingScene()->IsOnNormalStage()) return;
  MainGameManager& scene = *FightingScene();
  PlayerDataManager& player = scene.Player();
  const int kind = random.Range(0, 8);
  if (kind == 0) {
    scene.StartRankingBattle(Director::I().MasterData().RankingStageContentMasterDataList().front().Id);
  } else if (kind == 1) {
    ComradeStatusData* comrade = player.ComradeStatusController().GetComrade(random.Range(0, 12));
    if (comrade && comrade->IsOpen() && !comrade->IsEvolutionMax()) scene.StartComradeEvolution(*comrade);
  } else {
    DungeonData& dungeon = *AnyOf(player.DungeonDataController().DungeonStatusDataList());
    const bool hasOpponent = dungeon.DungeonType() != DungeonType::PreviousLifeDungeon ||
                             player.ReincarnationController().IsPossibleMemoryOfPreviousLifeDungeon();
    if (hasOpponent) scene.StartDungeon(dungeon);
  }
}

void Monkey::FellHero() {
  if (const MainGameManager* scene = FightingScene()) scene->Field().AllyUnitManager().HeroUnit()->Defeat();
}

}  // namespace Drive
