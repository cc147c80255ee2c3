#pragma once

#include <string>
#include <variant>
#include <vector>

#include "core/define/ComradeType.h"
#include "core/define/ItemKind.h"
#include "core/define/KnowledgeType.h"
#include "core/define/SpecialMoveCategory.h"
#include "mainscreen/frame/TaskDialog.h"
#include "rules/PlayerDataManager.h"
#include "screens/details/SkillDetailButton.h"

namespace Vessil::MainGame::UI {

/// Lists, in rows of icons, what a link in a skill text names.
class SkillDetailDialog : public TaskDialog {
 public:
  static constexpr int WidthMaxCount = 5, WidthMinCount = 3;

  void Initialize(const PlayerDataManager& player) { playerDataManager = &player; }

  using TaskDialog::OpenDialog;
  void OpenDialog(IItemStatusData& item);
  void OpenDialog(ComradeType comradeType);
  /// The comrades who can carry the element, and how much of every element is in effect.
  void OpenDialog(KnowledgeType knowledgeType);
  void OpenDialog(SpecialMoveCategory specialMoveCategory);
  void OpenDialogSkillSpecialMove();

  void Fields(FieldList& field) override;

 private:
  using Entry = std::variant<IItemStatusData*, const ComradeStatusData*>;
  using Group = std::vector<Entry>;

  struct HorizontalPanel {
    Node* node;
    std::vector<SkillDetailButton*> buttons;
  };

  /// Every group begins a row.
  void Open(std::string title, const Sprite* typeIcon, const std::vector<Group>& groups);
  HorizontalPanel& Row(std::size_t index);
  void Fill(SkillDetailButton& button, const Entry& entry) const;
  const Sprite* TypeIcon(ItemKind kind) const;
  void ShowKnowledge(KnowledgeType knowledgeType);

  TextEx *titleText = nullptr, *noneText = nullptr;
  Node *itemPanel = nullptr, *rowTemplate = nullptr;
  SkillDetailButton* buttonTemplate = nullptr;
  Image* itemTypeIconImage = nullptr;
  const Sprite *weaponIconSprite = nullptr, *armorIconSprite = nullptr, *specialMoveIconSprite = nullptr;
  const Sprite *tacticsIconSprite = nullptr, *guardianIconSprite = nullptr, *sacredTreasureIconSprite = nullptr;
  const Sprite* comradeIconSprite = nullptr;
  Node *knowledgesParent = nullptr, *knowledgesCountParent = nullptr;
  // Both in the order of `KnowledgeType`, from `Innocence`.
  std::vector<TextEx*> knowledgeTextList;
  std::vector<const Sprite*> knowledgeSpriteList;
  Image* setKnowledgeImage = nullptr;
  TextEx* setKnowledgeText = nullptr;

  std::vector<HorizontalPanel> horizontalPanelList;
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
