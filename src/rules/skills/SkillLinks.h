#pragma once

#include <span>
#include <string>
#include <string_view>

#include "core/Namespaces.h"
#include "core/define/ComradeType.h"
#include "core/define/KnowledgeType.h"
#include "core/define/SpecialMoveCategory.h"
#include "core/define/SpecialMoveType.h"

namespace Vessil::MainGame::Data {

/// The names inside skill texts that a player can tap to learn more.
namespace SkillLinks {

// Link ids are one of these prefixes and a number.
inline constexpr std::string_view StatusLink = "Status_";
inline constexpr std::string_view SpecialMoveCategoryLink = "SpecialMoveCategory_";
inline constexpr std::string_view KnowledgeTypeLink = "KnowledgeType_";
inline constexpr std::string_view ComradeTypeLink = "ComradeType_";
/// The whole id of the link to the special moves that skills fire.
inline constexpr std::string_view SkillSpecialMoveLink = "SkillSpecialMove";

std::string GetStatusLinkText(int id);
std::string GetSpecialMoveCategoryLinkText(SpecialMoveCategory category);
std::string GetKnowledgeLinkText(KnowledgeType knowledge);
std::string GetComradeLinkText(ComradeType comrade);

/// Turns the short markup of descriptions into links: "<Status=400004>name</Status>", "<SpecialMoveCategory=3>" and
/// "<SkillSpecialMove>words</SkillSpecialMove>".
std::string GetLinkText(std::string text);

std::string GetName(SpecialMoveCategory category);
std::string GetName(KnowledgeType knowledge);

// Linked names in one pair of brackets.
std::string GetSpecialMoveCategoryType(std::string_view color, std::span<const SpecialMoveCategory> categories);
std::string GetKnowledge(std::string_view color, std::span<const KnowledgeType> knowledges);
std::string GetWeapon(std::string_view color, std::span<const int> ids);
std::string GetGuardian(std::string_view color, std::span<const int> ids);
std::string GetComrade(std::string_view color, std::span<const ComradeType> comrades);
/// A move that only skills grant has nothing to link to, and is only coloured.
std::string GetSpecialMoveType(std::string_view color, SpecialMoveType move);

}  // namespace SkillLinks

}  // namespace Vessil::MainGame::Data
