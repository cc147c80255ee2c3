#pragma once

#include <vector>

#include "engine/base/Handle.h"
#include "rules/Forward.h"
#include "screens/home/LevelUpRow.h"

namespace Vessil::MainGame::UI {

/// A cell of the home list: one hero status, and the button that raises it for gold.
class LevelUpStatusPanel : public LevelUpRow {
 public:
  void Initialize(ItemStatusData& gold, Reference<bool> isHighSpeedLevelUp);
  void SetData(HeroLevelUpStatusData& data);
  /// Null before the first `SetData`.
  HeroLevelUpStatusData* StatusData() const;
  CommonScrollButton& Button() const { return *button; }

  void Fields(FieldList& field) override;

  Event<> OnGoldLacking;

 private:
  bool LevelUp(int attempts) override;
  bool CanAfford(const HeroLevelUpStatusData& status) const;
  void Reflesh();
  void CheckGold();
  void GoldReflesh();
  void TotalValueReflesh();

  Image* iconSprite = nullptr;
  TextEx* statusNameText = nullptr;
  TextEx* addValueText = nullptr;
  TextEx* goldText = nullptr;
  Node* goldButtonObject = nullptr;
  Node* maxButtonObject = nullptr;
  Node* lockButtonObject = nullptr;
  CommonScrollButton* button = nullptr;
  Node* lockOverlapObject = nullptr;
  TextEx* openRequestText = nullptr;
  std::vector<const Sprite*> statusIcons;  ///< In the order of `HeroStatusType`, from `Attack`.
  const Sprite* defaultButtonSprite = nullptr;
  const Sprite* maxButtonSprite = nullptr;
  ItemStatusData* goldStatusData = nullptr;
  Handle<HeroLevelUpStatusData> statusData;
};

}  // namespace Vessil::MainGame::UI
