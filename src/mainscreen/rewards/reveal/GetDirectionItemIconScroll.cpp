/*
 * Reveals a list of rewards cell by cell, then plays the limit breaks and changes and sends
 * changed items off. `SetData` comes first, since it turns the cells face down and clears the
 * callbacks that `StartAnimation` then stores. `revealedCount` and `isAnimation` are shared
 * between the running routine and `Bind`, so a cell recycled by scrolling comes back on the right
 * side. `SkipAnimation` stops the routine and takes over its closing steps.
 */
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"

#include "engine/task/Waits.h"
#include "engine/widgets/ScrollView.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

namespace Vessil::MainGame::UI {

namespace {

/// Waits until `isDone` is set, or the player has scrolled the cell away to stand for another entry.
auto WaitForCell(const GetDirectionItemIcon* cell, int index, Shared<bool> isDone) {
  // Comparing the index keeps the wait from hanging when the cell is reused and its callback does
  // not come.
  return WaitUntil([=] { return *isDone || cell->Index() != index; });
}

}  // namespace

void GetDirectionItemIconScroll::SetData(std::vector<ItemIconData> entries, bool showsCounts, bool isScroll) {
  // The routine indexes into the list, so it has to stop before the list is replaced.
  animationRoutine.Stop();
  itemIconDataList = std::move(entries);
  isCountText = showsCounts;
  // Set ahead of `Initialize`, because `Bind` reads both fields to tell which cells lie face down.
  isAnimation = true;
  revealedCount = 0;
  endCallback = endCompleteCallback = {};
  const auto connect = [](const std::vector<GetDirectionItemIcon*>& created) {
    for (GetDirectionItemIcon* cell : created) {
      cell->Initialize([cell] { IItemStatusDialogManager::Open(cell->StatusData()); });
    }
  };
  Initialize(
      static_cast<int>(itemIconDataList.size()), [this](GetDirectionItemIcon& cell, int index) { Bind(cell, index); },
      connect);
  PlaceContent(isScroll);
}

void GetDirectionItemIconScroll::PlaceContent(bool isScroll) {
  const int axis = Axis(), across = 1 - axis;
  Node& content = Scroll().Content();
  // Content that fits the view is held in place if `isScroll` is set; `isAdjunstPositionCenter`
  // then decides between the middle and the start.
  const bool isFixed = isScroll && content.Size()[axis] < ViewSize(axis),
             isCentred = isFixed && isAdjunstPositionCenter;
  Scroll().SetMovement(isFixed ? ScrollView::Movement::Unrestricted : ScrollView::Movement::Elastic);
  Scroll().SetEnabled(!isFixed);

  Vec2 min{0, 0}, max{1, 1}, pivot{0.5f, 0.5f}, position;
  // Along the scroll axis the anchors and pivot meet in one point: the middle, or else 0 for a
  // horizontal list and 1 for a vertical one. Across it, the anchors stay stretched from 0 to 1.
  min[axis] = max[axis] = pivot[axis] = isCentred ? 0.5f : axis == 0 ? 0 : 1;
  if (isCentred) {
    // A single short line goes in the middle too.
    const int gaps = std::max(0, (axis == 0 ? HeightItemCount() : WidthItemCount()) - MaxItemCount());
    // Moves by half the empty places: 3 items in a line of 5 leave 2 gaps, so the content shifts
    // by one pitch. The sign turns for the vertical direction.
    position[across] = static_cast<float>(across == 0 ? gaps : -gaps) * Pitch(across) / 2;
  }
  content.SetAnchors(min, max);
  content.SetPivot(pivot);
  content.SetPosition(position);
  OnScrollMove();
}

void GetDirectionItemIconScroll::Bind(GetDirectionItemIcon& cell, int index) const {
  cell.SetCountTextEnabled(isCountText);
  // With `revealedCount` at 4 during the reveal, indexes 0 to 3 come face up and 4 onwards face
  // down.
  if (isAnimation && index >= revealedCount) return cell.Stay(index);
  const ItemIconData& data = itemIconDataList[index];
  cell.SetData(index, data, IItemStatusDialogManager::CanOpen(data.ItemStatusData));
}

void GetDirectionItemIconScroll::StartAnimation(float span, Action<> onStartVibration, Action<> onEnd,
                                                Action<> onEndComplete) {
  endCallback = std::move(onEnd);
  endCompleteCallback = std::move(onEndComplete);
  SetPosition(0);
  animationRoutine.Stop();
  // Needs the callbacks stored above, as skipping runs them. It also keeps the routine from
  // starting without a last cell to wait for.
  if (itemIconDataList.empty()) return SkipAnimation();
  animationRoutine = StartRoutine(RevealRoutine(span, std::move(onStartVibration)));
}

Task<> GetDirectionItemIconScroll::RevealRoutine(float span, Action<> onStartVibration) {
  const int count = MaxItemCount(), columns = WidthItemCount();
  const GetDirectionItemIcon* lastCell = nullptr;
  Shared<bool> hasLastPlayed;
  for (int i = 0; i < count; ++i) {
    // At the start of each line but the last, and if the content is longer than the view,
    // scrolling towards the next line begins. With 5 columns and a span of 0.1 it is given 0.6
    // seconds.
    if (i % columns == 0 && i + columns < count && Scroll().Content().Size()[Axis()] > ViewSize(Axis())) {
      SetInsideAnimation(i + columns, {}, span * static_cast<float>(columns + 1));
    }
    // An index scrolled out of reach has no cell, so it is brought into view before the cell is
    // used.
    if (!GetItem(i)) SetCenter(i);
    GetDirectionItemIcon* cell = GetItem(i);
    const auto isStill = Shared<bool>::Make(false), hasPlayed = Shared<bool>::Make(false);
    // Raised before the clip starts, so that a cell bound again for this index during its reveal
    // shows its item.
    revealedCount = i + 1;
    lastCell = cell;
    hasLastPlayed = hasPlayed;
    cell->StartAnimation(
        itemIconDataList[i], onStartVibration, [isStill] { *isStill = true; }, [hasPlayed] { *hasPlayed = true; });
    // A rare item holds up the next one until it is still; others overlap if their clips outlast
    // the span.
    if (itemIconDataList[i].IsRareAnimation) {
      co_await WaitForCell(cell, i, isStill);
    } else {
      co_await WaitSeconds(span);
    }
  }

  if (std::ranges::any_of(ItemList(), &GetDirectionItemIcon::IsAddAnimation)) {
    // Options start after the last clip has ended, so they do not cut into a reveal.
    co_await WaitForCell(lastCell, count - 1, hasLastPlayed);
    co_await PlayOptions();
    FlyChangedItems();
  }
  // Lowered before the callback, so a call to `SkipAnimation` from there or later does nothing.
  isAnimation = false;
  endCallback();
  // Passes at once if the wait above has already seen the last clip end.
  co_await WaitForCell(lastCell, count - 1, hasLastPlayed);
  endCompleteCallback();
}

Task<> GetDirectionItemIconScroll::PlayOptions() {
  std::vector<std::tuple<const GetDirectionItemIcon*, int, Shared<bool>>> playing;
  for (GetDirectionItemIcon* cell : ItemList()) {
    const auto isDone = Shared<bool>::Make(false);
    playing.emplace_back(cell, cell->Index(), isDone);
    // All cells start together and are then awaited in turn, so the whole takes as long as the
    // slowest. Those without options report at once.
    cell->StartAddAnimation([isDone] { *isDone = true; });
  }
  for (const auto& each : playing) co_await std::apply(WaitForCell, each);
}

void GetDirectionItemIconScroll::SkipAnimation() {
  // Makes a second call harmless, and lets `Bind` turn all cells face up from here on.
  if (!std::exchange(isAnimation, false)) return;
  animationRoutine.Stop();
  ResetInfo();
  SetPosition(static_cast<int>(Cells().size()) - 1);
  FlyChangedItems();
  // Last, and from a copy, since either may load the next draw.
  const Action<> onComplete = endCompleteCallback;
  endCallback();
  onComplete();
}

void GetDirectionItemIconScroll::FlyChangedItems() const {
  if (!itemStatusIconControllerManager) return;
  for (const GetDirectionItemIcon* cell : ItemList()) {
    // Also ensures that `AddedItemData` below is not null.
    if (!cell->IsAddAnimation()) continue;
    std::vector<AddItemData> changed;
    for (const AddedItemDataOption& option : cell->AddedItemData()->AddedItemDataOptionList) {
      if (const auto* change = std::get_if<ChangeItemData>(&option)) {
        changed.emplace_back(change->ChangeData->Id(), change->ChangeItemCount);
      }
    }
    // One call carries all changes of a cell. The list is empty if its options are limit breaks
    // alone.
    itemStatusIconControllerManager->AddItemDirection(std::move(changed), cell->ItemIconPosition());
  }
}

}  // namespace Vessil::MainGame::UI
