/*
 * Fills a gem card from one offer: its total, the bonus within it, the price and a picture that
 * grows with the offer's group.
 */
#include "shop/gems/ShopGemPanel.h"

#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "shop/OfferTab.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ShopGemPanel::SetData(const Data::ShopData& offer) {
  shopData = &offer;
  // The bonus is what exceeds the paid gems: a total of 1200 with 1000 paid gives 200. When
  // nothing exceeds them, the bonus text is hidden.
  const std::int64_t total = offer.GetGemCount(), bonus = total - offer.MasterData().PaidGemCount;
  titleText->SetRichText(Format(Localization::GetText("Common/Gems"), total));
  greatValueText->GetNode().SetActive(bonus > 0);
  greatValueText->SetRichText(
      Define::ColorHtmlText(Format(Localization::GetText("Common/GreatValue2"), bonus), ColorDefine::Red));
  button->SetText(PriceText(offer));

  // Groups count up from ShopGem600, which takes the first sprite. Higher ones stop at the last:
  // with three sprites, an offset of 5 gives index 2. The list needs at least one sprite.
  const auto pile = static_cast<std::size_t>(offer.Group() - static_cast<int>(ShopItemType::ShopGem600));
  pileImage->SetSprite(pileSprites[std::min(pile, pileSprites.size() - 1)]);
}

void ShopGemPanel::Fields(FieldList& field) {
  field("titleText", titleText);
  field("greatValueText", greatValueText);
  field("button", button);
  field("pileImage", pileImage);
  field("pileSprites", pileSprites);
}

}  // namespace Vessil::MainGame::UI
