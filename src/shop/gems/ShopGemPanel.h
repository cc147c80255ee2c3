/*
 * Declares a card that is given its click action once and can then be handed one offer after
 * another.
 */
#pragma once

#include <vector>

#include "rules/shop/ShopData.h"
#include "ui/button/CommonScrollButton.h"

namespace Vessil::MainGame::UI {

/// The card of one gem offer.
class ShopGemPanel : public Component {
 public:
  void Initialize(Action<> onClick) { button->SetClick(std::move(onClick)); }
  void SetData(const Data::ShopData& offer);
  // Valid only after SetData, which stores a pointer to the offer and no copy, so the offer must
  // outlive its use here.
  const Data::ShopData& ShopData() const { return *shopData; }

  void Fields(FieldList& field) override;

 private:
  TextEx* titleText = nullptr;
  TextEx* greatValueText = nullptr;
  CommonScrollButton* button = nullptr;
  Image* pileImage = nullptr;
  std::vector<const Sprite*> pileSprites;  ///< From the smallest offer up.
  const Data::ShopData* shopData = nullptr;
};

}  // namespace Vessil::MainGame::UI
