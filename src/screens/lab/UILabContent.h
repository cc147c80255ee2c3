/*
 * Declares the lab tab, which fills a reusable scrolling list with research rows and opens one
 * shared dialog for whichever row is pressed. The data stays in the player's research controller,
 * reached through Lab(), and the tab holds just pointers to it and to its widgets. Initialize must
 * run before Open, ResetInfo or a selection, since those rely on the player pointer or on the
 * dialog being set up.
 */
#pragma once

#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/gauges/PointLevelCard.h"
#include "rules/research/ResearchDataController.h"
#include "screens/lab/ResearchDialog.h"
#include "screens/lab/ResearchSpecialMovePanel.h"
#include "ui/button/NoticeIcon.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The lab tab: every special move with its research, under the lab's own level and how much of it all is done.
class UILabContent : public CommonInfinityScroll<ResearchSpecialMovePanel>, public IChannelContent {
 public:
  static constexpr Color UncompleteTopColor = Color::FromRgb(0xFFDD33);
  static constexpr Color UncompleteBottomColor = Color::FromRgb(0xF2A60C);
  static constexpr Color AllCompleteTopColor = Color::FromRgb(0xFFFFF1);

  void Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<> gotoAdventure);

  void Open() override;
  void Close() override { GetNode().SetActive(false); }
  // Reports the research animation alone; a details dialog that is merely open does not count.
  bool IsOpenDialog() const override { return researchDialog->IsAnimation(); }
  // Extends the list's own repaint with the completion rate, so both stay in step.
  void ResetInfo() override;

  void SetSelectResearchData(ResearchData& research) { researchDialog->OpenDialog(research); }
  // The method has the same name as the type, which is why the type is written with UI:: in this
  // class.
  UI::ResearchDialog& ResearchDialog() const { return *researchDialog; }

  void Fields(FieldList& field) override;

 private:
  using CommonInfinityScroll::Initialize;

  ResearchDataController& Lab() const { return playerDataManager->ResearchDataController(); }
  void IconInitialize(const std::vector<ResearchSpecialMovePanel*>& itemIconList);
  void ChangeInfo(ResearchSpecialMovePanel& itemIcon, int index);
  void Subscribe();
  void Follow();
  void SetGauge(bool isAnimation);
  void SetNoticeIcon();

  CharacterSkeletonGraphic* comradeAnimation = nullptr;
  CommonButton* adventureButton = nullptr;
  GradationController* completeRateGaugeGradation = nullptr;
  Image* completeRateGaugeImage = nullptr;
  TextEx* completeRateText = nullptr;
  PointLevelCard* researchLevelCard = nullptr;
  TextEx* researchLevelAttackStatusText = nullptr;
  TextEx* researchLevelHPStatusText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  UI::ResearchDialog* researchDialog = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
