#pragma once

#include <array>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "engine/scene/Component.h"
#include "ui/Forward.h"
#include "ui/screen/OwnerSet.h"
#include "ui/sound/SoundData.h"

namespace Vessil {

/// Plays the music and the sound effects. It keeps the loaded clips, applies the three volume settings, limits how many
/// copies of an effect are heard, and takes players from unimportant sounds when a pool is full.
///
/// Starting a sound gives its handle, or null if the clip is not loaded or the frame has had its fill of that effect.
/// Where an operation picks sounds by id, `None` picks them all. Times are in real seconds.
class SoundManager : public Component {
 public:
  using Sound = std::shared_ptr<SoundData>;

  /// The tunes that the player chooses among; the stored choice is an index into it.
  static constexpr std::array BgnList{BgmDefine::Bgm1, BgmDefine::Bgm2, BgmDefine::Bgm3};
  // Loaded at the start and never cleared.
  static constexpr std::array CommonBgm{BgmDefine::Bgm1};
  static constexpr std::array CommonSe{SeDefine::CommonButtonOk,   SeDefine::CommonButtonBeep,
                                       SeDefine::CommonDialogOpen, SeDefine::CommonDialogClose,
                                       SeDefine::CommonScroll,     SeDefine::TitleTap};
  static constexpr int UISeCount = 10, BattleSeCount = 20;
  static constexpr float DefaultFadeTime = SoundData::DefaultFadeTime;

  SoundManager();
  ~SoundManager() override;

  /// Starts loading the common sounds.
  void Initialize();

  Sound PlayBgm(BgmDefine bgm, float delayTime = 0, bool isLoop = true, float timeScale = 1);
  /// Music that is already playing goes on undisturbed.
  Sound FadeInBgm(BgmDefine bgm, float fadeTime, float delayTime = 0, bool isLoop = true, float timeScale = 1);
  bool IsPlayBgm() const;
  void StopBgm(BgmDefine bgm = BgmDefine::None) { FadeOutBgm(bgm, 0); }
  void FadeOutBgm(BgmDefine bgm = BgmDefine::None, float fadeTime = DefaultFadeTime);
  void PauseBgm(BgmDefine bgm = BgmDefine::None);
  void UnPauseBgm(BgmDefine bgm = BgmDefine::None);
  void SetTimeScaleBgm(float timeScale = 1, BgmDefine bgm = BgmDefine::None);
  void FadeVolumeBgm(float endVolume, float fadeTime = DefaultFadeTime, float delayTime = 0);

  Sound PlayUISe(SeDefine se, float delayTime = 0, bool isLoop = false, float timeScale = 1);
  Sound PlayBattleSe(SeDefine se, float delayTime = 0, bool isLoop = false, float timeScale = 1);
  /// A battle sound of a special move, which is left out while too many of them are heard.
  Sound PlayMoveSe(SeDefine se, float delayTime = 0, bool isLoop = false);
  Sound FadeInSe(SeDefine se, bool isBattle, float fadeTime = DefaultFadeTime, float delayTime = 0, bool isLoop = false,
                 float timeScale = 1);
  void StopSe(SeDefine se = SeDefine::None) { FadeOutSe(se); }
  void StopBattleSe(SeDefine se = SeDefine::None) { FadeOutBattleSe(se); }
  void StopUISe(SeDefine se = SeDefine::None) { FadeOutUISe(se); }
  void FadeOutSe(SeDefine se = SeDefine::None, float fadeTime = 0);
  void FadeOutBattleSe(SeDefine se = SeDefine::None, float fadeTime = 0);
  void FadeOutUISe(SeDefine se = SeDefine::None, float fadeTime = 0);
  void PauseSe(SeDefine se = SeDefine::None);
  void UnPauseSe(SeDefine se = SeDefine::None);
  void SetTimeScaleSe(float timeScale = 1, SeDefine se = SeDefine::None);
  void FadeVolumeSe(float endVolume, SeDefine se = SeDefine::None, float fadeTime = DefaultFadeTime,
                    float delayTime = 0);

