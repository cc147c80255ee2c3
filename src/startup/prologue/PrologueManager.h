#pragma once

#include <memory>
#include <optional>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "screens/options/IPrologue.h"
#include "ui/Forward.h"

namespace Vessil {

/// Plays the opening story: one skeleton's clip, with its score, and captions that come and go on the clip's events.
class PrologueManager : public Component, public IPrologue {
 public:
  /// The loaded prologue scene's manager, or null.
  static PrologueManager* Find();

  void Setting(SceneName nextScene, bool isActiveButton) override;
  /// Shows or hides the skip button.
  void Setting(bool isActiveButton);
  /// Leaves for the scene that was set, or without one just unloads the prologue.
  void End();

  void Fields(FieldList& field) override;
  void Started() override;
  void Enabled() override;
  void Disabled() override;

 private:
  void Show();
  void PlayMusic();
  void OnEvent(const SkeletonEvent& event);
  void Skip();

  SkeletonGraphic* skeletonGraphic = nullptr;
  TextEx* textEx = nullptr;
  CommonButton* button = nullptr;
  std::shared_ptr<SoundData> soundData;
  std::optional<SceneName> nextScene;
  bool isEnd = false;
  int count = 0;  ///< Captions shown so far.
};

}  // namespace Vessil
