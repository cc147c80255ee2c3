#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/PlayerDataManager.h"
#include "rules/adventures/AdventureData.h"
#include "screens/adventure/AdventureMember.h"
#include "ui/decoration/GradationController.h"

namespace Vessil::MainGame::UI {

/// One area of the ring: its island, the comrades at work there, and the gauge of what they have gathered.
class AdventurePanel : public Component {
 public:
  // The ring's shape.
  static constexpr float ParantValueRate = 1.9f, ParantScaleRate = 1.5f;
  static constexpr float ParantAddPositionY = 100, ParantPositionXRate = 360, ParantPositionYRate = -100;

  void Initialize(PlayerDataManager& player, Data::AdventureData& area);
  Data::AdventureData& AdventureData() const { return *adventureData; }
  /// What `count` gathered items are worth in the hands of the area's comrades.
  NumeralEx Yield(const NumeralEx& count) const;
  Vec2 ItemAppearancePosition() const;

  /// As shown: an area that has just opened looks locked until it has been announced.
  bool IsOpen() const { return isOpen; }
  void SetOpen(bool value);
  /// `value` is the distance from the middle, in widths of the view.
  void SetPositionRate(float value);
  void SetSelect(bool isSelect);
  /// Does nothing while the panel is hidden.
  void ContentReflesh();

  void Fields(FieldList& field) override;
  void Enabled() override { ContentReflesh(); }

 private:
  void SetGauge();
  void SetGaugeText(const NumeralEx& gathered, const NumeralEx& capacity);

  Image* stageImage = nullptr;
  Image* blackCover = nullptr;
  std::vector<const Sprite*> stageSpriteList;
  std::vector<AdventureMember*> members;
  Node* details = nullptr;  ///< Only the middle panel has room for these.
  Node* openObject = nullptr;
  ItemIcon* itemImage = nullptr;
  Node* rewardUpIcon = nullptr;
  TextEx* hourValueText = nullptr;
  Node* upImage = nullptr;
  Node* gaugeParent = nullptr;
  Image* gaugeImage = nullptr;
  GradationController* gaugeGradation = nullptr;
  TextEx* getItemValueText = nullptr;
  Node* capacityUpObject = nullptr;
  Image* lockImage = nullptr;
  TextEx* termText = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  Data::AdventureData* adventureData = nullptr;
  bool isOpen = false;
};

}  // namespace Vessil::MainGame::UI
