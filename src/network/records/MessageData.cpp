#include "network/records/MessageData.h"

#include "core/localization/Localization.h"

namespace Vessil::Data::Network {

const MessageTitleBodyText& MessageLocalizeText::Text() const {
  const MessageTitleBodyText& text = In(Localization::Language());
  return text.IsEmpty() ? English : text;
}

MessageSaveData MessageData::ToSaveData() const {
  MessageSaveData saved;
  saved.Id = Id;
  saved.ReceiveDate = ReceiveDate;
  saved.TermTime = ReceiveDate + DifferenceExpired;
  for (const MessageItemData& item : Items) saved.Items.push_back({item.Id, item.Quantity});
  saved.IsCollectivelyRecieve = IsCollectivelyRecieve;
  saved.IsAd = IsAd;

  const auto keep = [](const MessageTitleBodyText& text) { return MessageTitleSaveText{text.Title, text.Body}; };
  saved.MessageText = {.Japanese = keep(MessageText.Japanese),
                       .Korean = keep(MessageText.Korean),
                       .English = keep(MessageText.English),
                       .TraditionalChinese = keep(MessageText.TraditionalChinese),
                       .SimplifiedChinese = keep(MessageText.SimplifiedChinese),
                       .Individual = keep(MessageText.Individual),
                       .Spanish = keep(MessageText.Spanish),
                       .French = keep(MessageText.French),
                       .Portuguese = keep(MessageText.Portuguese),
                       .German = keep(MessageText.German),
                       .Italian = keep(MessageText.Italian),
                       .Vietnamese = keep(MessageText.Vietnamese),
                       .Thai = keep(MessageText.Thai),
                       .Indonesian = keep(MessageText.Indonesian)};
  return saved;
}

}  // namespace Vessil::Data::Network
