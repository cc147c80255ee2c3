#pragma once

#include <vector>

#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/research/LabRules.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/decoration/GradationController.h"

namespace Vessil::MainGame::UI {

/// One of a row's three steps: still to come, next, or done.
class ResearchButton : public Component {
 public:
  static constexpr Color CompleteRightColor = Color::FromRgb(0x1262B2), CompleteLeftColor = Color::FromRgb(0x00ACE5);
  static constexpr Color NotCompleteColor = Color::FromRgb(0x7AB1CC);

  SelectStatusButton& Button() const { return *button; }
  void Close() { Show(false, false); }
  /// The button opens the dialog either way.
  void Research(bool isPossible);
  void Complete() { Show(true, false); }

  void Fields(FieldList& field) override;

 private:
  void Show(bool isComplete, bool hasButton);

  GradationController* gradationController = nullptr;
  Node* completeText = nullptr;
  Node* lineImage = nullptr;
  SelectStatusButton* button = nullptr;
};

/// A special move in the lab's list.
class ResearchSpecialMovePanel : public Component {
 public:
  void Initialize(const Action<>& onClickCallback, const ItemStatusController& items);
  void SetData(Data::ResearchData& research, bool isEquip);
  Data::ResearchData& ResearchData() const { return *researchData; }
  void CheckResearchPossible();
  /// The button of the level that comes next; null once all are done.
  SelectStatusButton* GetFrontResearchButton() const;

  void Fields(FieldList& field) override;

 private:
  /// What a row that shows `research` has to follow.
  std::vector<const Event<>*> EventsOf(const Data::ResearchData& research) const;

  CommonScrollButton* button = nullptr;
  ItemIcon* itemIcon = nullptr;
  Node* setNowText = nullptr;
  TextEx* levelText = nullptr;
  Node* lockIcon = nullptr;
  Node* blackCoverImage = nullptr;
  TextEx* nameText = nullptr;
  TextEx* rarityText = nullptr;
  std::vector<ResearchButton*> researchButtonList;
  const ItemStatusController* itemStatusController = nullptr;
  Data::ResearchData* researchData = nullptr;
};

}  // namespace Vessil::MainGame::UI
