#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "network/records/DebugSaveData.h"
#include "ui/Forward.h"

namespace Vessil {

/// One of a user's backups in the list.
class BackUpDataPanel : public Component {
 public:
  void SetData(int number, const DebugBackUpData& backUp, Action<> onDownload);

  void Fields(FieldList& field) override;

 private:
  TextEx* titleText = nullptr;
  TextEx* dateText = nullptr;
  TextEx* fileDataText = nullptr;
  CommonButton* dlButton = nullptr;
};

}  // namespace Vessil
