#pragma once

#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "screens/Forward.h"
#include "screens/home/LevelUpStatusPanel.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The rows of the home list. The first nine have the numbers of their `HeroStatusType`.
enum class HeroStatusPanelType {
  Attack = 1,
  HitPoint,
  HitPointRecovery,
  AttackSpeed,
  CriticalRate,
  CriticalAttack,
  SuperCriticalRate,
  SuperCriticalAttack,
  GuardianAttack,
  BrillianceAttack,
  Reincarnation,
};

/// The home screen's list, where the hero grows. What can be bought stands first; then come the brilliance attack, the
/// locked statuses, reincarnation, and what is at its cap.
class HeroStatusPanelManager : public CommonInfinityScroll<LevelUpStatusPanel>, public IChannelManager {
 public:
  using HeroStatusPanelType = UI::HeroStatusPanelType;
  using CommonInfinityScroll::Initialize;
  using CommonInfinityScroll::SetPosition;

  void Initialize(PlayerDataManager& player);
  /// Does nothing, and does not call back, for a row that is not in the list.
  void SetPosition(HeroStatusPanelType type, bool isAnimation, Action<> complete = {});
  const std::vector<HeroStatusPanelType>& HeroStatusPanelTypeList() const { return heroStatusPanelTypeList; }
  UI::ReincarnationStatusPanel& ReincarnationStatusPanel() const { return *reincarnationStatusPanel; }

  UI::ChannelType ChannelType() const override { return UI::ChannelType::LevelUpStatus; }
  void Open(int value) override;
  /// The other channels lie over the list.
  void Close() override {}
  bool IsOpenDialog() const override;

  void Fields(FieldList& field) override;

 private:
  void WatchRows();
  void WatchMackerel(const ItemStatusData& mackerel);
  void Reflesh();
  void SetSortingStatusType();
  IrregularItems GetIrregularPanelList();
  std::optional<int> IndexOf(HeroStatusPanelType type) const;
  bool HasGuardian() const;
  bool HasReincarnationLevel() const;
  void OpenReincarnationDialog();

  BrillianceAttackStatusPanel* brillianceAttackStatusPanel = nullptr;
  UI::ReincarnationStatusPanel* reincarnationStatusPanel = nullptr;
  Node* animationParent = nullptr;  ///< Without one, the dialog goes in front of all else on the list's canvas.
  ReincarnationDialog* reincarnationDialogTemplate = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  std::vector<HeroStatusPanelType> heroStatusPanelTypeList;
  Handle<ReincarnationDialog> reincarnationDialog;
};

}  // namespace Vessil::MainGame::UI
