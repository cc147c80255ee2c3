#include "mainscreen/skills/SkillText.h"

#include <charconv>
#include <limits>

#include "mainscreen/skills/ISkillDetailDialogManager.h"
#include "rules/skills/SkillLinks.h"

namespace Vessil::MainGame::UI {

namespace {

/// Opens the dialog for the target that the id names, if it is `prefix` and a number from 1 to `last`.
template <class Target>
void OpenIfNamed(std::string_view linkId, std::string_view prefix, Target last) {
  if (!linkId.starts_with(prefix)) return;
  int number = 0;
  const char* end = linkId.data() + linkId.size();
  if (std::from_chars(linkId.data() + prefix.size(), end, number).ptr != end) return;
  if (number >= 1 && number <= static_cast<int>(last)) ISkillDetailDialogManager::I().OpenDialog(Target{number});
}

}  // namespace

void SkillText::OpenLink(std::string_view linkId) {
  using namespace SkillLinks;
  if (ISkillDetailDialogManager::IsNull()) return;
  if (linkId == SkillSpecialMoveLink) return ISkillDetailDialogManager::I().OpenDialogSkillSpecialMove();
  OpenIfNamed(linkId, StatusLink, std::numeric_limits<int>::max());
  OpenIfNamed(linkId, SpecialMoveCategoryLink, SpecialMoveCategory::Magic);
  OpenIfNamed(linkId, KnowledgeTypeLink, KnowledgeType::Dark);
  OpenIfNamed(linkId, ComradeTypeLink, ComradeType::Comrade12);
}

void SkillText::PointerClick(const PointerEvent& event) {
  if (const auto linkId = LinkAt(event.position)) OpenLink(*linkId);
}

}  // namespace Vessil::MainGame::UI
