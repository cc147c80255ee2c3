/*
 * Plays the summon screens by tapping named nodes and letting engine time pass, then checks what
 * is shown and what was saved. One fixture finds machines, labels and buttons; a second adds the
 * gear panel and its task queue, whose idle flag the tests switch. Booting again late in a test
 * reloads the player from the store, so the checks after it cover saved state and not leftovers in
 * memory. The expected numbers rest on fixed prices: 10 draws cost 100 gems and 33 draws cost 300.
 */
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "engine/scene/World.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/TaskDialogManager.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "mainscreen/summon/buttons/AdGachaButton.h"
#include "mainscreen/summon/guardian/GuardianGachaDialog.h"
#include "mainscreen/summon/guardian/GuardianSlotButton.h"
#include "mainscreen/summon/guardian/TopGuardianGachaButton.h"
#include "mainscreen/summon/rates/GachaRateDialog.h"
#include "support/PlayerFixture.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {
namespace {

class SummonTest : public Testing::PlayerFixture {
 protected:
  // Looks the machine up through the current player on each call, so it stays valid after a second
  // Boot, unlike a reference kept from before.
  GachaData& Machine(GachaType type) const { return *player->GachaDataController().GetGachaData(type); }
  // Dereferences each lookup unchecked: the parent must be visible and must hold a descendant of
  // that name with a TextEx.
  static TextEx& Label(std::string_view parent, std::string_view name) {
    return *Visible(parent)->FindDescendant(name)->GetComponent<TextEx>();
  }
  // A failed ASSERT leaves only this helper, so the calling test goes on after the failure is
  // recorded.
  void AwaitButton(std::string_view name) {
    ASSERT_TRUE(engine.WaitUntil([=] { return Visible(name); }, 60)) << name;
  }

  ItemStatusIconControllerManager icons;
};

class SummonPanelTest : public SummonTest {
 protected:
  // The mission number has to be stored before Boot, which loads the player from it. Gems start at
  // 0 so that the tests can reckon with exactly what they give.
  SummonPanelTest() {
    DataStore::Quest::SaveMissionNumber(7);  // Only the gear machine is open.
    Boot();
    icons.Initialize({}, *player);
    panel = &Place<ItemLotteryManager>("ItemLotteryPanel");
    Item(ItemType::Gem).Set(0);
  }
  // The queue comes before the panel, which takes it as an argument. It reads isIdle through the
  // Reference when asked, so a test can hold tasks back at any time by changing the flag.
  void Start() {
    auto& bar = Place<ChannelButtonManager>("ChannelBar");
    bar.SetChannelType(ChannelType::LevelUpStatus);
    bar.GetNode().SetAsFirstSibling();
    queue.Initialize(bar, player->TutorialDataController(), Screen(), Reference<bool>([this] { return isIdle; }));
    World::I().OnFrameStart.Subscribe(&queue, [this] { queue.Update(); });
    panel->Initialize(*player, icons, queue);
  }
  // Returns once the opening pull is finished: 10 draws are made and the given gems are down by
  // 100.
  void Summon(int gems) {
    Start();
    Give(ItemType::Gem, gems);
    panel->LotteryGacha(GachaType::WeaponArmor, GachaLotType::LowGacha, [this] { hasEnded = true; });
    AwaitButton("autoButton");
  }
  int Drawn() const { return Machine(GachaType::WeaponArmor).TotalCount(); }
  static int Cells() { return Visible("scroll")->GetComponent<GetDirectionItemIconScroll>()->MaxItemCount(); }
  // Sums quantities instead of counting entries, so a duplicate of gear already owned still raises
  // the result.
  int GearCopies() const {
    int copies = 0;
    for (const auto& item : player->WeaponStatusController().LevelUpItemStatusDataList())
      copies += item->TotalQuantity();
    for (const auto& item : player->ArmorStatusController().LevelUpItemStatusDataList())
      copies += item->TotalQuantity();
    return copies;
  }

