/*
 * Pins the digests, Base64, authenticated encryption and random text to known answers or to rules
 * that hold for random output.
 */
#include <gtest/gtest.h>

#include "engine/crypto/AesGcm.h"
#include "engine/crypto/Base64.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/SecureRandom.h"

namespace Engine {
namespace {

TEST(CryptoTest, DigestsMatchThePublishedVectors) {
  EXPECT_EQ(ToLowerHex(Md5("a")), "0cc175b9c0f1b6a831c399e269772661");
  EXPECT_EQ(ToUpperHex(Sha256("abc")), "BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD");
}

TEST(CryptoTest, Base64IsStandardAndStrict) {
  for (const auto [bytes, text] :
       {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}, {"\xfb\xff\xfe", "+//+"}}) {
    EXPECT_EQ(Base64::Encode(bytes), text);
    EXPECT_EQ(Base64::Decode(text), bytes);
  }
  // Refused are missing or misplaced padding, text after padding, a line break, the URL alphabet
  // and a byte beyond ASCII.
  for (const char* text : {"Zg", "Z===", "====", "Zg==Zg==", "Zm9\n", "-__-", "Zm\xff="}) {
    EXPECT_EQ(Base64::Decode(text), std::nullopt) << text;
  }
}

TEST(CryptoTest, ASealedMessageOpensOnlyUnderItsKeyAndContext) {
  const AesGcm cipher(Sha256("key"));
  const std::string sealed = cipher.Seal("secret", "context");
  EXPECT_EQ(sealed.find("secret"), std::string::npos);
  // Sealing the same message twice must differ, so a sealed text can't be compared with a fixed
  // one.
  EXPECT_NE(cipher.Seal("secret", "context"), sealed);
  EXPECT_EQ(cipher.Open(sealed, "context"), "secret");
  EXPECT_EQ(cipher.Open(cipher.Seal("", ""), ""), "");
  EXPECT_EQ(cipher.Open(sealed, "other"), std::nullopt);
  EXPECT_EQ(AesGcm(Sha256("other")).Open(sealed, "context"), std::nullopt);
}

TEST(CryptoTest, RandomTextUsesItsWholeAlphabetAndNothingElse) {
  // In 500 draws from three letters, the chance that one never turns up is negligible, so the
  // exact set can be expected.
  const std::string text = SecureRandom::Text(500, "abc");
  EXPECT_EQ(text.size(), 500u);
  EXPECT_EQ(std::set(text.begin(), text.end()), (std::set{'a', 'b', 'c'}));
}

}  // namespace
}  // namespace Engine
