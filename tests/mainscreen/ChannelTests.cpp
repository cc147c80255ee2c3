/*
 * Runs a three-tab fruit channel, the bar that switches channels and the dialog queue against a
 * booted player, mostly through taps and the back key. The fixture ties channel and bar into a
 * loop: the bar's callback logs the new type and opens or closes the channel, while the channel's
 * close action sends the bar back to LevelUpStatus. Tests then compare the logged switches, the
 * selected buttons and the page states. The last test uses the bar as one of the conditions that
 * hold queued dialogs back.
 */
#include <gmock/gmock.h>

#include "data/release/MainGameDefine.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/input/HitTest.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/scene/World.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/TaskDialogManager.h"
#include "support/PlayerFixture.h"
#include "ui/button/NoticeIcon.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::UI {
namespace {

using testing::ElementsAre;

enum class Fruit { Apple, Pear, Plum };

struct FruitPage : IChannelContent {
  // Pages start out open, so one that the manager fails to close still shows up in State().
  void Open() override { isOpen = true; }
  void Close() override { isOpen = false; }
  bool isOpen = true;
};

class FruitChannel : public ChannelManagerBase<Fruit> {
 public:
  // Has to run after the template is instantiated, since it collects the tabs from the child
  // nodes. The tabs must be fetched before the base call, whose arguments read tabs[0] to tabs[2].
  // The base receives the addresses of the pages, which stay put because the array is a member.
  void Initialize() {
    tabs = GetNode().GetComponentsInChildren<ChangeDialogButton>();
    ChannelManagerBase::Initialize({{Fruit::Apple, {&pages[0], tabs[0]}},
                                    {Fruit::Pear, {&pages[1], tabs[1]}},
                                    {Fruit::Plum, {&pages[2], tabs[2]}}},
                                   Fruit::Apple);
  }
  UI::ChannelType ChannelType() const override { return UI::ChannelType::Shop; }
  std::string GetTitleText(Fruit type) const override { return fmt::format("Fruit {}", static_cast<int>(type)); }

  /// For each page: O if it is open and its tab selected, - if neither, and ? otherwise.
  std::string State() const {
    std::string state;
    // With page 1 open and its tab selected this gives "-O-". An open page with an unselected tab,
    // or the reverse, gives '?' at its position.
    for (int i = 0; i < 3; ++i) state += pages[i].isOpen != tabs[i]->IsSelect() ? '?' : pages[i].isOpen ? 'O' : '-';
    return state;
  }

  std::array<FruitPage, 3> pages;
  std::vector<ChangeDialogButton*> tabs;
};

class ChannelTest : public Testing::PlayerFixture {
 protected:
  ChannelTest() {
    Boot();
    // The class has to be registered before Place, because the template refers to it by name.
    ComponentRegistry::I().AddAs<FruitChannel>("FruitChannel");
    Templates::I().AddSource(
        "Fruits", R"(<Channel class="FruitChannel"><Tab slot="tabs" name="tab$i" text="Fruit" repeat="3"/></Channel>)");
    Templates::I().AddSource("Popup", R"(<Dialog class="TaskDialog FullScreen" layer="dialogs"/>)");
    channel = &Place<FruitChannel>("Fruits");
    channel->Initialize();
    // The lambda reads bar when it is called, so it can be set while bar is still null, as long as
    // nothing closes the channel before the next line has run.
    channel->SetCloseAction([this] { bar->ForceChangeChannel(ChannelType::LevelUpStatus); });
    bar = &Place<ChannelButtonManager>("ChannelBar");
    // Initialize itself reports LevelUpStatus through this callback, which is why the expected
    // lists in the tests begin with that type.
    bar->Initialize(*player, [this](ChannelType type, int value) {
      switches.push_back(type);
      // The value is passed on as the tab to open. A type other than Shop closes the channel, also
      // when it is closed already.
      type == ChannelType::Shop ? channel->Open(value) : channel->Close();
    });
  }

  ChannelButton& ButtonOf(ChannelType type) const { return *bar->GetButton(type).GetComponent<ChannelButton>(); }
  // Buttons may start out locked, so tests that tap their way through the bar call this first,
  // while LockedButtonsSayWhy leaves it out.
  void UnlockBar() const {
    for (auto* button : bar->GetNode().GetComponentsInChildren<ChannelButton>()) button->SetLock(false);
  }
  void RaiseAttack() const { player->HeroStatusController().GetLevelUpData(HeroStatusType::Attack).LevelUp(); }

