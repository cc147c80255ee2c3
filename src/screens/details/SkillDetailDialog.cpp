/*
 * Lists the things behind a skill: a single item, a comrade, the carriers of a knowledge, the
 * moves of a category or the moves that skills fire by themselves. Each OpenDialog variant gathers
 * its entries into groups and hands them to Open with a title and an icon. Open lays the groups
 * out in rows, reusing rows and buttons from earlier openings, and Fill draws each entry by its
 * type. The knowledge variant then adds its counters. The player data must be set before anything
 * but a plain row layout is asked for.
 */
#include "screens/details/SkillDetailDialog.h"

#include <algorithm>
#include <set>

#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/text/Format.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/skills/SkillLinks.h"
#include "rules/tactics/TacticsStatusController.h"
#include "ui/list/BalancedRows.h"
#include "ui/list/ShowRows.h"

namespace Vessil::MainGame::UI {

namespace {

/// In order of id.
std::set<int> SelfFiringMoveIds(const PlayerDataManager& player) {
  const MainSkillManager& skills = player.MainSkillManager();
  // A set drops duplicates: a move named by one skill and also matched by the rarity of a random
  // one is listed once.
  std::set<int> ids;
  for (const auto& skill : skills.GetSpecialMoveInvocationList())
    ids.insert(static_cast<int>(skill->SkillSpecialMove()));
  for (const auto& skill : skills.GetRandomSpecialMoveInvocationList()) {
    for (const auto& move : player.SpecialMoveStatusController().SpecialMoveStatusDataList()) {
      // A random skill names no move, so every move of its rarity is a candidate and goes in.
      if (move->Rarity() == MainSkillManager::GetRarity(skill->SkillType())) ids.insert(move->Id());
    }
  }
  return ids;
}

}  // namespace

void SkillDetailDialog::OpenDialog(IItemStatusData& item) {
  Open(item.Name(), TypeIcon(Define::GetItemKind(item.Id())), {Group{&item}});
}

void SkillDetailDialog::OpenDialog(ComradeType comradeType) {
  const ComradeStatusData* comrade = playerDataManager->ComradeStatusController().GetComrade(comradeType);
  // Without data for this type nothing opens, and the dialog stays as it was.
  if (comrade) Open(comrade->Name(), comradeIconSprite, {Group{comrade}});
}

void SkillDetailDialog::OpenDialog(KnowledgeType knowledgeType) {
  Group carriers;
  for (const auto& comrade : playerDataManager->ComradeStatusController().ComradeStatusDataList()) {
    // Tests whether the knowledge occurs at all, so a comrade is added once however often it is
    // listed. Comrades not yet open are included too, unlike in the possessed count of
    // ShowKnowledge.
    if (std::ranges::count(comrade->KnowledgeStatusDataList(), knowledgeType, &KnowledgeStatusData::KnowledgeType) >
        0) {
      carriers.emplace_back(comrade.get());
    }
  }
  Open(SkillLinks::GetName(knowledgeType), comradeIconSprite, {carriers});
  // Must follow Open, which hides both knowledge panels for the sake of the other variants.
  ShowKnowledge(knowledgeType);
}

void SkillDetailDialog::OpenDialog(SpecialMoveCategory specialMoveCategory) {
  Group moves;
  for (const auto& move : playerDataManager->SpecialMoveStatusController().SpecialMoveStatusDataList()) {
    if (std::ranges::count(move->CategoryList(), specialMoveCategory) > 0) moves.emplace_back(move.get());
  }
  Open(SkillLinks::GetName(specialMoveCategory), specialMoveIconSprite, {moves});
}

void SkillDetailDialog::OpenDialogSkillSpecialMove() {
  Group collected, grantedBySkills;
  for (const int id : SelfFiringMoveIds(*playerDataManager)) {
    IItemStatusData* move = playerDataManager->GetItemStatusData(id);
    // Ids without item data are skipped. Of the rest, those with level-up data go to the first
    // group and the others to the second, which keeps the two in separate rows.
    if (move) (playerDataManager->GetLevelUpItemData(id) ? collected : grantedBySkills).emplace_back(move);
  }
  Open(Localization::GetText("Skill/AutoSpecialMove"), specialMoveIconSprite, {collected, grantedBySkills});
}

void SkillDetailDialog::Open(std::string title, const Sprite* typeIcon, const std::vector<Group>& groups) {
  titleText->SetText(std::move(title));
  itemTypeIconImage->SetSprite(typeIcon);
  // TypeIcon gives null for kinds without a sprite, and the image is then switched off.
  itemTypeIconImage->SetEnabled(typeIcon != nullptr);
  knowledgesParent->SetActive(false);
  knowledgesCountParent->SetActive(false);

  std::size_t rowCount = 0;
  for (const Group& group : groups) {
    auto entry = group.begin();
    // Rows are worked out for each group on its own, so a row never mixes groups. The entry
    // iterator moves on once per button through all rows of the group, so the sizes must not add
    // up to more than the group holds.
    for (const int size : BalancedRows(static_cast<int>(group.size()), WidthMaxCount, WidthMinCount)) {
      // The reference is finished with before the next call to Row, which may enlarge the list and
      // move its elements.
      std::vector<SkillDetailButton*>& buttons = Row(rowCount++).buttons;
      ShowRows(buttons, size);
      for (int i = 0; i < size; ++i) Fill(*buttons[i], *entry++);
    }
  }
  // Rows left from a fuller opening are hidden, not destroyed: after four rows, an opening with
  // two keeps indexes 0 and 1 active and turns 2 and 3 off.
  for (std::size_t i = 0; i < horizontalPanelList.size(); ++i) horizontalPanelList[i].node->SetActive(i < rowCount);
  noneText->GetNode().SetActive(rowCount == 0);
  GetNode().SetAsLastSibling();
  TaskDialog::OpenDialog();
}

SkillDetailDialog::HorizontalPanel& SkillDetailDialog::Row(std::size_t index) {
  // Open asks for indexes in rising order from 0, so a missing row is always the next one, and the
  // row appended below ends up at the index asked for.
  if (index < horizontalPanelList.size()) return horizontalPanelList[index];
  Node& row = Instantiate(*rowTemplate, *itemPanel);
  // Later rows hold the rarer things, and stand on top.
  row.SetAsFirstSibling();
  // A new row begins with one button made from the template; ShowRows in Open then brings it to
  // the size needed.
  return horizontalPanelList.emplace_back(&row, std::vector{&Instantiate(*buttonTemplate, row)});
}

void SkillDetailDialog::Fill(SkillDetailButton& button, const Entry& entry) const {
  // Comrades are held as a different alternative of the entry, so they must be handled before
  // std::get, which would throw on them.
  if (const auto* comrade = std::get_if<const ComradeStatusData*>(&entry)) return button.SetData(**comrade);
  IItemStatusData& item = *std::get<IItemStatusData*>(entry);
  const int id = item.Id();
  if (auto* levelled = dynamic_cast<LevelUpItemStatusData*>(&item)) {
    // Equip positions count from 0, so the first slot passes the test as well.
    button.SetData(*levelled, playerDataManager->SpecialMoveStatusController().GetEquipIndex(id) >= 0 ||
                                  playerDataManager->TacticsStatusController().GetEquipIndex(id) >= 0);
  } else if (auto* guardian = dynamic_cast<GuardianStatusData*>(&item)) {
    const GuardianStatusController& guardians = playerDataManager->GuardianStatusController();
    button.SetData(*guardian, guardians.IsMain(id), guardians.IsSub(id));
  } else if (auto* treasure = dynamic_cast<SacredTreasureStatusData*>(&item)) {
    button.SetData(*treasure);
  } else {
    // Anything outside the three families gets a bare icon that does not react to taps.
    button.SetIcon(item);
  }
}

const Sprite* SkillDetailDialog::TypeIcon(ItemKind kind) const {
  switch (kind) {
    case ItemKind::Weapon: return weaponIconSprite;
    case ItemKind::Armor: return armorIconSprite;
    case ItemKind::SpecialMove: return specialMoveIconSprite;
    case ItemKind::Tactics: return tacticsIconSprite;
    case ItemKind::Guardian: return guardianIconSprite;
    case ItemKind::SacredTreasure: return sacredTreasureIconSprite;
    default: return nullptr;
  }
}

// Fills the counters for one knowledge and then reveals them. Expects Open to have run just
// before.
void SkillDetailDialog::ShowKnowledge(KnowledgeType knowledgeType) {
  const ComradeStatusController& comrades = playerDataManager->ComradeStatusController();
  const auto& inEffect = comrades.KnowleadgeCountList();
  for (int number = 1; auto* text : knowledgeTextList) {
    // Types are numbered from 1 in the order of the texts: the first text shows type 1, the second
    // type 2. Each text therefore needs an entry in the counts.
    text->SetText(std::to_string(inEffect.at(KnowledgeType{number++})));
  }

  int possessed = 0;
  for (const auto& comrade : comrades.ComradeStatusDataList()) {
    for (const auto& knowledge : comrade->KnowledgeStatusDataList()) {
      // The condition adds 0 or 1. If three open comrades carry the knowledge but one has not
      // opened it yet, the sum is 2.
      possessed += comrade->IsOpen() && knowledge->IsOepn() && knowledge->KnowledgeType() == knowledgeType;
    }
  }
  // The sprite list starts at 0 and the types at 1, so type 3 takes the sprite at index 2.
  setKnowledgeImage->SetSprite(knowledgeSpriteList.at(static_cast<int>(knowledgeType) - 1));
  // Puts the count from the controller before the number possessed, so 2 of 5 reads as 2/5.
  setKnowledgeText->SetText(Format("{0}/{1}", inEffect.at(knowledgeType), possessed));
  knowledgesParent->SetActive(true);
  knowledgesCountParent->SetActive(true);
}

void SkillDetailDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("titleText", titleText);
  field("noneText", noneText);
  field("itemPanel", itemPanel);
  field("rowTemplate", rowTemplate);
  field("template", buttonTemplate);
  field("itemTypeIconImage", itemTypeIconImage);
  field("weaponIconSprite", weaponIconSprite);
  field("armorIconSprite", armorIconSprite);
  field("specialMoveIconSprite", specialMoveIconSprite);
  field("tacticsIconSprite", tacticsIconSprite);
  field("guardianIconSprite", guardianIconSprite);
  field("sacredTreasureIconSprite", sacredTreasureIconSprite);
  field("comradeIconSprite", comradeIconSprite);
  field("knowledgesParent", knowledgesParent);
  field("knowledgeTextList", knowledgeTextList);
  field("knowledgeSpriteList", knowledgeSpriteList);
  field("knowledgesCountParent", knowledgesCountParent);
  field("setKnowledgeImage", setKnowledgeImage);
  field("setKnowledgeText", setKnowledgeText);
}

}  // namespace Vessil::MainGame::UI
