#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"

namespace Vessil::MainGame::UI {

/// Shows the running mission with its progress and reward, and pays the reward once it is complete.
class MissionButton : public Component {
 public:
  static constexpr auto RateFormat = "{0}/{1}";

  void Initialize(const PlayerDataManager& playerData, ItemStatusIconControllerManager& icons);
  /// The reward.
  void DataUpdate();
  /// The text, and whether it can be claimed.
  void MissionUpdate();
  /// The mission's text, before its numbers are filled in.
  std::string GetText() const;
  void OnClickButton();

  CommonButton& Button() const { return *button; }

  void Fields(FieldList& field) override;

 private:
  struct Lines {
    std::string goal;
    std::string progress = {};  ///< Empty for a mission that is done in one go.
  };

  Lines Description() const;

  TextEx* missionText = nullptr;
  TextEx* progressText = nullptr;
  Image* rewardImage = nullptr;
  TextEx* rewardText = nullptr;
  NoticeIcon* icon = nullptr;
  Node* completeObject = nullptr;
  CommonButton* button = nullptr;
  ItemStatusIconControllerManager* iconManager = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
