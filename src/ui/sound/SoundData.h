#pragma once

#include "core/define/BgmDefine.h"
#include "core/define/SeDefine.h"
#include "engine/base/Event.h"

namespace Vessil {

enum class SoundType { None, Bgm, Se };

/// The handle of one started sound. Its caller may keep it, to stop or fade the sound later; once the sound is over
/// the handle does nothing.
class SoundData {
 public:
  static constexpr float DefaultFadeTime = 3;

  explicit SoundData(BgmDefine bgm) : bgm(bgm), type(SoundType::Bgm) {}
  SoundData(SeDefine se, bool isBattle) : se(se), type(SoundType::Se), isBattle(isBattle) {}

  SoundType Type() const { return type; }
  BgmDefine Bgm() const { return bgm; }
  SeDefine Se() const { return se; }
  bool IsBattle() const { return isBattle; }

  void Stop() const { OnStop.Raise(); }
  void FadeOut(float fadeTime = DefaultFadeTime) const { OnFadeOut.Raise(fadeTime); }
  void Complete() const { OnComplete.Raise(); }

  Event<> OnStop;
  Event<float> OnFadeOut;
  /// The sound played to its end.
  Event<> OnComplete;

 private:
  BgmDefine bgm = BgmDefine::None;
  SeDefine se = SeDefine::None;
  SoundType type;
  bool isBattle = false;
};

}  // namespace Vessil
