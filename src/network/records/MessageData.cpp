/*
 * Converts a message from the server's record into the one that the message box saves.
 */
#include "network/records/MessageData.h"

namespace Vessil::Data::Network {

MessageSaveData MessageData::ToSaveData() const {
  MessageSaveData saved;
  saved.Id = Id;
  saved.ReceiveDate = ReceiveDate;
  // The server sends a lifetime, the save keeps a moment: received at 1000 with 600 seconds to go
  // gives 1600.
  saved.TermTime = ReceiveDate + DifferenceExpired;
  for (const MessageItemData& item : Items) saved.Items.push_back({item.Id, item.Quantity});
  saved.IsCollectivelyRecieve = IsCollectivelyRecieve;
  saved.IsAd = IsAd;
  const MessageLocalizeText& text = MessageText;
  // The inner braces fill the per-language base, and the last value is the individual text. A
  // language left out here would compile and be saved empty, so a new one must be added by hand.
  saved.MessageText = {{.English = text.English,
                        .Japanese = text.Japanese,
                        .Korean = text.Korean,
                        .TraditionalChinese = text.TraditionalChinese,
                        .SimplifiedChinese = text.SimplifiedChinese,
                        .Spanish = text.Spanish,
                        .French = text.French,
                        .Portuguese = text.Portuguese,
                        .German = text.German,
                        .Italian = text.Italian,
                        .Vietnamese = text.Vietnamese,
                        .Thai = text.Thai,
                        .Indonesian = text.Indonesian},
                       text.Individual};
  return saved;
}

}  // namespace Vessil::Data::Network
