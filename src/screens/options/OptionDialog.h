/*
 * Declares the screen that gathers the option buttons and the flow behind them. `Join` has to come
 * before any other use: it takes the player data that the private methods rely on and wires the
 * buttons. After that a button opens a sub-dialog, whose callback leads to methods such as
 * `SaveSound` or `ChangeFavorite`.
 */
#pragma once

#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/account/DataTransferController.h"
#include "screens/account/UserDataDeleteDialog.h"
#include "screens/options/ChangeNyaDialog.h"
#include "screens/options/ChangeSoundDialog.h"
#include "screens/options/NickNameDialog.h"
#include "screens/options/SetSwitchDialog.h"
#include "ui/dialog/ChangeLanguageDialog.h"
#include "ui/dialog/TermsOfUseDialog.h"

namespace Vessil::MainGame::Option {

/// The options, opened from the menu: the player's name, id and favourite cat, and the way to every setting and to
/// the account. Its sub-dialogs only report what was chosen; the saving is done here.
class OptionDialog : public BaseDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;

  UserStatusManager& UserStatusManager() const;
  // This and the two accessors below dereference pointers filled by `Fields`, so they may be
  // called only after it has run.
  ScrollView& Scroll() const { return *scroll; }
  CommonButton& SwitchButton() const { return *switchButton; }
  // The keyword `class` is needed because this accessor shares the type's name and hides it inside
  // the class. `SetSwitchDialog::Selection` further down works without it, since lookup of a name
  // before `::` ignores functions.
  class SetSwitchDialog& SetSwitchDialog() const { return *setSwitchDialog; }

  void Fields(FieldList& field) override;

 private:
  void InitializeProfile();
  void InitializeSettings();
  void InitializeAccount();
  void InitializeLinks();
  void ConnectBadges(NoticeIcon& optionBadge);

  void SetNyaSkeleton();
  Task<> ChangeFavorite(int id);
  void ChangeLanguage(LocalizeType language);
  void OnClickSound();
  void SaveSound(const SoundChoice& choice);
  void OnClickSwitch();
  void SaveSwitches(const SetSwitchDialog::Selection& on);
  void Save() const;
  void ScheduleReminders() const;
  void OnAccountLink();
  Task<> OfferPrivacyOptions();
  void GoToTitle();

  ScrollView* scroll = nullptr;
  TextEx *nickNameText = nullptr, *userIdText = nullptr;
  CharacterFigure* comradeSkeletonGraphic = nullptr;
  NoticeIcon *nickNameNoticeIcon = nullptr, *changeNyaNoticeIcon = nullptr, *soundNoticeIcon = nullptr;
  CommonButton *nickNameButton = nullptr, *changeNyaButton = nullptr, *changeLanguageButton = nullptr,
               *soundSettingButton = nullptr, *switchButton = nullptr, *changeDeviceButton = nullptr,
               *userDataDeleteButton = nullptr, *prologueButton = nullptr, *supportButton = nullptr,
               *reportingLocalizationButton = nullptr, *termsOfUseButton = nullptr, *gdprButton = nullptr,
               *gotoTitleButton = nullptr;
  NickNameDialog* nickNameDialog = nullptr;
  ChangeNyaDialog* changeNyaDialog = nullptr;
  ChangeLanguageDialog* changeLanguageDialog = nullptr;
  ChangeSoundDialog* changeSoundDialog = nullptr;
  class SetSwitchDialog* setSwitchDialog = nullptr;
  DataTransferController* dataTransferController = nullptr;
  UserDataDeleteDialog* userDataDeleteDialog = nullptr;
  TermsOfUseDialog* termsOfUseDialog = nullptr;

  // Borrowed from the host in `Join`, like `rewards`, and null until then; the host's objects must
  // outlive their use here.
  PlayerDataManager* playerDataManager = nullptr;
  RewardPresenter* rewards = nullptr;
  // Is not reset once set, so one dialog object handles at most one account link.
  bool isAccountLinkHandled = false;
};

}  // namespace Vessil::MainGame::Option
