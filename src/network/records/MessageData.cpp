#include "network/records/MessageData.h"

namespace Vessil::Data::Network {

MessageSaveData MessageData::ToSaveData() const {
  MessageSaveData saved;
  saved.Id = Id;
  saved.ReceiveDate = ReceiveDate;
  saved.TermTime = ReceiveDate + DifferenceExpired;
  for (const MessageItemData& item : Items) saved.Items.push_back({item.Id, item.Quantity});
  saved.IsCollectivelyRecieve = IsCollectivelyRecieve;
  saved.IsAd = IsAd;
  const MessageLocalizeText& text = MessageText;
  saved.MessageText = {
      {text.English, text.Japanese, text.Korean, text.TraditionalChinese, text.SimplifiedChinese, text.Spanish,
       text.French, text.Portuguese, text.German, text.Italian, text.Vietnamese, text.Thai, text.Indonesian},
      text.Individual};
  return saved;
}

}  // namespace Vessil::Data::Network
