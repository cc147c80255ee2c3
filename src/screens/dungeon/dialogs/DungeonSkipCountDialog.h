#pragma once

#include "core/define/DungeonType.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// Asks how many runs to skip. Only its OK button confirms: every other way out spends nothing.
class DungeonSkipCountDialog : public BaseDialog {
 public:
  static constexpr int MaxCount = 1000;

  using BaseDialog::OpenDialog;
  void OpenDialog(DungeonType type, int ticketCount, const Sprite* ticketSprite);
  int ConfirmedCount() const { return isConfirmed ? ticketValue : 0; }

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  void SetCount(float value);

  Image* ticketImage = nullptr;
  Slider* slider = nullptr;
  CommonButton* okButton = nullptr;
  TextEx* ticketCountText = nullptr;
  TextEx* challengeDungeonSkipDiscriptionText = nullptr;
  int ticketValue = 1, maxValue = 1;
  bool isConfirmed = false;
};

}  // namespace Vessil::MainGame::UI
