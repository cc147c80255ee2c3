/*
 * Grades how strongly a revealed item shakes, and whether it gets the rare animation, from its
 * rarity and `LastCount`. The constructor starts from no shake and leaves it there for kinds that
 * `IsCollected` rejects. For the others it shifts or divides the count before the table lookup.
 */
#include "mainscreen/rewards/reveal/ItemIconData.h"

#include "core/define/ItemKind.h"

#include <array>

namespace Vessil::MainGame::UI {

namespace {

constexpr std::array<VibrationData, 5> Vibrations{
    {{0, 22, 1}, {1, 18, 0.75f}, {3, 14, 0.5f}, {6, 10, 0.25f}, {9, 0, 0}}};

VibrationData VibrationFor(std::int64_t count, bool mayBeStill) {
  VibrationData chosen = Vibrations.back();
  for (const VibrationData& row : Vibrations) {
    // Rows rise by `Count`, so the last match wins: a Rare item with 2 held looks up 3 and gets
    // range 14. With `mayBeStill` false the row without a shake is passed over, so a Legend with
    // 30 held looks up 10 and keeps range 10.
    if (row.Count <= count && (mayBeStill || row.Range > 0)) chosen = row;
  }
  return chosen;
}

bool IsCollected(ItemKind kind) {
  return kind > ItemKind::None && kind != ItemKind::Common && kind != ItemKind::SpecialStatus;
}

}  // namespace

ItemIconData::ItemIconData(IItemStatusData& item, struct AddedItemData added)
    : ItemStatusData(&item), AddedItemData(std::move(added)), vibrationData(Vibrations.back()) {
  if (!IsCollected(Define::GetItemKind(item.Id()))) return;
  const std::int64_t held = (IntegerEx() + AddedItemData.LastCount).Value();
  switch (item.Rarity()) {
    case RarityType::Uncommon: vibrationData = VibrationFor(held + 5, true); break;
    case RarityType::Rare: vibrationData = VibrationFor(held + 1, true); break;
    case RarityType::Epic:
      IsRareAnimation = held <= 0;
      vibrationData = VibrationFor(held, true);
      break;
    case RarityType::Legend:
      IsRareAnimation = held <= 10;
      vibrationData = VibrationFor(held / 3, false);
      break;
    case RarityType::Ultimate:
      IsRareAnimation = held <= 30;
      vibrationData = VibrationFor(held / 10, false);
      break;
    case RarityType::God:
      IsRareAnimation = true;
      vibrationData = Vibrations.front();
      break;
    default: break;
  }
}

}  // namespace Vessil::MainGame::UI
