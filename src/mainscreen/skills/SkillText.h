#pragma once

#include <string_view>

#include "engine/input/PointerEvents.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A text whose links tell what they name when tapped, written `<SkillText>`. Fill it with `SetRichText`; `SkillLinks`
/// makes the links.
class SkillText : public TextEx, public PressHandler {
 public:
  /// An id that names nothing opens nothing.
  static void OpenLink(std::string_view linkId);

  void PointerClick(const PointerEvent& event) override;
};

}  // namespace Vessil::MainGame::UI
