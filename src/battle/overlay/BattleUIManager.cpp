/*
 * Starts and resets the hit point gauges and the damage display for both sides together, and
 * brings rewards to the player's items. `FlyReward` sends a reward through the icon controller set
 * for its type, or credits it directly if there is none. `PushFromSideButtons` tells how far an
 * overlay element has to move to clear the buttons at the side.
 */
#include "battle/overlay/BattleUIManager.h"

#include <algorithm>

#include "battle/overlay/DamageUIManager.h"
#include "battle/overlay/HitPointGaugeManager.h"
#include "engine/field/Camera.h"
#include "rules/items/ItemStatusData.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil::MainGame::Battle {

namespace {

// World units.
constexpr float SideButtonsWidth = 1.45f;
constexpr float LongestPush = 1.2f;  ///< Any further, and it would leave its unit.

}  // namespace

void BattleUIManager::Fields(FieldList& field) {
  field("hitPointGaugeManager", hitPointGaugeManager);
  field("damageUIManager", damageUIManager);
}

void BattleUIManager::Initialize(ISoldierUnitManager& playerManager, ISoldierUnitManager& enemyManager) {
  hitPointGaugeManager->Initialize({&playerManager, &enemyManager});
  damageUIManager->Initialize({&playerManager, &enemyManager});
}

void BattleUIManager::Reflesh() {
  hitPointGaugeManager->Reflesh();
  damageUIManager->Reflesh();
}

void BattleUIManager::SetIconControllers(MoveUIIconController& gold, MoveUIIconController& matatabi) {
  battleIconManager[ItemType::Gold] = &gold;
  battleIconManager[ItemType::Matatabi] = &matatabi;
}

void BattleUIManager::FlyReward(ItemType type, ItemStatusData& item, const NumeralEx& value, Vec2 start) const {
  const Handle<MoveUIIconController>* controller = battleIconManager.Find(type);
  // With no controller to fly the icons, the reward is credited at once and is not lost.
  if (!controller || !*controller) {
    item.AddGame(value);
    return;
  }
  // From here on the callback credits the item share by share; adding `value` here as well would
  // count it twice.
  constexpr int iconCount = 2;
  constexpr float interval = 0.075f;
  const std::string name = type == ItemType::Gold ? "Gold" : "Matatabi";
  (*controller)->AddSprite(name, item.IconSprite());
  (*controller)
      ->ValueAdditionGenerateIcon(name, start, value, iconCount, interval, 0, true,
                                  Guard(&item, [&item](const INumeralEx& share) { item.AddGame(share); }));
}

// Measures how far the right edge reaches into the button strip. With a camera width of 10 the
// strip starts at 8.55, so an element at 8.5 with width 1 ends at 9 and is pushed 0.45. One that
// ends before the strip gets 0.
float BattleUIManager::PushFromSideButtons(float x, float width) {
  return std::clamp(x + width / 2 - (Camera::Width - SideButtonsWidth), 0.f, LongestPush);
}

}  // namespace Vessil::MainGame::Battle
