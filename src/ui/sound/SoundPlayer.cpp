/*
 * Drives one voice through waiting, fading, playing and stopping. FadeInPlay ties the player to a
 * handle and starts a fade, which begins playback once its delay is over, while a second task
 * watches for the natural end of a sound that does not loop. Stops go through the handle, whose
 * event leads back to Reset.
 */
#include "ui/sound/SoundPlayer.h"

#include "engine/base/Math.h"
#include "engine/task/Waits.h"

namespace Vessil {

SoundPlayer::SoundPlayer() { audioSource.SetVolume(0); }

void SoundPlayer::FadeInPlay(const AudioClip& clip, float mainVolume, float endVolume,
                             std::shared_ptr<Vessil::SoundData> data, SoundStart start) {
  Reset();
  audioSource.SetClip(&clip);
  audioSource.SetVolume(0);
  audioSource.SetLoop(start.isLoop);
  audioSource.SetPitch(start.timeScale);
  volume = mainVolume;
  isWaitingToStart = true;

  soundData = std::move(data);
  soundData->OnStop.Subscribe(this, &SoundPlayer::Reset);
  soundData->OnFadeOut.Subscribe(this, &SoundPlayer::FadeOutStop);

  StartFade(SoundState::FadeIn, endVolume, start.fadeTime, start.delayTime);
  // A loop gets no such task, so it lasts until it is stopped or faded out.
  if (!start.isLoop) stopRoutine = Start(this, EndStop());
}

void SoundPlayer::Stop() {
  if (soundData) return soundData->Stop();
  Reset();
}

void SoundPlayer::Reset() {
  fadeRoutine.Stop();
  stopRoutine.Stop();
  state = SoundState::Stop;
  if (const auto old = std::exchange(soundData, nullptr)) {
    // The caller may still keep the old handle. If it stayed connected, stopping it later would
    // silence whatever this player plays by then.
    old->OnStop.Unsubscribe(this);
    old->OnFadeOut.Unsubscribe(this);
  }
  volume = volumeRate = 0;
  isWaitingToStart = false;
  audioSource.Stop();
  audioSource.SetPitch(1);
  UnPause();
}

void SoundPlayer::FadeOutStop(float fadeTime) {
  if (state != SoundState::Stop) StartFade(SoundState::FadeOut, 0, fadeTime, 0);
}

void SoundPlayer::Fade(float fadeTime, float endVolume, float delayTime) {
  if (state != SoundState::Stop) StartFade(SoundState::FadeIn, endVolume, fadeTime, delayTime);
}

void SoundPlayer::SetVolume(float value) {
  volume = value;
  // During a fade nothing is set here, since FadeVolume reads the new volume in its next step.
  if (state == SoundState::Play) audioSource.SetVolume(volumeRate * volume);
}

void SoundPlayer::Pause() {
  isPause = true;
  audioSource.Pause();
}

void SoundPlayer::UnPause() {
  isPause = false;
  audioSource.UnPause();
}

void SoundPlayer::StartFade(SoundState fadeState, float endVolume, float fadeTime, float delayTime) {
  fadeRoutine.Stop();
  state = fadeState;
  volumeRate = endVolume;
  if (fadeTime <= 0 && delayTime <= 0) return FinishFade();
  fadeRoutine = Start(this, FadeVolume(fadeTime, delayTime));
}

Task<> SoundPlayer::FadeVolume(float fadeTime, float delayTime) {
  // Starting from what is heard now, a fade that interrupts another goes on without a jump.
  const float startVolume = audioSource.Volume();
  for (float elapsed = 0; elapsed < fadeTime || delayTime > 0 || isPause; co_await NextFrame()) {
    if (isPause) continue;
    if (delayTime > 0) {
      delayTime -= Time::UnscaledDelta();
      continue;
    }
    // Reached only while elapsed is below fadeTime, so the divisor is above 0. From silence to a
    // volume of 0.5 at full rate, a fade of 2 seconds stands at 0.25 after 1 second.
    audioSource.SetVolume(Lerp(startVolume, volume * volumeRate, elapsed / fadeTime));
    StartPlayback();
    elapsed += Time::UnscaledDelta();
  }
  // FinishFade can lead to Reset, which stops fadeRoutine. Emptying the handle first keeps this
  // task from stopping itself.
  fadeRoutine = {};
  FinishFade();
}

void SoundPlayer::FinishFade() {
  audioSource.SetVolume(volume * volumeRate);
  if (state == SoundState::FadeOut) return Stop();
  StartPlayback();
  state = SoundState::Play;
}

void SoundPlayer::StartPlayback() {
  // Only once: a clip that runs out in the middle of a fade is over, and must not begin again.
  if (!std::exchange(isWaitingToStart, false)) return;
  audioSource.Play();
  // An instant Fade gets here even when the sound was paused during its delay.
  if (isPause) audioSource.Pause();
}

Task<> SoundPlayer::EndStop() {
  // A sound that is paused or still waiting for its delay has not ended, even if the voice is
  // quiet.
  co_await WaitWhile([this] { return audioSource.IsPlaying() || isPause || isWaitingToStart; });
  const auto finished = soundData;
  finished->Complete();
  // A listener may have put this player to a new use.
  if (soundData == finished) Reset();
}

}  // namespace Vessil
