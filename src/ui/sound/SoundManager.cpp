/*
 * Turns requests for music and effects into work for a fixed set of players. Music has one player,
 * while effects draw on an interface pool and a battle pool, each ordered by last start. An effect
 * passes the frame limit, then the limit on copies, and then needs a player that is free or may be
 * taken. Its handle carries the news of its end back here, which lowers the counts again, so a
 * player in use must be stopped through its handle before it is given a new sound.
 */
#include "ui/sound/SoundManager.h"

#include "data/assets/ResourceManager.h"
#include "engine/audio/Audio.h"
#include "engine/task/Time.h"
#include "engine/widgets/ScrollView.h"
#include "ui/sound/SoundLimits.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil {
namespace {

constexpr float ScrollMoveAmountSe = 20;     ///< The grid step of the scroll tick, in content units.
constexpr double ScrollSoundInterval = 0.1;  ///< The least time between two ticks.

/// The players that hold the effect, as a list of its own, since what is done to them may start other sounds.
std::vector<SoundPlayer*> Holding(const auto& players, SeDefine se) {
  std::vector<SoundPlayer*> found;
  for (const auto& player : players) {
    // None matches every player here, free ones included.
    if (se == SeDefine::None || player->Se() == se) found.push_back(&*player);
  }
  return found;
}

bool HasReachedCap(const std::map<SeDefine, int>& counts, SeDefine se) {
  // An effect without an entry has not been counted yet, so it is below its cap.
  const auto found = counts.find(se);
  return found != counts.end() && found->second >= SoundLimits::Cap(se);
}

// A loop counts as important whatever its effect is, so a one-shot sound cannot cut it off.
bool IsImportant(const SoundPlayer* player) { return player->IsLoop() || SoundLimits::IsImportant(player->Se()); }

}  // namespace

SoundManager::SoundManager()
    : resourceManager(std::make_unique<ResourceManager>()), bgmSound(std::make_unique<SoundPlayer>()) {
  // The first 10 players go to the interface pool and the next 20 to the battle pool. The pools
  // hold plain pointers and reorder them freely, while seSoundPlayers owns the players and keeps
  // its order.
  for (int i = 0; i < UISeCount + BattleSeCount; ++i) {
    seSoundPlayers.push_back(std::make_unique<SoundPlayer>());
    (i < UISeCount ? uiSe : battleSe).players.push_back(seSoundPlayers.back().get());
  }
}

// Defined here because the unique_ptr members need the complete ResourceManager and SoundPlayer
// types to delete them.
SoundManager::~SoundManager() = default;

void SoundManager::Initialize() {
  // Must come first, since LoadCommonSound adds the common effects and at once starts loading
  // whatever is queued.
  RegisterBgm(CommonBgm);
  LoadCommonSound();
}

SoundManager::Sound SoundManager::PlayBgm(BgmDefine bgm, float delayTime, bool isLoop, float timeScale) {
  return FadeInBgm(bgm, 0, delayTime, isLoop, timeScale);
}

SoundManager::Sound SoundManager::FadeInBgm(BgmDefine bgm, float fadeTime, float delayTime, bool isLoop,
                                            float timeScale) {
  if (!IsLoadedBgm(bgm)) return nullptr;
  // The caller gets the handle of the running music. Music that is fading out does not count as
  // playing, so asking for it again starts it afresh.
  if (bgmSound->Bgm() == bgm && bgmSound->IsPlaying()) return bgmSound->SoundData();

  const AudioClip& clip = *bgmAudioClips.at(bgm);
  const auto sound = std::make_shared<SoundData>(bgm);
  // FadeInPlay would only reset the player silently. Stopping it first lets the listeners of the
  // old music hear of its end.
  bgmSound->Stop();
  bgmSound->FadeInPlay(clip, bgmVolume, 1, sound, {fadeTime, delayTime, isLoop, timeScale});
  return sound;
}

bool SoundManager::IsPlayBgm() const { return bgmSound->IsPlaying(); }

bool SoundManager::HoldsBgm(BgmDefine bgm) const { return bgm == BgmDefine::None || bgmSound->Bgm() == bgm; }

void SoundManager::FadeOutBgm(BgmDefine bgm, float fadeTime) {
  if (HoldsBgm(bgm)) bgmSound->FadeOutStop(fadeTime);
}

void SoundManager::PauseBgm(BgmDefine bgm) {
  if (HoldsBgm(bgm)) bgmSound->Pause();
}

