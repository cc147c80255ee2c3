/*
 * Shows one partner app and switches its controls to match the status of the link. Initialize
 * wires the buttons once, and SetData may then be called repeatedly as the panel is reused. Every
 * control is set on or off each time, so nothing remains from the app shown before.
 */
#include "screens/partners/AppCooperationPanel.h"

#include <algorithm>

#include "engine/assets/AssetField.h"
#include "screens/partners/PartnerLooks.h"

namespace Vessil::MainGame::UI {

void AppCooperationPanel::Initialize(const Callback& onClickButton, const Callback& onClickInstall,
                                     const Callback& onClickMission) {
  const auto report = [this](CommonButton* button, const Callback& callback) {
    // Captures the panel and not a record, so a click reports the data of the latest SetData.
    button->SetClick([this, callback] { callback(cooperationAppData); });
  };
  // These three share a callback because at most one of them is visible at a time; the receiver
  // tells them apart by the status in the data.
  for (CommonButton* button : {applicationButton, startConnectButton, cancelButton}) report(button, onClickButton);
  report(installButton, onClickInstall);
  report(missionButton, onClickMission);
}

void AppCooperationPanel::SetData(const AppData& data, const CooperationAppMissionData* missions,
                                  const Sprite* banner) {
  cooperationAppData = data;
  bannerImage->SetSprite(banner);
  appNameText->SetText(PartnerAppName(data.AppTitle()));
  titleText->SetText(
      Localization::GetText(LocalizeSheet::Cooperation, "AppSubTitle", static_cast<int>(data.AppTitle())));

  using enum CooperationStatusType;
  const CooperationStatusType status = data.Status();
  // None offers both installing and applying, Applying offers cancelling with a progress text,
  // Awaiting offers the connect button, and Linked offers the missions. An Awaiting app, for
  // example, shows only the connect button, with its notice icon and the yellow background.
  installButton->GetNode().SetActive(status == None);
  applicationButton->GetNode().SetActive(status == None);
  cancelButton->GetNode().SetActive(status == Applying);
  cancelText->GetNode().SetActive(status == Applying);
  startConnectButton->GetNode().SetActive(status == Awaiting);
  missionButton->GetNode().SetActive(status == Linked);
  backPanelImage->SetSprite(status == Awaiting ? yellowSprite : whiteSprite);
  // Started only while the text is visible.
  if (status == Applying) cancelText->StartDotAnimation(Localization::GetText("Cooperation/SendingConnect"));

  startConnectNoticeIcon->SetActive(status == Awaiting);
  missionNoticeIcon->SetActive(
      missions && std::ranges::any_of(missions->MissionList, &CooperationMissionData::IsPossibleReceaveReward));
}

void AppCooperationPanel::Fields(FieldList& field) {
  field("appNameText", appNameText);
  field("titleText", titleText);
  field("bannerImage", bannerImage);
  field("installButton", installButton);
  field("applicationButton", applicationButton);
  field("startConnectButton", startConnectButton);
  field("startConnectNoticeIcon", startConnectNoticeIcon);
  field("cancelButton", cancelButton);
  field("cancelText", cancelText);
  field("missionButton", missionButton);
  field("missionNoticeIcon", missionNoticeIcon);
  field("backPanelImage", backPanelImage);
  field("whiteSprite", whiteSprite);
  field("yellowSprite", yellowSprite);
}

}  // namespace Vessil::MainGame::UI
