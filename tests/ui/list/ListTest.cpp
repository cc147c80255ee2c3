/*
 * Drives scrolling lists with recycled cells through a running engine. Markup builds the list and
 * its cell template, Initialize hands over a count and a binder, and the tests then drag, jump or
 * animate. The binder stamps each cell with its index and counts its calls, so the checks can tell
 * which cells are in place and what a move cost.
 */
#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "engine/scene/ComponentRegistry.h"
#include "engine/widgets/ScrollView.h"
#include "support/GameFixture.h"
#include "ui/list/BalancedRows.h"
#include "ui/list/CentralInfinityScroll.h"

namespace Vessil {
namespace {

struct Cell : Component, ICentralInfinityScrollChild {
  void SetCentralDistanceRate(float value) override { rate = value; }

  int index = -1;
  float rate = -1;
};

struct CellList : CommonInfinityScroll<Cell> {};

struct Carousel : CentralInfinityScroll<Cell> {
  void OnChangeCentral() override { passed.push_back(Central()->index); }

  std::vector<int> passed;
};

class ListTest : public Testing::GameFixture {
 protected:
  // The markup refers to these types by name, so they must be registered before Show builds it.
  ListTest() { ComponentRegistry::I().Add<Cell, CellList, Carousel>(); }

  /// Lines are 100 apart, in a view 400 high.
  CellList& ShowList(int count, const std::string& attributes = R"(cellSize="400 90")") {
    // ExpectViewFilled has the top of 20, the height of 400 and the pitch of 100 written into it,
    // so change them together.
    Show(R"(<List name="list" class="CellList" size="440 400" spacing="10" top="20" bottom="30" )" + attributes +
         R"(/><Cell name="template" active="false"><Button name="button" size="fill"/></Cell><Cell name="banner"/>)");
    auto& list = Get<CellList>("list");
    list.Initialize(count, bind);
    return list;
  }

  void Drag(Vec2 by) {
    const Vec2 start = CenterOf("list");
    engine.Press(start);
    engine.MoveTo(start + by, 10);
    // The pointer is still down when this returns; releasing it is left to the test.
    engine.Step(30);
  }

  static void ExpectViewFilled(const CellList& list) {
    const int perLine = list.WidthItemCount();
    const float y = list.GetPosition().y - 20;
    // At position 350, y is 330, so rows 3 up to but not including ceil(7.3) = 8 must be there.
    const int last = std::min(list.MaxItemCount(), CeilToInt((y + 400) / 100) * perLine);
    for (int index = std::max(0, FloorToInt(y / 100)) * perLine; index < last; ++index) {
      const Cell* cell = list.GetItem(index);
      ASSERT_TRUE(cell) << index << " at " << y;
      EXPECT_EQ(cell->index, index);
      EXPECT_EQ(cell->GetNode().Position(), list.GetItemPosition(index));
    }
  }

