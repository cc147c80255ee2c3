/*
 * Lets the player try volumes and tracks live. `choice` follows what is heard, and `original`
 * keeps what the dialog was opened with. Each slider or arrow goes through a setter that updates
 * `choice`, the sound manager and the label together. The decision button reports `choice` and
 * calls the base close directly, so it skips the override here that restores `original`.
 * `Initialize` has to run before the first `OpenDialog`, as it connects the controls.
 */
#include "screens/options/ChangeSoundDialog.h"

#include <cmath>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "screens/options/OptionBadge.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/DialogManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::Option {
namespace {

constexpr int TrackCount = static_cast<int>(SoundManager::BgnList.size());

SoundManager& Sound() { return Director::I().Sound(); }

// The slider is set without notifying, since its change event leads back here through the setters.
// A volume of 0.555 shows as 55, while the unrounded value is what stays in `choice`.
void ShowVolume(Slider& slider, TextEx& label, float volume) {
  // The float nearest to a whole percentage may lie a hair below it.
  const float percent = std::floor(volume * 100 + 0.001f);
  slider.SetValueWithoutNotify(percent);
  label.SetText(Format("{0:F0}{1}", percent, Localization::GetText("Common/UPercent")));
}

}  // namespace

void ChangeSoundDialog::KeepOnlyBgm(int index) {
  const BgmDefine kept = SoundManager::BgnList.at(index);
  Sound().PlayBgm(kept);
  for (const BgmDefine track : SoundManager::BgnList) {
    if (track != kept) Sound().ClearBgm(track);
  }
}

void ChangeSoundDialog::Initialize(UserStatusManager& userStatusManager) {
  bgmSlider->OnValueChanged.Subscribe(this, [this](float percent) { SetBGMVolume(percent / 100); });
  battleSeSlider->OnValueChanged.Subscribe(this, [this](float percent) { SetBattleSEVolume(percent / 100); });
  otherSeSlider->OnValueChanged.Subscribe(this, [this](float percent) { SetOtherSEVolume(percent / 100); });

  const auto turn = [this, &userStatusManager](int step) {
    userStatusManager.SetNoticeStatus(NoticeIconSetting::Bgm, NoticeIconStatus::Delete);
    // Adding the count keeps the remainder from going negative: a step of -1 from track 0 gives
    // `TrackCount - 1`, and +1 from the last gives 0.
    SetSelectBgm((choice.selectBgm + step + TrackCount) % TrackCount);
  };
  leftButton->SetClick([turn] { turn(-1); });
  rightButton->SetClick([turn] { turn(1); });
  decisionButton->SetClick([this] {
    onDecision(choice);
    BaseDialog::CloseDialog();
  });
  FollowNotice(*noticeIcon, userStatusManager, NoticeIconSetting::Bgm);
}

void ChangeSoundDialog::OpenDialog(const SoundChoice& present, Action<const SoundChoice&> onDecided) {
  onDecision = std::move(onDecided);
  original = present;
  // As the game scene does with a stored track that it lacks.
  if (original.selectBgm < 0 || original.selectBgm >= TrackCount) original.selectBgm = 0;
  // Going through the setters also fills `choice`, so a decision without any change reports the
  // opening values.
  SetVolumes(original);

  Director::I().Dialog().ShowLoadingDialogManual();
  // Every track is registered, so that each can be heard while browsing; on a cancel,
  // `CloseDialog` releases all but the original.
  Sound().RegisterBgm(SoundManager::BgnList);
  Sound().StartLoadSound([] { Director::I().Dialog().HideLoadingDialogManual(); });
  SetSelectBgm(original.selectBgm);
  OpenDialog();
}

void ChangeSoundDialog::CloseDialog() {
  SetVolumes(original);
  KeepOnlyBgm(original.selectBgm);
  BaseDialog::CloseDialog();
}

void ChangeSoundDialog::SetVolumes(const SoundChoice& volumes) {
  SetBGMVolume(volumes.bgmVolume);
  SetBattleSEVolume(volumes.battleSeVolume);
  SetOtherSEVolume(volumes.otherSeVolume);
}

void ChangeSoundDialog::SetBGMVolume(float volume) {
  // The assignment inside the call keeps `choice` and the sound manager on the same value.
  Sound().SetBgmVolume(choice.bgmVolume = volume);
  ShowVolume(*bgmSlider, *bgmVolumeText, volume);
}

void ChangeSoundDialog::SetBattleSEVolume(float volume) {
  Sound().SetBattleSeVolume(choice.battleSeVolume = volume);
  ShowVolume(*battleSeSlider, *battleSeVolumeText, volume);
}

void ChangeSoundDialog::SetOtherSEVolume(float volume) {
  Sound().SetUISeVolume(choice.otherSeVolume = volume);
  ShowVolume(*otherSeSlider, *otherSeVolumeText, volume);
}

void ChangeSoundDialog::SetSelectBgm(int index) {
  choice.selectBgm = index;
  bgmText->SetText(Format("{0} {1}", Localization::GetText("Common/BGM"), index + 1));
  Sound().PlayBgm(SoundManager::BgnList.at(index));
}

void ChangeSoundDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("bgmSlider", bgmSlider);
  field("bgmVolumeText", bgmVolumeText);
  field("battleSeSlider", battleSeSlider);
  field("battleSeVolumeText", battleSeVolumeText);
  field("otherSeSlider", otherSeSlider);
  field("otherSeVolumeText", otherSeVolumeText);
  field("bgmText", bgmText);
  field("leftButton", leftButton);
  field("rightButton", rightButton);
  field("noticeIcon", noticeIcon);
  field("decisionButton", decisionButton);
}

}  // namespace Vessil::MainGame::Option
