#pragma once

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "ui/animation/AnimatorCallback.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One step of the invitation ladder, stamped once it is paid.
class FriendRewardPanel : public Component {
 public:
  /// Named as the stamp's states are.
  enum class StampType { None, Stamp, Wait };

  void Initialize(int count, bool isSpecialStep, IItemStatusData* item, const INumeralEx& itemCount);
  void SetStatus(bool isGetReward);
  /// Stamps it before the player's eyes.
  void GetReward();
  Node& HeroParent() const { return *heroParent; }

  void Fields(FieldList& field) override;

 private:
  void SetStamp(StampType type);

  TextEx* panelText = nullptr;
  Image *panelColor = nullptr, *coverImage = nullptr;
  Node *sunburst = nullptr, *blackCoverObject = nullptr, *heroParent = nullptr;
  ItemCountIcon* itemCountIcon = nullptr;
  AnimatorCallback* stampAnimator = nullptr;
  bool isSpecial = false;
};

}  // namespace Vessil::MainGame::UI
