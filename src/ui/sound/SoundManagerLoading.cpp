/*
 * Moves sounds from a queue into the maps of playable clips, and out of them again. Registering
 * puts an id in the queue, StartLoadSound hands the resource manager one receiver for each queued
 * id, and the receiver files the clip and takes the id off the queue. A sound counts as loaded
 * exactly while its id is in the map, whatever has become of its file.
 */
#include <ranges>

#include "core/define/Define.h"
#include "data/assets/ResourceManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundPlayer.h"

namespace Vessil {
namespace {

bool Contains(const auto& list, auto id) { return std::ranges::find(list, id) != list.end(); }

template <class Id>
std::vector<Id> IdsOf(const std::map<Id, const AudioClip*>& clips) {
  const auto ids = std::views::keys(clips);
  // A copy, so that callers can erase from the map while they walk the ids.
  return {ids.begin(), ids.end()};
}

}  // namespace

void SoundManager::RegisterBgm(BgmDefine bgm) {
  if (!IsLoadedBgm(bgm) && !Contains(loadBgmList, bgm)) loadBgmList.push_back(bgm);
}

void SoundManager::RegisterBgm(std::span<const BgmDefine> list) {
  for (const BgmDefine bgm : list) RegisterBgm(bgm);
}

void SoundManager::RegisterSe(SeDefine se) {
  if (!IsLoadedSE(se) && !Contains(loadSeList, se)) loadSeList.push_back(se);
}

void SoundManager::RegisterSe(std::span<const SeDefine> list) {
  for (const SeDefine se : list) RegisterSe(se);
}

void SoundManager::StartLoadSound(Action<> completed) {
  // Each call has its own count, shared by its receivers, because they outlive this function. With
  // 2 sounds queued it goes 2, 1, 0, and the last receiver reports completion, whether its clip
  // arrived or failed.
  const auto missing = std::make_shared<std::size_t>(loadBgmList.size() + loadSeList.size());
  const auto receiver = [&](auto id, auto& clips, auto& queue, std::string failure) {
    // The map and the queue are members and may be held by reference, but the counter and the
    // callback are locals here and must be copied.
    return [id, &clips, &queue, failure, missing, completed](const AudioClip* clip) {
      if (clip) {
        // If two overlapping loads bring the same id, the clip that came first stays.
        clips.emplace(id, clip);
      } else {
        Log::Error(failure);
      }
      // A failed id leaves the queue as well, so it is tried again only after a new registration.
      std::erase(queue, id);
      if (--*missing == 0) completed();
    };
  };
  // A receiver erases from the list that this loop walks, so none may run before the loop is over.
  for (const BgmDefine bgm : loadBgmList) {
    const std::string file = Define::FileName(bgm);
    resourceManager->RegisterBgm(file, receiver(bgm, bgmAudioClips, loadBgmList, "BGM 読み込み失敗 : " + file));
  }
  for (const SeDefine se : loadSeList) {
    const std::string file = Define::FileName(se);
    resourceManager->RegisterSe(file, receiver(se, seAudioClips, loadSeList, "SE 読み込み失敗 : " + file));
  }
  // With an empty queue there is no receiver to report completion.
  if (*missing == 0) completed();
  resourceManager->StartLoad();
}

void SoundManager::LoadCommonSound(Action<> completed) {
  RegisterSe(CommonSe);
  StartLoadSound(std::move(completed));
}

float SoundManager::LoadProgress() const { return resourceManager->LoadProgress(); }

void SoundManager::ClearBgm(BgmDefine bgm) {
  if (Contains(CommonBgm, bgm)) return;
  bgmAudioClips.erase(bgm);
  resourceManager->ReleaseBgm(Define::FileName(bgm));
}

void SoundManager::ClearBgm(std::span<const BgmDefine> list) {
  for (const BgmDefine bgm : list) ClearBgm(bgm);
}

void SoundManager::ClearBgm() { ClearBgm(IdsOf(bgmAudioClips)); }

void SoundManager::ClearSe(SeDefine se) {
  if (Contains(CommonSe, se)) return;
  seAudioClips.erase(se);
  resourceManager->ReleaseSe(Define::FileName(se));
}

void SoundManager::ClearSe(std::span<const SeDefine> list) {
  for (const SeDefine se : list) ClearSe(se);
}

void SoundManager::ClearSe() { ClearSe(IdsOf(seAudioClips)); }

void SoundManager::ClearSound() {
  ClearBgm();
  ClearSe();
}

void SoundManager::ClearSoundApartFromPlayBgm() {
  ClearSe();
  for (const BgmDefine bgm : IdsOf(bgmAudioClips)) {
    // Bgm() goes by the handle, so paused or fading music is kept too.
    if (bgm != bgmSound->Bgm()) ClearBgm(bgm);
  }
}

void SoundManager::ClearSoundReleaseData() {
  // Calls the resource manager directly, because ClearBgm would spare the common music and drop
  // the others from the map.
  for (const BgmDefine bgm : IdsOf(bgmAudioClips)) resourceManager->ReleaseBgm(Define::FileName(bgm));
  for (const SeDefine se : IdsOf(seAudioClips)) resourceManager->ReleaseSe(Define::FileName(se));
}

void SoundManager::ClearLoadList() {
  ClearLoadBgmList();
  ClearLoadSeList();
}

}  // namespace Vessil
