#pragma once

#include <cstdint>
#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/Forward.h"
#include "rules/kizuna/KizunaBoostData.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

inline bool CanLevelUp(const KizunaBoostData& node, std::int64_t point) {
  return node.IsActive() && !node.IsMaxLevel() && point >= node.ConsumPoint();
}

/// A node of the kizuna tree, with the lines that lead on from it.
class KizunaBoostButton : public Component {
 public:
  /// Between neighbouring places of the tree's grid.
  static constexpr float PositionDistance = 115;
  static constexpr Color DarkColor = Color::FromRgb(0xA0A2C4);

  static Vec2 PlaceOf(const Data::KizunaBoostData& node);

  void Initialize(Data::KizunaBoostData& node, const Sprite* icon, Action<> callback);
  void SetLine(const Data::KizunaBoostData& next, ZoomMap& map);
  /// `point` is what the player has to spend.
  void IconUpdate(std::int64_t point);
  void SetSelect(bool isSelected);

  Data::KizunaBoostData& KizunaBoostData() const { return *data; }
  const Sprite* CenterSprite() const { return iconImage->GetSprite(); }

  void Fields(FieldList& field) override;

 private:
  CommonButton* button = nullptr;
  Image *rareFrame = nullptr, *backFrame = nullptr, *centerCircle = nullptr, *iconImage = nullptr;
  Image* gaugeImage = nullptr;
  Node *shadow = nullptr, *rainbow = nullptr, *blackOverlap = nullptr, *whiteOverlap = nullptr;
  Node *possibleLevelUpObject = nullptr, *arrow = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
  Animator* openAnimator = nullptr;

  Data::KizunaBoostData* data = nullptr;
  std::vector<Image*> lineList;
  std::int64_t lastPoint = 0;
};

}  // namespace Vessil::MainGame::UI
