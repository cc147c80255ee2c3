#pragma once

#include <memory>

#include "engine/audio/Voice.h"
#include "engine/task/Task.h"
#include "ui/sound/SoundData.h"

namespace Vessil {

enum class SoundState { None, Stop, Play, FadeOut, FadeIn };

/// How a sound begins. Times are in real seconds.
struct SoundStart {
  float fadeTime = 0;
  float delayTime = 0;
  bool isLoop = false;
  float timeScale = 1;
};

/// One audio output: it plays one sound at a time, fades it, and reports its end through the sound's handle.
class SoundPlayer : public Object {
 public:
  SoundPlayer();

  SoundState State() const { return state; }
  /// A sound that is fading out no longer counts.
  bool IsPlaying() const { return state == SoundState::Play || state == SoundState::FadeIn; }
  bool IsPause() const { return isPause; }
  bool IsLoop() const { return audioSource.IsLoop(); }
  const Voice& AudioSource() const { return audioSource; }

  const std::shared_ptr<Vessil::SoundData>& SoundData() const { return soundData; }
  SoundType Type() const { return soundData ? soundData->Type() : SoundType::None; }
  BgmDefine Bgm() const { return soundData ? soundData->Bgm() : BgmDefine::None; }
  SeDefine Se() const { return soundData ? soundData->Se() : SeDefine::None; }

  /// `mainVolume` is the player's volume setting, and `endVolume` the share of it that the fade rises to.
  void FadeInPlay(const AudioClip& clip, float mainVolume, float endVolume, std::shared_ptr<Vessil::SoundData> data,
                  SoundStart start = {});
  /// Stops the sound through its handle, so that whoever listens there hears of it.
  void Stop();
  /// Falls silent and becomes free, telling nobody.
  void Reset();
  // A free player ignores both of these.
  void FadeOutStop(float fadeTime);
  void Fade(float fadeTime, float endVolume, float delayTime);

  void SetVolume(float value);
  /// What is heard at this moment.
  float GetVolume() const { return audioSource.Volume(); }
  void Pause();
  void UnPause();
  void SetTimeScale(float timeScale) { audioSource.SetPitch(timeScale); }

 private:
  void StartFade(SoundState fadeState, float endVolume, float fadeTime, float delayTime);
  Task<> FadeVolume(float fadeTime, float delayTime);
  void FinishFade();
  void StartPlayback();
  Task<> EndStop();

  Voice audioSource;
  float volume = 1, volumeRate = 1;
  TaskHandle fadeRoutine, stopRoutine;
  bool isPause = false;
  bool isWaitingToStart = false;
  SoundState state = SoundState::Stop;
  std::shared_ptr<Vessil::SoundData> soundData;
};

}  // namespace Vessil
