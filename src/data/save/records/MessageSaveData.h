#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "core/localization/PerLanguage.h"

namespace Vessil::Data {

/// `None` is a message from the server; the others are made on the device.
enum class MessageType { None, Offerwall, Local };

/// One reward of a message: an item, or a shop pack.
struct MessageItemSaveData {
  static constexpr int PackId = 1'000'000'000;

  int Id = 0;
  int Quantity = 0;

  bool IsPackItem() const { return Id > PackId; }
  int PackItemId() const { return Id - PackId; }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Quantity);
  }
};

/// A message in one language.
struct MessageTitleSaveText {
  std::string Title;
  std::string Body;

  bool IsEmpty() const { return Title.empty() && Body.empty(); }

  void Fields(auto& field) {
    field("a", Title);
    field("b", Body);
  }
};

/// A server message in every language.
struct MessageLocalizeSaveText : PerLanguage<MessageTitleSaveText> {
  MessageTitleSaveText Individual;  ///< Written for this player; shown in any language.

  const MessageTitleSaveText& NowText() const { return Text(); }

  void Fields(auto& field) {
    field("a", Japanese);
    field("b", Korean);
    field("c", English);
    field("d", TraditionalChinese);
    field("e", SimplifiedChinese);
    field("f", Individual);
    field("g", Spanish);
    field("h", French);
    field("i", Portuguese);
    field("j", German);
    field("k", Italian);
    field("l", Vietnamese);
    field("m", Thai);
    field("n", Indonesian);
  }
};

struct MessageSaveData {
  MessageSaveData() = default;
  /// A message made on the device, arriving now.
  MessageSaveData(int id, enum MessageType localType, std::vector<MessageItemSaveData> items, bool isAd);

  std::string Id;
  std::int64_t TermTime = 0;     ///< When it expires; -1 for a device message.
  std::int64_t ReceiveDate = 0;  ///< Unix seconds; milliseconds for a device message.
  std::vector<MessageItemSaveData> Items;
  bool IsCollectivelyRecieve = false;                  ///< Receive-all may take it.
  std::optional<MessageLocalizeSaveText> MessageText;  ///< Server messages only.
  enum MessageType MessageType = MessageType::None;
  bool IsAd = false;  ///< The reward is taken by watching an ad.
  bool Reserved = false;

  std::string TitleText() const;
  std::string BodyText() const;

  void Fields(auto& field) {
    field("a", Id);
    field("b", TermTime);
    field("c", ReceiveDate);
    field("d", Items);
    field("e", IsCollectivelyRecieve);
    field("f", MessageText);
    field("g", MessageType);
    field("h", IsAd);
    field("i", Reserved);
  }
};

/// How much of a balance at the offer wall has come into the box, though the wall may not have been told yet.
struct OfferwallSaveData {
  std::int64_t BalanceId = 0;
  int Received = 0;

  void Fields(auto& field) {
    field("a", BalanceId);
    field("b", Received);
  }
};

}  // namespace Vessil::Data
