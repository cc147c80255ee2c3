#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/task/Task.h"
#include "rules/Forward.h"
#include "rules/messages/MessageData.h"

namespace Vessil::MainGame::Data {

/// The message box: the server's messages, the two gifts of each day and offer-wall earnings, kept until they are
/// received. Granting the attachments is the screens' job; they share a message, so it can be read after it has left.
class MessageDataManager : public Object {
 public:
  void Initialize(const PlayerDataManager& playerData);

  /// Whether the player has got as far as to have a button for it.
  bool IsOpen() const;

  const std::vector<std::shared_ptr<const MessageData>>& MessageDataList() const { return messageDataList; }
  void AddMessageData(MessageData messageData);
  void ReceaveMessageData(const MessageData& messageData);
  void ReceaveMessageData(std::vector<std::shared_ptr<const MessageData>> receaveDataList);

  /// What "receive all" takes: those that allow it, carry something and need no video.
  std::vector<std::shared_ptr<const MessageData>> AllReceaveList() const;
  bool IsPossibleAllReceave() const { return !AllReceaveList().empty(); }
  bool IsActiveNoticeIcon() const;

  /// Puts today's gifts in place of yesterday's.
  void ResetDailyMessage();

  /// Starts a visit to the offer wall; what it earns arrives as a message.
  void ShowOfferwall();
  /// Takes over what the offer wall still holds, and answers how much that was.
  Task<int> ReceaveOfferwallReward();
  /// Also puts the message into the store, for the next write.
  void AddOfferwallReward(int reward);

  void Dirty() { isDirty = true; }
  void SaveMessageData();

  Event<> OnChangeStatus;

 private:
  Task<> VisitOfferwall();
  void Changed();

  const PlayerDataManager* player = nullptr;
  bool isDirty = false;
  std::vector<std::shared_ptr<const MessageData>> messageDataList;
};

}  // namespace Vessil::MainGame::Data
