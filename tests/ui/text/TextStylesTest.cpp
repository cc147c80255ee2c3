/*
 * Lays out one label per text style and language in a single column and checks that each fits its
 * box with glyphs for all its characters. The styles and fonts are the ones the interface uses, so
 * a style that cannot hold a translation or a font without an accent fails here. The last label is
 * then lengthened to check that it can grow.
 */
#include <gmock/gmock.h>

#include "engine/scene/ComponentRegistry.h"
#include "engine/text/Fonts.h"
#include "engine/text/layout/TextLayout.h"
#include "support/LayoutFixture.h"
#include "ui/Components.h"
#include "ui/text/TextEx.h"

namespace Vessil {
namespace {

using TextStyles = Testing::LayoutFixture;

TEST_F(TextStyles, EveryStyleLoadsAndEveryLanguageFitsWithAllItsGlyphs) {
  // The markup below uses component tags, which can be resolved only once they are registered.
  RegisterUiComponents(ComponentRegistry::I());
  // Labels with a full size must fit both ways, while those with just a width may take as many
  // lines as they need. The sprite tags are escaped because a bare < is not allowed inside an XML
  // attribute.
  Show(R"(
    <Column spacing="6" size="fill fill" color="#BEDBEF" align="center">
      <Text style="title" text="Rewards"/>
      <NumeralText style="golden" text="12.4A"/>
      <IntegerText style="number" text="2400 &lt;sprite=0>&lt;sprite=1>&lt;sprite=2>"/>
      <Text style="value" text="4.56A"/>
      <Text style="caption" size="300 30" text="27. Reach Attack Lv 120"/>
      <Text style="note" size="300 30" locale="it" text="Più gemme, perché no?"/>
      <Text style="outlined" size="300 64" locale="ja" text="クローバー草原で、ジェムを300個受け取ろう！"/>
      <Text style="outlined" size="300 64" locale="ko" text="클로버 초원에서 보석 300개를 받으세요!"/>
      <Text style="outlined" size="300 64" locale="th" text="รับอัญมณี 300 เม็ดเมื่อผ่านทุ่งหญ้าที่นี่"/>
      <Text style="heading" size="300 64" locale="zh-Hant" text="通關幸運草原，即可領取300顆寶石！"/>
      <Text style="heading" size="300 64" locale="zh-Hans" text="通关四叶草原，即可领取300颗宝石！"/>
      <Text style="heading" size="200 32" locale="de" text="Größere Angriffsgeschwindigkeit"/>
      <Text style="body" width="300" locale="es" text="¡Recibe 300 gemas en el Prado Trébol, pequeño!"/>
      <Text style="body" width="300" locale="fr" text="Reçois 300 gemmes après l’épreuve, cœur vaillant !"/>
      <Text style="body" width="300" locale="pt" text="Missão concluída: você recebe 300 joias!"/>
      <Text style="body" width="300" locale="vi" text="Nhận 300 đá quý khi vượt Đồng Cỏ, những người bạn!"/>
      <Text name="grown" style="body" width="300" locale="id" text="Terima 300 permata di Padang Semanggi sekarang"/>
    </Column>)");
  for (const TextEx* label : canvas->GetComponentsInChildren<TextEx>())
    EXPECT_FALSE(label->Overflows()) << label->Text();
  // Read after the labels have been laid out, so that their characters have been looked up.
  EXPECT_THAT(Fonts::I().MissingCharacters(), testing::IsEmpty());

  // A label whose height is left to its text grows with it, and keeps its font size.
  auto& grown = Get<TextEx>("grown");
  // The text may already wrap at 300 wide, so the new line is counted against this number and not
  // against one.
  const std::size_t lines = grown.Layout().Lines().size();
  grown.SetText(grown.Text() + "\n!");
  EXPECT_EQ(grown.Layout().Lines().size(), lines + 1);
  EXPECT_EQ(grown.FontSize(), grown.MaxSize());
}

}  // namespace
}  // namespace Vessil
