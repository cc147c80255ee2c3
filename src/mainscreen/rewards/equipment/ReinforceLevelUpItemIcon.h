#pragma once

#include <limits>

#include "engine/base/Action.h"
#include "mainscreen/Forward.h"
#include "mainscreen/rewards/icons/ItemIcon.h"

namespace Vessil::MainGame::UI {

/// One weapon, armour piece, special move or tactic in its family's grid: its level, its copies against those needed,
/// and its marks.
class ReinforceLevelUpItemIcon : public ItemIcon {
 public:
  static constexpr auto AnimationNameStay = "Stay";

  struct Marks {
    bool isEquipment = false, isMaxStatus = false, isSelectCover = false;
  };

  /// When the item last changed, in real seconds since start-up.
  struct History {
    static constexpr double Never = -std::numeric_limits<double>::infinity();

    double levelUpTime = Never, exchangeTime = Never;
    int exchangeCount = 0;
  };

  void Initialize(Action<> clickCallback, ScrollView* scrollRect);
  void SetPress(Action<> pressCallback);
  bool IsPressEnabled() const;
  void SetIsPressEnabled(bool value);
  void ButtonPointerExit();

  using ItemIcon::SetData;
  /// `exchangeIconPosition` leads from this cell to that of the next item.
  void SetData(class LevelUpItemStatusData& item, Marks marks, Vec2 exchangeIconPosition, const History& history);
  class LevelUpItemStatusData* LevelUpItemStatusData() const;
  void SetSelectCover(bool isCovered);
  /// Makes the cell a plain picture.
  void SetIconMode();

  void Fields(FieldList& field) override;

 private:
  void ShowProgress(const class LevelUpItemStatusData& item);
  void ShowMarks(int id, Marks marks);
  void PlayEffects(Vec2 exchangeIconPosition, const History& history);

  CommonScrollButton* button = nullptr;
  Image *blackOverCover = nullptr, *whiteOverCover = nullptr;
  LevelStrip* levelStrip = nullptr;
  TextEx *levelText = nullptr, *equipmentText = nullptr;
  Node* possibleLevelUpIconObject = nullptr;
  NoticeIcon* maxPowerItemNoticeIcon = nullptr;
  Image *equipmentFrame = nullptr, *iconShadow = nullptr;
  const Sprite *equipmentFrameSprite = nullptr, *equipmentFrameCircleSprite = nullptr;
  LevelUpAndExchangeEffect* levelUpEffect = nullptr;
  Animator* starAnimation = nullptr;
};

}  // namespace Vessil::MainGame::UI
