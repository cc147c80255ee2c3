#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "network/records/DebugSaveData.h"
#include "ui/Forward.h"

namespace Vessil {

/// One numbered slot on the developer server, with the buttons that download, fill and clear it.
class SaveDataPanel : public Component {
 public:
  /// `onChanged` runs once the player has been told that the slot was filled or cleared.
  void Initialize(Action<> onChanged);
  void SetData(int slot, const DebugSaveData& data);
  /// Whether the slot is empty.
  bool IsInitData() const { return isInitData; }

  void Fields(FieldList& field) override;

 private:
  void Download();
  void Upload();
  void Delete();
  Action<bool> ReportChange(std::string logLine, std::string notice) const;

  TextEx* saveDataNumberText = nullptr;
  TextInput* saveDataNameText = nullptr;
  TextEx* saveDataDateText = nullptr;
  CommonButton* dlButton = nullptr;
  CommonButton* upButton = nullptr;
  CommonButton* deleteButton = nullptr;
  Action<> onChanged;
  bool isInitData = true;
  int index = 0;
  std::string md5;
};

}  // namespace Vessil
