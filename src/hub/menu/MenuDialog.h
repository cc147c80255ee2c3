/*
 * Declares a menu dialog of seven buttons, together with the player data and the controllers that
 * its actions need. `Initialize` brings in the player data and the badge.
 */
#pragma once

#include "core/define/StageType.h"
#include "hub/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// The main screen's menu: notices, help, options, the battery saver, free gems, invitations and partner games.
class MenuDialog : public TaskDialog {
 public:
  /// The menu's badges report to `menuBadge`.
  void Initialize(PlayerDataManager& playerData, NoticeIcon& menuBadge);
  void SetStageType(StageType stageType);
  bool IsReleaseAppCooperation() const;

  // Both accessors dereference pointers that start out null, so call them only once the buttons
  // have been assigned.
  ScreenButton& FriendInvitationButton() const { return *friendInvitationButton; }
  ScreenButton& AppCooperationButton() const { return *appCooperationButton; }

  void Fields(FieldList& field) override;

 private:
  void OnClickAppCooperation();
  void SetAppCooperationButton();
  void AppCooperationNoticeIcon();
  void FriendInvitationNoticeIcon();

  // Plain pointers: the class declares no destructor, so destroying the dialog does not by itself
  // delete what they point to.
  ScreenButton *noticeButton = nullptr, *optionButton = nullptr, *energyConservationButton = nullptr,
               *helpButton = nullptr, *freeGemButton = nullptr, *friendInvitationButton = nullptr,
               *appCooperationButton = nullptr;
  Node* appCooperationButtonLockCover = nullptr;
  BaseDialog* appCooperationDialog = nullptr;
  EnergyConservationController* energyConservationController = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
