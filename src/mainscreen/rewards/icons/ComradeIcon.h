#pragma once

#include <memory>
#include <vector>

#include "core/define/KnowledgeType.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The pictures of the six elements, which a layout gives with `style="elements"`.
struct KnowledgeSprites {
  const Sprite* Of(KnowledgeType type) const { return knowledgeSpriteList.at(static_cast<std::size_t>(type) - 1); }
  void Fields(FieldList& field);

  std::vector<const Sprite*> knowledgeSpriteList;
};

/// A comrade's portrait on its card, written `<ComradeIcon>`: a silhouette until it has joined.
class ComradeIcon : public Component {
 public:
  /// From then on it follows the comrade's look.
  void SetData(const ComradeStatusData& comrade);
  const ComradeStatusData* StatusData() const { return statusData; }

  void Fields(FieldList& field) override;

 private:
  void Paint();
  const Sprite* OwnCopyOf(const Sprite* icon);

  Image *backImage = nullptr, *comradeIconImage = nullptr;
  bool ownsSprite = false;  ///< It shows a private copy of the portrait.
  std::unique_ptr<const Sprite> ownSprite;
  const ComradeStatusData* statusData = nullptr;
};

/// The portrait with the elements that the comrade has chosen, written `<ComradeKnowledgeIcon>`.
class ComradeKnowledgeIcon : public Component {
 public:
  void SetData(const ComradeStatusData& comrade);
  const ComradeStatusData* StatusData() const { return comradeIcon->StatusData(); }

  void Fields(FieldList& field) override;

 private:
  ComradeIcon* comradeIcon = nullptr;
  std::vector<Image*> knowledgeImages;
  KnowledgeSprites elements;
};

}  // namespace Vessil::MainGame::UI
