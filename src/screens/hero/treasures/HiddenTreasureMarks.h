#pragma once

#include <string>

#include "engine/widgets/Image.h"
#include "mainscreen/levels/LevelCostButton.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

std::string TreasureCategoryText(int group);
/// In list order.
std::vector<HiddenTreasureStatusData*> TreasuresOf(const HiddenTreasureStatusController& controller, int group);
/// Null if none of the group is equipped.
HiddenTreasureStatusData* EquippedTreasureOf(const HiddenTreasureStatusController& controller, int group);
/// Calls `onChange`, for as long as `owner` lives, whenever a treasure, a price or the fragments held have changed.
void WatchTreasures(const Object* owner, const HiddenTreasureStatusController& controller,
                    const ItemStatusData& fragments, const Action<>& onChange);

/// The player's fragments, and the boost that makes them go further.
struct FragmentPurse {
  ItemStatusData* fragments = nullptr;
  const SpecialStatusData* discount = nullptr;

  bool Covers(const NumeralEx& cost) const { return NumeralEx(fragments->Quantity()) >= cost; }
  /// A discounted price has the boost's icon, and is yellow if it can be paid.
  void ShowCost(LevelCostButton& button, const NumeralEx& cost, const char* captionTerm) const;
};

/// A treasure's picture, with its level, its limit breaks and the mark that its next step can be paid.
class HiddenTreasureMarks : public Component {
 public:
  /// One that has not been found is a silhouette.
  void Show(HiddenTreasureStatusData& treasure, const ItemStatusData& fragments);
  /// Shows the sprite alone.
  void ShowPlain(const Sprite* sprite);
  TextEx& LevelLabel() const { return *levelText; }

  void Fields(FieldList& field) override;

 private:
  Image* hiddenTreasureImage = nullptr;
  TextEx *levelText = nullptr, *limitBreakText = nullptr;
  Node* possibleLevelUpIconObject = nullptr;
  int levelWordSize = 18;
  float treasureScale = 1;
};

}  // namespace Vessil::MainGame::UI
