#pragma once

#include <string>
#include <vector>

#include "engine/widgets/Image.h"
#include "rules/skills/SkillContent.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One thing that a skill asks for, with a box that is ticked while it holds.
class SkillRequestContent : public Component {
 public:
  void SetData(bool isActive, std::string requestText);

  void Fields(FieldList& field) override;

 private:
  Image* checkBoxImage = nullptr;
  Image* achieveCheckImage = nullptr;
  TextEx* skillText = nullptr;
  const Sprite *achieveCheckBoxSprite = nullptr, *notAchieveCheckBoxSprite = nullptr;
};

/// All that a skill asks for, a row each, written `<SkillRequest>`. It hides for a skill that asks for nothing.
class SkillRequest : public Component {
 public:
  void SetData(const SkillContent& skillContent);

  void Fields(FieldList& field) override;

 private:
  std::vector<SkillRequestContent*> skillRequestContentList;
};

}  // namespace Vessil::MainGame::UI
