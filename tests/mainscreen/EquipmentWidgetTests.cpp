/*
 * Checks gauges, equipment slots and the weapon grid, all laid out by one piece of markup and
 * fetched by name. The gauge tests change a total and look at the text during and after the count.
 * The slot test combines dragging with an opening animation that is run once in full and once cut
 * short. The grid test follows the marks on its cells, then the effects and the scrolling that a
 * level-up sets off.
 */
#include <numeric>

#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"
#include "mainscreen/rewards/gauges/PointControllerLevelGauge.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::UI {
namespace {

class EquipmentWidgetTest : public Testing::PlayerFixture {
 protected:
  EquipmentWidgetTest() {
    Boot();
    Show(R"(<Image sprite="Ui/Panel"/><PointLevelGauge name="gauge" at="0 460" width="480"/>
            <PointControllerLevelGauge name="controllerGauge" at="0 380"/>
            <EquipSlot name="slot" at="-60 270"/><EquipSlot name="other" at="60 270"/>
            <EquipmentGrid name="grid" size="464 390"/>)");
  }

  // The part must exist somewhere below the widget, since the result of the search is
  // dereferenced. It counts as shown only if the nodes above it are active too.
  static bool Has(const Component* widget, std::string_view part) {
    return widget->GetNode().FindDescendant(part)->IsActiveInHierarchy();
  }
};

TEST_F(EquipmentWidgetTest, AGaugeCrossesEveryLevelEvenWithMoreLevelsThanFrames) {
  std::vector<std::int64_t> thresholds(200);
  std::iota(thresholds.begin(), thresholds.end(), 0);
  // Makes the thresholds 0, 10, 20 and so on up to 1990.
  for (std::int64_t& threshold : thresholds) threshold *= 10;
  auto& gauge = Get<PointLevelGauge>("gauge");
  int levelUps = 0, completions = 0;
  gauge.Initialize(5, thresholds, 1, false, [&] { ++levelUps; });
  // 1507 lies between thresholds[150] = 1500 and thresholds[151] = 1510. Levels count from 1, so
  // this is level 151 with 7 of 10 points, reached by 150 level-ups that must all be reported
  // within the wait.
  gauge.GaugeUpdate(true, 1507, [&] { ++completions; });
  engine.Wait(1.1);
  Shot("Gauge");
  EXPECT_EQ(gauge.Level(), 151);
  EXPECT_EQ(levelUps, 150);
  EXPECT_EQ(completions, 1);
  EXPECT_TRUE(Shows("7/10"));

  // 5000 is beyond the last threshold. Without animation the jump to the maximum reports one
  // level-up, however many levels it skips.
  gauge.GaugeUpdate(false, 5000);
  EXPECT_EQ(levelUps, 151);
  EXPECT_TRUE(gauge.IsMax());
  EXPECT_TRUE(Shows("MAX"));
}

TEST_F(EquipmentWidgetTest, AControllersGaugeNeverCountsBelowZero) {
  struct Points : IPointController {
    int Level() const override { return static_cast<int>(total / 100); }
    std::int64_t TotalPoint() const override { return total; }
    bool IsMaxLevel() const override { return false; }
    // The bounds follow the level: a total of 20 gives 0 to 100, and 130 gives 100 to 200.
    RequestPoints RequestLevelUpTotalPoint() const override { return {Level() * 100, Level() * 100 + 100}; }
    std::int64_t total = 20;
  } points;
  auto& gauge = Get<PointControllerLevelGauge>("controllerGauge");
  gauge.Initialize(points);
  engine.Step();
  EXPECT_FALSE(Visible("flash"));
  points.total = 130;
  gauge.GaugeUpdate(true);
  // The count is still near 20 while the bounds already belong to the new level. Plain subtraction
  // would give about 20 - 100 = -80, so the text has to stay at 0/100 until the count passes 100.
  engine.Step(3);
  EXPECT_TRUE(Visible("flash"));
  EXPECT_TRUE(Shows("0/100"));
  EXPECT_FALSE(Shows("-"));
  engine.Wait(1.1);
  EXPECT_TRUE(Shows("30/100"));
}

TEST_F(EquipmentWidgetTest, ASlotTakesItemsAndDropsOnlyOnceItHasOpened) {
  auto &slot = Get<SelectEquipItemIcon>("slot"), &other = Get<SelectEquipItemIcon>("other");
  IItemStatusData* move = player->GetItemStatusData(400001);
  std::string heard;
  other.OnBeginDrag.Subscribe(this, [&] { heard += "drag "; });
  slot.OnDrop.Subscribe(this, [&] { heard += "drop "; });
  // Drags the item of the other slot onto the slot under test. The other slot needs an item for
  // the drag to begin.
  const auto dragOver = [&] {
    engine.Press(CenterOf("other"));
    engine.MoveTo(CenterOf("slot"), 6);
    engine.Release();
    Settle();
  };
  other.SetData(move);
  slot.SetLock(true, false);
  // The slot is locked here, so it keeps neither this item nor the one dropped on it next; only
  // the start of the drag is heard.
  slot.SetData(move);
  dragOver();
  EXPECT_EQ(heard, "drag ");

  // The second round deactivates the slot in the middle of its animation, and it has to end up in
  // the same state as after the full run.
  for (const bool isCutShort : {false, true}) {
    slot.SetLock(true, false);
    slot.StartOpenAnimation();
    EXPECT_GT(slot.GetNode().SiblingIndex(), other.GetNode().SiblingIndex()) << "the burst reaches over its neighbours";
    engine.Wait(0.5);
    Shot("SlotOpening");
    // Unlocking during the animation does not take effect at once; the slot still reports itself
    // locked until the opening is over.
    slot.SetLock(false, false);
    EXPECT_TRUE(slot.IsLock());
    slot.GetNode().SetActive(!isCutShort);
    engine.Wait(0.6);
    slot.GetNode().SetActive(true);
    EXPECT_FALSE(slot.IsLock() || slot.IsEquip() || Has(&slot, "lockObject"));
    EXPECT_TRUE(Has(&slot, "noticeIcon"));
    // An animation that was cut short must not leave the button at some intermediate scale.
    EXPECT_EQ(slot.GetNode().Find("buttonParent")->Scale().x, 1);
  }
  dragOver();
  // The first "drag" comes from the locked attempt; the second attempt adds both "drag" and
  // "drop".
  EXPECT_EQ(heard, "drag drag drop ");
  slot.SetData(move);
  EXPECT_EQ(slot.ItemStatusData(), move);
  EXPECT_FALSE(Has(&slot, "noticeIcon"));
}

TEST_F(EquipmentWidgetTest, TheGridMarksItemsAndFollowsTheirLevelUps) {
  const auto& weapons = player->WeaponStatusController().LevelUpItemStatusDataList();
  // Cells 0 to 6 become owned, the odd ones with 30 copies and the even ones with 1. That is why
  // cell 1 is ready below, while cell 8, which was given nothing, stays covered.
  for (int i = 0; i < 7; ++i) Give(weapons[i]->Id(), i % 2 ? 30 : 1);
  Give(weapons.back()->Id());
  auto& grid = Get<ReinforceLevelUpItemIconScroll>("grid");
  grid.SetClickItem([&](ReinforceLevelUpItemIcon& cell) { grid.SetSelectData(cell.LevelUpItemStatusData()); }, {});
  grid.Initialize(weapons);
  grid.SetMaxStatusItemData(weapons[2]->Id());
  EXPECT_TRUE(Has(grid.GetItem(2), "maxPowerItemNoticeIcon"));
  // Equipping the strongest item takes its mark away, as there is nothing better left to point to.
  grid.SetEquipmentId(weapons[2]->Id());
  EXPECT_FALSE(Has(grid.GetItem(2), "maxPowerItemNoticeIcon"));
  EXPECT_TRUE(Has(grid.GetItem(1), "readyMark"));
  EXPECT_TRUE(Has(grid.GetItem(8), "blackOverCover"));
  EXPECT_FALSE(Visible("levelUpEffectSkeleton"));
  engine.Tap(grid.GetItem(4)->GetNode().WorldRect().Center());
  Settle();
  EXPECT_TRUE(Has(grid.GetItem(4), "whiteOverCover"));

  // Cell 1 levels up from 1 to 2 while 3 copies pass from the item in cell 5 to that in cell 6,
  // which accounts for the "+3". These cells are in view, so the grid stays at the top.
  grid.OnLevelUp(LevelUpData{weapons[1]->Id(), 1, 2}, ExchangeData{weapons[5]->Id(), weapons[6]->Id(), 3});
  engine.Wait(0.25);
  Shot("EquipmentGrid");
  EXPECT_EQ(grid.GetPosition().y, 0);
  EXPECT_TRUE(Shows("+3"));
  // Scrolled out and back, the effect goes on from where it would be.
  grid.SetPosition(grid.MaxItemCount() - 1);
  grid.SetPosition(0);
  EXPECT_TRUE(Has(grid.GetItem(1), "levelUpEffectSkeleton"));
  engine.Wait(0.5);
  EXPECT_FALSE(Visible("levelUpEffectSkeleton") || Visible("exchangeEffect"));

  // The last weapon is out of view, so the grid has to scroll until its cell is inside.
  grid.OnLevelUp(LevelUpData{weapons.back()->Id(), 1, 2}, std::nullopt);
  engine.Wait(0.3);
  EXPECT_TRUE(grid.IsInside([&](ReinforceLevelUpItemIcon& cell) { return cell.StatusData() == weapons.back(); }));
}

}  // namespace
}  // namespace Vessil::MainGame::UI
