/*
 * Plays music and effects through a real manager on a headless engine and watches which player
 * ends up with which sound. Playing returns a handle, while the pooled players are reused, so a
 * sound that was displaced shows itself as a handle no player holds any more. The fixture
 * registers sounds and waits for them to load before a test begins. Caps, fades, pool limits and
 * clearing are then tested by stepping time and looking at handles, players and volumes.
 */
#include "ui/sound/SoundManager.h"

#include <gmock/gmock.h>

#include "engine/audio/AudioClip.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/ScrollView.h"
#include "support/HeadlessEngine.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil {
namespace {

using enum SeDefine;

class SoundManagerTest : public testing::Test {
 protected:
  /// Ten ordinary effects, enough to fill the interface pool without meeting a cap.
  static constexpr std::array Ordinary{HeroAttack1, HeroAttack2, HeroAttack3, ComradeAttack, ComradeAttackHit,
                                       EnemyAttack, EnemyDead,   CatPunch,    Thunder,       Tornado};

  SoundManagerTest() {
    sound.Initialize();
    // Bgm3 is left out on purpose for the "not loaded" check. Bgm1 needs no entry here, being one
    // of the common sounds that ClearSound keeps.
    sound.RegisterBgm(BgmDefine::Bgm2);
    sound.RegisterSe(Ordinary);
    sound.RegisterSe(std::array{EnemyAttackHit, StageClear, HotWindStart});
    bool isLoaded = false;
    sound.StartLoadSound([&] { isLoaded = true; });
    // Registering alone loads nothing; the engine has to be stepped until the callback arrives.
    EXPECT_TRUE(engine.WaitUntil([&] { return isLoaded; }));
  }

  // Finds the player that holds the handle's sound now, or null once that player has stopped or
  // moved on to another. A null handle gives null at once, so it cannot match a player without a
  // sound.
  SoundPlayer* PlayerOf(const SoundManager::Sound& handle) {
    for (const auto& player : sound.SeSoundPlayers()) {
      if (handle && player->SoundData() == handle) return player.get();
    }
    return nullptr;
  }

