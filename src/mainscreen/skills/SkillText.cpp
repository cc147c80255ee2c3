/*
 * Turns a tap on a link into the dialog for what the link names. `PointerClick` finds the id under
 * the pointer, and `OpenLink` tries it against the known prefixes, reading the number behind each.
 */
#include "mainscreen/skills/SkillText.h"

#include <algorithm>
#include <charconv>

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "mainscreen/skills/ISkillDetailDialogManager.h"
#include "rules/skills/SkillLinks.h"

namespace Vessil::MainGame::UI {

namespace {

/// The number that follows `prefix`; 0 if the id is anything else.
int NumberAfter(std::string_view prefix, std::string_view linkId) {
  int number = 0;
  if (!linkId.starts_with(prefix)) return 0;
  const char* end = linkId.data() + linkId.size();
  // The digits have to reach the end of the id, so "12x" behind the prefix gives 0. A negative
  // number, an empty rest or one too large for an int gives 0 too.
  return std::from_chars(linkId.data() + prefix.size(), end, number).ptr == end ? std::max(number, 0) : 0;
}

template <class Target>
void OpenIfNamed(std::string_view linkId, std::string_view prefix, Target last) {
  const int number = NumberAfter(prefix, linkId);
  if (number >= 1 && number <= static_cast<int>(last)) ISkillDetailDialogManager::I().OpenDialog(Target{number});
}

}  // namespace

void SkillText::OpenLink(std::string_view linkId) {
  using namespace SkillLinks;
  if (ISkillDetailDialogManager::IsNull()) return;
  if (linkId == SkillSpecialMoveLink) return ISkillDetailDialogManager::I().OpenDialogSkillSpecialMove();
  OpenIfNamed(linkId, SpecialMoveCategoryLink, SpecialMoveCategory::Magic);
  OpenIfNamed(linkId, KnowledgeTypeLink, KnowledgeType::Dark);
  OpenIfNamed(linkId, ComradeTypeLink, ComradeType::Comrade12);
  // This runs after the tries above whether or not one matched. An id without `StatusLink` arrives
  // as 0.
  const int itemId = NumberAfter(StatusLink, linkId);
  const ItemKind kind = Define::GetItemKind(itemId);
  // Currencies and boosts have no skills.
  if (kind != ItemKind::Common && kind != ItemKind::SpecialStatus) ISkillDetailDialogManager::I().OpenDialog(itemId);
}

void SkillText::PointerClick(const PointerEvent& event) {
  if (const auto linkId = LinkAt(event.position)) OpenLink(*linkId);
}

}  // namespace Vessil::MainGame::UI