  ItemLotteryManager* panel = nullptr;
  TaskDialogManager queue;
  bool isIdle = true, hasEnded = false;
};

TEST_F(SummonPanelTest, BoxesOpenOneAfterAnotherAndAreSaved) {
  const int copies = GearCopies();
  Give(ItemType::LotItem3, 1);
  Give(ItemType::LotItem1, 2);
  Start();
  engine.Step();
  EXPECT_FALSE(queue.IsOpenDialog()) << "boxes from before wait to be asked for";
  panel->CheckLotItem();
  engine.Step();
  // The single LotItem3 was given first but opens last: two LotItem1 boxes of 10 cells, then its
  // 75, which make the 95 copies expected below.
  for (const int cells : {10, 10, 75}) {
    EXPECT_FALSE(Visible("closeButton"));
    AwaitButton("closeButton");
    EXPECT_FALSE(Visible("autoButton"));
    EXPECT_EQ(Cells(), cells);
    EXPECT_TRUE(panel->IsPending());
    Tap("closeButton");
  }
  EXPECT_FALSE(panel->IsPending() || queue.IsOpenDialog());
  Boot();
  EXPECT_EQ(Count(ItemType::LotItem1) + Count(ItemType::LotItem3), 0);
  EXPECT_EQ(GearCopies(), copies + 95);
}

TEST_F(SummonPanelTest, PullsCostGemsAndABoxWaitsForThePanel) {
  const int seed = Machine(GachaType::WeaponArmor).Seed();
  Summon(699);
  Tap("gacha33Button");
  AwaitButton("gacha33Button");
  engine.Wait(1);
  Shot("summon-panel");
  // 699 gems less 100 for the opening pull and 300 for the 33 draws leave 299, one short of
  // another 33. The second tap therefore changes nothing.
  EXPECT_EQ(Label("gacha33Button", "consumptionText").GetColor(), ColorDefine::Red);
  Tap("gacha33Button");
  EXPECT_TRUE(Shows("299"));

  // While the queue may not start tasks, the new box must leave the 33 cells of the open pull
  // alone. It comes up with its 30 cells only after isIdle is true again.
  isIdle = false;
  Give(ItemType::LotItem2, 1);
  EXPECT_EQ(Cells(), 33);
  Tap("closeButton");
  EXPECT_TRUE(hasEnded);
  panel->LotteryGacha(GachaType::WeaponArmor, GachaLotType::HighGacha);
  EXPECT_FALSE(Visible("scroll")) << "too few gems";
  for (const auto type : {GachaLotType::LowGacha, GachaLotType::Ad}) panel->LotteryGacha(GachaType::Tactics, type);
  EXPECT_FALSE(Visible("scroll")) << "locked";
  isIdle = true;
  AwaitButton("scroll");
  EXPECT_EQ(Cells(), 30);

  Boot();
  EXPECT_EQ(Count(ItemType::Gem), 299);
  // 10 + 33 draws. The 30 items from the box do not count towards the machine.
  EXPECT_EQ(Drawn(), 43);
  EXPECT_NE(Machine(GachaType::WeaponArmor).Seed(), seed);
}

TEST_F(SummonPanelTest, AutomaticPullsEndAtStopOrWithTheGems) {
  Summon(1000);
  Tap("autoButton");
  Shot("summon-auto");
  ASSERT_TRUE(panel->IsAnimation());
  // During automatic pulls this button stops the series and leaves the panel open, which is why
  // hasEnded is still false at the end of the test.
  Tap("closeButton");
  AwaitButton("autoButton");
  engine.Wait(3);
  EXPECT_EQ(Drawn(), 43);

  Tap("autoButton");
  // Read after the tap, so that a pull made by the tap itself is already included and only later
  // spending would show.
  const int drawn = Drawn();
  Director::I().Dialog().OpenDialog1("", "Not saved", "OK");
  engine.Wait(10);
  EXPECT_EQ(Drawn(), drawn) << "nothing is spent while a message hides the way to stop it";
  Back();
  AwaitButton("autoButton");
  engine.Wait(3);
  // The 1000 gems pay for 100 + 3 * 300, hence 10 + 3 * 33 = 109 draws and nothing left over.
  EXPECT_EQ(Drawn(), 109);
  EXPECT_EQ(Count(ItemType::Gem), 0);
  EXPECT_FALSE(Visible("autoButton")->GetComponent<CommonButton>()->IsEnable());
  EXPECT_FALSE(hasEnded);
}

TEST_F(SummonPanelTest, GemsThatAreStillFlyingInPayForAutomaticPulls) {
  // Together with the 100 given next this makes 400 gems. The opening pull takes 100, and the
  // remaining 300 just cover one more automatic pull.
  Item(ItemType::Gem).AddReal(300, PaymentType::Free);
  Summon(100);
  EXPECT_TRUE(Visible("autoButton")->GetComponent<CommonButton>()->IsEnable());
}

TEST_F(SummonTest, TheVideoButtonCountsDownWhileVideosAreLeft) {
  Show(R"(<AdGachaButton name="video"/>)");
  auto& button = Get<AdGachaButton>("video");
  const UserCommonManager& clock = Director::I().UserCommon();
  const std::int64_t end = clock.NowTimeValue() + 90;
  // Computed afresh on each read, so the button follows the clock as Skip moves it.
  const Reference<std::int64_t> wait([&] { return end - clock.NowTimeValue(); });
  // With none of the 3 videos left no timer is shown, although 90 seconds are still to run. The
  // update to 2 below brings it up.
  button.SetButton(GachaType::Tactics, 11, 0, 3, {}, wait);
  EXPECT_FALSE(Visible("timerText"));
  button.DataUpdate(11, 2);
  EXPECT_TRUE(Shows("01:30"));
  Skip(89);
  EXPECT_TRUE(Shows("00:01"));
  EXPECT_FALSE(button.IsEnable());
  Skip(1);
  EXPECT_TRUE(button.IsEnable() && Shows("2/3") && Visible("noticeIcon"));
}

TEST_F(SummonTest, GuardianPullsArriveAreSpentAndRunOut) {
  // The limit lies between 200 and 300, so the two rounds below bring pulls and nothing further is
  // to come. That is what makes the button vanish after the second round.
  Tables().ReincarnationData[1].PreviousDungeonLevelStageId = 250;
  DataStore::Reincarnation::SaveReincarnationCount(1);
  Boot();
  icons.Initialize({}, *player);
  Show(
      R"(<Image color="#66BBFF"/><TopGuardianGachaButton name="top" at="-200 480"/><GuardianGachaDialog name="dialog"/>)");
  auto& machine = player->GachaDataController().GuardianGachaData();
  auto& stages = player->StageDataController();
  auto& dialog = Get<GuardianGachaDialog>("dialog");
  auto& top = Get<TopGuardianGachaButton>("top");
  dialog.Initialize(*player, icons);
  top.Initialize(player->ReincarnationController(), stages, machine);
  top.SetClick([&] { dialog.OpenDialog(); });
  Director::I().UserCommon().SetAdSkip(true);

  while (stages.MaxStageId() < 34) stages.NextStage();
  EXPECT_TRUE(Shows("34/100"));
  EXPECT_FALSE(top.IsEnable());
  for (const int stage : {100, 200}) {
    while (stages.MaxStageId() < stage) stages.NextStage();
    engine.Wait(0.45);
    EXPECT_TRUE(Visible("effect"));
    Shot("guardian-burst");
    engine.Wait(1);
    Tap("top");
    Shot("guardian-dialog");
    for (const char* pull : {"gachaButton", "adGachaButton"}) {
      Tap(pull);
      EXPECT_FALSE(At("top").FindDescendant("effect")->IsActiveSelf()) << "spending is no arrival";
      ASSERT_TRUE(dialog.IsAnimation());
      // Called in mid-animation, this cuts the animation short and keeps the dialog open, so the
      // pull buttons come back without opening it again.
      dialog.CloseDialog();
      AwaitButton(pull);
    }
    engine.Wait(2);
    Shot("guardian-drawn");
    EXPECT_EQ(Label("gachaButton", "consumptionText").Text(), "0/1");
    // Both pulls of this round are spent, so neither tap may start an animation.
    Tap("gachaButton");
    Tap("adGachaButton");
    EXPECT_FALSE(dialog.IsAnimation());
    EXPECT_EQ(Get<PointLevelGauge>("pointLevelGauge").Level(), machine.Level());
    Back();
    EXPECT_EQ(Visible("top") != nullptr, stage == 100);
  }
  const int drawn = machine.TotalCount();
  // The widgets were initialised with the present player's controllers, so they have to be gone
  // before Boot loads the player again.
  canvas->Destroy();
  engine.Step();
  Boot();
  EXPECT_EQ(Machine(GachaType::Guardian).TotalCount(), drawn);
  EXPECT_EQ(Machine(GachaType::Guardian).Level(), 2);
  EXPECT_FALSE(player->GachaDataController().GuardianGachaData().IsRemaining());
}

TEST_F(SummonTest, ASlotOpensEvenIfItsAnimationIsCutOff) {
  Show(R"(<Image sprite="Ui/Panel"/><GuardianSlotButton name="slot"/>)");
  auto& slot = Get<GuardianSlotButton>("slot");
  std::vector<int> tapped;
  slot.Initialize([&](int index) { tapped.push_back(index); });
  // The first round lets the opening animation run for its full 1.2 seconds, the second switches
  // the node off after 0.4. Both must end in the same state, with nothing left visible or half
  // scaled.
  for (const bool isCutOff : {false, true}) {
    // With 2 against 3 the tap goes unreported; with 3 against 3 it reports index 2. Over two
    // rounds that gives {2, 2}.
    slot.SetData(true, 1, 3, 2);
    Tap("button");
    slot.SetData(true, 2, 3, 3);
    EXPECT_TRUE(Visible("lockObjectList") && Visible("noticeIcon"));
    Shot("guardian-slot");
    Tap("button");
    slot.StartOpenAnimation();
    engine.Wait(isCutOff ? 0.4 : 1.2);
    At("slot").SetActive(!isCutOff);
    At("slot").SetActive(true);
    EXPECT_FALSE(Visible("lockObjectList") || Visible("noticeIcon") || Visible("openEffect"));
    for (const char* part : {"buttonParent", "lockObjectList"}) EXPECT_EQ(At(part).Scale(), Vec2(1, 1)) << part;
  }
  EXPECT_EQ(tapped, (std::vector{2, 2}));
}

TEST_F(SummonTest, RatesStepThroughTheLevelsAndShowWhatChanged) {
  Boot();
  auto& dialog = Place<GachaRateDialog>("GachaRateDialog");
  dialog.Initialize(player->GachaDataController());
  dialog.OpenDialog(GachaType::Guardian, 1);
  EXPECT_TRUE(Shows("62.0000%") && Shows("0.0000%") && Shows("Guardian"));
  EXPECT_FALSE(Visible("levelDownButton"));
  for (int level = 1; level < Machine(GachaType::Guardian).MaxLevel(); ++level) Tap("levelUpButton");
  EXPECT_FALSE(Visible("levelUpButton"));
  Tap("levelDownButton");
  Shot("rates");

  dialog.OpenDialog(GachaType::WeaponArmor, 1, 2);
  engine.Wait(0.3);
  EXPECT_FALSE(Visible("arrowText"));
  engine.Wait(1);
  Shot("rates-change");
  std::string marks;
  for (const Node* line : Visible("window")->ActiveChildren()) {
    // The window has other active children besides the rate lines. Each rate line adds one mark:
    // '+' if its up image is on, '-' if only its second value is, '=' if neither.
    if (line->Name() != "rateStatusList") continue;
    marks += line->Find("upImageObject")->IsActiveSelf() ? '+' : line->Find("valueText2")->IsActiveSelf() ? '-' : '=';
  }
  EXPECT_EQ(marks, "-+++===");

  // Reopened for another machine after 0.3 seconds, before the arrows are due. The wait then runs
  // past their time to prove that the first opening no longer brings them in.
  dialog.OpenDialog(GachaType::WeaponArmor, 1, 2);
  engine.Wait(0.3);
  dialog.OpenDialog(GachaType::Tactics, 1);
  engine.Wait(1.5);
  EXPECT_FALSE(Visible("arrowText"));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
