#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "network/records/DebugSaveData.h"
#include "startup/Forward.h"

namespace Vessil {

/// Finds the server's backups of any user, and plays one of them under this device's own identity.
class ChangeBackUpDataManager : public Component {
 public:
  static constexpr int OnePageMaxCount = 10;

  /// Fills in what their keys say, and puts the newest first.
  static std::vector<DebugBackUpData> Arrange(std::vector<DebugBackUpData> backUps);

  void Fields(FieldList& field) override;
  void Created() override;
  void Enabled() override;

 private:
  void SetIsDevelop(bool value);
  void Search();
  void SetBackUps(std::vector<DebugBackUpData> backUps);
  void ShowPage(int page);
  void Download(const std::string& key);
  void Adopt(const DebugBackUpData& backUp) const;

  CommonButton* searchButton = nullptr;
  CommonButton* resetButton = nullptr;
  CommonButton* environmentButton = nullptr;
  TextInput* userIdInputField = nullptr;
  CommonButton* leftButton = nullptr;
  CommonButton* rightButton = nullptr;
  CommonButton* backButton = nullptr;
  std::vector<BackUpDataPanel*> backUpDataPanelList;

  bool isDevelop = false;
  int pageCount = 0;  ///< The page that is shown.
  std::vector<DebugBackUpData> debugBackUpDataList;
  std::string ownUserId, ownPassword;
};

}  // namespace Vessil
