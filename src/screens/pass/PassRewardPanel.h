#pragma once

#include <array>

#include "engine/animation/Animator.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "ui/button/NoticeIcon.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The free or the premium reward of a rank.
class PassRewardSide : public Component {
 public:
  struct Data {
    IItemStatusData* item = nullptr;  ///< Without one the side is hidden.
    INumeralEx count;
    bool isGet = false;
  };

  void Initialize(Action<> onClick);
  /// `isOpen`: the rank has been reached. `isAllowed`: the side is free, or paid for.
  void SetIcon(const Data& data, bool isOpen, bool isAllowed);
  Vec2 IconPosition() const { return itemCountIcon->GetNode().WorldRect().Center(); }

  void Fields(FieldList& field) override;

 private:
  CommonButton* button = nullptr;
  ItemCountIcon* itemCountIcon = nullptr;
  GradationController* gradation = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  Node* sunBurst = nullptr;
  Node* getCoverObject = nullptr;
  Animator* scaleAnimator = nullptr;
  Color topColor, bottomColor;  ///< Once the rank is reached.
};

/// A rank of the pass: its plate on the track, between its two rewards.
class PassRewardPanel : public Component {
 public:
  /// `onClickButton` is told whether the premium side was tapped.
  void Initialize(const Action<bool>& onClickButton);
  void SetData(int shownRank, const std::array<PassRewardSide::Data, 2>& sides, bool isOpen, bool isOpenPremium,
               bool isNowRank);
  void RankUpAnimation(bool isPremium) { rankUpAnimator->Play(isPremium ? "RankUp2" : "RankUp", 0, 0); }

  int Rank() const { return rank; }
  PassRewardSide& Side(bool isPremium) const { return *rewardPanelList.at(isPremium); }
  /// Where the rank marker stands.
  Node& SkeletonParent() const { return *skeletonParent; }

  void Fields(FieldList& field) override;

 private:
  void SetArrow(bool isOpen);

  TextEx* rankText = nullptr;
  Animator* rankAnimator = nullptr;
  Image* rankBackImage = nullptr;
  Image* arrowMask = nullptr;
  GradationController* arrowImage = nullptr;
  std::vector<PassRewardSide*> rewardPanelList;
  Node* premiumPassOnlyObject = nullptr;
  Node* skeletonParent = nullptr;
  Animator* rankUpAnimator = nullptr;
  int rank = 0;
};

/// The row that stands for all ranks above the listed ones.
class LoopPassRewardPanel : public PassRewardPanel {
 public:
  using PassRewardPanel::SetData;
  void SetData(int gettingCount, int remainingCount, int maxCount);

  void Fields(FieldList& field) override;

 private:
  TextEx* rewardCountText = nullptr;
  TextEx* possibleGetCountText = nullptr;
};

}  // namespace Vessil::MainGame::UI
