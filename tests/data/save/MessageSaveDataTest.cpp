/*
 * Checks which wording a message shows and how one made on the device is filled in. Messages are
 * not handed the clock or the terms, so the fixture must keep both alive.
 */
#include <gtest/gtest.h>

#include "core/localization/TermStore.h"
#include "data/save/records/MessageSaveData.h"
#include "engine/task/Time.h"

namespace Vessil::Data {
namespace {

class MessageSaveDataTest : public testing::Test {
 protected:
  Time time;
  TermStore terms{[](const std::string&) { return std::nullopt; }, "en"};
};

TEST_F(MessageSaveDataTest, AServerMessagePrefersAWholeIndividualTextThenThePlayersLanguageThenEnglish) {
  MessageSaveData message;
  EXPECT_EQ(message.TitleText(), "");
  MessageLocalizeSaveText& text = message.MessageText.emplace();
  text.English = {"en", "en body"};
  text.Thai = {"th", "th body"};
  // The empty body makes this text incomplete, so even its title is passed over. Once the body is
  // filled in below, it wins over every language.
  text.Individual = {"you", ""};
  terms.SetLanguage(LocalizeType::Thai);
  EXPECT_EQ(message.TitleText(), "th");
  terms.SetLanguage(LocalizeType::Korean);
  EXPECT_EQ(message.BodyText(), "en body");
  text.Individual.Body = "your body";
  EXPECT_EQ(message.TitleText(), "you");
}

TEST_F(MessageSaveDataTest, ADeviceMessageIsDatedNowAndWordedFromTerms) {
  terms.Add("Message/OfferwallMessageBody", "{0} gems");
  terms.Add("Message/LocalPresentAdMessageTitle", "Ad gift");
  time.SetUnixNow(1'800'000'000.25);

  // The two amounts are added for the {0} of the term, 30 + 20 = 50, and the clock's seconds
  // become milliseconds.
  const MessageSaveData offer(-3, MessageType::Offerwall, {{300001, 30}, {300001, 20}}, false);
  EXPECT_EQ(offer.Id, "-3");
  EXPECT_EQ(offer.TermTime, -1);
  EXPECT_EQ(offer.ReceiveDate, 1'800'000'000'250);
  EXPECT_EQ(offer.BodyText(), "50 gems");
  EXPECT_EQ(MessageSaveData(-2, MessageType::Local, {}, true).TitleText(), "Ad gift");
}

}  // namespace
}  // namespace Vessil::Data
