/*
 * Checks the layout of the training tree on small tables, then the training screen in a running
 * scene. Both replace the master table before anything is loaded from it, so that positions, costs
 * and durations follow from the numbers set here. The screen tests start trainings by taps or
 * through the controller, move the clock with Skip() and compare buttons, badge and texts with the
 * controller's state. Waits cover gliding and animation, while the two-hour trainings pass by
 * skipped time.
 */
#include "core/clock/UserCommonManager.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "screens/training/UIOtherManager.h"
#include "support/GameSceneFixture.h"
#include "ui/screen/BackKeyManager.h"

namespace Vessil::MainGame::UI {
namespace {

// The order equals the id, so siblings are laid out by rising id. A parent of 0 makes a root. Each
// row costs 10 items and takes two hours at first.
TrainingMasterData Row(int id, int parent, float childPositionRate = 0.5f) {
  TrainingMasterData row;
  row.SkillId = static_cast<int>(SkillType::AttackUp);
  row.Id = id;
  row.ConnectId = parent;
  row.Order = static_cast<float>(id);
  row.ChildPositionRate = childPositionRate;
  row.MaxLevel = 3;
  row.BaseItemCount = 10;
  row.BaseTrainingTime = 7200;
  return row;
}

using TrainingTreeTest = Testing::PlayerFixture;

TEST_F(TrainingTreeTest, RowsNeverOverlapAndParentsStandOverTheirChildren) {
  struct Case {
    std::vector<TrainingMasterData> rows;
    std::vector<float> xById;
  };
  // The rate places a parent between its first and last child: 0.5 over children at 300 and 600
  // gives 450, 0 gives 300, and 7 is held at the last child, 600.
  const Case cases[] = {
      {{Row(1, 0), Row(2, 1), Row(3, 1)}, {450, 300, 600}},
      {{Row(1, 0, 0), Row(2, 1), Row(3, 1)}, {300, 300, 600}},
      {{Row(1, 0, 7), Row(2, 1), Row(3, 1)}, {600, 300, 600}},
      // The second root's child is pushed past the first one's, and takes its parent along.
      {{Row(1, 0), Row(2, 1), Row(3, 1), Row(4, 0), Row(5, 4)}, {450, 300, 600, 900, 900}},
  };
  for (const auto& [rows, xById] : cases) {
    // Drops the player of the case before, so that Boot() builds a new one from the replaced
    // table.
    player.reset();
    Tables().TrainingData = rows;
    Boot();
    const TrainingTree tree(player->TrainingDataController());
    for (const TrainingPanelData& node : tree.Nodes()) {
      // Ids start at 1, so the expected x stands at id - 1. Roots lie at -214 and rows with a
      // source at -357.
      EXPECT_EQ(node.Position,
                (Vec2{xById[node.TrainingData->Id() - 1], node.TrainingData->SourceData() ? -357.f : -214.f}));
      const std::size_t children = node.ConnectList.size();
      // The number of connecting pieces: none without children, one for a single child, and two
      // more than the children otherwise, so two children take four.
      EXPECT_EQ(TrainingTree::Branch(node.Position, node.ConnectList).size(), children < 2 ? children : children + 2);
    }
    EXPECT_EQ(tree.Bounds().Size(), (Vec2{300 + std::ranges::max(xById), 150 + 214 + 357}));
  }
}

class TrainingTest : public Testing::GameSceneFixture {
 protected:
  /// Three roots of two hours each: one without a cap, a cheap one and a dear one.
  TrainingTest() {
    // The table has to be in place before Enter(), since the scene is built from it. Row 4 hangs
    // below row 2 and is no root.
    auto& rows = Tables().TrainingData = {Row(1, 0), Row(2, 0), Row(3, 0), Row(4, 2)};
    rows[0].MaxLevel = -1;
    // More than the 100 Protein granted below, so this training can't be paid for.
    rows[2].BaseItemCount = 500;
    Enter();
    Grant(ItemType::Protein, 100);
    // Lets a second training run beside the first.
    Grant(SpecialStatusType::ParallelTraining, 100000);
  }

