#pragma once

#include <optional>
#include <string>

#include "core/define/ReleaseRule.h"
#include "engine/base/Math.h"

/// Stages and unlock conditions as the player reads them.
namespace Vessil::Data::MainGameDefine {

/// The area's name, the block's letter and the stage's number, such as "Clover Meadow A-7". Stage ids start at 1.
/// `isColor` tags the area with its colour, for a rich text.
std::string GetStageNameAndNumber(int stageId, bool isColor = true);

/// How to meet the rule. Without `isFormat` it is the bare condition, and not a sentence; `isNewLine` breaks the
/// sentence after the condition, and `color` tints the condition.
std::string GetReleaseText(const ReleaseRule& rule, bool isFormat = true, bool isNewLine = false,
                           std::optional<Color> color = std::nullopt);

inline std::string GetReleaseText(ReleaseRequestType type, float value, bool isFormat = true, bool isNewLine = false,
                                  std::optional<Color> color = std::nullopt) {
  return GetReleaseText(ReleaseRule{type, value}, isFormat, isNewLine, color);
}

}  // namespace Vessil::Data::MainGameDefine
