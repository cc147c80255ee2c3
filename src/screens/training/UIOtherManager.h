/*
 * Declares the channel that holds the training tab and the lab tab, as one dialog type for each.
 * Join is the entry for the host; it leads to Initialize, which can also be called directly with
 * the same parts.
 */
#pragma once

#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "mainscreen/frame/ScreenHost.h"
#include "screens/lab/UILabContent.h"
#include "screens/training/UITrainingContent.h"

namespace Vessil::MainGame::UI {

enum class OtherDialogType { Training, Lab };

/// The channel of the training tree and the lab.
class UIOtherManager : public ChannelManagerBase<OtherDialogType>, public IScreen {
 public:
  using DialogType = OtherDialogType;

  void Join(const ScreenHost& host) override;
  void Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<> onClickDungeonButton,
                  Action<> gotoAdventure);
  UI::ChannelType ChannelType() const override { return UI::ChannelType::Other; }

  // This and the accessors below dereference pointers that start as null, so they may be called
  // only once Fields has bound them.
  UI::UITrainingContent& UITrainingContent() const { return *uITrainingContent; }
  ChangeDialogButton& TrainingButton() const { return *trainingButton; }
  UI::UILabContent& UILabContent() const { return *uILabContent; }
  ChangeDialogButton& LabButton() const { return *labButton; }

  void Fields(FieldList& field) override;

 private:
  // Supplies the localized title that belongs to a dialog type.
  std::string GetTitleText(DialogType type) const override;

  UI::UITrainingContent* uITrainingContent = nullptr;
  ChangeDialogButton* trainingButton = nullptr;
  UI::UILabContent* uILabContent = nullptr;
  ChangeDialogButton* labButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
