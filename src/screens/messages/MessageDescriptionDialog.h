#pragma once

#include "engine/widgets/ScrollView.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "rules/messages/MessageReceipt.h"
#include "screens/messages/AttachmentRow.h"
#include "services/ads/AdButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One message, opened: its whole text, all that it carries, and the button that receives it.
class MessageDescriptionDialog : public BaseDialog {
 public:
  /// Attachments in a row: at most, and at least in the last of several.
  static constexpr int WidthMaxCount = 5, WidthMinCount = 3;
  static constexpr float IconSize = 82;

  void Initialize(PlayerDataManager& player, IRewardPresenter& rewardPresenter);
  using BaseDialog::OpenDialog;
  void OpenDialog(SharedMessage message);

  void Fields(FieldList& field) override;

 private:
  void ShowAttachments(std::span<const Attachment> attachments);
  Task<> Receive();

  TextEx *titleText = nullptr, *messageText = nullptr;
  ScrollView *textScroll = nullptr, *itemIconScroll = nullptr;
  LayoutElement *scrollElement = nullptr, *itemIconScrollLayoutElement = nullptr;
  Node* attachmentArea = nullptr;
  std::vector<AttachmentRow*> horizontalPanelList;
  AdButton* button = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  IRewardPresenter* rewards = nullptr;
  SharedMessage messageData;
};

}  // namespace Vessil::MainGame::UI