  Testing::HeadlessEngine engine;
  // Declared after the engine, because its initialiser already uses the engine's scene.
  SoundManager& sound = engine.Scene().CreateChild().AddComponent<SoundManager>();
};

TEST_F(SoundManagerTest, MusicGoesOnUnlessItIsFadingOut) {
  EXPECT_EQ(sound.PlayBgm(BgmDefine::Bgm3), nullptr) << "not loaded";
  const auto first = sound.PlayBgm(BgmDefine::Bgm1);
  engine.Wait(1);
  EXPECT_EQ(sound.PlayBgm(BgmDefine::Bgm1), first);
  EXPECT_NEAR(sound.BgmSound().AudioSource().Position(), 1, 0.05);

  // Naming music that is not playing leaves the current music alone.
  sound.FadeOutBgm(BgmDefine::Bgm2);
  EXPECT_TRUE(sound.IsPlayBgm());
  sound.FadeOutBgm();
  // Music that is fading out is started afresh, with a new handle and from position 0, instead of
  // being carried on.
  EXPECT_NE(sound.PlayBgm(BgmDefine::Bgm1), first);
  EXPECT_EQ(sound.BgmSound().AudioSource().Position(), 0);
  first->Stop();
  EXPECT_TRUE(sound.IsPlayBgm()) << "an old handle has no hold on the player";

  sound.SetBgmVolume(1.5f);
  EXPECT_EQ(sound.BgmVolume(), 1);
  EXPECT_EQ(sound.BgmSound().GetVolume(), 1);
}

TEST_F(SoundManagerTest, DelaysAndFadesRunOnRealTimeAndHoldWhilePaused) {
  Time::SetScale(0);
  const SoundPlayer& player = sound.BgmSound();
  // The fade takes 2 seconds after a delay of 1. The 3 paused seconds do not count, so 0.9 seconds
  // after the pause the music is still waiting.
  const auto music = sound.FadeInBgm(BgmDefine::Bgm1, 2, 1);
  sound.PauseBgm();
  engine.Wait(3);
  sound.UnPauseBgm();
  engine.Wait(0.9);
  EXPECT_FALSE(player.AudioSource().IsPlaying());

  sound.SetBgmVolume(0.5f);
  engine.Wait(1.1);
  // Two seconds have counted: one of delay and one of the 2 second fade. Half the fade times the
  // music volume of 0.5 gives 0.25.
  EXPECT_NEAR(player.GetVolume(), 0.25, 0.02);
  engine.Wait(1.1);
  EXPECT_EQ(player.State(), SoundState::Play);

  sound.FadeVolumeBgm(0.5f, 1, 1);
  engine.Wait(2.1);
  EXPECT_EQ(player.State(), SoundState::Play);
  EXPECT_EQ(player.GetVolume(), 0.25f);

  music->FadeOut(1);
  engine.Wait(1.1);
  EXPECT_EQ(player.State(), SoundState::Stop);
}

TEST_F(SoundManagerTest, CapsCopiesOfAnEffect) {
  const auto older = sound.PlayBattleSe(EnemyAttackHit), newer = sound.PlayBattleSe(EnemyAttackHit);
  // With two copies started in this frame, a third is refused. One step later it is accepted and
  // displaces the older copy.
  EXPECT_EQ(sound.PlayBattleSe(EnemyAttackHit), nullptr);
  engine.Step();
  const auto third = sound.PlayBattleSe(EnemyAttackHit);
  EXPECT_FALSE(PlayerOf(older));
  EXPECT_TRUE(PlayerOf(newer));

  third->Stop();
  // A second Stop on the same handle must not free a second place, or the last play below would
  // leave the newer copy alone.
  third->Stop();
  engine.Step();
  sound.PlayBattleSe(EnemyAttackHit);
  EXPECT_TRUE(PlayerOf(newer)) << "stopping freed a place";
  sound.PlayBattleSe(EnemyAttackHit);
  EXPECT_FALSE(PlayerOf(newer)) << "but only one";
}

TEST_F(SoundManagerTest, SpecialMovesFiredWithoutPauseAreHeardNowAndThen) {
  EXPECT_TRUE(sound.PlayMoveSe(Thunder));
  EXPECT_FALSE(sound.PlayMoveSe(Thunder));
  engine.Wait(0.35);
  EXPECT_TRUE(sound.PlayMoveSe(Thunder));

  engine.Wait(0.35);
  // After the first Thunder 0.35 seconds were enough, but with two let in the same wait no longer
  // helps. CatPunch and Tornado still get through.
  EXPECT_FALSE(sound.PlayMoveSe(Thunder)) << "the last places are for others";
  EXPECT_TRUE(sound.PlayMoveSe(CatPunch));
  EXPECT_TRUE(sound.PlayMoveSe(Tornado));
  EXPECT_FALSE(sound.PlayMoveSe(FlySwatter)) << "a fifth at once";
  EXPECT_TRUE(sound.PlayMoveSe(HotWindStart)) << "its loop follows it";
  EXPECT_TRUE(sound.PlayMoveSe(Tornado, 0, true)) << "a loop that never began would be missed for long";
  EXPECT_TRUE(sound.PlayBattleSe(EnemyAttackHit));
}

TEST_F(SoundManagerTest, AFullPoolGivesUpItsOldestUnimportantSound) {
  const auto important = sound.PlayUISe(StageClear), looping = sound.PlayUISe(Ordinary[0], 0, true);
  const auto oldest = sound.PlayUISe(Ordinary[1]);
  // These seven join the three above to fill all ten players.
  for (int i = 2; i < 9; ++i) sound.PlayUISe(Ordinary[i]);
  // Taken before the pool overflows, since afterwards the oldest handle no longer leads to a
  // player.
  const SoundPlayer* player = PlayerOf(oldest);
  EXPECT_EQ(PlayerOf(sound.PlayUISe(Ordinary[9])), player);
  EXPECT_TRUE(PlayerOf(important) && PlayerOf(looping));
}

TEST_F(SoundManagerTest, ASoundThatFindsNoPlayerHoldsNoPlace) {
  // Loops are not displaced, so ten of them leave no player for anything else.
  for (const SeDefine se : Ordinary) sound.PlayUISe(se, 0, true);
  for (int i = 0; i < 3; ++i) {
    const auto unheard = sound.PlayUISe(EnemyAttackHit);
    // A handle comes back although nothing is heard. If these counted towards the cap of two, the
    // pair played after StopSe would be refused.
    EXPECT_TRUE(unheard && !PlayerOf(unheard));
  }
  sound.StopSe();
  const auto first = sound.PlayUISe(EnemyAttackHit), second = sound.PlayUISe(EnemyAttackHit);
  EXPECT_TRUE(PlayerOf(first) && PlayerOf(second));
}

TEST_F(SoundManagerTest, AnEffectEndsOnceEvenInTheMiddleOfAFade) {
  // The fade of 30 seconds is meant to outlast the clip, so the sound ends while its volume is
  // still rising.
  const auto effect = sound.FadeInSe(EnemyAttackHit, false, 30);
  const SoundPlayer& player = *PlayerOf(effect);
  int completions = 0;
  effect->OnComplete.Subscribe(&engine, [&] { ++completions; });
  engine.Wait(player.AudioSource().Clip()->Length() + 0.1);
  EXPECT_EQ(completions, 1);

  // A volume fade must not wake a player that has already stopped.
  sound.FadeVolumeSe(1);
  engine.Step();
  EXPECT_EQ(player.State(), SoundState::Stop);
  EXPECT_FALSE(player.AudioSource().IsPlaying());
}

TEST_F(SoundManagerTest, ScrollingTicksAtGridLinesAndAtMostTenTimesASecond) {
  Node& viewport = engine.Scene().CreateChild();
  // The viewport stays inactive throughout, and the speed comes from SetVelocity instead of from
  // dragging.
  viewport.SetActive(false);
  Node& content = viewport.CreateChild();
  content.CreateChild();
  content.SetPosition({0, 5});
  auto& scroll = viewport.AddComponent<ScrollView>();
  *static_cast<Node**>(FieldList(scroll).Find("content")->value) = &content;

  const auto ticksInASecond = [&](float speed) {
    scroll.SetVelocity({0, speed});
    int ticks = 0;
    for (int frame = 0; frame < 60; ++frame, engine.Step()) {
      sound.ScrollOnValueChanged(scroll);
      for (const auto& player : sound.SeSoundPlayers()) ticks += player->Se() == CommonScroll ? 1 : 0;
      // Stopping the effects every frame keeps one tick from being counted again in the next.
      sound.StopSe();
    }
    return ticks;
  };
  EXPECT_EQ(ticksInASecond(100), 0);
  EXPECT_THAT(ticksInASecond(5000), testing::AllOf(testing::Ge(8), testing::Le(10)));
}

TEST_F(SoundManagerTest, LoadsThatOverlapCallBackOnceEach) {
  int first = 0, second = 0;
  sound.RegisterSe(FlySwatter);
  sound.StartLoadSound([&] { ++first; });
  // The second load starts with the first still pending, so each callback must be kept and run
  // exactly once.
  sound.RegisterSe(Prologue);
  sound.StartLoadSound([&] { ++second; });
  EXPECT_TRUE(engine.WaitUntil([&] { return sound.LoadProgress() == 1; }));
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 1);
}

TEST_F(SoundManagerTest, ClearingKeepsTheCommonSoundsAndTheMusicInUse) {
  sound.PlayBgm(BgmDefine::Bgm2);
  sound.ClearSoundApartFromPlayBgm();
  EXPECT_TRUE(sound.IsLoadedBgm(BgmDefine::Bgm2));
  EXPECT_FALSE(sound.IsLoadedSE(Thunder));
  sound.ClearSound();
  EXPECT_FALSE(sound.IsLoadedBgm(BgmDefine::Bgm2));
  EXPECT_TRUE(sound.IsLoadedBgm(BgmDefine::Bgm1) && sound.IsLoadedSE(TitleTap));

  bool isLoaded = false;
  sound.LoadCommonSound([&] { isLoaded = true; });
  // No step lies between the call and this check: with everything loaded, the callback runs before
  // LoadCommonSound returns.
  EXPECT_TRUE(isLoaded) << "with nothing to load";
}

}  // namespace
}  // namespace Vessil