void SoundManager::UnPauseBgm(BgmDefine bgm) {
  if (HoldsBgm(bgm)) bgmSound->UnPause();
}

void SoundManager::SetTimeScaleBgm(float timeScale, BgmDefine bgm) {
  if (HoldsBgm(bgm)) bgmSound->SetTimeScale(timeScale);
}

void SoundManager::FadeVolumeBgm(float endVolume, float fadeTime, float delayTime) {
  // Fade would turn a fade-out back into normal play, so music that is already on its way out is
  // left alone.
  if (IsPlayBgm()) bgmSound->Fade(fadeTime, Clamp01(endVolume), delayTime);
}

void SoundManager::SetBgmVolume(float volume) {
  bgmVolume = Clamp01(volume);
  bgmSound->SetVolume(volume);
}

void SoundManager::HoldSilence(const Object* owner) {
  silencers.Add(owner);
  Audio::I().SetSilent(true);
}

void SoundManager::EndSilence(const Object* owner) {
  silencers.Remove(owner);
  // With two holders, the first to let go leaves the silence on, and the second lifts it.
  Audio::I().SetSilent(!silencers.IsEmpty());
}

SoundManager::Sound SoundManager::PlayUISe(SeDefine se, float delayTime, bool isLoop, float timeScale) {
  return FadeInSe(se, false, 0, delayTime, isLoop, timeScale);
}

SoundManager::Sound SoundManager::PlayBattleSe(SeDefine se, float delayTime, bool isLoop, float timeScale) {
  return FadeInSe(se, true, 0, delayTime, isLoop, timeScale);
}

SoundManager::Sound SoundManager::PlayMoveSe(SeDefine se, float delayTime, bool isLoop) {
  if (!isLoop && IsOneMoveTooMany(se)) return nullptr;
  Sound sound = PlayBattleSe(se, delayTime, isLoop);
  // Loops and important effects are noted here too, so they count among the moves that
  // IsOneMoveTooMany finds playing.
  if (sound) lastMoveSeStart[se] = Time::RealNow();
  return sound;
}

SoundManager::Sound SoundManager::FadeInSe(SeDefine se, bool isBattle, float fadeTime, float delayTime, bool isLoop,
                                           float timeScale) {
  // The frame limit refuses the new sound, whereas the limit on copies further down stops an old
  // one in its favour.
  if (!IsLoadedSE(se) || HasReachedCap(oneFrameSameSeCount, se)) return nullptr;
  const AudioClip& clip = *seAudioClips.at(se);
  Pool& pool = isBattle ? battleSe : uiSe;
  if (HasReachedCap(sameSeCount, se)) {
    // The pool runs from least to most recently started, so the first match is the oldest copy in
    // it.
    const auto oldest = std::ranges::find(pool.players, se, &SoundPlayer::Se);
    if (oldest != pool.players.end()) (*oldest)->Stop();
  }

  const auto sound = std::make_shared<SoundData>(se, isBattle);
  SoundPlayer* player = pool.FindAvailable();
  // A sound that never plays never ends, so counting it would hold a place for ever.
  if (!player) return sound;

  CountWhilePlaying(*sound);
  // While the player is out of the pool, a listener that starts another sound during Stop cannot
  // be given the same player. Putting it back at the end marks it as the latest started.
  std::erase(pool.players, player);
  // A player taken from another sound still holds that sound's handle. Stopping it there lowers
  // the old effect's count, which the reset in FadeInPlay would not do.
  player->Stop();
  player->FadeInPlay(clip, pool.volume, 1, sound, {fadeTime, delayTime, isLoop, timeScale});
  pool.players.push_back(player);
  return sound;
}

bool SoundManager::IsOneMoveTooMany(SeDefine se) const {
  // A move whose loop follows its start would be silent to its end without that start, which is important.
  if (SoundLimits::IsImportant(se)) return false;
  const auto last = lastMoveSeStart.find(se);
  // An effect that has not been started as a move counts as rested for ever, so only the number of
  // voices can hold it back.
  const double rest = last == lastMoveSeStart.end() ? HUGE_VAL : Time::RealNow() - last->second;
  const auto others = std::ranges::count_if(
      battleSe.players, [this](const SoundPlayer* player) { return lastMoveSeStart.contains(player->Se()); });
  // With 0 or 1 others the last test asks for no rest beyond the interval. With 2 others it asks
  // for 6 * 1 = 6 seconds, with 3 for 12, and with 4 the effect is left out however long it has
  // rested.
  return rest < SoundLimits::MoveInterval || others >= SoundLimits::MoveVoices ||
         rest < SoundLimits::MoveRest * static_cast<double>(others - 1);
}