  int binds = 0;
  const Action<Cell&, int> bind = [this](Cell& cell, int index) { cell.index = index, ++binds; };
};

TEST_F(ListTest, HundredThousandRowsNeedOnlyTheCellsInView) {
  CellList& list = ShowList(100'000);
  Drag({0, 350});
  EXPECT_NEAR(list.GetPosition().y, 350, 1);
  ExpectViewFilled(list);
  engine.Release();
  for (const int index : {99'999, 50'000, 0}) {
    binds = 0;
    list.SetPosition(index);
    ExpectViewFilled(list);
    EXPECT_EQ(binds, 5);
    EXPECT_EQ(list.Scroll().Content().ChildCount(), 5);
  }
}

TEST_F(ListTest, GridWithSpareLinesStaysFilledBothWays) {
  CellList& list = ShowList(103, R"(cellSize="100 90" plusLimitRow="2")");
  EXPECT_EQ(list.Scroll().Content().Size().y, 26 * 100 - 10 + 20 + 30);
  EXPECT_EQ(list.GetItemPosition(9), (Vec2{110, -220}));
  for (float step = -70; step <= 70; ++step) {
    list.SetPosition(Vec2{0, 2590 - std::abs(step) * 37});
    ExpectViewFilled(list);
  }
  list.SetPosition(7);
  EXPECT_EQ(list.GetPosition().y, 115);
}

TEST_F(ListTest, OnlyAnotherCountReturnsToTheStartAndIrregularItemsAreNeverBound) {
  CellList& list = ShowList(50);
  list.SetCenter(20);
  list.ResetCount(50);
  // Item 20 spans 2020 to 2110 in a view from 1865 to 2265. Item 22 spans 2220 to 2310, so it is
  // inside, but not perfectly.
  EXPECT_EQ(list.GetPosition().y, 20 + 2000 + (90 - 400) / 2);
  EXPECT_TRUE(list.IsPerfectInside([](Cell& cell) { return cell.index == 20; }));
  EXPECT_TRUE(list.IsInside([](Cell& cell) { return cell.index == 22; }));
  EXPECT_FALSE(list.IsPerfectInside([](Cell& cell) { return cell.index == 22; }));

  binds = 0;
  // The empty binder leaves the earlier one in use, as the two binds show. The banner takes slot
  // 1, where the ordinary cell stays inactive.
  list.Initialize(3, {}, {}, {{1, &Get<Cell>("banner")}});
  EXPECT_EQ(list.GetPosition().y, 0);
  EXPECT_EQ(binds, 2);
  EXPECT_FALSE(list.GetItem(1)->GetNode().IsActiveSelf());
  EXPECT_EQ(At("banner").Position(), list.GetItemPosition(1));
  list.ResetCount(0);
  EXPECT_TRUE(list.ItemList().empty());
}

TEST_F(ListTest, MovesLandInTurnAndAlwaysGiveDraggingBack) {
  CellList& list = ShowList(50);
  std::vector<int> landed;
  const Action<int> land = [&](int index) { landed.push_back(index); };
  list.SetInsideAnimation(1, land);
  list.SetPositionAnimation(30, land);
  engine.Step(5);
  ExpectViewFilled(list);
  // The callback for 30 has run by the time this call returns, although its move was cut short
  // after five steps.
  list.SetInsideAnimation(40, land);
  EXPECT_EQ(landed, std::vector{30});
  engine.Wait(0.6);
  EXPECT_EQ(landed, (std::vector{30, 40}));
  EXPECT_EQ(list.GetPosition().y, 20 + 4100 - 400);

  list.SetCenterAnimation(0, land);
  At("list").SetActive(false);
  At("list").SetActive(true);
  EXPECT_TRUE(list.Scroll().IsEnabled() && !list.IsAnimationScroll());
}

TEST_F(ListTest, CarouselGlidesToTheNearestItemOnceLetGo) {
  Show(R"(<HorizontalList name="list" class="Carousel" size="600 200" cellSize="100 200"/>
          <Cell name="template" active="false"/>)");
  auto& carousel = Get<Carousel>("list");
  carousel.Initialize(20, bind);
  Drag({-260, 0});
  EXPECT_NEAR(carousel.GetPosition().x, -260, 1);
  engine.Release();
  engine.Wait(0.5);
  // From -260 the nearest multiple of 100 is -300, which makes item 3 central. Item 6 is 300 away,
  // half the view, so its rate is 1.
  EXPECT_EQ(carousel.GetPosition().x, -300);
  EXPECT_EQ(carousel.passed, (std::vector{0, 1, 2, 3}));
  EXPECT_EQ(carousel.Central()->rate, 0);
  EXPECT_EQ(carousel.GetItem(6)->rate, 1);
}

TEST_F(ListTest, OneWheelNotchTurnsACarouselByOneItemHoweverLong) {
  Show(R"(<HorizontalList name="list" class="Carousel" size="600 200" cellSize="400 200"/>
          <Cell name="template" active="false"/>)");
  auto& carousel = Get<Carousel>("list");
  carousel.Initialize(5, bind);
  Input::I().MovePointer(CenterOf("list"));
  Input::I().Scroll(-1);
  engine.Wait(0.5);
  EXPECT_EQ(carousel.GetPosition().x, -400);
}

TEST(BalancedRowsTest, AShortLastRowBorrows) {
  // Nine in fours would be 4, 4 and 1, so the last two rows share their five as 3 and 2. A single
  // row has none to borrow from, and 5 and 3 stay as they are.
  EXPECT_THAT(BalancedRows(2, 4, 4), testing::ElementsAre(2));
  EXPECT_THAT(BalancedRows(9, 4, 4), testing::ElementsAre(4, 3, 2));
  EXPECT_THAT(BalancedRows(6, 5, 3), testing::ElementsAre(3, 3));
  EXPECT_THAT(BalancedRows(8, 5, 3), testing::ElementsAre(5, 3));
}

}  // namespace
}  // namespace Vessil
