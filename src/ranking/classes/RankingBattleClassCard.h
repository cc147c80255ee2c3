#pragma once

#include "core/define/RankingClass.h"
#include "engine/widgets/Image.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A class's emblem and name on a card, which is lit for the class that its list is about.
class RankingBattleClassCard : public Component {
 public:
  void Fields(FieldList& field) override;

 protected:
  void Show(RankingClass rankingClass, bool isLit);

 private:
  Image *classIconImage = nullptr, *frameImage = nullptr;
  TextEx* classNameText = nullptr;
  const Sprite *userClassFrameSprite = nullptr, *noneUserClassFrameSprite = nullptr;
};

}  // namespace Vessil::MainGame::UI