  FruitChannel* channel = nullptr;
  ChannelButtonManager* bar = nullptr;
  std::vector<ChannelType> switches;
};

TEST_F(ChannelTest, BackKeyClosesWhatIsInFrontAndADialogLeavesWithItsChannel) {
  Templates::I().AddSource("Inner", R"(<Dialog class="TaskDialog FullScreen"/>)");
  // This dialog lives inside the channel's own pages, unlike the popup, which goes to the dialogs
  // layer.
  auto& inner = Templates::I().Instantiate<TaskDialog>("Inner", *channel->GetNode().FindDescendant("pages"));
  auto& popup = Place<TaskDialog>("Popup");
  UnlockBar();

  // A channel that comes back from a battle opens behind the result.
  popup.ShowAtOnce();
  bar->ForceChangeChannel(ChannelType::Shop);
  // The popup was shown before the channel opened, yet the back key must take the popup first and
  // leave the channel open.
  Back();
  EXPECT_FALSE(popup.GetNode().IsActiveSelf());
  EXPECT_EQ(bar->ChannelType(), ChannelType::Shop);

  inner.OpenDialog();
  engine.Wait(1);
  // Although nested in the channel, the dialog has to fill the whole screen and catch taps meant
  // for the bar beneath it.
  EXPECT_EQ(inner.GetNode().WorldRect(), Screen().WorldRect());
  EXPECT_TRUE(HitTest(bar->GetButton(ChannelType::Dungeon).WorldPosition())->IsWithin(inner.GetNode()));

  // Leaving the channel closes the inner dialog for good. If it came back with the channel, the
  // next Back would close the dialog instead of returning to LevelUpStatus.
  bar->ForceChangeChannel(ChannelType::Dungeon);
  bar->ForceChangeChannel(ChannelType::Shop);
  EXPECT_FALSE(inner.GetNode().IsActiveSelf());
  Back();
  EXPECT_EQ(bar->ChannelType(), ChannelType::LevelUpStatus);
}

TEST_F(ChannelTest, BarTogglesByTapsAndComesBackAfterBeingHidden) {
  using enum ChannelType;
  UnlockBar();
  Tap("shopButton");
  Tap("tab1");
  // Both badges appear in the screenshot, and no later expectation of this test reads them.
  channel->tabs[2]->Badge()->SetActive(NoticeIcon::NoticeType::Movie);
  ButtonOf(Dungeon).Badge()->SetActive(true);
  engine.Wait(0.5);
  Shot("channel");
  Tap("dungeonButton");
  EXPECT_FALSE(ButtonOf(Shop).IsSelect());
  // A second tap on the button of the open channel leads back to LevelUpStatus, which makes the
  // last of the four logged switches.
  Tap("dungeonButton");
  EXPECT_THAT(switches, ElementsAre(LevelUpStatus, Shop, Dungeon, LevelUpStatus));

  Tap("shopButton");
  // Hiding the bar goes to LevelUpStatus, but the bar remembers Shop. Showing it again restores
  // Shop with tab 1 still open, even though HeroSubStatus was asked for in between.
  bar->SetActiveChannelButton(false);
  EXPECT_EQ(bar->ChannelType(), LevelUpStatus);
  engine.Wait(0.5);
  // The portrait can be opened all the while.
  bar->ChangeChannel(HeroSubStatus);
  bar->SetActiveChannelButton(true);
  EXPECT_TRUE(ButtonOf(Shop).IsSelect());
  EXPECT_EQ(channel->State(), "-O-");
  engine.Wait(0.5);
  // The close button belongs to the channel and reaches the bar through the close action, so the
  // bar has to deselect its own button as well.
  Tap("closeButton");
  EXPECT_EQ(bar->ChannelType(), LevelUpStatus);
  EXPECT_FALSE(ButtonOf(Shop).IsSelect());
}

// Goes through 2 x 2 x 14 = 56 cases: the channel before the tap, the channel forced during it,
// and the number of frames between the two. With 0 frames the switch follows the tap directly.
TEST_F(ChannelTest, ASwitchForcedAtAnyMomentOfATapLeavesTheInputFreeAndTheBarRight) {
  UnlockBar();
  for (const ChannelType forced : {ChannelType::LevelUpStatus, ChannelType::Shop}) {
    for (const ChannelType before : {ChannelType::LevelUpStatus, ChannelType::Shop}) {
      for (int frames = 0; frames < 14; ++frames) {
        bar->ForceChangeChannel(before);
        engine.Wait(0.3);
        engine.Tap(bar->GetButton(ChannelType::Shop));
        engine.Step(frames);
        bar->ForceChangeChannel(forced);
        engine.Wait(0.5);
        // A cover left behind by the interrupted switch would go on swallowing input.
        ASSERT_FALSE(Director::I().Overlay().IsCovering()) << frames;
        // Which channel wins depends on the moment, so the check only asks that the button and the
        // bar agree.
        ASSERT_EQ(ButtonOf(ChannelType::Shop).IsSelect(), bar->ChannelType() == ChannelType::Shop) << frames;
      }
    }
  }
}

TEST_F(ChannelTest, LockedButtonsSayWhy) {
  engine.Tap(bar->GetButton(ChannelType::Other).WorldRect().Center());
  EXPECT_TRUE(Shows(MainGameDefine::GetReleaseText(ReleaseContentDefine::TrainingContent()) + "\n"));
  engine.Wait(0.5);
  Shot("locked");
  // The single entry comes from Initialize, so the tap on the locked button has switched nothing.
  EXPECT_THAT(switches, ElementsAre(ChannelType::LevelUpStatus));
}

TEST_F(ChannelTest, TabsOpenUpWithTheirRule) {
  const ReleaseRule rule{ReleaseRequestType::AttackLevel, 2};
  // The last argument decides how a locked tab looks: tab 0 stays visible and can explain its
  // rule, while tab 1 is hidden.
  channel->tabs[0]->Initialize(*player, rule, true);
  channel->tabs[1]->Initialize(*player, rule, false);
  channel->tabs[0]->Badge()->SetActive(true);
  // With -1 no particular tab is asked for. Tabs 0 and 1 are locked, so page 2 opens.
  channel->Open(-1);
  engine.Wait(0.3);
  EXPECT_EQ(channel->State(), "--O");
  EXPECT_FALSE(Visible("tab1") || Visible("noticeIcon"));
  engine.Tap(CenterOf("tab0"));
  EXPECT_TRUE(Shows(MainGameDefine::GetReleaseText(rule)));
  EXPECT_EQ(channel->State(), "--O");
  // An explicit index opens its page even though the tab is still locked; the lock stops taps, not
  // calls.
  channel->Open(0);
  EXPECT_EQ(channel->State(), "O--");

  // One level is enough to meet the rule of attack level 2. The badge set while tab 0 was locked
  // now appears without being set again.
  RaiseAttack();
  EXPECT_TRUE(Visible("noticeIcon"));
  Tap("tab1");
  EXPECT_EQ(channel->State(), "-O-");
  // The tabs themselves read "Fruit", so this text can only be the title that GetTitleText makes
  // for Pear, whose value is 1.
  EXPECT_TRUE(Shows("Fruit 1"));
  EXPECT_FALSE(channel->tabs[1]->IsEnable());
}

// Lifts the obstacles one by one: the flag is false, then another channel is open, then a tutorial
// runs, then the flag is false again. The queue may open its first dialog only when none of them
// applies.
TEST_F(ChannelTest, QueuedDialogsWaitForAnIdleHomeScreenAndOpenOneAtATime) {
  TaskDialogManager queue;
  bool isPossible = false;
  int changes = 0;
  TutorialDataController& tutorial = player->TutorialDataController();
  queue.Initialize(*bar, tutorial, Screen(), Reference<bool>([&] { return isPossible; }));
  // The queue gets its turn at the start of a frame, so every engine.Step below gives it one
  // chance to open something.
  World::I().OnFrameStart.Subscribe(&queue, [&] { queue.Update(); });
  queue.OnChangeDialogActive.Subscribe(&listener, [&] { ++changes; });
  TaskDialog& first = Place<TaskDialog>("Popup");
  queue.AddDialog(DialogType::LoginBonus, first);
  // The same dialog object is handed over as the template for the second entry.
  queue.AddTemplateDialog(DialogType::Review, first);
  const auto open = [](TaskDialog* dialog) { dialog->OpenDialog(); };
  queue.OpenDialog(DialogType::LoginBonus, open);
  queue.OpenTemplateDialog<TaskDialog>(DialogType::Review, open);
  engine.Step();
  EXPECT_FALSE(queue.IsOpenDialog());

  bar->ForceChangeChannel(ChannelType::Dungeon);
  isPossible = true;
  engine.Step();
  EXPECT_FALSE(queue.IsOpenDialog());
  tutorial.StartTutorial(TutorialType::LabTutorial);
  bar->ForceChangeChannel(ChannelType::LevelUpStatus);
  engine.Step();
  EXPECT_FALSE(queue.IsOpenDialog());
  tutorial.EndTutorial();
  // As when a battle begins: home is reached first, and within the frame it is no longer the time.
  isPossible = false;
  engine.Step();
  EXPECT_FALSE(queue.IsOpenDialog());
  isPossible = true;
  engine.Step();
  EXPECT_TRUE(first.GetNode().IsActiveSelf());
  EXPECT_TRUE(queue.IsTask(DialogType::Review));

  Back();
  EXPECT_TRUE(queue.GetDialog<TaskDialog>(DialogType::Review)->GetNode().IsActiveSelf());
  // The first dialog has opened and closed and the second has opened, yet only one change has been
  // reported. Closing the last one adds the second.
  EXPECT_EQ(changes, 1);
  Back();
  EXPECT_FALSE(queue.IsOpenDialog());
  EXPECT_EQ(changes, 2);
}

}  // namespace
}  // namespace Vessil::MainGame::UI
