#pragma once

#include "ui/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// Says that the save cannot be read, with the version and the user id to quote to support.
class SaveDataBreakDialog : public BaseDialog {
 public:
  void OpenDialog() override;
  void Fields(FieldList& field) override;

 private:
  TextEx* text = nullptr;
  CommonButton* supportButton = nullptr;
};

}  // namespace Vessil
