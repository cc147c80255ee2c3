#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "ui/Forward.h"
#include "ui/button/CommonScrollButton.h"

namespace Vessil::MainGame::UI {

/// A button that switches between a few prepared looks, written `<StatusButton>` in layouts. Look 0 is that of an
/// action that is possible, and look 1 that of one that is not.
class SelectStatusButton : public CommonScrollButton {
 public:
  void SetStatus(int index, bool isEnabled, bool isNoticeIcon);
  void SetStatus(int index, bool isEnabled) { SetStatus(index, isEnabled, isEnabled); }
  void SetPossible(bool isPossible, bool isNoticeIcon) { SetStatus(isPossible ? 0 : 1, isPossible, isNoticeIcon); }
  void SetPossible(bool isPossible) { SetPossible(isPossible, isPossible); }

  /// Null if it has none.
  NoticeIcon* Badge() const { return noticeIcon; }

  void Fields(FieldList& field) override;

 private:
  std::vector<Image*> changeMaterialImageList;  ///< Turn grey with a look that is.
  // By look. A colour that is left out is white.
  std::vector<const Sprite*> statusSprites;
  std::vector<Color> statusTextColors;
  std::vector<int> greyStatuses;  ///< The looks that are drawn grey.
  NoticeIcon* noticeIcon = nullptr;
};

}  // namespace Vessil::MainGame::UI
