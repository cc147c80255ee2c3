/*
 * Paints a comrade's icon, and beside it the knowledge that was chosen for the comrade. `SetData`
 * paints at once and again whenever the comrade reports loaded icon data, so an icon may first
 * appear without its picture. The comrade is kept by address and has to outlive its use here.
 */
#include "mainscreen/rewards/icons/ComradeIcon.h"

#include "data/assets/SpriteInstantiate.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/Node.h"
#include "engine/widgets/Image.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::UI {

void KnowledgeSprites::Fields(FieldList& field) { field("knowledgeSpriteList", knowledgeSpriteList); }

void ComradeIcon::SetData(const ComradeStatusData& comrade) {
  if (statusData != &comrade) {
    // Without this, the former comrade's loading would still repaint the icon.
    if (statusData) statusData->OnLoadIconDataCallback.Unsubscribe(this);
    statusData = &comrade;
    comrade.OnLoadIconDataCallback.Subscribe(this, &ComradeIcon::Paint);
  }
  Paint();
}

void ComradeIcon::Paint() {
  backImage->SetColor(statusData->IsOpen() ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1});
  const Sprite* icon = statusData->IconSprite();
  // Without a sprite the image is switched off. A comrade that is not open shows as a black shape
  // on grey.
  comradeIconImage->SetEnabled(icon != nullptr);
  comradeIconImage->SetSprite(ownsSprite ? OwnCopyOf(icon) : icon);
  comradeIconImage->SetColor(statusData->IsOpen() ? Color::White() : Color::Black());
}

// Keeps the copy while the key stays the same, so repainting does not make a new one each time.
const Sprite* ComradeIcon::OwnCopyOf(const Sprite* icon) {
  if (!ownSprite || !icon || ownSprite->key != icon->key) {
    // The image lets go of the old copy before it is destroyed.
    comradeIconImage->SetSprite(nullptr);
    SpriteInstantiate::Destroy(ownSprite);
    ownSprite = SpriteInstantiate::Instantiate(icon);
  }
  return ownSprite.get();
}

void ComradeIcon::Fields(FieldList& field) {
  field("backImage", backImage);
  field("comradeIconImage", comradeIconImage);
  field("ownsSprite", ownsSprite);
}

void ComradeKnowledgeIcon::SetData(const ComradeStatusData& comrade) {
  comradeIcon->SetData(comrade);
  const auto& chosen = comrade.SelectKnowledgeStatusDataList();
  for (std::size_t i = 0; i < knowledgeImages.size(); ++i) {
    // Images beyond the chosen ones are hidden: with three images and two chosen, the third. A
    // comrade that is not open shows none.
    const bool isShown = comrade.IsOpen() && i < chosen.size();
    knowledgeImages[i]->GetNode().SetActive(isShown);
    if (isShown) knowledgeImages[i]->SetSprite(elements.Of(chosen[i]->KnowledgeType()));
  }
}

void ComradeKnowledgeIcon::Fields(FieldList& field) {
  field("comradeIcon", comradeIcon);
  field("knowledgeImages", knowledgeImages);
  elements.Fields(field);
}

}  // namespace Vessil::MainGame::UI