  /// Ticks as the content passes the lines of a grid. Scroll views call it whenever they move.
  void ScrollOnValueChanged(const ScrollView& scrollView);

  float BgmVolume() const { return bgmVolume; }
  float BattleSeVolume() const { return battleSe.volume; }
  float OtherSeVolume() const { return uiSe.volume; }
  void SetBgmVolume(float volume);
  void SetBattleSeVolume(float volume) { battleSe.SetVolume(volume); }
  void SetUISeVolume(float volume) { uiSe.SetVolume(volume); }
  /// Nothing is heard for as long as any living owner holds the silence, whatever the volumes are set to.
  void HoldSilence(const Object* owner);
  void EndSilence(const Object* owner);

  // Registering queues a sound for the next `StartLoadSound`.
  void RegisterBgm(BgmDefine bgm);
  void RegisterBgm(std::span<const BgmDefine> list);
  void RegisterSe(SeDefine se);
  void RegisterSe(std::span<const SeDefine> list);
  /// Calls back once, when all that is queued now has loaded, and never if `ClearBgm` or `ClearSe` takes any of it back
  /// first. A clip that fails to load is logged, and does not hold that up.
  void StartLoadSound(Action<> completed = {});
  void LoadCommonSound(Action<> completed = {});
  float LoadProgress() const;
  bool IsLoadedBgm(BgmDefine bgm) const { return bgmAudioClips.contains(bgm); }
  bool IsLoadedSE(SeDefine se) const { return seAudioClips.contains(se); }

  void ClearBgm(BgmDefine bgm);
  void ClearBgm(std::span<const BgmDefine> list);
  void ClearBgm();
  void ClearSe(SeDefine se);
  void ClearSe(std::span<const SeDefine> list);
  void ClearSe();
  void ClearSound();
  void ClearSoundApartFromPlayBgm();
  /// Releases the file of every loaded sound, common ones included, though all of them stay playable.
  void ClearSoundReleaseData();
  void ClearLoadBgmList() { loadBgmList.clear(); }
  void ClearLoadSeList() { loadSeList.clear(); }
  void ClearLoadList();

  SoundPlayer& BgmSound() const { return *bgmSound; }
  /// The interface players, then the battle players.
  const std::vector<std::unique_ptr<SoundPlayer>>& SeSoundPlayers() const { return seSoundPlayers; }

  void LateUpdate() override { oneFrameSameSeCount.clear(); }

 private:
  struct Pool {
    void SetVolume(float value);
    void FadeOut(SeDefine se, float fadeTime) const;
    /// A free player, or else the oldest unimportant one; null if there is neither.
    SoundPlayer* FindAvailable() const;

    std::vector<SoundPlayer*> players;  ///< From least to most recently started.
    float volume = 1;
  };

  bool HoldsBgm(BgmDefine bgm) const;
  bool IsOneMoveTooMany(SeDefine se) const;
  void CountWhilePlaying(SoundData& sound);
  void LimitSameSoundCountDown(SeDefine se);

  std::unique_ptr<ResourceManager> resourceManager;
  std::map<BgmDefine, const AudioClip*> bgmAudioClips;
  std::map<SeDefine, const AudioClip*> seAudioClips;
  std::vector<BgmDefine> loadBgmList;
  std::vector<SeDefine> loadSeList;

  std::unique_ptr<SoundPlayer> bgmSound;
  std::vector<std::unique_ptr<SoundPlayer>> seSoundPlayers;
  Pool uiSe, battleSe;
  float bgmVolume = 1;
  OwnerSet silencers;
  std::map<SeDefine, int> sameSeCount, oneFrameSameSeCount;
  std::map<SeDefine, double> lastMoveSeStart;
  double lastScrollSoundTime = 0;
};

}  // namespace Vessil
