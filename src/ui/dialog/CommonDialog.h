#pragma once

#include "engine/scene/FieldList.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil {

/// A dialog with one button, which its owner gives a meaning.
class CommonDialog : public BaseDialog {
 public:
  CommonButton& Button() const { return *button; }

  void Fields(FieldList& field) override {
    BaseDialog::Fields(field);
    field("button", button);
  }

 private:
  CommonButton* button = nullptr;
};

}  // namespace Vessil
