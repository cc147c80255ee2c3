/*
 * Turns a ranking class into its emblem, its name and its name for lists, all looked up by the
 * same clamped number, so that picture and text agree even for a value out of range.
 */
#include "ranking/RankingEmblem.h"

#include <algorithm>

#include "core/localization/Localization.h"
#include "engine/assets/Assets.h"
#include "engine/text/Format.h"

namespace Vessil::MainGame::UI {

namespace {

int Number(RankingClass rankingClass) {
  return static_cast<int>(std::clamp(rankingClass, RankingClass::Beginner, RankingClass::CompetGod));
}

}  // namespace

const Sprite* RankingEmblem(RankingClass rankingClass) {
  return Assets::I().GetSprite("Ui/RankingClass" + std::to_string(Number(rankingClass)));
}

std::string RankingClassName(RankingClass rankingClass) {
  return Localization::GetText(LocalizeSheet::Ranking, "RankingClass", Number(rankingClass));
}

std::string RankingClassListName(RankingClass rankingClass) {
  constexpr int SmallSize = 18;
  // The localized text is itself the format pattern, and SmallSize is the argument put into it.
  return Format(Localization::GetText(LocalizeSheet::Ranking, "RankingClass_Size", Number(rankingClass)), SmallSize);
}

}  // namespace Vessil::MainGame::UI
