#pragma once

#include "engine/widgets/Image.h"
#include "network/records/CooperationData.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// One partner app in the list, with the control that fits the state of its link.
class AppCooperationPanel : public Component {
 public:
  using AppData = Vessil::Data::Network::CooperationAppData;
  using Callback = Action<const AppData&>;

  void Initialize(const Callback& onClickButton, const Callback& onClickInstall, const Callback& onClickMission);
  /// `missions` is null for a partner that has none.
  void SetData(const AppData& data, const CooperationAppMissionData* missions, const Sprite* banner);
  const AppData& CooperationAppData() const { return cooperationAppData; }

  void Fields(FieldList& field) override;

 private:
  TextEx *appNameText = nullptr, *titleText = nullptr, *cancelText = nullptr;
  Image *bannerImage = nullptr, *backPanelImage = nullptr;
  CommonScrollButton *installButton = nullptr, *applicationButton = nullptr, *startConnectButton = nullptr,
                     *cancelButton = nullptr, *missionButton = nullptr;
  NoticeIcon *startConnectNoticeIcon = nullptr, *missionNoticeIcon = nullptr;
  const Sprite *whiteSprite = nullptr, *yellowSprite = nullptr;
  AppData cooperationAppData;
};

}  // namespace Vessil::MainGame::UI
