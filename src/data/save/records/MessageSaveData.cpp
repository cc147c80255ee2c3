/*
 * Builds the messages made on the device and chooses the title and body of every message. The
 * texts are worked out afresh at each call rather than kept.
 */
#include "data/save/records/MessageSaveData.h"

#include "core/localization/Localization.h"
#include "engine/task/Time.h"
#include "engine/text/Format.h"

namespace Vessil::Data {
namespace {

MessageTitleSaveText ShownText(const MessageSaveData& message) {
  using Localization::GetText;
  if (message.MessageType == MessageType::Offerwall) {
    std::int64_t total = 0;
    // Quantities of 300 and 200 put a single 500 into the body.
    for (const MessageItemSaveData& item : message.Items) total += item.Quantity;
    return {GetText("Message/OfferwallMessageTitle"), Format(GetText("Message/OfferwallMessageBody"), total)};
  }
  if (message.MessageType == MessageType::Local) {
    if (message.IsAd)
      return {GetText("Message/LocalPresentAdMessageTitle"), GetText("Message/LocalPresentAdMessageBody")};
    return {GetText("Message/LocalPresentMessageTitle"), GetText("Message/LocalPresentMessageBody")};
  }
  if (!message.MessageText) return {};
  const MessageTitleSaveText& individual = message.MessageText->Individual;
  // The individual text counts only when it has both title and body; otherwise both come from the
  // language's text, so the two are never mixed.
  return individual.Title.empty() || individual.Body.empty() ? message.MessageText->NowText() : individual;
}

}  // namespace

// The id is kept as decimal text, and 1.5 seconds on the clock become 1500 milliseconds.
MessageSaveData::MessageSaveData(int id, enum MessageType localType, std::vector<MessageItemSaveData> items, bool isAd)
    : Id(std::to_string(id)),
      TermTime(-1),
      ReceiveDate(static_cast<std::int64_t>(Time::UnixNow() * 1000)),
      Items(std::move(items)),
      IsCollectivelyRecieve(true),
      MessageType(localType),
      IsAd(isAd) {}

std::string MessageSaveData::TitleText() const { return ShownText(*this).Title; }

std::string MessageSaveData::BodyText() const { return ShownText(*this).Body; }

}  // namespace Vessil::Data