void SoundManager::CountWhilePlaying(SoundData& sound) {
  ++sameSeCount[sound.Se()];
  ++oneFrameSameSeCount[sound.Se()];
  // The sound is held by reference because the handler sits in its own events, where a shared
  // pointer would keep it alive. Leaving both events at the first call makes sure that a sound is
  // counted down only once.
  const auto countDown = [this, &sound] {
    LimitSameSoundCountDown(sound.Se());
    sound.OnStop.Unsubscribe(this);
    sound.OnComplete.Unsubscribe(this);
  };
  sound.OnStop.Subscribe(this, countDown);
  sound.OnComplete.Subscribe(this, countDown);
}

void SoundManager::LimitSameSoundCountDown(SeDefine se) {
  --sameSeCount[se];
  // A sound may end after LateUpdate has emptied the map. Without the check, the decrement would
  // create an entry of -1 and let one start too many through.
  if (oneFrameSameSeCount.contains(se)) --oneFrameSameSeCount[se];
}

void SoundManager::FadeOutSe(SeDefine se, float fadeTime) {
  FadeOutBattleSe(se, fadeTime);
  FadeOutUISe(se, fadeTime);
}

void SoundManager::FadeOutBattleSe(SeDefine se, float fadeTime) { battleSe.FadeOut(se, fadeTime); }

void SoundManager::FadeOutUISe(SeDefine se, float fadeTime) { uiSe.FadeOut(se, fadeTime); }

void SoundManager::PauseSe(SeDefine se) {
  for (SoundPlayer* player : Holding(seSoundPlayers, se)) player->Pause();
}

void SoundManager::UnPauseSe(SeDefine se) {
  for (SoundPlayer* player : Holding(seSoundPlayers, se)) player->UnPause();
}

void SoundManager::SetTimeScaleSe(float timeScale, SeDefine se) {
  for (SoundPlayer* player : Holding(seSoundPlayers, se)) player->SetTimeScale(timeScale);
}

void SoundManager::FadeVolumeSe(float endVolume, SeDefine se, float fadeTime, float delayTime) {
  for (SoundPlayer* player : Holding(seSoundPlayers, se)) player->Fade(fadeTime, Clamp01(endVolume), delayTime);
}

void SoundManager::ScrollOnValueChanged(const ScrollView& scrollView) {
  const Node& content = scrollView.Content();
  if (Time::RealNow() - lastScrollSoundTime < ScrollSoundInterval || content.ChildCount() == 0) return;

  const auto cellOf = [](Vec2 p) {
    // Rounding down keeps the cells equal around zero, where cutting off the fraction would merge
    // -19 to 19 into one.
    return Vec2{std::floor(p.x / ScrollMoveAmountSe), std::floor(p.y / ScrollMoveAmountSe)};
  };
  const Vec2 position = content.LocalPosition();
  // Compares the cell now with the one that the velocity leads to in this frame. From y = 38 at
  // 300 units a second, a frame of 0.02 seconds leads to 44, so cell 1 becomes cell 2 and a tick
  // sounds.
  if (cellOf(position + scrollView.Velocity() * Time::UnscaledDelta()) == cellOf(position)) return;
  lastScrollSoundTime = Time::RealNow();
  PlayUISe(SeDefine::CommonScroll);
}

void SoundManager::Pool::SetVolume(float value) {
  volume = Clamp01(value);
  for (SoundPlayer* player : players) player->SetVolume(value);
}

void SoundManager::Pool::FadeOut(SeDefine se, float fadeTime) const {
  for (SoundPlayer* player : Holding(players, se)) player->FadeOutStop(fadeTime);
}

SoundPlayer* SoundManager::Pool::FindAvailable() const {
  auto found = std::ranges::find(players, SoundState::Stop, &SoundPlayer::State);
  // The first search takes only stopped players, so a sound that is fading out can still lose its
  // player here, unless it is important.
  if (found == players.end()) found = std::ranges::find_if_not(players, IsImportant);
  return found == players.end() ? nullptr : *found;
}

}  // namespace Vessil
