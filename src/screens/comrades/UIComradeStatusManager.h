/*
 * Declares the channel that holds the three comrade tabs, each a content object with the button
 * that selects it. The base class does the switching by ComradeTab, and the IScreen side lets a
 * host join the channel to the rest of the game.
 */
#pragma once

#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/comrades/guardians/UIGuardianContent.h"
#include "screens/comrades/kizuna/UIKizunaBoostContent.h"
#include "screens/comrades/party/UIComradeContent.h"

namespace Vessil::MainGame::UI {

// The order matters: Join casts a value to int to name the tab to ForceChangeChannel, where
// Comrade is 0, KizunaBoost 1 and Guardian 2.
enum class ComradeTab { Comrade, KizunaBoost, Guardian };

/// The Comrades channel: the party, the kizuna tree that its levels pay for, and the guardians.
class UIComradeStatusManager : public ChannelManagerBase<ComradeTab>, public IScreen {
 public:
  using DialogType = ComradeTab;

  void Join(const ScreenHost& host) override;
  // Called by Join. The callback gets the comrade whose evolution quest is to start.
  void Initialize(PlayerDataManager& player, Action<ComradeStatusData&> onStartQuest);
  UI::ChannelType ChannelType() const override { return UI::ChannelType::ComradeStatus; }
  void Close() override;
  /// For the selected comrade. The channel must be open.
  void OpenComradeEvolutionDialog();

  // The getters dereference their pointers unchecked, so they must wait until the fields are
  // filled.
  UIComradeContent& ComradeContent() const { return *comradeContent; }
  ChangeDialogButton& ComradeButton() const { return *comradeButton; }
  UIKizunaBoostContent& KizunaBoostContent() const { return *kizunaBoostContent; }
  ChangeDialogButton& KizunaBoostButton() const { return *kizunaBoostButton; }
  UIGuardianContent& GuardianContent() const { return *guardianContent; }
  ChangeDialogButton& GuardianButton() const { return *guardianButton; }

  void Fields(FieldList& field) override;

 private:
  std::string GetTitleText(DialogType type) const override;

  UIComradeContent* comradeContent = nullptr;
  UIKizunaBoostContent* kizunaBoostContent = nullptr;
  UIGuardianContent* guardianContent = nullptr;
  ChangeDialogButton *comradeButton = nullptr, *kizunaBoostButton = nullptr, *guardianButton = nullptr;
  MoveUIIconController* kizunaPointIconController = nullptr;
  const Sprite* kizunaPointIcon = nullptr;
};

}  // namespace Vessil::MainGame::UI