  void Grant(auto item, int count) { Player().AddItem(static_cast<int>(item), count, PaymentType::Free); }
  ItemStatusData& Held(ItemType type) const { return *Player().ItemStatusController().GetItemStatusData(type); }
  TrainingDataController& Trainings() const { return Player().TrainingDataController(); }
  UIOtherManager& Channel() { return *engine.Scene().GetComponentInChildren<UIOtherManager>(); }
  void GoTo(ChannelType type) {
    engine.Scene().GetComponentInChildren<ChannelButtonManager>()->ForceChangeChannel(type);
  }
  void Open() {
    GoTo(ChannelType::Other);
    // The channel glides in, and its buttons are used only once it has arrived.
    engine.Wait(0.7);
  }
  bool HasBadge() { return Channel().TrainingButton().Badge()->GetNode().IsActiveSelf(); }
  void Finish(std::string_view button) {
    Tap(button);
    engine.Wait(2.2);
  }
};

TEST_F(TrainingTest, StartsTheFirstAffordableCappedTrainingAndCollectsIt) {
  Open();
  // Training 1 comes first and is affordable but has no cap, so the choice falls on 2.
  EXPECT_EQ(Channel().UITrainingContent().SelectTrainingData()->Id(), 2);
  Tap("startTrainingButton");
  EXPECT_TRUE(Channel().IsOpenDialog());
  // The cost of 10 is taken from 100 at the tap, not at the end.
  EXPECT_EQ(Held(ItemType::Protein).Quantity(), 90);
  engine.Wait(2.2);
  EXPECT_FALSE(Visible("completeTrainingButton"));

  Skip(7200);
  Tap("completeTrainingButton");
  // The level rises at the tap, while the text of the scene still shows the old one. The first
  // Back() skips the scene and must bring the text to "1/3", and the second closes it.
  EXPECT_EQ(Trainings().GetData(2)->Level(), 1);
  const TextEx& level = *Visible("trainingCompleteDialog")->FindDescendant("skillLevel")->GetComponent<TextEx>();
  EXPECT_EQ(level.PlainText(), "0/3");
  Back();
  EXPECT_EQ(level.PlainText(), "1/3") << "a skipped scene still steps the level";
  Back();
  engine.Wait(0.6);
  EXPECT_FALSE(Visible("trainingNowDialog"));
  EXPECT_TRUE(Visible("dungeonButton"));
}

TEST_F(TrainingTest, TheBadgeShowsForSomethingToStartOrToCollect) {
  EXPECT_TRUE(HasBadge());
  // One training runs, but the second place is free and something affordable is left, so the badge
  // stays. Deleting the parallel status fills the only place and puts it out until the training is
  // done.
  Trainings().StartTraining(2);
  EXPECT_TRUE(HasBadge());
  Player().UserStatusManager().GetData(SpecialStatusType::ParallelTraining)->Delete();
  EXPECT_FALSE(HasBadge());
  Skip(7200);
  EXPECT_TRUE(HasBadge());
}

TEST_F(TrainingTest, ClosingEndsEveryMode) {
  GoTo(ChannelType::Other);
  Channel().UITrainingContent().SetSelectData(*Visible("training3")->GetComponent<TrainingPanel>());
  Channel().Open(0);
  // Two frames are too few for the glide to finish, so the back key is still off when the channel
  // is left. Leaving must turn it on again.
  engine.Step(2);
  ASSERT_FALSE(Director::I().Backkey().IsEnabled()) << "gliding";
  GoTo(ChannelType::LevelUpStatus);
  engine.Wait(0.3);
  EXPECT_TRUE(Director::I().Backkey().IsEnabled());

  Trainings().StartTraining(2);
  Open();
  Tap("plusButton");
  EXPECT_TRUE(Visible("blackPanel"));
  Back();
  // Opening again must not bring back the mode that the plus button had started.
  Open();
  EXPECT_FALSE(Visible("blackPanel"));
  Tap("plusButton");
}

TEST_F(TrainingTest, TheOtherCountdownRunsOnAfterOneIsCollected) {
  Trainings().StartTraining(2);
  // Training 2 gets an hour's head start, so it ends while 1 still has about an hour to go.
  Skip(3600);
  Open();
  Tap("plusButton");
  Tap("training1");
  Finish("startTrainingButton");
  // Both places are taken, so no further training is offered.
  EXPECT_FALSE(Visible("plusButton"));

  Skip(3600);
  Finish("completeTrainingButton");
  Back();
  engine.Wait(0.5);
  Skip(600);
  // The screen is compared with the controller's own remaining time, which must still be counted
  // down after the other training was collected.
  EXPECT_TRUE(Shows(UserCommonManager::GetTimeFormatHour(Trainings().GetTrainingTimeData(1)->TrainingRemainingTime())));
  Skip(3600);
  Tap("completeTrainingButton");
  EXPECT_EQ(Trainings().GetData(1)->Level(), 1);
}

TEST_F(TrainingTest, AClockSetBackTakesTheCollectButtonAwayAgain) {
  Trainings().StartTraining(2);
  Open();
  Skip(7200);
  EXPECT_TRUE(Visible("completeTrainingButton"));
  // 7200 forward and 7500 back leave the clock 300 seconds before the start. The remaining time is
  // then 7200 + 300 = 7500 seconds, or 02:05:00.
  Skip(-7500);
  EXPECT_FALSE(Visible("completeTrainingButton"));
  EXPECT_TRUE(Shows("02:05:00"));
  EXPECT_TRUE(Visible("doneNowButton"));
}

TEST_F(TrainingTest, ShortensTheSelectedTrainingByThreeVideosADayOrForGems) {
  // Shortening by video then takes effect without one being played.
  Director::I().UserCommon().SetAdSkip(true);
  Trainings().StartTraining(2);
  Trainings().StartTraining(1);
  Open();
  Tap("trainingPanelList");  // The frontmost is the second.
  // The fourth tap must do nothing: three shortenings of 1800 seconds make 5400, and none is left
  // for the day.
  for (int i = 0; i < 4; ++i) Tap("shortenTrainingButton");
  const TrainingTimeData& timer = *Trainings().GetTrainingTimeData(1);
  EXPECT_EQ(timer.AddTime(), 3 * 1800);
  EXPECT_TRUE(Shows("0/3"));

  // One gem short of the price for the time that is left, so the first tap must change nothing and
  // the next, at 300, takes them all.
  Held(ItemType::Gem).Set(299);
  Tap("doneNowButton");
  EXPECT_FALSE(timer.IsEndTraining());
  Grant(ItemType::Gem, 1);
  Tap("doneNowButton");
  EXPECT_TRUE(timer.IsEndTraining());
  EXPECT_EQ(Held(ItemType::Gem).Quantity(), 0);
  EXPECT_FALSE(Trainings().GetTrainingTimeData(2)->IsEndTraining());
}

}  // namespace
}  // namespace Vessil::MainGame::UI
