/*
 * Plays the prologue, a skeleton animation with music and captions, and then moves on. Started
 * covers the screen and loads the sound, after which Show starts the clip, whose events drive the
 * captions. Either the end of the clip or a tap on the button leads to End, and isEnd keeps the
 * two from both changing the scene.
 */
#include "startup/prologue/PrologueManager.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/device/Device.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/World.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"
#include "ui/text/TextEx.h"

namespace Vessil {
namespace {

constexpr float QuietestVolume = 0.5f;
constexpr float SkipFadeTime = 0.5f;

// Both Chinese settings share one clip, and languages without their own get the English one.
const char* ClipFor(LocalizeType language) {
  switch (language) {
    case LocalizeType::Japanese: return "JP";
    case LocalizeType::Korean: return "KR";
    case LocalizeType::TraditionalChinese:
    case LocalizeType::SimplifiedChinese: return "TW";
    default: return "EN";
  }
}

}  // namespace

PrologueManager* PrologueManager::Find() { return World::I().SceneRoot().GetComponentInChildren<PrologueManager>(); }

void PrologueManager::Fields(FieldList& field) {
  field("skeletonGraphic", skeletonGraphic);
  field("textEx", textEx);
  field("button", button);
}

// Called without a scene, the other overload leaves nextScene as it is; if that is empty, End
// unloads the prologue instead of loading a successor.
void PrologueManager::Setting(SceneName scene, bool isActiveButton) {
  nextScene = scene;
  Setting(isActiveButton);
}

void PrologueManager::Setting(bool isActiveButton) {
  button->GetNode().SetActive(isActiveButton);
  button->SetClick([this] { Skip(); });
}

void PrologueManager::Started() {
  Director::I().Fade().FadeOut({}, 0);
  Director::I().Sound().RegisterSe(SeDefine::Prologue);
  Director::I().Sound().StartLoadSound(Guard(this, [this] { Show(); }));
}

void PrologueManager::Enabled() { Device::I().SetSleepAllowed(false); }

void PrologueManager::Disabled() {
  Device::I().SetSleepAllowed(true);
  if (!Director::IsNull()) Director::I().Sound().ClearSe(SeDefine::Prologue);
}

void PrologueManager::Show() {
  PlayMusic();
  Director::I().Fade().FadeIn({}, 0);
  textEx->GetNode().SetActive(false);
  skeletonGraphic->GetNode().SetActive(true);
  // Both handlers are attached before Play, so that nothing the clip raises at its very start is
  // missed.
  skeletonGraphic->State().OnEvent.Subscribe(this, [this](TrackEntry&, const SkeletonEvent& event) { OnEvent(event); });
  skeletonGraphic->State().OnComplete.Subscribe(this, [this] {
    if (!isEnd) End();
  });
  skeletonGraphic->Play(ClipFor(Director::I().UserCommon().Localize()), false);
  skeletonGraphic->Advance(0);
}

void PrologueManager::PlayMusic() {
  SoundManager& sound = Director::I().Sound();
  soundData = sound.PlayUISe(SeDefine::Prologue);
  // The music follows the loudest of three volume settings, but within 0.5 to 1: settings of 0.2,
  // 0.3 and 0.1 give 0.5, while a loudest of 0.8 stays 0.8.
  const float loudest = std::max({sound.OtherSeVolume(), sound.BattleSeVolume(), sound.BgmVolume()});
  for (const auto& player : sound.SeSoundPlayers()) {
    // Without the null test, a sound that failed to play would match every player that holds no
    // sound.
    if (soundData && player->SoundData() == soundData) player->SetVolume(std::clamp(loudest, QuietestVolume, 1.f));
  }
}

void PrologueManager::OnEvent(const SkeletonEvent& event) {
  // Names are compared letter for letter, "Desappear" included, so they must stay as the animation
  // spells them. Each "Appear" takes the next caption in the sheet.
  if (event.name == "Appear") {
    textEx->GetNode().SetActive(true);
    textEx->SetRichText(Localization::GetText(LocalizeSheet::Prologue, count++));
  } else if (event.name == "Desappear") {
    textEx->GetNode().SetActive(false);
  }
}

void PrologueManager::Skip() {
  // Sets the flag before the fade, so that a second tap, or the clip ending meanwhile, does not
  // call End again.
  if (std::exchange(isEnd, true)) return;
  if (soundData) soundData->FadeOut(SkipFadeTime);
  Director::I().Fade().FadeOut(Guard(this, [this] { End(); }));
}

void PrologueManager::End() {
  isEnd = true;
  // Covers the screen at once, since a clip that runs to its end has had no fade.
  Director::I().Fade().FadeOut({}, 0);
  if (nextScene) {
    Director::I().Scene().LoadScene(*nextScene);
  } else {
    Director::I().Scene().UnloadSceneAsync(SceneName::Prologue);
  }
}

}  // namespace Vessil
