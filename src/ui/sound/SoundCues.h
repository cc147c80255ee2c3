#pragma once

#include <initializer_list>
#include <utility>
#include <vector>

#include "core/Director.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {

/// The sounds of a scene, timed in advance, and called off together when it is cut short.
class SoundCues {
 public:
  struct Cue {
    SeDefine se;
    float delay;
  };

  void Play(std::initializer_list<Cue> cues) {
    sounds.clear();
    for (const Cue& cue : cues) sounds.push_back(Director::I().Sound().PlayUISe(cue.se, cue.delay));
  }

  void Stop() {
    for (const SoundManager::Sound& sound : std::exchange(sounds, {})) {
      if (sound) sound->Stop();
    }
  }

 private:
  std::vector<SoundManager::Sound> sounds;
};

}  // namespace Vessil
