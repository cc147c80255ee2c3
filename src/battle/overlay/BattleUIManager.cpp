#include "battle/overlay/BattleUIManager.h"

#include "battle/overlay/DamageUIManager.h"
#include "battle/overlay/HitPointGaugeManager.h"
#include "player/items/ItemStatusData.h"
#include "ui/flight/MoveUIIconController.h"

namespace Vessil::MainGame::Battle {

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
  if (!controller || !*controller) {
    item.AddGame(value);
    return;
  }
  constexpr int iconCount = 2;
  constexpr float interval = 0.075f;
  const std::string name = type == ItemType::Gold ? "Gold" : "Matatabi";
  (*controller)->AddSprite(name, item.IconSprite());
  (*controller)
      ->ValueAdditionGenerateIcon(name, start, value, iconCount, interval, 0, true,
                                  Guard(&item, [&item](const INumeralEx& share) { item.AddGame(share); }));
}

}  // namespace Vessil::MainGame::Battle
