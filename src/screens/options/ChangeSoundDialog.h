#pragma once

#include "engine/widgets/Slider.h"
#include "rules/account/UserStatusManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::Option {

struct SoundChoice {
  float bgmVolume = 0, battleSeVolume = 0, otherSeVolume = 0;  ///< From 0 to 1.
  int selectBgm = 0;                                           ///< Into `SoundManager::BgnList`.
};

/// Three volumes and the music, all heard as they are changed. Closed in any way but by its decision, it puts back
/// what it was opened with.
class ChangeSoundDialog : public BaseDialog {
 public:
  /// Plays that track, which is loaded, and releases the others.
  static void KeepOnlyBgm(int index);

  void Initialize(UserStatusManager& userStatusManager);
  using BaseDialog::OpenDialog;
  void OpenDialog(const SoundChoice& present, Action<const SoundChoice&> onDecided);
  void CloseDialog() override;

  void SetBGMVolume(float volume);
  void SetBattleSEVolume(float volume);
  void SetOtherSEVolume(float volume);
  void SetSelectBgm(int index);

  NoticeIcon& Badge() const { return *noticeIcon; }

  void Fields(FieldList& field) override;

 private:
  void SetVolumes(const SoundChoice& volumes);

  Slider *bgmSlider = nullptr, *battleSeSlider = nullptr, *otherSeSlider = nullptr;
  TextEx *bgmVolumeText = nullptr, *battleSeVolumeText = nullptr, *otherSeVolumeText = nullptr, *bgmText = nullptr;
  CommonButton *leftButton = nullptr, *rightButton = nullptr, *decisionButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  SoundChoice original, choice;
  Action<const SoundChoice&> onDecision;
};

}  // namespace Vessil::MainGame::Option
