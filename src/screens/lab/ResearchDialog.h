#pragma once

#include <vector>

#include "mainscreen/rewards/RewardPresenter.h"
#include "rules/research/LabRules.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/lab/ResearchAnimationDialog.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil::MainGame::UI {

/// A material and an amount of it.
class ResearchItemStatus : public Component {
 public:
  void NoneData() { GetNode().SetActive(false); }
  void Set(ItemStatusData& item, std::string amount, Color color = Color::White());

  void Fields(FieldList& field) override;

 private:
  ItemIcon* itemIcon = nullptr;
  TextEx* itemCountText = nullptr;
};

/// A special move's details with its three levels of research, and the button that attempts the next.
class ResearchDialog : public SpecialMoveStatusDialog {
 public:
  static const ComradeStatusData& Researcher(const PlayerDataManager& player);

  /// `onResearch` is told whether an attempt succeeded, once the player has seen it through.
  void Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<bool> onResearch);
  void OpenDialog(ResearchData& research);
  bool IsAnimation() const { return researchAnimationDialog->IsShown(); }

  void Fields(FieldList& field) override;

 protected:
  void SetStatus() override;

 private:
  using SpecialMoveStatusDialog::OpenDialog;

  void ShowMaterials();
  Task<> Research();

  std::vector<ResearchPanel*> researchPanelList;
  Node* haveItemStatuseListParent = nullptr;
  // The player's stock of each material, and what the attempt takes of it.
  std::vector<ResearchItemStatus*> haveItemStatuseList, useItemStatuseList;
  SelectStatusButton* startResearchButton = nullptr;
  TextEx* researchLevelText = nullptr;
  TextEx* successRateText = nullptr;
  Image* successRateUpObject = nullptr;
  Node* allCompleteObject = nullptr;
  Node* notOwnedObject = nullptr;
  ResearchAnimationDialog* researchAnimationDialog = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  RewardPresenter* rewardPresenter = nullptr;
  ResearchData* researchData = nullptr;
  const SpecialStatusData* researchRateUpStatus = nullptr;
  Action<bool> onResearch;
};

}  // namespace Vessil::MainGame::UI
