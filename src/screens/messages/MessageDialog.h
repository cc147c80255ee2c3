/*
 * Declares the message box screen, its rows and the scroll that holds them. The dialog owns the
 * sorted list, the scroll asks for rows by index, and a pressed row hands its message on to the
 * description dialog. Join has to run before OpenDialog, because it stores the player data that
 * filling the list reads.
 */
#pragma once

#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/frame/TaskDialog.h"
#include "screens/messages/MessageDescriptionDialog.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/list/CommonInfinityScroll.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// One row of the message box.
class MessagePanel : public Component {
 public:
  void SetData(const Data::MessageData& message, std::span<const Attachment> attachments, Action<> onClick);

  void Fields(FieldList& field) override;

 private:
  CommonScrollButton* button = nullptr;
  Node *adContent = nullptr, *messageOnlyImage = nullptr;
  AttachmentRow* attachmentRow = nullptr;
  TextEx* titleText = nullptr;
  CountdownText* dayLimitText = nullptr;
};

// Gives the list a plain class name, under which it is registered as a component.
class MessagePanelScroll : public CommonInfinityScroll<MessagePanel> {};

/// The message box, newest first.
class MessageDialog : public TaskDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  void UpdateData();
  void OnClickAllReceave();

  SelectStatusButton* allReceaveButton = nullptr;
  MessagePanelScroll* scroll = nullptr;
  Node* noneMessageText = nullptr;
  MessageDescriptionDialog* messageDescriptionDialog = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  IRewardPresenter* rewards = nullptr;
  // The rows' order. The fill callback indexes it on each call, so it must stay in step with the
  // count given to the scroll.
  std::vector<SharedMessage> shownMessages;
};

}  // namespace Vessil::MainGame::UI
