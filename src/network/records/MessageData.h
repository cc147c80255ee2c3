#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/save/records/MessageSaveData.h"

namespace Vessil::Data::Network {

struct MessageTitleBodyText : MessageTitleSaveText {
  void Fields(auto& field) {
    field("title", Title);
    field("body", Body);
  }
};

/// A message in every language.
struct MessageLocalizeText : PerLanguage<MessageTitleBodyText> {
  MessageTitleBodyText Individual;  ///< Written for this player alone.

  void Fields(auto& field) {
    PerLanguage::Fields(field);
    field("default", Individual);
  }
};

struct MessageItemData {
  int Id = 0;
  int Quantity = 0;

  void Fields(auto& field) {
    field("iid", Id);
    field("n", Quantity);
  }
};

/// A message waiting on the server.
struct MessageData {
  std::string Id;
  std::int64_t DifferenceExpired = 0;  ///< Seconds from `ReceiveDate` to its expiry.
  std::int64_t ReceiveDate = 0;        ///< Unix seconds.
  std::vector<MessageItemData> Items;
  bool IsCollectivelyRecieve = false;
  bool IsAd = false;
  MessageLocalizeText MessageText;

  /// The message as the device's message box keeps it.
  MessageSaveData ToSaveData() const;

  void Fields(auto& field) {
    field("id", Id);
    field("expDiff", DifferenceExpired);
    field("gt", ReceiveDate);
    field("item", Items);
    field("cr", IsCollectivelyRecieve);
    field("isAd", IsAd);
    field("languages", MessageText);
  }
};

}  // namespace Vessil::Data::Network
