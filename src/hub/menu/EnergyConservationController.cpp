/*
 * Switches between two states from FrameUpdate: closed, it counts idle seconds; open, it refreshes
 * the battery, the clock and the hold gauge. Open and Close change the panel, the silence and the
 * back key callback in pairs, and Close also restores the frame rate that UpdatePanel lowers.
 * Initialize must run before Open or Close, since both work through the player data.
 */
#include "hub/menu/EnergyConservationController.h"

#include <fmt/format.h>

#include <cmath>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Time.h"
#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/stages/StageDataController.h"
#include "rules/tutorial/TutorialDataController.h"
#include "services/notifications/LocalDateTime.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {
namespace {

constexpr int RestingFrameRate = 10;
// HermitChance makes about one fresh press in twenty use the hermit picture. LowBattery is a
// fraction, like the battery level it is compared with.
constexpr float PressTime = 0.2f, HermitChance = 0.05f, LowBattery = 0.2f;
constexpr Color ChargingColor{0, 1, 0, 0.4f}, LowColor{1, 0, 0, 0.4f};
constexpr Color PlainColor = Color::FromRgb(0xBFBFBF, 120 / 255.f);

}  // namespace

void EnergyConservationController::Initialize(PlayerDataManager& playerData) {
  playerDataManager = &playerData;
  playerData.UserStatusManager().OnChangeAutoEnergyConservation.Subscribe(
      this, &EnergyConservationController::ResetAutoEnergyConservationTimer);
  playerData.StageDataController().OnChangeStage.Subscribe(this, &EnergyConservationController::SetStageNameText);
  button->SetPress(PressTime, [this] { OnPress(); }, true, [this] { isPress = false; });
  // UpdatePanel writes to gaugeImage without a check and Open does not choose one, so it needs a
  // value from the start.
  SetGaugeImage(heroMaskImage);
  Close();
}

void EnergyConservationController::Open() {
  // Close leaves the gauge where the hold took it, at 1 or more. Starting from 0 also lets the
  // first OnPress choose a picture, and until then both masks stay hidden.
  gauge = 0;
  isEnergyConservation = true;
  isPress = false;
  parent->SetActive(true);
  heroMaskImage->GetNode().SetActive(false);
  hermitMaskImage->GetNode().SetActive(false);
  ResetAutoEnergyConservationTimer();
  SetStageNameText();
  UpdatePanel();
  Director::I().Sound().HoldSilence(this);
  // Nothing that lies beneath may close or open unseen.
  Director::I().Backkey().AddBackKeyCallback(parent, {});
}

void EnergyConservationController::Close() {
  isEnergyConservation = false;
  // UpdatePanel no longer runs once the screen is closed, so the resting rate would otherwise
  // stay.
  Device::I().frameRate = Device::FullFrameRate;
  ResetAutoEnergyConservationTimer();
  parent->SetActive(false);
  Director::I().Sound().EndSilence(this);
  Director::I().Backkey().RemoveBackKeyCallback(parent);
  playerDataManager->SaveData(SaveDataUpload::Not);
}

void EnergyConservationController::SetStageType(StageType type) {
  stageType = type;
  // Idle seconds from before a special stage must not count towards opening after it.
  if (type != StageType::Normal) ResetAutoEnergyConservationTimer();
}

void EnergyConservationController::FrameUpdate() {
  // Frames that come before Initialize do nothing.
  if (playerDataManager) isEnergyConservation ? UpdatePanel() : CountIdleTime();
}

void EnergyConservationController::CountIdleTime() {
  if (playerDataManager->TutorialDataController().IsTutorial() || stageType != StageType::Normal) return;
  if (!playerDataManager->UserStatusManager().IsAutoEnergyConservation()) return;
  // A frame with the pointer held starts the count again from 0; 180 seconds without one open the
  // screen.
  autoEnergyConservationTimer = Input::IsPointerHeld() ? 0 : autoEnergyConservationTimer + Time::Delta();
  if (autoEnergyConservationTimer >= AutoEnergyConservationTime) Open();
}

void EnergyConservationController::UpdatePanel() {
  UpdateBattery();
  UpdateClock();
  // A press adds 1 each second, so it takes a full second from 0 to 1. Letting go takes 5 each
  // second: a gauge of 0.5 is empty after 0.1 seconds, and max stops it there. Unscaled time keeps
  // the hold equally long at any game speed.
  gauge = std::max(0.f, gauge + (isPress ? GaugeAddValue : GaugeDecValue) * Time::UnscaledDelta());
  gaugeImage->SetFillAmount(gauge);
  // The low rate applies only while nothing is touched and the gauge is empty, so that the gauge
  // moves smoothly.
  Device::I().frameRate = Input::IsPointerHeld() || gauge > 0 ? Device::FullFrameRate : RestingFrameRate;
  if (gauge >= 1) Close();
}

// The component may be disabled while the screen is open, and the frame rate and the silence reach
// beyond it. The Director can be gone by then, hence the check.
void EnergyConservationController::Disabled() {
  Device::I().frameRate = Device::FullFrameRate;
  if (!Director::IsNull()) Director::I().Sound().EndSilence(this);
}

void EnergyConservationController::UpdateBattery() {
  const std::optional<float> level = Device::I().BatteryLevel();
  battery->SetActive(level.has_value());
  if (!level) return;
  // The float nearest to a whole percentage may lie a hair above it.
  const int percent = static_cast<int>(std::ceil(*level * 100 - 0.001f));
  batteryText->SetText(std::to_string(percent) + Localization::GetText("Common/UPercent"));
  batteryImage->SetFillAmount(*level);
  // Charging comes first, so a battery at 10 percent is green on the charger and red off it.
  // Exactly 20 percent still counts as low.
  batteryImage->SetColor(Device::I().IsCharging() ? ChargingColor : *level <= LowBattery ? LowColor : PlainColor);
}

void EnergyConservationController::UpdateClock() {
  // Whole minutes are enough for both parts: 1530 minutes are 25 hours and 30 minutes, and the
  // remainder by 24 shows 01:30.
  const std::int64_t minutes = LocalDateTime::Now().ticks / LocalDateTime::TicksPerSecond / 60;
  timeText->SetText(fmt::format("{:02}:{:02}", minutes / 60 % 24, minutes % 60));
}

void EnergyConservationController::OnPress() {
  isPress = true;
  // A new picture is chosen only from an empty gauge. A press while it still drains, say at 0.4,
  // goes on with the same one.
  if (gauge <= 0) SetGaugeImage(Random::Shared().Value() < HermitChance ? hermitMaskImage : heroMaskImage);
}

void EnergyConservationController::SetGaugeImage(Image* image) {
  heroMaskImage->GetNode().SetActive(image == heroMaskImage);
  hermitMaskImage->GetNode().SetActive(image == hermitMaskImage);
  gaugeImage = image;
  // Carries the present value over, so the picture does not appear with an old fill.
  gaugeImage->SetFillAmount(gauge);
}

void EnergyConservationController::SetStageNameText() {
  stageNameText->SetRichText(playerDataManager->StageDataController().GetStageName());
}

void EnergyConservationController::Fields(FieldList& field) {
  field("battery", battery);
  field("batteryText", batteryText);
  field("batteryImage", batteryImage);
  field("timeText", timeText);
  field("stageNameText", stageNameText);
  field("heroMaskImage", heroMaskImage);
  field("hermitMaskImage", hermitMaskImage);
  field("button", button);
  field("parent", parent);
}

}  // namespace Vessil::MainGame::UI
